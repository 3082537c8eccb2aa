// The order of a client who buys online: what, how it gets there, and who pays.
import { createHash, randomUUID } from 'node:crypto';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Cart } from '#sandbox/model/orders.ts';
import {
  buyOnline,
  cartFor,
  type Line,
  mailedFrom,
  mostOf,
  paymentBegun,
  PRODUCTS,
  readBasket,
  storeItems,
  type Way,
  waysFor,
} from './buyOnline.ts';
import { fieldOf, storePath, takesCards } from './buyPath.ts';
import { guestFields, readGuest, readNote, sayWrongGuest, type Sent } from './guestForm.ts';
import { button, heading, line, notHere, rows, sitePage } from './sitePage.ts';
import { howToBuy, soldAs } from './soldTargets.ts';
import { authorFor } from '#sandbox/world/author.ts';

/**
 * Holds both for the browser, as the field's maxlength, and here, where buyPage cuts whatever was
 * sent.
 */
const ADDRESS_LIMIT = 300;

/**
 * What buyPage has worked out once the basket is known to hold something. The helpers below read
 * it and change nothing in it.
 */
interface Order {
  request: RestRequest;
  business: Business;
  target: string;
  lines: readonly Line[];
  /**
   * Empty when the lines can't be had as asked, in which case there is no price and no way to pay.
   * Otherwise the first one stands in for pricing and as the default choice.
   */
  ways: readonly Way[];
  words: PageWords;
}

/**
 * Without a cart the rows still show, with prices and quantities but with no description to draw
 * the prepaid terms from, so that the client can order less.
 */
function basketRows({ business, target, lines, words }: Order, cart: Cart | undefined) {
  const most = mostOf(target);
  return rows(
    lines.map(({ item, quantity }) => {
      const name = escapeHtml(fieldOf(item));
      const label = escapeHtml(words.say('Quantity of $1', item.name));
      // Where at most one can be bought there is nothing to type, but the quantity still has to
      // travel with the form, under the same name that readBasket asks for.
      const field =
        most > 1
          ? `<input type="number" name="${name}" min="0" max="${most}" value="${quantity}" aria-label="${label}" class="count">`
          : `<input type="hidden" name="${name}" value="${quantity}">`;
      const { description = '' } = cart?.items.find(({ catalogId }) => catalogId === item.id) ?? {};
      const terms = words.prepaid(description, business);
      return `<div>${line(item.name)}${line(words.price(item.price), terms)}</div>${field}`;
    }),
  );
}

function wayFields({ ways, target, words }: Order, sent: Sent) {
  const { say } = words;
  if (target !== PRODUCTS) return '';
  // A way that was sent but is no longer offered falls back to the first, so one radio button is
  // checked as long as there is a way.
  const chosen = ways.find(({ id }) => id === sent.way) ?? ways[0];
  const choices = ways.map((way) => {
    const price = Number(way.price) > 0 && words.price(way.price);
    return `<label class="choice"><span>${line(way.name)}${line(price)}</span><input type="radio" name="way" value="${escapeHtml(way.id)}"${way === chosen ? ' checked' : ''}></label>`;
  });
  // Shown as soon as one of the ways is shipped, whichever is checked. Whether it must be filled
  // in is decided in buyPage, once the way is known.
  const address = ways.some(({ isShipped }) => isShipped)
    ? `<label>${say('Delivery address')}<textarea name="address" rows="3" maxlength="${ADDRESS_LIMIT}" autocomplete="street-address">${escapeHtml(String(sent.address ?? ''))}</textarea></label>`
    : '';
  return `<fieldset><legend>${say('How would you like to get it?')}</legend>${choices.join('')}${address}</fieldset>`;
}

/** What the goods cost now, without their delivery. */
function priceGoods({ request, business, target, lines, ways: [way] }: Order) {
  // Callers take undefined to mean that this can't be sold now: buyPage explains why, and
  // showOrder leaves out the total and the payment button.
  if (!way) return undefined;
  let count = 0;
  const till = authorFor(request.world, business.id, null);
  // The way counts as free here, so goods of 40 with a delivery of 5 give a total of 40. The
  // counter numbers the cart's entries "1", "2" and so on, which is enough for a cart that is only
  // priced.
  const cart = cartFor(till, { ...way, price: '0' }, lines, target, () => String(++count));
  return { cart, total: priceCart(cart).total };
}

/**
 * Draws the form again with what was sent, so a client who is told of a problem doesn't lose what
 * they typed.
 */
function showOrder(order: Order, problem = '') {
  const { request, business, target, lines, words } = order;
  const { say } = words;
  const sent = Object(request.body) as Sent;
  // The key stays the same through every redraw of one form. Only a first view, which has no body,
  // gets a new one.
  const key = typeof sent.key === 'string' ? sent.key : randomUUID();
  const goods = priceGoods(order);
  // For example { 'item-7': '2' }, so the store opens with the same quantities.
  const basket = Object.fromEntries(lines.map(({ item, quantity }) => [fieldOf(item), String(quantity)]));
  const back = target === PRODUCTS ? button(storePath(business, basket), say('Back to the store')) : '';
  const update =
    mostOf(target) > 1 ? `<button name="update" value="1">${say('Update quantities')}</button>` : '';
  // The total goes along so that buyPage can tell whether the price has changed since the client
  // saw it.
  const hidden = Object.entries({ key, total: goods?.total ?? '' }).map(
    ([name, value]) => `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`,
  );
  return sitePage(
    words,
    business.name,
    [
      heading(say('Your order')),
      line(business.name),
      problem && `<p role="alert">${escapeHtml(problem)}</p>`,
      '<form method="post">',
      // Pressing Enter in a field does what the first button does.
      goods ? '<button class="unseen" tabindex="-1" aria-hidden="true"></button>' : '',
      ...hidden,
      basketRows(order, goods?.cart),
      `<div class="times">${update}${back}</div>`,
      ...(goods
        ? [
            `<strong>${say('Total: $1', words.price(goods.total))}</strong>`,
            wayFields(order, sent),
            guestFields(sent, words),
            `<button class="main">${say('Continue to payment')}</button>`,
          ]
        : []),
      '</form>',
    ].join('\n'),
  );
}

/** Where a client chooses again. */
const listPath = (business: Business, target: string) =>
  target === PRODUCTS ? storePath(business, {}) : bookingPath(business, {}, target);

/**
 * Shows the order, and when it is sent, checks it step by step and begins the payment. Each check
 * that fails returns the page with its reason, so the later steps can rely on the earlier ones.
 */
export function buyPage(request: RestRequest, business: Business, isSent: boolean) {
  const { tables, query, params } = request;
  const words = pageWords(request, business.id);
  const { say } = words;
  const target = params.target!;
  const missing = say('This isn’t available online at the moment.');
  const items =
    target === PRODUCTS ? storeItems(tables, business.id) : soldAs(request.world, business, target, words);
  if (!items?.length) return notHere(words, missing);
  const title = heading(say('Your order'));
  if (!takesCards(business)) return sitePage(words, business.name, title + howToBuy(tables, business, words));
  const sent = Object(request.body) as Sent;
  // The key names the form and the hash names its contents: sending the same body twice gives the
  // same pair, while changing one quantity keeps the key and changes formKey.
  const keys = {
    key: String(sent.key || randomUUID()).slice(0, 100),
    formKey: createHash('sha256').update(JSON.stringify(sent)).digest('hex'),
  };
  // Asked before the basket is priced, so a client whose payment has begun is led back to it even
  // if the stock no longer covers the order.
  const path = isSent && paymentBegun(request, business.id, keys);
  if (path) return { status: 303, headers: { Location: path } };
  // A link brings the quantities in its query, the form in its body, both under the names that
  // fieldOf makes.
  const lines = readBasket((field) => (isSent ? sent[field] : query.get(field)), items, target);
  if (!lines.length) {
    const again = button(listPath(business, target), say('Choose something'));
    return sitePage(words, business.name, title + line(say('There’s nothing in your order yet.')) + again);
  }

  const ways =
    target === PRODUCTS
      ? waysFor(tables, tables.shops.need(business.id), lines, words)
      : mailedFrom(tables, business.id, lines, target, query.get('location'));
  const order: Order = { request, business, target, lines, ways, words };
  const goods = priceGoods(order);
  if (!goods) {
    const soldOut = say('There isn’t enough of this in stock. Please order less of it, or something else.');
    return showOrder(order, target === PRODUCTS ? soldOut : missing);
  }
  // Only the button for the quantities sends "update". It redraws the order at the new price and
  // goes no further.
  if (!isSent || sent.update) return showOrder(order);

  const guest = readGuest(sent, business);
  if (!guest) return showOrder(order, sayWrongGuest(words));
  // Unlike in the form, there is no fallback to the first way here: the client would get a
  // delivery, and perhaps a price, that they didn't choose.
  const way = target === PRODUCTS ? ways.find(({ id }) => id === sent.way) : ways[0];
  if (!way) return showOrder(order, say('Please choose again how you would like to get it.'));
  const address = String(sent.address ?? '')
    .trim()
    .slice(0, ADDRESS_LIMIT);
  // Comes after the trimming, so an address of nothing but spaces counts as missing.
  if (way.isShipped && !address) return showOrder(order, say('Please enter the address for the delivery.'));
  // If the client saw 40 and the goods now cost 42, nothing is bought yet. The page drawn here
  // carries 42 in its hidden field, so pressing the button again agrees to it.
  if (sent.total !== goods.total)
    return showOrder(
      order,
      say('The total is now $1. Press “Continue to payment” to confirm.', words.price(goods.total)),
    );
  // Only orders from the store have a delivery. Its address is null unless the way is shipped,
  // even if the client typed one.
  const wish = {
    businessId: business.id,
    target,
    lines,
    way,
    guest,
    note: readNote(sent),
    purchase: {
      ...keys,
      email: guest.email,
      firstName: guest.firstName,
      ...(target === PRODUCTS && {
        delivery: { address: way.isShipped ? address : null, price: way.price },
      }),
    },
  };
  const outcome = buyOnline(request, wish, words);
  return 'problem' in outcome
    ? showOrder(order, outcome.problem)
    : { status: 303, headers: { Location: outcome.path } };
}
