import type { Account } from '#sandbox/model/people.ts';
import type { World } from '#sandbox/world/World.ts';
import { furnish } from './furnish.ts';
import { employ, hire } from './people.ts';
import { addLocation, addStatusLabels } from './places.ts';
import { openSite } from './Site.ts';

/** Those of the demo salons lie below. */
const FIRST_ID = 1001;

/** The business of somebody who has just signed up: one location, and the person as its owner. */
export function openOwnBusiness({ tables, clock }: World, owner: Account) {
  const { firstName, lastName, email, mobileNumber } = owner;
  const { countryCode = 'GB', currencyCode = 'GBP', timeZone = 'Europe/London' } = owner;
  const id = String(Math.max(FIRST_ID, ...tables.businesses.all().map((row) => Number(row.id) + 1)));
  const name = `${firstName} ${lastName}`.trim();
  const ground = { salon: 'signed up', tables, clock, counts: {}, cases: {} };
  const site = openSite(ground, {
    id,
    name,
    slug: `business-${id}`,
    countryCode,
    currencyCode,
    timeZone,
    primaryBusinessTypeId: owner.primaryBusinessTypeId,
    quorvelPayStatus: 'not_set',
  });
  addStatusLabels(site);
  const location = addLocation(site, { name, isOnline: false });
  const employee = hire(site, {
    firstName,
    lastName,
    email,
    mobileNumber,
    title: 'Owner',
    accountId: owner.id,
    roleId: 'owner',
    locationIds: [location.id],
  });
  employ(site, employee.id, location.id, '09:00-18:00');
  furnish(ground, id);
  return employee;
}
