/**
 * Runs in the page: marks all hints as read, as for somebody who works there every day. Journeys about hints begin
 * with an empty list.
 */
export function haveReadHints() {
  if (location.protocol !== 'http:') return;
  localStorage.acknowledgedOnboardingHighlights ??=
    '["waitlist","checkout-claim-gift-card-by-buyer","checkout-default-action"]';
}
