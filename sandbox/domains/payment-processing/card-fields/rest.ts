// The frames into which cards are typed, and what they make of them.
import { json, Refusal } from '#sandbox/http/answers.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { framePage } from './framePage.ts';
import { installAdyen, installCardFrames, openFrames } from './providerScripts.ts';

/**
 * The body is one expression: the installer’s source, called at once with the origin and the
 * source of `openFrames`. The origin comes from the Host header, so the frames load from the
 * address that served the script.
 */
const script = ({ headers }: RestRequest, install: typeof installAdyen | typeof installCardFrames) => ({
  status: 200,
  headers: { 'Content-Type': 'text/javascript; charset=utf-8', 'X-Content-Type-Options': 'nosniff' },
  body: `(${install.toString()})(${JSON.stringify(`http://${headers.host}`)}, ${openFrames.toString()});`,
});

/**
 * The first match wins, so `37` and `34` must stand before `3`: 3782… is American Express, 3056…
 * Diners Club. What matches no row counts as Mastercard.
 */
const SCHEMES: [first: string, scheme: string, brand: string][] = [
  ['4', 'Visa', 'visa'],
  ['37', 'American Express', 'amex'],
  ['34', 'American Express', 'amex'],
  ['3', 'Diners Club', 'diners'],
  ['6', 'Discover', 'discover'],
];

export default restDomain(
  {
    'GET /adyen': (request) => script(request, installAdyen),
    'GET /frames': (request) => script(request, installCardFrames),
    'GET /frame': framePage,

    /** The number ends here: what is kept are its last digits. */
    'POST /tokens': ({ tables, body }) => {
      // Missing fields become empty strings, which fail the patterns below and end in the 422.
      const { cardNumber = '', expiry = '' } = Object(body) as Record<string, string>;
      if (!/^\d{14,19}$/.test(cardNumber) || !/^\d{4}$/.test(expiry))
        throw new Refusal(422, 'This isn’t a valid card.');
      const [, scheme, brand] = SCHEMES.find(([first]) => cardNumber.startsWith(first)) ?? [
        '',
        'Mastercard',
        'mastercard',
      ];
      // `0927` is read as `2027-09`. The month added below makes `expiresOn` 2027-10-01, the first
      // day on which the card is no longer good.
      const month = Temporal.PlainYearMonth.from(`20${expiry.slice(2)}-${expiry.slice(0, 2)}`);
      const { id: token } = tables.cardTokens.add({
        id: crypto.randomUUID(),
        brand,
        last4: cardNumber.slice(-4),
        expiresOn: month.add({ months: 1 }).toPlainDate({ day: 1 }).toString(),
        isUsed: false,
      });
      return json({ token, scheme });
    },
  },
  '/card-fields',
);
