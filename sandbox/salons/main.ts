/*
 * Sets up the salon with the most varied data: several locations, two teams, roles, resources,
 * sign-ins, special calendar cases and a past year. Locations, menu and roles come first because
 * the staff refer to them, and staff returns the columns that the later steps fill with visits.
 * People are then adjusted and given accounts by first name. The clients are split into two groups
 * at the end, one for ordinary visits and one for the special cases.
 */
import type { Account, Employee } from '#sandbox/model/people.ts';
import { addBlockedTimeTypes } from './blocks.ts';
import { addCalendarCases } from './calendarCases.ts';
import { takeTurns, welcomeClients } from './clients.ts';
import { fillWeeks } from './fillDay.ts';
import { offerMenu, SALON_MENU } from './menu.ts';
import { announceNews } from './news.ts';
import { rememberYear } from './pastYear.ts';
import { hire, signUp } from './people.ts';
import { addLocation, addResources, addStatusLabels } from './places.ts';
import { addRoles } from './roles.ts';
import { openSite, type Ground, type Site } from './Site.ts';
import { readTeam, staff } from './staff.ts';

/**
 * The third cell names groups of SALON_MENU, so a group renamed there has to be renamed in these
 * rows too.
 */
const MARYLEBONE = readTeam(`
  Priya Nair   | Owner, colourist  | Colour, Cut and style         | 09:00-17:30 | 12:15 | 2 5 | LAVENDER
  Tomasz Lis   | Manager, stylist  | Cut and style, Children       | 09:00-17:30 | 13:15 | 3 4 | BLUE
  Amara Osei   | Curl specialist   | Curls and braids, Treatments  | 09:00-18:00 | 12:00 | 1 2 | WISTERIA
  Jun Takeda   | Barber            | Barbering, Shaves             | 09:00-17:00 | 12:30 | 4 5 | TEAL
  Leila Haddad | Brow artist       | Brows and lashes, Waxing      | 10:00-18:00 | 13:00 | 1 5 | PINK
  Sofia Reis   | Nail artist       | Nails                         | 09:00-16:00 | 12:00 | 3 6 | CORAL
  Callum Reid  | Barber            | Barbering, Shaves, Children   | 12:00-20:00 | 16:00 | 2 6 | GREEN
  Mei Chen     | Skin therapist    | Skin                          | 09:00-17:00 | 12:30 | 4 6 | LIME
  Dayo Alabi   | Massage therapist | Massage                       | 09:30-17:30 | 13:00 | 1 3 | ORANGE
`);

// Names that screens get wrong: another script, a symbol in front, no last name.
const SHOREDITCH = readTeam(`
  ياسمين منصور | Colourist | Colour        | 10:00-18:00 | 13:00 | 1 2 | PURPLE
  🌿_Wren Hale | Stylist   | Cut and style | 10:00-18:00 | 13:30 | 3 4 | CYAN
  Søren        | Barber    | Barbering     | 10:00-18:00 | 12:30 | 5 6 | INDIGO
`);

/** Who can sign in, by first name; the key is what tests and curious people call them. */
const ACCOUNTS: Record<string, [key: string, account?: Partial<Account>]> = {
  Priya: ['owner'],
  Tomasz: ['manager'],
  Amara: ['stylist'],
  Jun: ['self-employed'],
  Leila: ['two-factor', { twoFactor: true }],
  Sofia: ['google', { identityProviders: ['google'], password: null }],
  Nell: ['receptionist'],
  Robin: ['trainee'],
};

/** Who always works in the same room or at the same desk. */
const PLACES: Record<string, string> = { Sofia: 'Nail desk', Mei: 'Room 1', Dayo: 'Room 2' };

/** How far the calendar is filled from the start, back and ahead. */
const WEEKS = 3;

export function main(ground: Ground) {
  const site = openSite(ground, { id: '5', name: 'Fern & Fold', slug: 'fern-and-fold' });
  announceNews(site);
  addStatusLabels(site);
  addBlockedTimeTypes(site);
  const menu = offerMenu(site, SALON_MENU);
  const { marylebone, shoreditch, hackney } = addLocations(site);
  const roles = addRoles(site);
  const resources = [
    ...addResources(site, marylebone.id, 'Treatment rooms', 'table-massage', 'teal', ['Room 1', 'Room 2']),
    ...addResources(site, marylebone.id, 'Nail desks', 'nail', 'coral', ['Nail desk', 'Window desk']),
    ...addResources(site, marylebone.id, 'Equipment', 'hair-dryer', 'indigo', ['Hair steamer', 'LED panel']),
  ];

  // Everybody starts with the stylist role here; the changes below then give the owner and the
  // manager their own. Only people in these two teams get a column, not those hired one by one
  // further down.
  const columns = [
    ...staff(site, MARYLEBONE, menu, marylebone.id, { roleId: roles.stylist }),
    ...staff(site, SHOREDITCH, menu, shoreditch.id, { roleId: roles.stylist }),
  ];
  // Leaves out Richmond and the deleted Camden, which addLocations creates but doesn't return.
  const everywhere = [marylebone.id, shoreditch.id, hackney.id];
  change(site, 'Priya', { roleId: 'owner', locationIds: everywhere });
  change(site, 'Tomasz', { roleId: roles.manager, locationIds: everywhere });
  change(site, 'Jun', { employmentType: 'self_employed', calendarTipsReadAt: null });
  hire(site, {
    firstName: 'Nell',
    lastName: 'Whitaker',
    title: 'Front desk',
    roleId: roles.frontDesk,
    locationIds: [marylebone.id],
    providesServices: false,
  });
  // A former member, deleted 40 days ago and never invited, so that lists have somebody to leave
  // out or to show as gone.
  hire(site, {
    firstName: 'Rhys',
    lastName: 'Bowen',
    title: 'Stylist',
    invitationStatus: 'not-invited',
    deletedAt: `${site.day(-40)}T17:00:00Z`,
  });
  hire(site, {
    firstName: 'Robin',
    lastName: 'Ashe',
    title: 'Trainee',
    roleId: roles.trainee,
    locationIds: [marylebone.id],
    providesServices: false,
  });
  // Runs after all the hiring, because each name in ACCOUNTS must already belong to an employee.
  // The alerts were last read five days ago, so the two newest pieces of news, 1 and 4 days old,
  // came later, and the one from 7 days ago didn't. An account can replace that time, as it is
  // spread last.
  for (const [firstName, [key, account]] of Object.entries(ACCOUNTS))
    signUp(site, memberNamed(site, firstName), key, {
      alertsReadAt: `${site.day(-5)}T12:00:00Z`,
      ...account,
    });
  for (const [firstName, place] of Object.entries(PLACES)) {
    const column = columns.find(({ employeeId }) => employeeId === memberNamed(site, firstName).id)!;
    // The column object itself is changed, so this has to come before the calls below that book
    // visits from the same columns.
    column.resourceId = resources.find(({ name }) => name === place)!.id;
  }

  const clients = welcomeClients(site, ground.counts.clients ?? 300);
  // Clients of the special cases have no other visits, so that nobody is in two places at once.
  const regulars = clients.slice(0, Math.ceil(clients.length * 0.85));
  // The 15% left after rounding the regulars up: 300 clients give 255 regulars and 45 for the
  // special cases.
  const special = clients.slice(regulars.length);
  addCalendarCases(site, { columns, clients: special, resources, marylebone, shoreditch });
  fillWeeks(site, columns, takeTurns(regulars), WEEKS);
  // The lapsed clients are four from near the end of the special ones, places 27 to 30 of 45 when
  // counted from zero. With 14 special clients or fewer the slice is empty. WEEKS goes to both
  // calls, so change the constant and not just one of them.
  rememberYear(site, columns, { regulars, lapsed: special.slice(-18, -14) }, WEEKS);
}

/**
 * Gives the first match, so first names must be unique within this salon. A name that nobody has
 * gives undefined despite the exclamation mark, and reading its id then throws.
 */
const memberNamed = ({ tables, business }: Site, firstName: string) =>
  tables.employeesOf(business.id).find((employee) => employee.firstName === firstName)!;

const change = (site: Site, firstName: string, changes: Partial<Employee>) =>
  site.tables.employees.change(memberNamed(site, firstName).id, changes);

/**
 * Only the three locations that main uses again are returned. The other two exist just as records.
 */
function addLocations(site: Site) {
  const city = 'London';
  const marylebone = addLocation(site, {
    name: 'Marylebone',
    address: '14 Luxborough Street',
    postcode: 'W1U 5BQ',
    city,
    contactNumber: '+44 20 7946 0114',
    email: 'marylebone@fern-and-fold.example',
    latitude: 51.5211,
    longitude: -0.1554,
    businessTypeIds: ['1', '2', '3'],
  });
  const shoreditch = addLocation(site, {
    name: 'Shoreditch',
    address: '52 Rivington Street',
    postcode: 'EC2A 3QP',
    city,
    contactNumber: '+44 20 7946 0152',
    latitude: 51.5263,
    longitude: -0.0807,
  });
  addLocation(site, { name: 'Richmond', address: '8 Hill Rise', postcode: 'TW10 6UA', city });
  // Has no address and isn't online, and its internal name differs from the public one.
  const hackney = addLocation(site, {
    name: 'Hackney',
    internalName: 'Hackney (opens in spring)',
    city,
    isOnline: false,
  });
  addLocation(site, { name: 'Camden', city, deletedAt: `${site.day(-90)}T17:00:00Z` });
  return { marylebone, shoreditch, hackney };
}
