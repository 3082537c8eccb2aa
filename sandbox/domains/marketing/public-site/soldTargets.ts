// What a link leads to when it is bought and not booked.
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { termsForBuyers } from '#sandbox/engines/prepaid/tellMember.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { LINK_GENERATOR_TYPES as TYPE } from '#src/catalog/paths.ts';
import { heading, howToReach, line, publishedLocations, rows, section, sitePage } from './sitePage.ts';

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
      tables
        .membershipTemplateList(businessId, { where: (one) => one.availableOnline })
        .rows.map((membership) => ({
          ...membership,
          description: [membership.description, termsForBuyers(tables, membership)]
            .filter(Boolean)
            .join('\n'),
        })),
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
      return setting.values.map((price) => ({ id: price, name: 'Gift card', price }));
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

export function soldPage(tables: Tables, business: Business, target: string, query: URLSearchParams) {
  const { title, key, read } = TARGETS[target]!;
  const named = query.get(key)?.split(',');
  const items = read(tables, business.id).filter(({ id }) => !named || named.includes(id));
  const draw = ({ name, description, price }: Sold) =>
    `<div>${line(name)}${line(description)}</div>${line(describeMoney(price, business.currencyCode))}`;
  const places = publishedLocations(tables, business.id).map((location) =>
    line(location.name, location.address, location.city, howToReach(tables, location)),
  );
  return sitePage(
    business.name,
    heading(title) +
      line(business.name) +
      (rows(items.map(draw)) || line('Nothing is available at the moment.')) +
      section('How to buy', line('Buy at the salon, or get in touch:') + places.join('')),
  );
}
