import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { SendRequestToJoin } from './requestToJoin.graphql.ts';

interface RequestToJoinInput {
  providerId: string;
  message?: string;
}

async function send(input: RequestToJoinInput) {
  try {
    await mutate(SendRequestToJoin, { input });
  } catch (error) {
    reportAndToastError(error, __('Failed to send request to join'), { area: 'request-to-join' });
    throw error;
  }
}

/** Asks a business to take the person on. It tells of a failure itself, and rejects. */
export const useSendRequestToJoin = () => send;
