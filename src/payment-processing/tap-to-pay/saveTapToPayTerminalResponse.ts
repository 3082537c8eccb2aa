import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { toQueryString } from '#src/core/rest/queryString.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { settings } from '#src/core/startup/settings.ts';

/** Hands the phone's answer to the payment service, which ends the payment by it, however often it comes. */
export async function saveTapToPayTerminalResponse(
  terminalResponse: unknown,
  paymentId: string,
  providerId?: string,
) {
  const address = `${settings.PAYMENTS_API_URL}/payments/${encodeURIComponent(paymentId)}/tap_to_pay_terminal_response`;
  const { headers, ...defaults } = getFetchDefaults();
  headers.set('Content-Type', 'application/vnd.api+json');
  const { status, statusText, ok } = await fetch(address + toQueryString({ __pid: providerId }), {
    ...defaults,
    method: 'POST',
    headers,
    body: JSON.stringify({
      platform: deviceDetails.platformDetails.getName().toLowerCase(),
      terminal_response: terminalResponse,
    }),
  });
  if (!ok) throw new Error(`Failed to save terminal response: ${status} ${statusText}`);
}
