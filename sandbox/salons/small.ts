/*
 * Builds three small salons, each from an opened site to which labels, a location or an owner are
 * added as needed. Only the one with pods gets clients and bookings; the other two stay without
 * any. The owner's account is looked up by hireOwner, so it has to exist before any of them is
 * built.
 */
import { book } from './book.ts';
import { takeTurns, welcomeClients } from './clients.ts';
import { offerMenu, SALON_MENU } from './menu.ts';
import { hireOwner } from './people.ts';
import { addLocation, addResources, addStatusLabels } from './places.ts';
import { addRoles } from './roles.ts';
import { openSite, type Ground } from './Site.ts';

/** Pods to rent by the hour: nobody takes bookings, only the rooms do. */
export function resourcesOnly(ground: Ground) {
  const site = openSite(ground, { id: '15', name: 'Float Rooms' });
  addStatusLabels(site);
  const { id: locationId } = addLocation(site, { name: 'Bermondsey', city: 'London' });
  hireOwner(site, [locationId]);
  const pods = addResources(site, locationId, 'Pods', 'pool', 'cyan', ['Pod 1', 'Pod 2', 'Pod 3', 'Pod 4']);
  const level = offerMenu(site, SALON_MENU).get('Massage')![0]!;
  const nextClient = takeTurns(welcomeClients(site, 60));
  for (let offset = -7; offset <= 7; offset++) {
    for (const [index, { id }] of pods.entries()) {
      // Pods take turns at being busier: the first and third have four visits a day, the others
      // skip the earliest. The second pod starts at 12:00, 15:00 and 17:00, as its hours also
      // shift by one.
      for (const hour of [9, 11, 14, 16].slice(index % 2)) {
        const start = `${String(hour + (index % 3)).padStart(2, '0')}:00`;
        const items = [{ employeeId: null, level, start, resourceIds: [id] }];
        book(site, { locationId, clientId: nextClient(), date: site.day(offset), items });
      }
    }
  }
}

/** All set up, and nothing in it yet. */
export function empty(ground: Ground) {
  const site = openSite(ground, { id: '17', name: 'Blank Canvas' });
  addStatusLabels(site);
  const { id } = addLocation(site, { name: 'Peckham', city: 'London' });
  // Overrides the default of hireOwner, by which an owner serves nobody.
  hireOwner(site, [id], { providesServices: true });
}

/** Signed up a minute ago. */
export function newBusiness(ground: Ground) {
  const site = openSite(ground, {
    id: '19',
    name: 'Novel Cuts',
    quorvelPayStatus: 'not_set',
  });
  addStatusLabels(site);
  addRoles(site);
  // There is no location yet, so the list is empty.
  hireOwner(site, []);
}
