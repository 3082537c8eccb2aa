// Requests from people who want to join the business, and its answers.
import { REQUEST_TO_JOIN_STATUS } from '#src/accounts/request-to-join/wire.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type {
  Partners_UpdateRequestToJoinInput,
  RequestToJoinFieldsFragment,
} from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import {
  onboarding_getRequestToJoinById,
  OpenRequestsToJoin,
  UpdateRequestToJoin,
} from './requestsToJoin.graphql.ts';

export type TeamRequestToJoin = RequestToJoinFieldsFragment;

export function useOpenRequestsToJoin() {
  const read = useNewestQuery(OpenRequestsToJoin, {});
  return { ...read, requests: read.data?.requestsToJoin ?? [] };
}

export function useRequestToJoin(id: string) {
  const read = useNewestQuery(onboarding_getRequestToJoinById, { id });
  return { ...read, request: read.data?.requestToJoinById };
}

const { ACCEPTED, INVITED, DECLINED, CANCELLED } = REQUEST_TO_JOIN_STATUS;

const TOASTS: Record<string, () => string> = {
  [ACCEPTED]: () => __('Request to join has been accepted'),
  [INVITED]: () => __('Request to join has been accepted and invitation is pending'),
  [DECLINED]: () => __('Request to join has been declined'),
  [CANCELLED]: () => __('Request to join has been canceled'),
};

export function showRequestToJoinStatusToast(status: string) {
  if (Object.hasOwn(TOASTS, status)) toastService.addSuccessToast(TOASTS[status]!());
}

async function orTell<Data>(answer: Parameters<typeof orFail<Data>>[0]): Promise<Data> {
  try {
    return await orFail(answer);
  } catch (error) {
    reportAndToastError(error, __('Failed to update request to join'), { area: 'request-to-join' });
    throw error;
  }
}

const update = async (input: Partners_UpdateRequestToJoinInput) =>
  (await orTell(mainGraphqlClient.mutation(UpdateRequestToJoin, { input }))).updateRequestToJoin;

/** The current state: a colleague may have answered, or an earlier attempt may have succeeded in part. */
async function readAnew(id: string) {
  const options = { requestPolicy: 'network-only' } as const;
  const data = await orTell(mainGraphqlClient.query(onboarding_getRequestToJoinById, { id }, options));
  return data.requestToJoinById;
}

/** Sends the business's answer. If that fails, it shows an error and rejects. */
export const useUpdateRequestToJoin = () => update;

/** Invites the team member who was made for the person. */
export async function inviteRequester(id: string, employeeId: string) {
  const { status } = await update({ id, employeeId, status: INVITED });
  showRequestToJoinStatusToast(status);
}

/**
 * First opens the form, filled in with the person's details. If they are already on the team because only the answer
 * failed, just the answer is sent again.
 */
export async function acceptRequest(id: string, { isOverList = false } = {}) {
  const { status, employeeId, userAccount } = await readAnew(id);
  if (status !== 'PENDING') return showRequestToJoinStatusToast(status);
  if (employeeId) return inviteRequester(id, employeeId);
  const { firstName, lastName, email, mobileNumber } = userAccount;
  const go = isOverList ? redirectTo : navigateTo;
  return go(TEAM_PATHS.ADD, {
    keepQueryParams: true,
    userState: {
      requestToJoinUserAccount: { firstName, lastName, email, mobileNumber },
      requestToJoinId: id,
    },
  });
}

export async function declineRequest(id: string, message: string) {
  const { status } = await update({ id, message, status: DECLINED });
  showRequestToJoinStatusToast(status);
}
