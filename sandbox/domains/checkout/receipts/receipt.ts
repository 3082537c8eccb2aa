/*
 * Builds the papers of a sale as Documents: a receipt or refund slip, and a sheet for vouchers.
 * Each is a flat list of blocks in reading order, with falsy optional texts dropped before they
 * become lines. Amounts pass through one formatter bound to the visit and the sale, so a paper
 * keeps one currency and one number of decimals. The result is plain data that still needs a
 * writer to become text, HTML or PDF.
 */
import type { Block, Document, Line } from '#sandbox/documents/Document.ts';
import { personalData } from '#sandbox/domains/clients/resources.ts';
import { detailsOf } from '#sandbox/domains/settings/receipts/rest.ts';
import { groupTaxes } from '#sandbox/engines/prices/priceCart.ts';
import { addUp } from '#sandbox/engines/sales/refundable.ts';
import { clientNames } from '#sandbox/engines/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { SoldVoucher } from '#sandbox/model/soldPrepaid.ts';
import { addAmounts, type Amount } from '#src/localisation/money/money.ts';

/**
 * Takes the visit and sale first, so one paper reuses the returned formatter for all its amounts.
 * Equal minimum and maximum digits force exactly the sale's places: with GBP and 2 places, -5
 * becomes “−£5.00”, its hyphen replaced by a true minus sign.
 */
const moneyIn =
  ({ workspace }: Visit, { places }: Sale) =>
  (amount: Amount) =>
    Number(amount)
      .toLocaleString('en-GB', {
        style: 'currency',
        currency: workspace.currencyCode,
        minimumFractionDigits: places,
        maximumFractionDigits: places,
      })
      .replace('-', '−');

/**
 * Callers may pass optional fields or “condition && text” directly, because null, undefined, false
 * and an empty string all yield no line.
 */
const faded = (...texts: (string | null | undefined | false)[]) =>
  texts.flatMap((text): Line[] => (text ? [{ text, style: 'faded' }] : []));

export function receiptOf(visit: Visit, sale: Sale): Document {
  const { tables, workspace } = visit;
  const { places, items, serviceCharges, tips } = sale;
  const money = moneyIn(visit, sale);
  const details = detailsOf(tables, workspace.id);
  const { name: place, address, postcode, city } = tables.locations.need(sale.locationId);
  const client = tables.clients.get(sale.clientId);
  const original = tables.sales.get(sale.originalSaleId);
  // A found original sale makes this a refund, and then the business's own title is not used. An
  // empty title falls back to “Receipt”.
  const title = `${original ? 'Refund' : details.title || 'Receipt'} #${sale.receiptNumber}`;
  // Payments in another status neither appear on the paper nor count towards the change.
  const payments = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
  const change = addAmounts(...payments.map((payment) => payment.change));
  // Stays undefined for a walk-in or when the setting is off, so the contact lines further down
  // vanish.
  const contact = client && details.showClientContact ? personalData(visit, client) : undefined;
  // Uses the workspace's time zone, so the printed time doesn't depend on where the code runs.
  // Midnight reads 00:00 with h23 and 12:00 with h12.
  const madeAt = new Date(sale.createdAt).toLocaleString('en-GB', {
    dateStyle: 'long',
    timeStyle: 'short',
    timeZone: workspace.timeZone,
    hourCycle: workspace.timeFormat === '12h' ? 'h12' : 'h23',
  });
  // Subtotal adds item nets; Total adds the gross of items and charges, plus tips. An item of net
  // 10.00 and gross 12.00 with a 1.00 tip gives Subtotal 10.00 and Total 13.00. A payment line
  // adds the change back on: amount 13.00 with change 7.00 shows 20.00, followed by Change 7.00.
  // Quantities lose their sign, so -2 prints as “2 ×”, while 1 and -1 print the bare name.
  const blocks: Block[] = [
    { text: workspace.name, style: 'title' },
    ...faded([place, address, `${postcode} ${city}`].join(', '), details.customLine1, details.customLine2),
    'gap',
    { text: title, style: 'strong', end: sale.voidance ? 'VOIDED' : '' },
    ...faded(madeAt, original && `For #${original.receiptNumber}`),
    'gap',
    { text: client ? clientNames(visit)(client) : 'Walk-In' },
    ...faded(contact?.email, contact?.contactNumber),
    'rule',
    ...items.flatMap((item) => [
      {
        text: Math.abs(item.quantity) > 1 ? `${Math.abs(item.quantity)} × ${item.name}` : item.name,
        end: money(item.totalPrice),
      },
      ...faded(
        !item.quantity && 'Part of the price',
        ...item.takenDiscounts.map(({ name, amount }) => `${name}: ${money(amount)} off`),
      ),
    ]),
    'rule',
    ...sale.discounts.map(({ name, amount }) => ({ text: name, end: money(-Number(amount)) })),
    { text: 'Subtotal', end: money(addAmounts(...items.map(({ net }) => net))) },
    ...serviceCharges.map(({ name, net }) => ({ text: name, end: money(net) })),
    ...groupTaxes([...items, ...serviceCharges], places).map(({ name, rate, amount }) => ({
      text: `${name} ${rate}%`,
      end: money(amount),
    })),
    ...(tips.length ? [{ text: 'Tips', end: money(addUp(tips, places)) }] : []),
    {
      text: 'Total',
      style: 'strong',
      end: money(addAmounts(...[...items, ...serviceCharges].map(({ gross }) => gross), addUp(tips, places))),
    },
    'rule',
    ...payments.map((payment) => ({
      text: payment.description,
      end: money(addAmounts(payment.amount, payment.change)),
    })),
    ...(Number(change) ? [{ text: 'Change', end: money(change) }] : []),
    'gap',
    ...faded(sale.note, tables.locationSelling.get(sale.locationId)?.invoiceNote, details.footer),
  ];
  return { title, blocks };
}

/**
 * Puts all vouchers into one document, each ending in a rule and a gap that set it apart from the
 * next. An empty name or message leaves no line. The sale serves only to format the voucher's
 * value.
 */
export function voucherPaperOf(
  visit: Visit,
  sale: Sale,
  vouchers: readonly SoldVoucher[],
  name: string,
  message: string,
): Document {
  const blocks = vouchers.flatMap((voucher): Block[] => [
    { text: voucher.title, style: 'title', end: moneyIn(visit, sale)(voucher.value) },
    ...faded(visit.workspace.name),
    'gap',
    ...[name && `For ${name}`, message].filter(Boolean).map((text) => ({ text })),
    { text: 'Voucher code', end: voucher.code, style: 'strong' },
    'rule',
    'gap',
  ]);
  return { title: `A voucher from ${visit.workspace.name}`, blocks };
}
