import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { toQueryString } from '#src/core/rest/queryString.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { serviceAt } from '#src/core/startup/settings.ts';

async function tell(paymentId: string, path: string, body: object, providerId?: string): Promise<Response> {
  const address = `${serviceAt('PAYMENTS_API_URL')}/payments/${encodeURIComponent(paymentId)}/${path}`;
  const { headers, ...defaults } = getFetchDefaults();
  headers.set('Content-Type', 'application/vnd.api+json');
  return fetch(address + toQueryString({ __pid: providerId }), {
    ...defaults,
    method: 'POST',
    headers,
    body: JSON.stringify(body),
  });
}

/**
 * Call it before the phone reads the card. From then on, every desk knows that the card may have been charged. Rejects
 * if another desk has ended the payment.
 */
export async function announceCardReading(paymentId: string, phoneId: string, providerId?: string) {
  const { ok, status } = await tell(paymentId, 'tap_to_pay_requests', { phone_id: phoneId }, providerId);
  if (!ok) throw new Error(`Failed to announce the reading of a card: ${status}`);
}

/** Hands the phone's answer to the payment service, which ends the payment by it, however often it comes. */
export async function saveTapToPayTerminalResponse(
  terminalResponse: unknown,
  paymentId: string,
  providerId?: string,
) {
  const platform = deviceDetails.platformDetails.getName().toLowerCase();
  const { status, statusText, ok } = await tell(
    paymentId,
    'tap_to_pay_terminal_response',
    { platform, terminal_response: terminalResponse },
    providerId,
  );
  if (!ok) throw new Error(`Failed to save terminal response: ${status} ${statusText}`);
}
