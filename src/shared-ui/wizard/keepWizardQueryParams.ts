/** What a payment provider adds to the address when it sends a person back into a wizard. */
const PAYMENT_REDIRECT_KEYS = ['tokenizationProcessId', 'redirectResult', 'topUpMethod'];

/** Of a query only what belongs to the wizard that is open. */
export function keepWizardQueryParams(query = '', extraKeys: readonly string[] = []): string {
  const beginnings = ['wz-', ...PAYMENT_REDIRECT_KEYS, ...extraKeys];
  const kept = query
    .slice(1)
    .split('&')
    .filter((part) => beginnings.some((beginning) => part.startsWith(beginning)));
  return kept.length ? `?${kept.join('&')}` : '';
}
