/** Query keys that a payment provider adds when it sends a person back to a wizard. */
const PAYMENT_REDIRECT_KEYS = ['tokenizationProcessId', 'redirectResult', 'topUpMethod'];

/** Keeps only the part of a query that belongs to the open wizard. */
export function keepWizardQueryParams(query = '', extraKeys: readonly string[] = []): string {
  const beginnings = ['wz-', ...PAYMENT_REDIRECT_KEYS, ...extraKeys];
  const kept = query
    .slice(1)
    .split('&')
    .filter((part) => beginnings.some((beginning) => part.startsWith(beginning)));
  return kept.length ? `?${kept.join('&')}` : '';
}
