/*
 * Sends payment data to the payments service and reads its answer. The two steps are separate:
 * putPayment returns the raw response whatever its status, so a caller can look at that before
 * paymentAnswerOf turns it into an answer or an error.
 */
import { ApiRequestError, refuseMissingService } from '#src/core/rest/ApiRequestError.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { getFetchDefaults, readJsonBody } from '#src/core/startup/http.ts';
import { serviceAt } from '#src/core/startup/settings.ts';

export interface PaymentAnswer {
  status: 'initiated' | 'pending' | 'completed' | 'failed';
  /** Set if the bank wants to confirm the person's identity first. */
  redirect_url?: string;
}

function addressOf(path: string, pid?: string) {
  const address = `${serviceAt('PAYMENTS_API_URL')}/payments/${path}`;
  refuseMissingService(address);
  // A given pid takes the place of the current workspace, and is encoded for the query.
  return pid ? `${address}?__pid=${encodeURIComponent(pid)}` : withCurrentWorkspace(address);
}

/** Sends the next data for a payment: `path` is "ID" or "ID/details". */
export async function putPayment(path: string, body: object, pid?: string) {
  const { headers, ...defaults } = getFetchDefaults();
  headers.set('Content-Type', 'application/vnd.api+json');
  return fetch(addressOf(path, pid), { ...defaults, headers, method: 'PUT', body: JSON.stringify(body) });
}

export async function paymentAnswerOf(response: Response, message: string) {
  if (response.ok) return (await readJsonBody(response)) as PaymentAnswer;
  // The status is added to the end of the message, so "failed with status" becomes "failed with
  // status 500".
  throw new ApiRequestError(`${message} ${response.status}`, { status: response.status, body: null });
}
