/*
 * Holds the usual salon menu and turns any menu in this short form into records. offerMenu goes
 * through the groups in order and adds a service and one pricing level for each item, then returns
 * the levels by group name, which is how staff are matched to what they offer. addService and
 * addLevel can also be called alone for a service outside a menu.
 */
import type { PricingLevel, Segment, Service } from '#sandbox/model/catalog.ts';
import type { Site } from './Site.ts';

/** Minutes of work, or of waiting while the colour develops. */
type Stretch = number | { processing: number };
/**
 * A plain number is one stretch of work in minutes, while a list splits the visit into several.
 * Prices are in pounds, and "from 38" marks a lowest price.
 */
export type Item = [name: string, length: number | Stretch[], price: number | `from ${number}`];
export type Menu = [group: string, color: string, items: Item[]][];

/**
 * Group names serve as keys: the team tables in other files refer to them by exact text. The order
 * matters too, as it sets the sorting ids and the way large salons deal groups out to members.
 */
export const SALON_MENU: Menu = [
  [
    'Cut and style',
    'BLUE',
    [
      ['Cut and finish', 45, 58],
      ['Restyle', 60, 72],
      ['Fringe trim', 15, 12],
      ['Blow-dry', 45, 'from 38'],
      ['Cut and gloss', 60, 88],
    ],
  ],
  [
    'Colour',
    'LAVENDER',
    [
      ['Full balayage', [45, { processing: 30 }, 60], 185],
      ['Half-head highlights', 75, 120],
      ['Roots and gloss', [45, { processing: 30 }, 30], 95],
      ['Toner and blow-dry', 45, 55],
      ['Colour consultation', 30, 0],
    ],
  ],
  [
    'Curls and braids',
    'WISTERIA',
    [
      ['Knotless braids', 180, 160],
      ['Two-strand twists', 90, 95],
      ['Silk press', 45, 70],
      ['Curl cut', 60, 78],
    ],
  ],
  [
    'Treatments',
    'CYAN',
    [
      ['Scalp treatment', 45, 35],
      ['Bond repair', 30, 32],
    ],
  ],
  [
    'Barbering',
    'TEAL',
    [
      ['Skin fade', 30, 34],
      ['Classic cut', 30, 30],
      ['Beard and line-up', 30, 24],
    ],
  ],
  [
    'Shaves',
    'GREEN',
    [
      ['Cut and hot shave', 45, 52],
      ['Cut and beard', 45, 48],
    ],
  ],
  [
    'Children',
    'YELLOW',
    [
      ['Kids’ cut', 30, 22],
      ['Kids’ fringe', 15, 10],
    ],
  ],
  [
    'Brows and lashes',
    'PINK',
    [
      ['Brow shape', 30, 28],
      ['Brow tint', 30, 24],
      ['Lash lift and tint', 60, 62],
      ['Lamination', 60, 58],
    ],
  ],
  [
    'Waxing',
    'BLOOD_ORANGE',
    [
      ['Brow wax', 30, 18],
      ['Lip wax', 15, 10],
    ],
  ],
  [
    'Nails',
    'CORAL',
    [
      ['Gel manicure', 45, 42],
      ['Gel pedicure', 60, 52],
      ['BIAB overlay', 60, 58],
      ['Nail art', 60, 'from 55'],
    ],
  ],
  [
    'Skin',
    'LIME',
    [
      ['Express facial', 45, 55],
      ['Signature facial', 75, 95],
      ['Peel', 60, 85],
      ['LED therapy', 45, 50],
    ],
  ],
  [
    'Massage',
    'ORANGE',
    [
      ['Deep tissue', 60, 75],
      ['Back massage', 60, 65],
      ['Pregnancy massage', 60, 70],
      ['Hot stones', 90, 98],
    ],
  ],
];

/** Puts a menu up and gives its pricing levels by the name of their group. */
export function offerMenu(
  site: Site,
  menu: Menu,
  /** What a pound is worth here. */
  rate = 1,
): Map<string, PricingLevel[]> {
  const { tables, business } = site;
  // Keeps the order of the menu. If two groups had the same name, both would be in the tables but
  // the map would hold only the levels of the second.
  const levels = new Map<string, PricingLevel[]>();
  for (const [groupIndex, [name, appointmentColor, items]] of menu.entries()) {
    const { id: groupId } = tables.serviceGroups.add({
      id: tables.serviceGroups.newId(business.id),
      businessId: business.id,
      name,
      appointmentColor,
      sortingId: groupIndex + 1,
    });
    const ofGroup = items.map((item, index) =>
      addLevel(site, addService(site, { groupId, name: item[0], sortingId: index + 1 }), item, rate),
    );
    levels.set(name, ofGroup);
  }
  return levels;
}

/**
 * The given service is spread last, so a caller can replace any default, even the id.
 */
export const addService = (
  { tables, business }: Site,
  service: Pick<Service, 'groupId' | 'name' | 'sortingId'> & Partial<Service>,
) =>
  tables.services.add({
    id: tables.services.newId(business.id),
    businessId: business.id,
    description: '',
    archived: false,
    locationIds: null,
    employeeRequired: true,
    onlineBookingEnabled: true,
    voucherEnabled: true,
    patchTestRequired: false,
    addOnGroupIds: [],
    resourceNeeds: [],
    taxRateIds: {},
    ...service,
  });

/**
 * The level takes the item's name, so in a menu it has the same name as its service. Call this
 * after addService, whose id it needs.
 */
export const addLevel = (
  { tables, business }: Site,
  service: Service,
  [name, length, price]: Item,
  rate = 1,
) =>
  tables.pricingLevels.add({
    id: tables.pricingLevels.newId(business.id),
    serviceId: service.id,
    name,
    ...priceOf(price, rate),
    segments: segmentsOf(length),
    employeeOverrides: {},
    locationOverrides: {},
    deletedAt: null,
  });

function priceOf(price: Item[2], rate: number): Pick<PricingLevel, 'price' | 'priceType'> {
  // Cuts off "from " before reading the number. "from 38" at a rate of 1.15 gives 43.7, which is
  // rounded to whole units and written as "44.00" with the type STARTS_AT.
  const pounds = typeof price === 'number' ? price : Number(price.slice('from '.length));
  // Decided by the price in pounds, before the rate: 0 is FREE, as for the colour consultation,
  // and a text price is STARTS_AT whatever its number.
  const priceType = typeof price === 'string' ? 'STARTS_AT' : pounds ? 'FIXED' : 'FREE';
  return { price: Math.round(pounds * rate).toFixed(2), priceType };
}

function segmentsOf(length: Item[1]): Segment[] {
  const stretches = Array.isArray(length) ? length : [length];
  // The first stretch of work is the main one. For the full balayage, 45 minutes of work, 30 of
  // waiting and 60 of work become 2700, 1800 and 3600 seconds, and only the first is marked. A
  // list with waiting alone would have no main stretch.
  const main = stretches.findIndex((stretch) => typeof stretch === 'number');
  return stretches.map((stretch, index) => ({
    type: typeof stretch === 'number' ? 'SERVICING' : 'PROCESSING',
    durationInSeconds: 60 * (typeof stretch === 'number' ? stretch : stretch.processing),
    isMainServicingTime: index === main,
  }));
}
