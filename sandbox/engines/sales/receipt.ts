/*
 * Builds receipts and voucher papers as documents, which are a title, a language and a list of
 * blocks, and turns such a document into a stored PDF or a mail. Both builders take their words
 * from `wordsFor`, so the reader's language wins over the client's. `mailPaper` writes one
 * document twice, as the mail's text and as the PDF that the text links to through `addressOfPdf`.
 * Building a document stores nothing; asking for its PDF address does.
 */
import { writeText, type Block, type Document, type Line } from '#sandbox/documents/Document.ts';
import { writePdf } from '#sandbox/documents/writePdf.ts';
import { fileAddress, storeFile } from '#sandbox/storage/storage.ts';
import { personalData } from '#sandbox/engines/access/personalData.ts';
import { clientOfLine } from './clientOfLine.ts';
import { detailsOf } from './receiptDetails.ts';
import { groupTaxes } from '#sandbox/engines/prices/priceCart.ts';
import { namePayment } from '#sandbox/engines/payments/paymentKinds.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Sale, SaleItem, Taxed } from '#sandbox/model/sales.ts';
import type { SoldVoucher } from '#sandbox/model/soldPrepaid.ts';
import { ownersIn } from '#sandbox/engines/wallets/whoseMoney.ts';
import { merchantSellersAt, sellerAt, sellerLines } from '#sandbox/engines/locations/seller.ts';
import { senderOf } from '#sandbox/engines/messages/sender.ts';
import { languageFor, wordsIn, type Words } from '#sandbox/engines/messages/words.ts';
import type { AddressDetails } from '#src/clients/wire.ts';
import { addAmounts, type Amount } from '#src/localisation/money/money.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import { joined } from '#sandbox/engines/messages/addressLine.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';

/** Whose receipt it is, and what its reader may know about the client. */
export type PaperVisit = Pick<Visit, 'world' | 'tables' | 'workspace' | 'may' | 'addressOf'> & {
  /** Somebody who may not be the client. */
  reader?: Pick<Client, 'languageCode'>;
};

/**
 * Drops null, undefined, false and empty texts, so callers can pass optional lines as `condition
 * && text` without leaving blank lines on the paper.
 */
const faded = (...texts: (string | null | undefined | false)[]) =>
  texts.flatMap((text): Line[] => (text ? [{ text, style: 'faded' }] : []));

/**
 * Takes the visit and words first, so that what it returns needs only the amount and can be used
 * all over a document.
 */
const moneyIn =
  ({ workspace }: PaperVisit, words: Words) =>
  (amount: Amount) =>
    words.money(amount, workspace);

/** Whoever prints or sends it, the client reads it. */
const wordsFor = ({ tables, workspace, reader }: PaperVisit, { clientId }: Sale) =>
  wordsIn(languageFor(reader ?? tables.clients.get(clientId), workspace));

/**
 * An address without a country of its own has its city line laid out for the workspace's country.
 */
const addressOf = (
  { street, apartment, city, postcode: postalCode, region: state, countryCode }: AddressDetails,
  homeCountry: string,
) => joined([street, apartment, cityLine({ city, postalCode, state }, countryCode || homeCountry)]);

/** Clients pass on receipts, and whoever knows the whole code of a gift card can pay with it. */
const withoutCode = ({ paymentMethodType }: Payment, name: string) =>
  paymentMethodType === 'GIFT_CARD' || paymentMethodType === 'VOUCHER'
    ? name.replace(/ [A-Z\d-]+([A-Z\d]{4})$/, ' •••• $1')
    : name;

/** `typedName`: how its reader calls themselves, who may not be the client. */
export function receiptOf(visit: PaperVisit, sale: Sale, typedName?: string): Document {
  const { tables, workspace } = visit;
  const words = wordsFor(visit, sale);
  const { places, items, serviceCharges, tips } = sale;
  const money = moneyIn(visit, words);
  const { say } = words;
  const details = detailsOf(tables, workspace.id);
  // The seller kept on the sale comes first, and the location's present one is asked for only if
  // there is none. The merchants below follow the same rule.
  const seller = sale.seller ?? sellerAt(visit.world, tables.locations.need(sale.locationId));
  const client = tables.clients.get(sale.clientId);
  // Finding this sale is what makes the paper a refund: the title, the line that names the earlier
  // receipt, the clients of the lines and the names of the payments all depend on it.
  const original = tables.sales.get(sale.originalSaleId);
  const title = `${original ? words.sale('Refund') : say(details.title || 'Receipt')} #${sale.receiptNumber}`;
  // Payments that aren't completed appear neither as lines nor in the change.
  const payments = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
  const change = addAmounts(...payments.map((payment) => payment.change));
  const contact = client && details.showClientContact ? personalData(visit, client) : undefined;
  // The postal address needs both the salon's setting and the right of whoever makes the paper.
  // The client's first address is the one that shows.
  const seesAddress = details.showClientAddress && visit.may('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
  const home = seesAddress ? client?.addresses[0] : undefined;
  const madeAt = words.moment(sale.createdAt, workspace);
  const sellers = sale.merchantSellers ?? merchantSellersAt(visit.world, workspace);
  const ownerOf = ownersIn(tables, sale);
  // Items are grouped by who issued them, but only an issuer found in `sellers` gets a part of its
  // own. With issuers 7 and 9 and only 7 in `sellers`, the items of 9 join the salon's. The
  // lookups of `sellers[merchantId]!` below rely on this.
  const { salon = [], ...others } = Object.groupBy(items, (item) => {
    const issuerId = ownerOf(item).issuerId ?? '';
    return issuerId in sellers ? issuerId : 'salon';
  });
  // Service charges count as the salon's. If other merchants sold every item and there are no
  // charges, the salon's seller lines are left out and only its place remains.
  const isSalonSelling = salon.length + serviceCharges.length > 0;
  // For a refund this gets the items of the sale that was paid, not the ones given back.
  const clientOf = clientOfLine(visit, (original ?? sale).items);
  // A quantity can be negative, so its size is printed: 2 and -2 both read "2 ×", while 1 and -1
  // show no count. The price keeps its sign.
  const linesOf = (sold: readonly SaleItem[]) =>
    sold.flatMap((item) => [
      {
        text: [
          ...(Math.abs(item.quantity) > 1 ? [`${Math.abs(item.quantity)} ×`] : []),
          nameLine(item, { words, workspace }),
        ].join(' '),
        end: money(item.totalPrice),
      },
      ...faded(
        clientOf(item),
        ...item.takenDiscounts.map(({ name, amount }) => say('$1: $2 off', words.sale(name), money(amount))),
      ),
    ]);
  // Taxes are grouped for each seller apart. `nameOf` lets a merchant's taxes carry its company
  // name, so that they can't be taken for the salon's.
  const taxesOf = (sold: readonly Taxed[], nameOf = (tax: string) => tax) =>
    groupTaxes(sold, places).map(({ name, rate, amount }) => ({
      text: nameOf(`${name} ${words.percent(rate)}`),
      end: money(amount),
    }));
  // The order here is the order on paper. A seller line equal to the workspace's name is dropped,
  // since the title already says it. The total is the gross of items and charges plus tips: 12.00
  // gross and a 1.00 tip make 13.00. A payment shows what was handed over, so an amount of 13.00
  // with 7.00 change reads 20.00, followed by the change of 7.00.
  const blocks: Block[] = [
    { text: workspace.name, style: 'title' },
    ...faded(
      ...[seller.place, ...(isSalonSelling ? sellerLines(seller, workspace, words) : [])].filter(
        (line) => line !== workspace.name,
      ),
      details.customLine1,
      details.customLine2,
    ),
    'gap',
    { text: title, style: 'strong', end: sale.voidance ? say('VOIDED') : '' },
    ...faded(madeAt, original && say('For #$1', original.receiptNumber)),
    'gap',
    { text: typedName ?? (client ? clientNames(visit)(client) : say('Walk-In')) },
    ...faded(contact?.email, contact?.contactNumber, home && addressOf(home, workspace.countryCode)),
    'rule',
    ...linesOf(salon),
    ...Object.entries(others).flatMap(([merchantId, sold = []]): Block[] => {
      // The first seller line becomes the heading and the others go below it in faded style. The
      // gap is only needed if the salon's own items stand above.
      const [name = '', ...about] = sellerLines(sellers[merchantId]!, workspace, words);
      return [
        ...(salon.length ? ['gap' as const] : []),
        { text: say('Sold by $1', name), style: 'strong' },
        ...faded(...about),
        ...linesOf(sold),
      ];
    }),
    'rule',
    ...sale.discounts.map(({ name, amount }) => ({ text: words.sale(name), end: money(-Number(amount)) })),
    { text: say('Subtotal'), end: money(addAmounts(...items.map(({ net }) => net))) },
    ...serviceCharges.map(({ name, net }) => ({ text: name, end: money(net) })),
    ...taxesOf([...salon, ...serviceCharges]),
    ...Object.entries(others).flatMap(([merchantId, sold = []]) =>
      taxesOf(sold, (tax) => say('$1: $2', sellers[merchantId]!.companyName, tax)),
    ),
    ...(tips.length ? [{ text: say('Tips'), end: money(addUp(tips, places)) }] : []),
    {
      text: say('Total'),
      style: 'strong',
      end: money(addAmounts(...[...items, ...serviceCharges].map(({ gross }) => gross), addUp(tips, places))),
    },
    'rule',
    ...payments.map((payment) => ({
      text: withoutCode(
        payment,
        original ? namePayment(tables, words, payment) : words.payment(payment.description),
      ),
      end: money(addAmounts(payment.amount, payment.change)),
    })),
    ...(Number(change) ? [{ text: say('Change'), end: money(change) }] : []),
    'gap',
    ...faded(sale.note, tables.locationSelling.get(sale.locationId)?.invoiceNote, details.footer),
  ];
  return { title, language: words.language, blocks };
}

/** A mail may lead to a booking, paper can't. */
export function voucherPaperOf(
  visit: PaperVisit,
  sale: Sale,
  vouchers: readonly SoldVoucher[],
  name: string,
  message: string,
  bookingAddress = '',
): Document {
  const words = wordsFor(visit, sale);
  const { say } = words;
  // A voucher may have no template to be found; it is then printed without notes and without a way
  // to book.
  const templateOf = ({ templateId }: SoldVoucher) => visit.tables.voucherTemplates.get(templateId);
  const notesOn = (voucher: SoldVoucher): Block[] => {
    const { notesEnabled, notes } = templateOf(voucher) ?? {};
    return notesEnabled && notes
      ? [{ text: say('Notes from $1', visit.workspace.name), style: 'strong' }, { text: notes }]
      : [];
  };
  // All vouchers share one document, and each ends with a rule and a gap. The name and message
  // repeat on each of them, and empty ones are filtered out. The booking line needs both an
  // address and a template that allows it.
  const blocks = vouchers.flatMap((voucher): Block[] => [
    { text: voucher.title, style: 'title', end: moneyIn(visit, words)(voucher.value) },
    ...faded(visit.workspace.name),
    'gap',
    ...[name && say('For $1', name), message].filter(Boolean).map((text) => ({ text })),
    { text: say('Voucher code'), end: voucher.code, style: 'strong' },
    ...(bookingAddress && templateOf(voucher)?.bookNowButtonEnabled
      ? [{ text: say('$1: $2', say('Book now'), bookingAddress) }]
      : []),
    ...notesOn(voucher),
    'rule',
    'gap',
  ]);
  return { title: say('A voucher from $1', visit.workspace.name), language: words.language, blocks };
}

/**
 * Each call writes and stores another file, so call it once for each paper that is needed.
 * Slashes, backslashes and colons can't stay in a file name: "Receipt #12/3" becomes "Receipt
 * #12-3.pdf".
 */
export function addressOfPdf({ tables, workspace, addressOf }: PaperVisit, document: Document) {
  const name = `${document.title.replaceAll(/[/\\:]/g, '-')}.pdf`;
  const file = { businessId: workspace.id, name, type: 'application/pdf', bytes: writePdf(document) };
  return fileAddress({ addressOf }, storeFile(tables, file).id);
}

export function mailPaper(
  visit: PaperVisit,
  { businessId, locationId }: Sale,
  document: Document,
  to: string,
) {
  // The PDF is stored here, before sending, so the address is ready when the callback puts the
  // mail together.
  const text = `${writeText(document)}\n${addressOfPdf(visit, document)}`;
  visit.world.send({ businessId, languageCode: null }, () => ({
    ...senderOf(visit.tables, businessId, locationId),
    kind: 'email',
    to,
    subject: document.title,
    text,
  }));
}
