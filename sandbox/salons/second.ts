import { PERMISSION_IDS } from '#src/accounts/wire.ts';
import { hire } from './people.ts';
import { addLocation, addStatusLabels } from './places.ts';
import { openSite, type Ground } from './Site.ts';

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
  const { id: locationId } = addLocation(site, { name: 'Karlín', city: 'Praha' });
  const roleId = site.tables.roles.newId('7');
  site.tables.roles.add({
    id: roleId,
    businessId: '7',
    name: 'low',
    permissions: PERMISSION_IDS.calendar.slice(0, 3),
    isEmployeeDefaultRole: true,
    sortOrder: 1,
  });
  hire(site, {
    firstName: 'Eliška',
    lastName: 'Dvořáková',
    title: 'Majitelka',
    roleId: 'owner',
    locationIds: [locationId],
  });
  hire(site, {
    firstName: 'Priya',
    lastName: 'Nair',
    title: 'Guest colourist',
    accountId: ground.tables.accounts.find((account) => account.key === 'owner')!.id,
    roleId,
    locationIds: [locationId],
  });
}

/** A business that shut the same person out. */
export function lockedOut(ground: Ground) {
  const site = openSite(ground, { id: '9', name: 'The Corner Chair' });
  addLocation(site, { name: 'Soho', city: 'London' });
  hire(site, {
    firstName: 'Priya',
    lastName: 'Nair',
    title: 'Former colourist',
    accountId: ground.tables.accounts.find((account) => account.key === 'owner')!.id,
    roleId: 'none',
  });
}
