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

/** Asks a business to let the person join. If that fails, it shows a message and rejects. */
export const useSendRequestToJoin = () => send;
