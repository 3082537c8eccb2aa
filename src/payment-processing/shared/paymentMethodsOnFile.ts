// The methods with which the business can pay the platform, and the one it used last.
import { dataOf } from '#src/core/graphql/answers.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { payments_methodsOnFileQuery, payments_workspaceQuery } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import {
  PLATFORM_PAYMENT_METHOD as METHOD,
  type PlatformPaymentMethod,
} from '#src/payment-processing/wire.ts';
import { payments_methodsOnFile, payments_workspace } from './platformPayments.graphql.ts';

export type PaymentMethodOnFile = payments_methodsOnFileQuery['partnerPaymentMethodsOnFile'][number];
export type CardOnFile = Extract<PaymentMethodOnFile, { __typename: 'Partners_PartnerCardOnFile' }>;

export const isCardOnFile = (method: PaymentMethodOnFile): method is CardOnFile =>
  method.__typename === 'Partners_PartnerCardOnFile';

export interface WhoseMethods {
  /** Only for another workspace than the current one. */
  pid?: string;
  legalEntityId?: string;
}

export async function readPaymentMethodsOnFile({ pid, legalEntityId }: WhoseMethods) {
  const variables = legalEntityId ? { legalEntityId } : {};
  try {
    const answer = await queryAnew(payments_methodsOnFile, variables, { __pid: pid });
    return dataOf(answer).partnerPaymentMethodsOnFile;
  } catch (error) {
    reportError(
      error,
      { message: 'Failed to fetch partner payment methods on file' },
      { area: 'usePartnerPaymentMethodsOnFile' },
    );
    throw error;
  }
}

/** What couldn't be read is `null` with an `error`, never an empty list. */
export function usePartnerPaymentMethodsOnFile(
  pid?: string,
  { legalEntityId, skip = false }: { legalEntityId?: string; skip?: boolean } = {},
) {
  const { data, error, isLoading, reload } = useNewestRead(
    skip ? undefined : { pid, legalEntityId },
    readPaymentMethodsOnFile,
  );
  return { data: data ?? null, error: error ?? null, fetching: isLoading, refetch: reload };
}

const readWorkspacePayments = async ({ pid }: Pick<WhoseMethods, 'pid'>) =>
  dataOf(await queryAnew(payments_workspace, {}, { __pid: pid }));

export function useWorkspacePaymentsQuery(pid?: string, { skip = false } = {}) {
  const { data, error, isLoading } = useNewestRead(skip ? undefined : { pid }, readWorkspacePayments);
  return { data, error, fetching: isLoading };
}

const BY_STORED_TYPE = new Map<string | null | undefined, PlatformPaymentMethod>([
  ['BANK_CARD', METHOD.CURRENT_CARD],
  ['IDEAL', METHOD.IDEAL],
]);

export const toPlatformPaymentMethod = (storedType: string | null | undefined): PlatformPaymentMethod =>
  BY_STORED_TYPE.get(storedType) ?? METHOD.NEW_CARD;

/** What the business pays with instead of a method on file. */
export function toPreferredBalance(
  preference: payments_workspaceQuery['paymentPreference'] | undefined,
): PlatformPaymentMethod | null {
  if (!preference) return null;
  const [first] = preference.paymentMethods;
  if (!first) return METHOD.CREDITS;
  return first.type === 'BALANCE' ? METHOD.QUORVEL_WALLET : null;
}

/** The method on file that a selection stands for. */
export function findOnFile(
  methods: readonly PaymentMethodOnFile[],
  selected: PlatformPaymentMethod | null,
): PaymentMethodOnFile | null {
  if (selected === METHOD.CURRENT_CARD) return methods.find(isCardOnFile) ?? null;
  if (selected === METHOD.SEPA_BANK_ACCOUNT) return methods.find((one) => !isCardOnFile(one)) ?? null;
  return null;
}

export const canPay = (method: PaymentMethodOnFile | null) =>
  Boolean(method && !(isCardOnFile(method) && method.hasExpired));

/** The method that was used last, or else the first valid one on file, or else a new card. */
export function selectFirst(
  methods: readonly PaymentMethodOnFile[],
  lastType: string | null | undefined,
): PlatformPaymentMethod {
  const last = toPlatformPaymentMethod(lastType);
  // A bank account added by iDEAL is debited directly after that.
  const wanted = last === METHOD.IDEAL ? METHOD.SEPA_BANK_ACCOUNT : last;
  const choices = [wanted, METHOD.CURRENT_CARD, METHOD.SEPA_BANK_ACCOUNT];
  return choices.find((one) => canPay(findOnFile(methods, one))) ?? METHOD.NEW_CARD;
}
