// What a link leads to when it is bought and not booked.
import { termsForBuyers } from '#sandbox/engines/prepaid/tellMember.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import { isFlagOn } from '#sandbox/flags/flagStates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { LINK_GENERATOR_TYPES as TYPE } from '#src/catalog/paths.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import type { Choice } from './bookingChoice.ts';
import { buyPath, fieldOf, storePath, takesCards } from './buyPath.ts';
import { button, contactOf, heading, line, publishedLocations, rows, section, sitePage } from './sitePage.ts';

/**
 * The common shape of vouchers, memberships, packages and gift cards, so that one page can list
 * them all. The price is an amount as text.
 */
export interface Sold {
  id: string;
  name: string;
  description?: string;
  price: string;
}

/**
 * How one kind of item is read and described. A new kind needs only an entry in `TARGETS`: the
 * page, the links and the check for missing items all work from there.
 */
interface Target {
  title: string;
  /** The parameter with the item's id, in links that name one. */
  key: string;
  /**
   * Only what clients can buy online now. `nameOf` looks an item up by its id without that
   * condition.
   */
  read: (tables: Tables, businessId: string) => readonly Sold[];
  /** Also of what isn't sold online any more. */
  nameOf?: (tables: Tables, id: string) => string | undefined;
  /** What buyers agree to. */
  termsOf?: (tables: Tables, id: string, words: PageWords) => string | undefined;
}

/**
 * The keys are the last word of a link's path. Their order is also the order of the buttons in
 * `soldLinks`.
 */
const TARGETS: Record<string, Target> = {
  [TYPE.VOUCHERS]: {
    title: 'Vouchers',
    key: 'vouchers',
    read: (tables, businessId) =>
      tables
        .voucherTemplateList(businessId, { where: (one) => one.availableOnline })
        .rows.map((voucher) => ({ ...voucher, price: voucher.retailPrice })),
    // Vouchers keep their price under another name, so it is copied to the field that `Sold`
    // expects.
    nameOf: (tables, id) => tables.voucherTemplates.get(id)?.name,
  },
  [TYPE.PAIDPLANS]: {
    title: 'Memberships',
    key: 'paidPlans',
    read: (tables, businessId) =>
      tables.membershipTemplateList(businessId, { where: (one) => one.availableOnline }).rows,
    termsOf: (tables, id, words) => termsForBuyers(tables.membershipTemplates.need(id), words),
    nameOf: (tables, id) => tables.membershipTemplates.get(id)?.name,
  },
  [TYPE.PACKAGES]: {
    title: 'Packages',
    key: 'packages',
    read: (tables, businessId) =>
      tables.packageTemplateList(businessId, {
        where: (one) => one.availableOnline && !one.archivedAt && !one.isCustom,
      }).rows,
    nameOf: (tables, id) => tables.packageTemplates.get(id)?.name,
  },
  [TYPE.GIFT_CARDS]: {
    title: 'Gift cards',
    key: 'giftCards',
    read: (tables, businessId) => {
      // The last setting counts. Without one, or if it is inactive or for sale in the salon only,
      // there are no gift cards online.
      const setting = tables.giftCardSettingsOf(businessId).at(-1);
      if (!setting?.isActive || setting.saleChannel === 'in_store') return [];
      // A gift card has no record of its own here, so its value serves as id and price: "50"
      // becomes the item "50" at 50. The name stays empty until `soldAs` fills it in, as the words
      // of the page's language aren't at hand.
      return setting.values.map((price) => ({ id: price, name: '', price }));
    },
  },
};

/**
 * Looks at own keys only, so a word such as "constructor" isn't taken for a kind. A missing target
 * isn't one either.
 */
export const isSoldTarget = (target: string | undefined): target is string => Object.hasOwn(TARGETS, target!);

type Salon = Pick<World, 'tables' | 'flags'>;

/** A business sells either vouchers or gift cards. */
function itemsOf(world: Salon, business: Business, target: string): readonly Sold[] {
  // The flag decides which of the two is left out: gift cards while it is on, vouchers while it is
  // off. Memberships and packages aren't affected.
  const unsold = isFlagOn(world, business, 'KRENDAL_VOUCHERS_ENABLED') ? TYPE.GIFT_CARDS : TYPE.VOUCHERS;
  return target === unsold ? [] : TARGETS[target]!.read(world.tables, business.id);
}

/** The name of something that a link leads to, although its page no longer has it. */
export function missingBehind(world: Salon, business: Business, address: string): string | undefined {
  const { slug } = business;
  // The base lets a bare path be parsed as well as a full address. An address that can't be parsed
  // gives null, which ends at the check of the page below.
  const url = URL.parse(address, 'http://salon');
  // The path starts with a slash, so the first part is empty and is skipped: /book-now/my-salon/x
  // gives "book-now", "my-salon" and "x".
  const [, page, salon, target] = url?.pathname.split('/') ?? [];
  if (page !== 'book-now' || salon !== encodeURIComponent(slug) || !isSoldTarget(target)) return undefined;
  const { title, key, nameOf } = TARGETS[target]!;
  const items = itemsOf(world, business, target);
  const named = url!.searchParams.get(key)?.split(',');
  // A link that names no items is about the whole kind, so something is missing only when nothing
  // of that kind is left.
  if (!named) return items.length ? undefined : title;
  // Only the first missing item is reported: with "a,b,c" in the link and only "a" still sold,
  // that is "b".
  const missing = named.find((one) => items.every((item) => item.id !== one));
  // The title of the kind stands in where items have no lookup, as with gift cards, or where the
  // id is unknown.
  return missing === undefined ? undefined : (nameOf?.(world.tables, missing) ?? title);
}

/** With a "Buy" button where clients can pay online, and else with the places where they can buy it. */
export function soldPage(visit: Visit, business: Business, target: string) {
  const { tables, query } = visit;
  const words = pageWords(visit, business.id);
  const { say } = words;
  const { title, key, termsOf } = TARGETS[target]!;
  const named = query.get(key)?.split(',');
  // The target must be a sold kind, as `soldAs` returns undefined for others. Ids in the link
  // narrow the list; those no longer sold are left out without a word, and if none remain the page
  // says that nothing is available.
  const items = soldAs(visit.world, business, target, words)!.filter(
    ({ id }) => !named || named.includes(id),
  );
  const location = query.get('location');
  // Paying online takes both card payments and at least one published location. Otherwise no item
  // has a button and the page ends with how to buy at the salon.
  const canBuy = takesCards(business) && publishedLocations(tables, business.id).length > 0;
  const draw = (item: Sold) => {
    const { id, name, description, price } = item;
    const address = buyPath(business, target, { [fieldOf(item)]: '1', location });
    // An item with a price of 0 is listed, but without a "Buy" button.
    const isBought = canBuy && Number(price) > 0;
    // Description and terms go below the row at full width. If both are empty, the element is left
    // out, since even an empty one would make the row wrap.
    const details = line(description) + line(termsOf?.(tables, id, words));
    return (
      `<div>${line(name)}</div>` +
      line(words.price(price)) +
      (isBought ? button(address, say('Buy'), say('Buy $1', `${name}, ${words.price(price)}`)) : '') +
      (details && `<div class="below">${details}</div>`)
    );
  };
  return sitePage(
    words,
    business.name,
    heading(say(title)) +
      line(business.name) +
      (rows(items.map(draw)) || line(say('Nothing is available at the moment.'))) +
      (canBuy ? '' : howToBuy(tables, business, words)),
  );
}

/**
 * Lists each published location with its address and contact. `line` skips whatever a location
 * hasn't filled in.
 */
export const howToBuy = (tables: Tables, { id }: Business, { say }: PageWords) =>
  section(
    say('How to buy'),
    line(say('Buy at the salon, or get in touch:')) +
      publishedLocations(tables, id)
        .map((location) => line(location.name, location.address, location.city, contactOf(tables, location)))
        .join(''),
  );

/** What clients can buy online of a kind. Nothing for a word that isn't one. */
export const soldAs = (
  world: Salon,
  business: Business,
  target: string | undefined,
  { say }: PageWords,
): Sold[] | undefined =>
  isSoldTarget(target)
    ? itemsOf(world, business, target).map((item) => ({
        ...item,
        name: item.name || say('Gift card'),
      }))
    : undefined;

/** Links to all that the salon sells online. */
export function soldLinks(
  world: Salon,
  business: Business,
  locationId: string | undefined,
  { say }: PageWords,
) {
  // A kind with nothing to sell gets no button, so no link leads to an empty page.
  const links = Object.entries(TARGETS).flatMap(([target, { title }]) =>
    itemsOf(world, business, target).length
      ? button(bookingPath(business, { location: locationId }, target), say(title))
      : [],
  );
  // The store isn't one of the `TARGETS`, so it has its own condition: the shop must exist and be
  // published.
  const store = world.tables.shops.get(business.id)?.publishedAt
    ? button(storePath(business, {}), say('Online store'))
    : '';
  // Stays an empty string without any links, which makes `section` leave out the heading too.
  const all = links.join('') + store;
  return section(say('Buy online'), all && `<div class="times">${all}</div>`);
}

/** The link to the entire menu also leads to what clients buy without booking. */
export const soldBeside = ({ request, business, words }: Choice, locationId?: string) =>
  request.params.target === TYPE.MENU ? soldLinks(request.world, business, locationId, words) : '';
