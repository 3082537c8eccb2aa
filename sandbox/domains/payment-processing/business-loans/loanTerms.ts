/*
 * Works out what a loan costs and puts it into words for the document to be signed. The total is
 * amount plus fee, and the minimum payment spreads it over periods of 30 days: 12000.00 plus
 * 1080.00 makes 13080.00, and 180 days are six periods, so 2180.00 each. For terms under 30 days
 * the divisor stays at 1, or the minimum would exceed the total. `writeTerms` uses the same two
 * functions as the GraphQL fields, so document and screen agree.
 */
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import type { Business } from '#sandbox/model/business.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { divideAmount, roundAmount } from '#src/localisation/money/money.ts';
import type { TermsOfServiceDocument } from '#src/payment-processing/wallet/wire.ts';
import type { LoanOffer } from '#sandbox/model/loans.ts';

/**
 * Just the fields the sums need, so that a running loan can be passed in as well as an offer.
 */
type Terms = Pick<LoanOffer, 'amount' | 'fee' | 'repaymentMaxDays'>;
type Money = Pick<Business, 'currencyCode'>;

/** What there is to pay back. */
export const totalOf = ({ amount, fee }: Terms, { currencyCode }: Money) =>
  sumOf([amount, fee], placesOf(currencyCode));

/** Every 30 days. */
export const minimumRepaymentOf = (terms: Terms, business: Money) =>
  roundAmount(
    divideAmount(totalOf(terms, business), Math.max(1, terms.repaymentMaxDays / 30)),
    placesOf(business.currencyCode),
  );

interface Parties {
  borrower: string;
  signatory: string;
}

export function writeTerms(
  offer: LoanOffer,
  business: Business,
  { borrower, signatory }: Parties,
  { say, money }: Words,
): TermsOfServiceDocument {
  // Amounts are formatted here, before they go into the sentences, so the stored document keeps
  // them as finished text.
  const price = (amount: string) => money(amount, business);
  const { amount, fee, repaymentRate, repaymentMaxDays } = offer;
  // Each English text below stands word for word in the first column of `words.ts`, so change both
  // together. The values fill $1, $2 and $3 in the order given.
  return {
    title: say('Terms of your business loan'),
    sections: [
      {
        heading: say('The loan'),
        text: say(
          '$1 borrows $2. The fee is $3, no matter how long the repayment takes.',
          ...[borrower, price(amount), price(fee)],
        ),
      },
      {
        heading: say('Repayment'),
        text: say(
          '$1% of your card payments is used to repay the loan until you’ve paid back $2.',
          ...[repaymentRate, price(totalOf(offer, business))],
        ),
      },
      {
        heading: say('Minimum payments'),
        text: say(
          'You repay at least $1 every 30 days, and the full amount within $2 days.',
          ...[price(minimumRepaymentOf(offer, business)), repaymentMaxDays],
        ),
      },
      {
        heading: say('Early repayment'),
        text: say('You can pay back more at any time. The fee stays the same.'),
      },
      {
        heading: say('Who signs'),
        text: say(
          '$1 signs on behalf of $2 and confirms that they are authorized to do so.',
          signatory,
          borrower,
        ),
      },
    ],
  };
}
