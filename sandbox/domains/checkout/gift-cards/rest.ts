/*
 * Serves the gift card routes for reading, changing and sharing cards. Reading by id and writing
 * each pass through a shared gate that finds the card and refuses it if need be, while the lookup
 * by code and the client's list check rights themselves. Answers that carry a card are built in
 * one place, which masks the code for people who may not see it. Sharing depends on its order: the
 * input and status are checked, the card is changed, and only then is the letter written from the
 * changed card.
 */
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import { demandValid, readText } from '#sandbox/http/sentFields.ts';
import { personOnWire } from '#sandbox/engines/onWire/soldOnWire.ts';
import { seesSale } from '#sandbox/engines/orders/orders.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import {
  changeExpiry,
  findByCode,
  noteOnGiftCard,
  redeemedValueOf,
  remainingValueOf,
  valuableStatusOf,
} from '#sandbox/engines/prepaid/valuables.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, camelKeys, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { GiftCard } from '#sandbox/model/soldPrepaid.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { GIFT_CARD_MESSAGE_LIMIT } from '#src/checkout/wire.ts';
import { giftCardActivityOf } from './activity.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** A gift card's code is as good as money, so only people who may see all gift cards or its sale see it. */
const seesCode = (visit: Visit, { saleId }: GiftCard) =>
  visit.may('DISPLAY_VOUCHER_LIST') || seesSale(visit, visit.tables.sales.need(saleId));

function cardResource(visit: Visit, card: GiftCard) {
  const { tables } = visit;
  // Masks instead of refusing, so that a list can still show the card: a code ending in 1234
  // becomes •••• 1234.
  const code = seesCode(visit, card) ? card.code : `•••• ${card.code.slice(-4)}`;
  const { id, value, price, soldAt, saleId, senderName, recipientName, message } = card;
  return resource('gift-cards', {
    id,
    code,
    value,
    price,
    soldAt,
    saleId,
    senderName,
    recipientName,
    message,
    status: valuableStatusOf(authorOf(visit), card),
    remainingValue: remainingValueOf(tables, card),
    redeemedValue: redeemedValueOf(tables, card),
    expirationDate: card.expiresOn,
    receiptNumber: tables.sales.need(saleId).receiptNumber,
    locationName: teamNameOf(tables.locations.need(card.locationId)),
    buyer: personOnWire(visit, card.clientId),
    owner: personOnWire(visit, card.ownerId),
  });
}

function visibleCard(request: RestRequest) {
  request.demand('DISPLAY_VOUCHER_LIST', 'CAN_CHECKOUT_SALES', 'INVOICES', 'ACCESS_OWN_SALES_INVOICES');
  const card = request.own(request.tables.giftCards, request.params.id);
  // The rights demanded above aren't enough by themselves. A card whose code would be masked is
  // refused here, so reading by id gives the full code or a 403.
  if (!seesCode(request, card)) throw new Refusal(403, 'You don’t have access to this gift card.');
  return card;
}

function changeableCard(request: RestRequest) {
  request.demand('MANAGE_VOUCHERS');
  const card = request.own(request.tables.giftCards, request.params.id);
  // Stops both changing and sharing a withdrawn card. Expiry isn't tested here; sharing checks the
  // status itself, while a change of date doesn't need an active card.
  if (withdrawalOf(request.tables, card)) throw new Refusal(422, 'This gift card has been disabled.');
  return card;
}

/**
 * Keys become camel case before the attributes are taken, so the handlers look for names such as
 * senderName only.
 */
const sentIn = ({ body }: RestRequest) => attributesOf<Record<string, unknown>>(camelKeys(body));

/**
 * A field that is missing or null falls back to the card's own text, so null doesn't clear it. An
 * empty string is passed on as sent.
 */
const readWords = (sent: Record<string, unknown>, card: GiftCard) => ({
  senderName: readText(sent.senderName ?? card.senderName, 'senderName', 100),
  recipientName: readText(sent.recipientName ?? card.recipientName, 'recipientName', 100),
  message: readText(sent.message ?? card.message, 'message', GIFT_CARD_MESSAGE_LIMIT),
});

/** A present leaves the wallet that it was in, or the desk would spend it. Sent to its buyer, it is theirs again. */
const ownerAfter = ({ tables }: Visit, { ownerId, clientId }: GiftCard, sentTo: string) =>
  [ownerId, clientId].find((id) => tables.clients.get(id)?.email?.toLowerCase() === sentTo.toLowerCase()) ??
  null;

function letterOf({ tables, workspace }: Visit, card: GiftCard, { say, faceValue, date }: ClientWords) {
  // The letter names what is left on the card, not its price: a card of 50 with 20 spent is
  // announced as 30. Parts without a value are filtered out before joining, so they leave no blank
  // paragraph.
  const balance = faceValue(remainingValueOf(tables, card));
  const { senderName, recipientName, message, code, expiresOn } = card;
  return [
    recipientName && say('Dear $1,', recipientName),
    say(
      '$1 has sent you a gift card worth $2 for $3.',
      senderName || workspace.name,
      balance,
      workspace.name,
    ),
    message,
    say('Your code: $1', code),
    expiresOn && say('It’s valid until $1.', date(expiresOn)),
  ]
    .filter(Boolean)
    .join('\n\n');
}

export default restDomain(
  {
    'GET /gift-cards/:id': (request) => jsonApi(cardResource(request, visibleCard(request))),

    'GET /gift-cards/:id/activity-log': (request) =>
      jsonApi(
        giftCardActivityOf(authorOf(request), visibleCard(request)).map((entry) =>
          resource('gift-card-activities', entry),
        ),
      ),

    'GET /gift-card-codes/:code': (request) => {
      request.demand('DISPLAY_VOUCHER_LIST', 'CAN_CHECKOUT_SALES');
      // Searches the cards of this workspace only. Someone who finds a card this way may still get
      // its code masked in the answer.
      const card = findByCode(request.tables.giftCardsOf(request.workspace.id), request.params.code!);
      if (!card) throw new Refusal(404, 'We couldn’t find a gift card with this code.');
      return jsonApi(cardResource(request, card));
    },

    'GET /customers/:id/gift-cards': (request) => {
      const { tables, own, params, demand } = request;
      demand('DISPLAY_VOUCHER_LIST', 'CAN_CHECKOUT_SALES', 'CAN_SEE_CUSTOMER_DETAILS');
      // The client has to belong to the caller's workspace before the cards are read. Masking is
      // decided per card, so one list can hold both full and masked codes.
      const cards = tables.giftCardsOfClient(own(tables.clients, params.id).id);
      return jsonApi(cards.map((card) => cardResource(request, card)));
    },

    'PATCH /gift-cards/:id': (request) => {
      const author = authorOf(request);
      const card = changeableCard(request);
      const sent = sentIn(request);
      // Read before the expiry is changed, so a text that readText refuses leaves the date alone
      // too.
      const words = readWords(sent, card);
      // Leaving the field out keeps the expiry, null removes it, and anything else has to be
      // readable as a day.
      if (sent.expirationDate !== undefined) {
        const day = sent.expirationDate === null ? null : readDay(String(sent.expirationDate)).toString();
        // Today itself is still allowed. Null stands in as today, so removing the date passes the
        // check.
        demandValid({ expirationDate: (day ?? author.today) >= author.today });
        changeExpiry(author, card, day);
      }
      return jsonApi(cardResource(request, request.tables.giftCards.change(card.id, words)));
    },

    'POST /gift-cards/:id/share': (request) => {
      const author = authorOf(request);
      const found = changeableCard(request);
      const sent = sentIn(request);
      const to = readText(sent.recipientEmail ?? '', 'recipientEmail', 255);
      // An address that was left out is read as empty text and fails here, before the card is
      // changed or a mail goes out.
      demandValid({ recipientEmail: /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(to) });
      if (valuableStatusOf(author, found) !== 'active')
        throw new Refusal(422, 'This gift card can’t be used here.');
      // Words and owner change in one write. An address that matches neither the owner nor the
      // buyer, whatever its case, leaves the card with a null owner. The letter, the note and the
      // answer use this changed card, not the one found.
      const card = request.tables.giftCards.change(found.id, {
        ...readWords(sent, found),
        ownerId: ownerAfter(request, found, to),
      });
      const { name, id: businessId } = request.workspace;
      request.world.send({ businessId, languageCode: null }, (words) => ({
        kind: 'email',
        to,
        subject: words.say('A gift card for $1', name),
        text: letterOf(request, card, words),
      }));
      noteOnGiftCard(author, card, { type: 'shared', senderName: card.senderName, recipientEmail: to });
      return jsonApi(cardResource(request, card));
    },
  },
  '/services/gift-cards',
);
