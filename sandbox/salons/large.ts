/*
 * Builds three salons far larger than the others: one with packed columns, one with a big team,
 * and one with long lists of locations, people and services. The first two start with openLarge,
 * which sets up a single location and returns a column for each member; the third takes similar
 * steps itself because its people are spread over many locations. Sizes come from ground.counts,
 * with a default for each. Visits come last, since they need both the columns and the clients.
 */
import type { PricingLevel } from '#sandbox/model/catalog.ts';
import { toTimeText } from '#sandbox/world/wallClock.ts';
import { addBlockedTimeTypes } from './blocks.ts';
import { book } from './book.ts';
import { nameAt, takeTurns, welcomeClients } from './clients.ts';
import { fillWeeks } from './fillDay.ts';
import { type Item, type Menu, offerMenu, SALON_MENU } from './menu.ts';
import { employ, hire, hireOwner } from './people.ts';
import { addLocation, addStatusLabels } from './places.ts';
import { openSite, type Ground, type Site } from './Site.ts';

const COLORS = ['BLUE', 'TEAL', 'LAVENDER', 'PINK', 'GREEN', 'ORANGE', 'CORAL', 'LIME', 'WISTERIA', 'CYAN'];

/**
 * Each service here lasts 15 minutes, the same as the step between two starts in bookInRows. A
 * longer one would run into the next visit.
 */
const EXPRESS_MENU: Menu = [
  ['Express cuts', 'TEAL', [['Dry trim', 15, 15]]],
  ['Express brows', 'PINK', [['Brow tidy', 15, 14]]],
  ['Express nails', 'CORAL', [['File and polish', 15, 16]]],
  ['Express styling', 'BLUE', [['Fringe and fix', 15, 12]]],
];

function openLarge(ground: Ground, id: string, name: string, hours: string, members: number, menu: Menu) {
  const site = openSite(ground, { id, name });
  addStatusLabels(site);
  addBlockedTimeTypes(site);
  const location = addLocation(site, {
    name: 'Oxford Street',
    address: '214 Oxford Street',
    postcode: 'W1D 1LA',
    city: 'London',
    openingHours: [0, 1, 2, 3, 4, 5, 6].map((weekday) => ({ weekday, start: '07:00:00', end: '22:00:00' })),
  });
  hireOwner(site, [location.id]);
  const groups = [...offerMenu(site, menu).values()];
  // Members go round the menu's groups by index, and each offers just the services of one group.
  // With the 4 express groups, members 0, 4 and 8 all get the first.
  const columns = Array.from({ length: members }, (_, index) => {
    const levels = groups[index % groups.length]!;
    const employee = hire(site, {
      ...nameAt(index),
      title: 'Stylist',
      appointmentColor: COLORS[index % COLORS.length]!,
      locationIds: [location.id],
      serviceIds: levels.map((level) => level.serviceId),
    });
    employ(site, employee.id, location.id, hours);
    return { employeeId: employee.id, locationId: location.id, levels };
  });
  return { site, columns };
}

/** A walk-in salon on a Saturday before Christmas, every day: a visit each quarter of an hour, without a break. */
export function busy(ground: Ground) {
  const { members = 40, bookings = 60, days = 7 } = ground.counts;
  const { site, columns } = openLarge(ground, '11', 'Quick & Neat', '07:00-22:00', members, EXPRESS_MENU);
  const nextClient = takeTurns(welcomeClients(site, ground.counts.clients ?? 2000));
  // Both ends count, so 7 days give the offsets -7 to 7, which is 15 days. With 40 members and 60
  // bookings that makes 36,000 visits.
  for (let offset = -days; offset <= days; offset++) {
    for (const { employeeId, locationId, levels } of columns)
      bookInRows(site, site.day(offset), bookings, { employeeId, locationId, level: levels[0]! }, nextClient);
  }
}

function bookInRows(
  site: Site,
  date: string,
  count: number,
  { employeeId, locationId, level }: { employeeId: string; locationId: string; level: PricingLevel },
  nextClient: () => string,
) {
  for (let index = 0; index < count; index++) {
    // Seconds since midnight: index 0 gives 07:00, and index 59 gives 7 * 3600 + 59 * 900 =
    // 78,300, which is 21:45. That visit ends at closing time, so a count above 60 would go past
    // the working hours.
    const start = toTimeText(7 * 3600 + index * 900);
    book(site, { locationId, clientId: nextClient(), date, items: [{ employeeId, level, start }] });
  }
}

/** A team that fills every list. */
export function bigTeam(ground: Ground) {
  const { members = 120, clients = 1000 } = ground.counts;
  const { site, columns } = openLarge(ground, '13', 'The Long Mirror', '09:00-17:00', members, SALON_MENU);
  fillWeeks(site, columns, takeTurns(welcomeClients(site, clients)), 1);
}

const TOWNS =
  `Camden Hackney Islington Brixton Clapham Ealing Greenwich Hampstead Kilburn Lewisham Peckham Richmond
Soho`.split(/\s+/);

/** A chain: long lists of locations, people and services, and only a few visits. */
export function chain(ground: Ground) {
  const { members = 150, services = 2000, clients = 1400 } = ground.counts;
  const site = openSite(ground, { id: '41', name: 'Thirteen Mirrors' });
  addStatusLabels(site);
  addBlockedTimeTypes(site);
  const locations = TOWNS.map((town) =>
    addLocation(site, {
      name: `Thirteen Mirrors ${town}`,
      internalName: town === 'Hackney' ? 'Hackney (opens in spring)' : town,
      address: `12 ${town} High Street`,
      city: 'London',
    }),
  );
  hireOwner(
    site,
    locations.map(({ id }) => id),
  );
  const perGroup = 40;
  // Rounding up keeps a last, shorter group: 2000 services make 50 groups of 40, while 90 would
  // make 40, 40 and 10.
  const menu: Menu = Array.from({ length: Math.ceil(services / perGroup) }, (_, group) => {
    const [name, , items] = SALON_MENU[group % SALON_MENU.length]!;
    // The round keeps names apart once the menu starts again: group 12 becomes "Cut and style 2".
    // offerMenu keys its result by group name, so repeated names would lose levels there.
    const round = Math.floor(group / SALON_MENU.length) + 1;
    const offered = Array.from(
      { length: Math.min(perGroup, services - group * perGroup) },
      (_item, index) => {
        const [title, length, price] = items[index % items.length]!;
        return [`${title} ${round}.${index + 1}`, length, price] satisfies Item;
      },
    );
    return [`${name} ${round}`, COLORS[group % COLORS.length]!, offered];
  });
  const groups = [...offerMenu(site, menu).values()];
  // Groups and locations are dealt out separately. With 50 groups and 13 towns, members 0, 50 and
  // 100 share a group but work in Camden, Richmond and Lewisham.
  const columns = Array.from({ length: members }, (_, index) => {
    const levels = groups[index % groups.length]!;
    const { id: locationId } = locations[index % locations.length]!;
    const employee = hire(site, {
      ...nameAt(index),
      title: 'Stylist',
      appointmentColor: COLORS[index % COLORS.length]!,
      locationIds: [locationId],
      serviceIds: levels.map((level) => level.serviceId),
    });
    employ(site, employee.id, locationId, '09:00-17:00');
    return { employeeId: employee.id, locationId, levels };
  });
  fillWeeks(site, columns, takeTurns(welcomeClients(site, clients)), 0);
}
