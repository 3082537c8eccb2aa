// Issues what a sale contains that is paid ahead.
import { buyerOf } from '#sandbox/engines/calendar/companions.ts';
import { isBookedWithRecord, ownAddressesOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { GiftCard } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { issueMembership } from './memberships.ts';
import { issuePackage } from './packages.ts';
import { refuseTakenCode } from './prepaidItems.ts';
import { tellOfPayment } from './tellMember.ts';
import { issueGiftCard, issueVoucher } from './valuables.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * Throws at the first obstacle and writes nothing itself, so it belongs before `issuePrepaid`,
 * which issues item by item. An order with just a voucher passes without a client, but one
 * membership or package among its items is enough to require one.
 */
export function refuseUnlessIssuable(tables: Tables, order: Order) {
  if (!order.clientId && order.items.some(({ type }) => type === 'MEMBERSHIP' || type === 'PACKAGE'))
    throw refusedOrder('CLIENT_REQUIRED', 'Add a client before you sell a membership or package.');
  for (const item of order.items) refuseTakenCode(tables, order, item);
}

function tellBuyer(
  { tables, world }: Author,
  { businessId, saleId, clientId, code, value, expiresOn }: GiftCard,
) {
  const { orderId, appointmentIds } = tables.sales.need(saleId);
  const client = tables.clients.get(clientId);
  const purchase = tables.orders.get(orderId)?.purchase;
  const email = purchase?.email ?? client?.email;
  // An email address is needed even where the message ends up as a text: a client with nothing but
  // a mobile number is told nothing.
  if (!client || !email) return;
  const hasCome = appointmentIds.some((id) => isBookedWithRecord(tables.appointments.need(id)));
  // The address counts as the buyer's own if the order has a purchase, if one of the sale's
  // appointments passes `isBookedWithRecord`, or if `ownAddressesOf` yields an email for the
  // client. Otherwise the code goes to the mobile number, or nowhere if there is none.
  const isTheirs = purchase || hasCome || ownAddressesOf(tables, client).email;
  // Somebody else may have typed the client’s number online, with an email address of their own.
  const to = isTheirs ? email : client.mobileNumber;
  if (!to) return;
  const { name } = tables.businesses.need(businessId);
  const reader = purchase ? buyerOf(tables, client, purchase) : client;
  world?.send(reader, ({ say, faceValue, date }) => ({
    kind: isTheirs ? 'email' : 'text',
    to,
    subject: say('Your gift card for $1', name),
    text: [
      say('Thank you for buying a gift card worth $1 for $2.', faceValue(value), name),
      say('The code is $1. Show it when you pay.', code),
      expiresOn ? say('It’s valid until $1.', date(expiresOn)) : say('It doesn’t expire.'),
    ].join('\n'),
  }));
}

export function issuePrepaid(author: Author, sale: Sale) {
  const { tables } = author;
  for (const item of sale.items) {
    const { type, catalogId, giftCard } = item;
    const purchase = { sale, item };
    // Terms that the item carries win over the template, here and for memberships and packages.
    // The template is looked up by `catalogId` just when the item has none.
    if (type === 'VOUCHER')
      issueVoucher(author, purchase, item.voucher ?? tables.voucherTemplates.need(catalogId));
    if (type === 'MEMBERSHIP')
      tellOfPayment(
        author,
        issueMembership(author, purchase, item.membership ?? tables.membershipTemplates.need(catalogId)),
      );
    if (type === 'PACKAGE')
      issuePackage(author, purchase, item.package ?? tables.packageTemplates.need(catalogId));
    // A gift card is told by its details and not by `type`.
    if (!giftCard) continue;
    const card = issueGiftCard(author, purchase, { ...giftCard, code: giftCard.customCode ?? undefined });
    if (giftCard.shouldSendEmailToBuyer) tellBuyer(author, card);
  }
}
