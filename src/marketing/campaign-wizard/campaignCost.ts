/*
 * Turns the price of a campaign into rows, and a failed request into a sentence for the user.
 * `paymentProblem` goes from the particular to the general: a deal or offer, then known error
 * codes, then a missing answer, then the HTTP status, and last a general failure. The order
 * matters, because an earlier match hides the later ones.
 */
import { getApiErrorMeta, hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import type { CampaignCosts } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { DEAL_CHANGED, DEAL_ENDED, OFFER_ENDED } from '#src/marketing/wire.ts';

interface CostRow {
  key: string;
  label: string;
  amount: string;
}

/** The rows above the total. A subtotal alone would only repeat it. */
export function getCampaignCostRows(
  { subtotal, taxName, taxRate, taxValue, allowanceUsed, allowanceSubtotal }: CampaignCosts,
  /** Free emails are part of what the business pays for. */
  hasAllowance: boolean,
): CostRow[] {
  const others: CostRow[] = [];
  // The amount is a string, and `0.00` as a string is truthy; `Number` makes it 0, so free emails
  // worth nothing get no row.
  if (hasAllowance && allowanceUsed && Number(allowanceSubtotal))
    others.push({
      key: 'free-emails-cost',
      label: n__('%{allowanceUsed} free email', '%{allowanceUsed} free emails', allowanceUsed, {
        allowanceUsed,
      }),
      amount: allowanceSubtotal,
    });
  // A rate of 0 still counts as taxed and gets its row; `null` or an empty name means no tax.
  const isTaxed = Boolean(taxName) && taxRate !== null;
  // Free emails without tax give two rows, the free emails and the subtotal; with neither, the
  // list stays empty.
  if (isTaxed || others.length)
    others.push({ key: 'subtotal-cost', label: __('Subtotal'), amount: subtotal });
  if (isTaxed) others.push({ key: 'tax-cost', label: `${taxName} ${taxRate}%`, amount: taxValue });
  return others;
}

const UNFINISHED = () => __('Something is missing or wrong in an earlier step. Please go back and check.');

/**
 * Searched in this order, so an error with both `changed` and `blank` gives the text about the
 * price.
 */
const PROBLEMS: Record<string, () => string> = {
  changed: () => __('The price has changed. Please check it before you pay.'),
  blank: UNFINISHED,
  invalid: UNFINISHED,
  'too-long': UNFINISHED,
  passed: () => __('The time you chose has passed. Please go back and choose another one.'),
};

/** What is wrong with a deal in the email, if that is what stops the campaign. */
export function dealProblem(error: unknown) {
  const ended = getApiErrorMeta<{ deal: string }>(error, DEAL_ENDED);
  if (ended)
    return __(
      'The deal “%{deal}” in your email ends before the campaign goes out. Choose an earlier date or another deal.',
      ended,
    );
  if (hasApiErrorCode(error, OFFER_ENDED))
    return __('Your offer ends before the campaign goes out. Choose an earlier date or a later last day.');
  const changed = getApiErrorMeta<{ deal: string }>(error, DEAL_CHANGED);
  return (
    changed && __('“%{deal}” has changed since you wrote your email. Go back and update your email.', changed)
  );
}

const STATUS_PROBLEMS: Record<number, () => string> = {
  402: () => __('Your card was declined, so nothing was sent. Please try another card.'),
  409: () => __('Your earlier payment went through, so you weren’t charged again.'),
};
const FAILED = () => __('The payment didn’t go through. Please try again.');

/** Without an answer nobody knows whether the money was taken. */
export const isAnswered = (outcome: unknown) =>
  !(outcome instanceof ApiRequestError) || outcome.status !== undefined;

/** Why a campaign hasn't been paid for. */
export function paymentProblem(error: unknown) {
  const aboutDeal = dealProblem(error);
  if (aboutDeal) return aboutDeal;
  const code = Object.keys(PROBLEMS).find((one) => hasApiErrorCode(error, one));
  if (code) return PROBLEMS[code]!();
  if (!isAnswered(error))
    return __(
      'We didn’t get a response, so the payment may have gone through. Try again: you won’t be charged twice.',
    );
  // 402 and 409 have their own texts. Another status, or an error without one, such as a
  // `TypeError`, falls to `FAILED`: 0 is just a key that the table doesn't have.
  return (STATUS_PROBLEMS[(error as Partial<ApiRequestError>)?.status ?? 0] ?? FAILED)();
}
