/*
 * Builds two further businesses that the owner of the main salon is tied to, once as a guest with
 * few rights and once with no role at all. Both look up the account with the key "owner" in the
 * shared tables, so the main salon's people must be there first.
 */
import { addBlockedTimeTypes } from './blocks.ts';
import { takeTurns, welcomeClients } from './clients.ts';
import { fillWeeks } from './fillDay.ts';
import { offerMenu, SALON_MENU } from './menu.ts';
import { hire } from './people.ts';
import { addLocation, addStatusLabels } from './places.ts';
import { openSite, type Ground } from './Site.ts';
import { readTeam, staff } from './staff.ts';

/**
 * The order of the lines matters: below, the first person becomes the owner and the second gets
 * the main owner's account. Days off "3 4" are those three and four days from today.
 */
const TEAM = readTeam(`
  Eliška Dvořáková | Majitelka       | Cut and style, Colour | 09:00-17:00 | 12:00 | 3 4   | CORAL
  Priya Nair       | Guest colourist | Colour                | 10:00-18:00 | 13:00 | 1 4 6 | LAVENDER
  Matěj Růžička    | Holič           | Barbering, Shaves     | 09:30-18:00 | 12:30 | 2 5   | TEAL
`);

const CROWNS_FOR_A_POUND = 28;

/** Where the owner of the main salon helps out, with few rights. */
export function second(ground: Ground) {
  const site = openSite(ground, {
    id: '7',
    name: 'Studio Vltava',
    countryCode: 'CZ',
    currencyCode: 'CZK',
    timeZone: 'Europe/Prague',
    timeFormat: '24h',
  });
  addStatusLabels(site);
  addBlockedTimeTypes(site);
  const { id: locationId } = addLocation(site, { name: 'Karlín', city: 'Praha' });
  const roleId = site.tables.roles.newId('7');
  site.tables.roles.add({
    id: roleId,
    businessId: '7',
    name: 'Low',
    permissions: ['OWN_CALENDAR', 'ALL_CALENDARS', 'CAN_BOOK_APPOINTMENTS', 'CAN_SEE_CUSTOMER_FULL_NAME'],
    isEmployeeDefaultRole: true,
    sortOrder: 1,
  });
  // Everybody starts with the low role, as staff applies it to the whole team; the columns come
  // back in the order of TEAM.
  const columns = staff(site, TEAM, offerMenu(site, SALON_MENU, CROWNS_FOR_A_POUND), locationId, { roleId });
  const [owner, guest] = columns.map(({ employeeId }) => employeeId);
  const { id: accountId } = site.tables.accounts.find((account) => account.key === 'owner')!;
  // Only now, since the shared role would otherwise have replaced this one.
  site.tables.employees.change(owner!, { roleId: 'owner' });
  site.tables.employees.change(guest!, { accountId });
  fillWeeks(site, columns, takeTurns(welcomeClients(site, 60)), 1);
}

/** A business that shut the same person out. */
export function lockedOut(ground: Ground) {
  const site = openSite(ground, { id: '9', name: 'The Corner Chair' });
  addLocation(site, { name: 'Soho', city: 'London' });
  // The account is still linked, but without a location and with the role "none".
  hire(site, {
    firstName: 'Priya',
    lastName: 'Nair',
    title: 'Former colourist',
    accountId: ground.tables.accounts.find((account) => account.key === 'owner')!.id,
    roleId: 'none',
  });
}
