/*
 * Opens further businesses from the main salon's site and ties the owner's account to them, once
 * by an employment that has ended and otherwise by join requests. `open` gives each business a
 * single location in London that bears its name, and `ask` files a request with the business it
 * gets.
 */
import type { JoinRequest } from '#sandbox/model/ownWorkspaces.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { hireOwner } from '#sandbox/salons/people.ts';
import { addLocation } from '#sandbox/salons/places.ts';
import { openSite, type Site } from '#sandbox/salons/Site.ts';

/** The owner's past and possible future: a business that she has left, and two that she has asked to join. */
export default {
  tables: ['joinRequests'],
  salons: ['main'],
  fill(main) {
    const { tables, day } = main;
    const owner = tables.accounts.find((account) => account.key === 'owner')!;
    function open(id: string, name: string, isOnline: boolean) {
      const site = openSite(main, { id, name });
      addLocation(site, { name, city: 'London', isOnline });
      return site;
    }

    // The employment is written with its end already set, 500 days back, so it counts as past from
    // the start.
    hireOwner(open('101', 'Hartley & Rose', true), [], {
      title: 'Colourist',
      roleId: 'none',
      deletedAt: `${day(-500)}T17:00:00Z`,
    });
    // The `business` here is that of the site passed in, not the main one, so the request's id and
    // owner both come from the business that is asked.
    const ask = ({ business }: Site, status: JoinRequest['status']) =>
      tables.joinRequests.add({
        id: tables.joinRequests.newId(business.id),
        businessId: business.id,
        accountId: owner.id,
        status,
        sentAt: `${day(-3)}T10:00:00Z`,
      });
    ask(open('103', 'The Colour Room', true), 'PENDING');
    ask(open('105', 'Atelier Nord', false), 'INVITED');
  },
} satisfies Filling;
