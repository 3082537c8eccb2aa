/*
 * Turns a table of text into small salons, one for each country, that differ in language,
 * currency, time zone, clock and first weekday. Each row is read once on loading, but its build
 * function adds records only when called with a ground. Building follows a fixed order: the site,
 * its location and owner, then the menu and the two team members, and last the visits.
 */
import type { Role } from '#sandbox/model/people.ts';
import { addBlockedTimeTypes } from './blocks.ts';
import { takeTurns, welcomeClients } from './clients.ts';
import { fillWeeks } from './fillDay.ts';
import { offerMenu, SALON_MENU } from './menu.ts';
import { hireOwner, signUp } from './people.ts';
import { addLocation, addStatusLabels } from './places.ts';
import { openSite, type Ground } from './Site.ts';
import { readTeam, staff } from './staff.ts';

// What differs from country to country, one small salon each:
// name | id | business | country, currency, zone, clock, first weekday | location, city | team | a pound in its money
const PLACES = `
  Paris     | 21 | Atelier Lumière | FR EUR Europe/Paris 24h 1         | Le Marais, Paris      | Camille Laurent, Hugo Petit  | 1.15
  Riyadh    | 23 | صالون النخيل     | SA SAR Asia/Riyadh 12h 0          | العليا, الرياض          | نورة القحطاني, سارة الحربي     | 4.7
  Madrid    | 25 | La Tijera       | ES EUR Europe/Madrid 24h 1        | Malasaña, Madrid      | Lucía Ortega, Marcos Gil     | 1.15
  Singapore | 27 | Orchid & Oak    | SG SGD Asia/Singapore 12h 1       | Tiong Bahru, Singapore | Wei Ling Tan, Aaron Lim     | 1.7
  Sydney    | 29 | Salt & Shears   | AU AUD Australia/Sydney 12h 1     | Newtown, Sydney       | Ruby Walsh, Jack Nguyen      | 1.9
  Berlin    | 31 | Schnittmenge    | DE EUR Europe/Berlin 24h 1        | Neukölln, Berlin      | Lena Vogel, Emre Yıldız      | 1.15
  Kolkata   | 33 | Palash Studio   | IN INR Asia/Kolkata 12h 0         | Ballygunge, Kolkata   | Ananya Sen, Rohan Das        | 105
  Budapest  | 35 | Tükör Szalon    | HU HUF Europe/Budapest 24h 1      | Belváros, Budapest    | Nagy Eszter, Kovács Máté     | 460
  New York  | 37 | Mercer & Pine   | US USD America/New_York 12h 0     | SoHo, New York        | Jordan Blake, Maria Torres   | 1.3
  Amsterdam | 39 | De Krullenbol   | NL EUR Europe/Amsterdam 24h 1     | De Pijp, Amsterdam    | Sanne de Boer, Daan Visser   | 1.15
`;

/**
 * One entry for each team member, by position, in the same cells as a team row but without the
 * name. A third person in a row of PLACES would need a third entry here, or their cells would read
 * "undefined".
 */
const HOURS = [
  'Stylist | Cut and style, Colour | 09:00-17:30 | 12:30 | 2 5 | BLUE',
  'Barber | Barbering, Shaves | 10:00-18:00 | 13:30 | 3 4 | TEAL',
];

/** Somebody signs in there who doesn't own it: they see the settings, and neither its money nor its billing. */
const COLLEAGUE = {
  name: 'Manager',
  permissions: [
    'OWN_CALENDAR',
    'ALL_CALENDARS',
    'CAN_BOOK_APPOINTMENTS',
    'CUSTOMERS',
    'CAN_SEE_CUSTOMER_FULL_NAME',
    'BUSINESS_SETTINGS',
  ],
  isEmployeeDefaultRole: true,
  sortOrder: 1,
} satisfies Omit<Role, 'id' | 'businessId'>;

interface Place {
  salon: string;
  businessId: string;
  build: (ground: Ground) => void;
}

/**
 * Cells are split at each bar and trimmed, so the padding is free but no value may contain a bar.
 * Missing cells become empty text.
 */
const readPlace = (line: string): Place => {
  const [salon = '', businessId = '', name = '', country = '', where = '', team = '', rate = ''] = line
    .split('|')
    .map((cell) => cell.trim());
  // Split at single spaces, so these five values need exactly one space between them. "FR EUR
  // Europe/Paris 24h 1" gives the country, currency, zone, clock and weekday 1.
  const [countryCode, currencyCode, timeZone, timeFormat, weekStart] = country.split(' ');
  const [location = '', city = ''] = where.split(', ');

  function build(ground: Ground) {
    const business = {
      id: businessId,
      name,
      countryCode,
      currencyCode,
      timeZone,
      weekStart: Number(weekStart),
    };
    // Anything other than 24h counts as the 12-hour clock, also a missing value.
    const site = openSite(ground, { ...business, timeFormat: timeFormat === '24h' ? '24h' : '12h' });
    addStatusLabels(site);
    addBlockedTimeTypes(site);
    const { id } = addLocation(site, { name: location, city });
    hireOwner(site, [id]);
    // Joins names and hours into rows that readTeam understands, such as "Camille Laurent |
    // Stylist | Cut and style, Colour | 09:00-17:30" and so on.
    const posts = readTeam(
      team
        .split(', ')
        .map((person, index) => `${person} | ${HOURS[index]}`)
        .join('\n'),
    );
    const columns = staff(site, posts, offerMenu(site, SALON_MENU, Number(rate)), id);
    // The first person of the team becomes the colleague who can sign in.
    const [colleague] = columns.map(({ employeeId }) => employeeId);
    const roleId = site.tables.roles.newId(businessId);
    site.tables.roles.add({ ...COLLEAGUE, id: roleId, businessId });
    // The role must exist before the employee is given it, and signUp receives the employee that
    // the change returns.
    signUp(site, site.tables.employees.change(colleague!, { roleId }), `colleague in ${salon}`);
    fillWeeks(site, columns, takeTurns(welcomeClients(site, ground.counts.clients ?? 60)), 1);
  }

  return { salon, businessId, build };
};

export const ONE_LOCATION = PLACES.trim().split('\n').map(readPlace);
