// The verification that a business has begun. The server keeps every answer; the browser keeps none.
import type { OperationContext } from '@urql/core';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type {
  SavedAnswersFragment,
  verification_saveAnswersMutationVariables,
} from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import * as documents from './session.graphql.ts';

export type FieldError = SavedAnswersFragment['errors'][number];
export type Answers = verification_saveAnswersMutationVariables['input'];
type Context = Partial<OperationContext>;

interface Whose {
  /** By default the first open one. */
  legalEntityId?: string;
  financeAccountId?: string;
  merchantId?: string;
}

export const useActiveOnboardingSession = ({
  legalEntityId,
  financeAccountId,
  merchantId,
  pause = false,
}: Whose & { pause?: boolean } = {}) =>
  useNewestRead(
    pause ? undefined : { legalEntityId, context: { financeAccountId, __pid: merchantId } },
    async ({ context, ...whose }) => {
      const answer = await orFail(queryAnew(documents.verification_activeSession, whose, context));
      return { activeOnboardingSession: answer.activeOnboardingSession ?? undefined };
    },
  );

interface Beginning {
  /** For a verified entity; by default the first. */
  changesBankAccount?: boolean;
  legalEntityId?: string;
}

/** Returns the open verification if there already is one. */
export const beginVerification = async (beginning: Beginning, context?: Context) =>
  (await orFail(mainGraphqlClient.mutation(documents.verification_begin, beginning, context))).session;

export const saveAnswers = async (input: Answers, context?: Context) =>
  (await orFail(mainGraphqlClient.mutation(documents.verification_saveAnswers, { input }, context))).saved;

export const removePerson = async (legalEntityId: string, childEntityId: string, context?: Context) =>
  (
    await orFail(
      mainGraphqlClient.mutation(
        documents.verification_removePerson,
        { legalEntityId, childEntityId },
        context,
      ),
    )
  ).legalEntity;

export const submitVerification = async (
  input: { legalEntityId: string; twoFactorRunToken?: string },
  context?: Context,
) => (await orFail(mainGraphqlClient.mutation(documents.verification_submit, { input }, context))).submitted;
