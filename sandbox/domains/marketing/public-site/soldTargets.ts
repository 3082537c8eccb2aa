// What a link leads to when it is bought and not booked.
import { termsForBuyers } from '#sandbox/engines/prepaid/tellMember.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { LINK_GENERATOR_TYPES as TYPE } from '#src/catalog/paths.ts';
import { heading, contactOf, line, publishedLocations, rows, section, sitePage } from './sitePage.ts';

interface Sold {
  id: string;
  name: string;
  description?: string;
  price: string;
}

interface Target {
  title: string;
  /** The parameter with the item's id, in links that name one. */
  key: string;
  read: (tables: Tables, businessId: string) => readonly Sold[];
  /** Also of what isn't sold online any more. */
  nameOf?: (tables: Tables, id: string) => string | undefined;
  /** What buyers agree to. */
  termsOf?: (tables: Tables, id: string, words: PageWords) => string | undefined;
}

const TARGETS: Record<string, Target> = {
  [TYPE.VOUCHERS]: {
    title: 'Vouchers',
    key: 'vouchers',
    read: (tables, businessId) =>
      tables
        .voucherTemplateList(businessId, { where: (one) => one.availableOnline })
        .rows.map((voucher) => ({ ...voucher, price: voucher.retailPrice })),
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
      const setting = tables.giftCardSettingsOf(businessId).at(-1);
      if (!setting?.isActive || setting.saleChannel === 'in_store') return [];
      return setting.values.map((price) => ({ id: price, name: '', price }));
    },
  },
};

export const isSoldTarget = (target: string | undefined): target is string => Object.hasOwn(TARGETS, target!);

/** The name of something that a link leads to, although its page no longer has it. */
export function missingBehind(tables: Tables, { id, slug }: Business, address: string): string | undefined {
  const url = URL.parse(address, 'http://salon');
  const [, page, salon, target] = url?.pathname.split('/') ?? [];
  if (page !== 'book-now' || salon !== encodeURIComponent(slug) || !isSoldTarget(target)) return undefined;
  const { title, key, read, nameOf } = TARGETS[target]!;
  const items = read(tables, id);
  const named = url!.searchParams.get(key)?.split(',');
  if (!named) return items.length ? undefined : title;
  const missing = named.find((one) => items.every((item) => item.id !== one));
  return missing === undefined ? undefined : (nameOf?.(tables, missing) ?? title);
}

export function soldPage(visit: Visit, business: Business, target: string) {
  const { tables, query } = visit;
  const words = pageWords(visit, business.id);
  const { say } = words;
  const { title, key, read, termsOf } = TARGETS[target]!;
  const named = query.get(key)?.split(',');
  const items = read(tables, business.id).filter(({ id }) => !named || named.includes(id));
  const draw = ({ id, name, description, price }: Sold) =>
    `<div>${line(name || say('Gift card'))}${line(description)}${line(termsOf?.(tables, id, words))}</div>${line(words.price(price))}`;
  const places = publishedLocations(tables, business.id).map((location) =>
    line(location.name, location.address, location.city, contactOf(tables, location)),
  );
  return sitePage(
    words,
    business.name,
    heading(say(title)) +
      line(business.name) +
      (rows(items.map(draw)) || line(say('Nothing is available at the moment.'))) +
      section(say('How to buy'), line(say('Buy at the salon, or get in touch:')) + places.join('')),
  );
}
