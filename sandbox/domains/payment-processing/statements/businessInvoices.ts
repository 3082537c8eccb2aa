/*
 * Lists a business's invoices from the platform by month and turns one into a paper or into XML.
 * invoicedMonths issues what is due before it reads the table, then adds the months that still
 * wait. The paper and the XML take their total from the same totalOf, so they agree with the list.
 * The words passed in decide the paper's language; the XML keeps the texts as they are stored.
 */
import { cityLine } from '#src/localisation/places/cityLine.ts';
import type { Block, Document } from '#sandbox/documents/Document.ts';
import { isBilledFor, issueInvoices, nameOnInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import { amountDue, totalOf } from '#sandbox/engines/platform/invoiceAmounts.ts';
import { describePayment } from '#sandbox/engines/platform/invoiceMail.ts';
import { isUnpaid } from '#sandbox/engines/platform/payInvoices.ts';
import { platformTaxAt } from '#sandbox/engines/platform/platformTax.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { TAX_NUMBER_NAMES } from '#src/localisation/places/taxNumberNames.ts';

/** The latest month first. The present one waits for its invoice, and until the 3rd so does the last. */
export function invoicedMonths({ world, workspace, words }: Visit) {
  // Has to come before the table is read, or an invoice due today would be missing from the list
  // and its month shown as waiting.
  issueInvoices(world, workspace);
  const { currencyCode, id, timeZone } = workspace;
  // An invoice without items still stands for its month, but is marked as having no document and
  // nothing to pay.
  const issued = world.tables.platformInvoicesOf(id).map((invoice) => {
    const { year, month, billingDocumentType, items } = invoice;
    return {
      id: invoice.id,
      year,
      month,
      currencyCode: invoice.currencyCode,
      billingDocumentType,
      invoiceExists: items.length > 0,
      hasNothingToPay: !items.length,
      total: totalOf(invoice),
      due: amountDue(invoice),
      isUnpaid: isUnpaid(workspace, invoice),
      paidBy: invoice.paidBy && words.say(invoice.paidBy),
    };
  });
  // The month is that of the business's own time zone, which can differ from the server's around
  // midnight.
  const today = todayIn(world, timeZone);
  // Only this month and the last can wait. On 2 April 2026 both April and March are candidates;
  // once March has been issued, only April is left. Their ids are made up from business, year and
  // month, as there is no record yet.
  const waiting = [today, today.subtract({ months: 1 })]
    .filter((day) => isBilledFor(workspace, day))
    .filter(({ year, month }) => !issued.some((one) => one.year === year && one.month === month))
    .map(({ year, month }) => ({
      id: `${id}-${year}-${month}`,
      year,
      month,
      currencyCode,
      invoiceExists: false,
      total: '0',
      billingDocumentType: 'invoice' as const,
    }));
  // "2026-03-19" becomes "2026-03", the form compared below, for which a month of 3 is padded to
  // 03. Without a date of signing up, no month is marked as free.
  const signedUpIn = workspace.signedUpOn?.slice(0, 7);
  return [...waiting, ...issued]
    .map((one) => ({
      ...one,
      isFree: `${one.year}-${String(one.month).padStart(2, '0')}` === signedUpIn,
    }))
    .toSorted((a, b) => b.year - a.year || b.month - a.month);
}

/** Who issues the platform's papers. */
export const issuerLines = ({ say }: Words): Block[] => [
  { text: 'Quorvel Ltd' },
  { text: '20 Finsbury Square, London EC2A 1AF', style: 'faded' },
  { text: `${say('VAT number')} GB 999 9999 73`, style: 'faded' },
];

/**
 * Builds the paper from top to bottom: issuer, customer, items with tax, total, and how it was or
 * will be paid. Amounts are formatted for the customer's country, not for the reader's language.
 */
export function paperOfInvoice(invoice: PlatformInvoice, words: Words): Document {
  const { say } = words;
  const { id, year, month, currencyCode, items, tax, billedTo, billingDocumentType, paidWithCredits } =
    invoice;
  const title = say(billingDocumentType === 'invoice' ? 'Invoice $1' : 'Credit note $1', `Q-${id}`);
  const money = (amount: string) => words.money(amount, { currencyCode, countryCode: billedTo.countryCode });
  const { address, buildingNumber, district, postalCode, city, stateProvince, vatNumber } = billedTo;
  // Parts that are missing come out empty here and are filtered out below, so the paper has no
  // blank lines. The tax number takes the name used in the customer's country, or the general one
  // if none is listed.
  const lines = [
    [buildingNumber, address].filter(Boolean).join(' '),
    district,
    cityLine({ city, postalCode, state: stateProvince }, billedTo.countryCode),
    vatNumber && `${TAX_NUMBER_NAMES[billedTo.countryCode] ?? say('VAT number')} ${vatNumber}`,
  ];
  // The tax rate is a fraction kept as text: "0.2" shows as 20 percent, and "0" still counts as a
  // rate and shows as 0 percent. Credits stand below the total as a negative amount, and only if
  // there are some.
  return {
    title,
    language: words.language,
    blocks: [
      { text: title, style: 'title' },
      ...issuerLines(words),
      'gap',
      {
        text: nameOnInvoices(billedTo),
        end: words.month(year, month),
        style: 'strong',
      },
      ...lines.filter(Boolean).map((text) => ({ text })),
      'rule',
      ...items.map(({ text, amount }) => ({ text: say(text), end: money(amount) })),
      {
        text: tax.rate ? `${say(tax.name)} ${words.percent(Number(tax.rate) * 100)}` : say(tax.name),
        end: money(tax.amount),
      },
      ...(platformTaxAt(billedTo).isReverseChargeApplicable
        ? [{ text: say('Reverse charge: your business reports the VAT.') }]
        : []),
      'rule',
      { text: say('Total'), end: money(totalOf(invoice)), style: 'strong' },
      ...(Number(paidWithCredits)
        ? [{ text: say('Paid with credits'), end: money(`-${paidWithCredits}`) }]
        : []),
      ...describePayment(invoice, words).map((text): Block => ({ text, style: 'faded' })),
    ],
  };
}

/**
 * Replaces the marks in one pass, so the "&" of a replacement isn't escaped again: "A & B" becomes
 * "A &#38; B". The double quote is included because the same texts also go into attributes.
 */
const escaped = (text: string) => text.replaceAll(/[&<>"]/g, (mark) => `&#${mark.charCodeAt(0)};`);

/** For the programs of tax offices and accountants. */
export function xmlOfInvoice(invoice: PlatformInvoice): string {
  // Amounts are written as they are stored, without currency signs or local separators, so that
  // programs can read them as numbers; the currency stands once, on the invoice.
  const { id, year, month, currencyCode, items, tax, billedTo } = invoice;
  const lines = items.map(
    ({ text, amount }) =>
      `<Line><Description>${escaped(text)}</Description><Amount>${amount}</Amount></Line>`,
  );
  // The period is padded to two digits, such as 2026-03. The Invoice element opens in the second
  // entry and is closed in the last, after the total.
  return [
    '<?xml version="1.0" encoding="UTF-8"?>',
    `<Invoice number="Q-${id}" period="${year}-${String(month).padStart(2, '0')}" currency="${currencyCode}">`,
    `<Customer vatNumber="${escaped(billedTo.vatNumber)}">${escaped(nameOnInvoices(billedTo))}</Customer>`,
    ...lines,
    `<Tax name="${escaped(tax.name)}">${tax.amount}</Tax><Total>${totalOf(invoice)}</Total></Invoice>`,
  ].join('\n');
}
