/** Runs in the page, as whoever works there every day. What is about hints begins with an empty list. */
export function haveReadHints() {
  if (location.protocol !== 'http:') return;
  localStorage.acknowledgedOnboardingHighlights ??=
    '["waitlist","checkout-claim-gift-card-by-buyer","checkout-default-action"]';
}
