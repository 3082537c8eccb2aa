/*
 * Adds special cases to an existing menu. The order matters: add-on groups come first because
 * services refer to their ids, and bundles come last because they look up pricing levels by name.
 * The helpers find employees, locations, service groups and levels by name and assert that they
 * exist, so the names used here have to match rows that are already in the tables.
 */
import type { AddOnGroup, Bundle, Service } from '#sandbox/model/catalog.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { addLevel, addService, type Item } from '#sandbox/salons/menu.ts';
import type { Site } from '#sandbox/salons/Site.ts';

/** What makes a menu more than a price list: variants, own prices, add-ons, rooms, patch tests and bundles. */
export default {
  tables: ['services', 'pricingLevels', 'addOnGroups', 'addOns', 'bundles'],
  salons: ['main'],
  fill(site) {
    const { tables, business } = site;
    const placeId = (name: string) =>
      tables.locationsOf(business.id).find((place) => place.name === name)!.id;
    const finishing = addExtras(site, { name: 'Finishing touches', maximumAllowedSelections: 2 }, [
      ['Deep conditioning', 15, 14],
      ['Scalp massage', 10, 9],
      ['Shine spray', 0, 4],
    ]);
    const spa = addExtras(site, { name: 'Spa extras', allowsQuantityGreaterThanOne: true }, [
      ['Aromatherapy oil', 0, 8],
      ['Foot scrub', 15, 18],
    ]);
    const restyle = tables.servicesOf(business.id).find(({ name }) => name === 'Restyle')!;
    tables.services.change(restyle.id, { addOnGroupIds: [finishing] });

    offer(site, 'Cut and style', ['Tomasz', 'Priya'], { name: 'Wash and style' }, [
      ['Short hair', 30, 32],
      ['Long hair', 45, 44],
    ]);
    // The six days share this one array, so changing it in place for one day would change it for
    // all of them.
    const untilFive = [{ start: '09:00:00', end: '17:00:00' }];
    const weeklySchedule = Object.fromEntries([1, 2, 3, 4, 5, 6].map((weekday) => [weekday, untilFive]));
    // The level's second part is a list here, with a processing step between two stretches of
    // work, where the other services give a single number.
    offer(
      site,
      'Colour',
      ['Priya', 'ياسمين'],
      { name: 'Full head colour', patchTestRequired: true, weeklySchedule },
      [['Full head colour', [40, { processing: 35 }, 30], 110]],
    );
    const [keratin] = offer(site, 'Treatments', ['Amara', 'Priya', 'ياسمين'], { name: 'Keratin smoothing' }, [
      ['Keratin smoothing', 90, 140],
    ]);
    // Overrides hold only what differs from the level's 90 minutes and 140 pounds: one employee
    // takes 75 minutes and charges 165.00, while Shoreditch changes the price alone.
    tables.pricingLevels.change(keratin!.id, {
      employeeOverrides: { [member(site, 'Priya').id]: { price: '165.00', durationInSeconds: 75 * 60 } },
      locationOverrides: { [placeId('Shoreditch')]: { price: '125.00' } },
    });
    const locationId = placeId('Marylebone');
    const resourceTypeId = tables.resourceTypes.find(({ name }) => name === 'Treatment rooms')!.id;
    // The need gives a type and a location but names no particular room.
    const wrap = {
      name: 'Body wrap',
      locationIds: [locationId],
      addOnGroupIds: [spa],
      resourceNeeds: [{ locationId, resourceTypeId, resourceIds: [] }],
    };
    offer(site, 'Skin', ['Mei', 'Dayo'], wrap, [['Body wrap', 60, 80]]);

    addBundle(site, 'Colour', { name: 'Colour and cut', percentageDiscount: '10' }, [
      'Roots and gloss',
      'Cut and finish',
    ]);
    // Can only run once the body wrap is on offer, since its level is looked up by name. This
    // bundle has a price of its own, the one before a percentage off; `addBundle` leaves whichever
    // isn't passed at null.
    addBundle(site, 'Skin', { name: 'Spa afternoon', retailPrice: '120.00' }, [
      'Body wrap',
      'Express facial',
    ]);
  },
} satisfies Filling;

const member = ({ tables, business }: Site, name: string) =>
  tables.employeesOf(business.id).find(({ firstName }) => firstName === name)!;

/**
 * Services and bundles of a group share one numbering, so a group with four services and one
 * bundle gives 6 as the next `sortingId`.
 */
function lastPlaceIn({ tables, business }: Site, group: string) {
  const groupId = tables.serviceGroupsOf(business.id).find(({ name }) => name === group)!.id;
  const entries = [...tables.servicesOf(business.id), ...tables.bundlesOf(business.id)];
  return { groupId, sortingId: entries.filter((entry) => entry.groupId === groupId).length + 1 };
}

function offer(
  site: Site,
  group: string,
  team: string[],
  fields: Pick<Service, 'name'> & Partial<Service>,
  levels: Item[],
) {
  // The place is worked out before the service is added, so the service doesn't count itself.
  // `fields` comes last and could override it.
  const service = addService(site, { ...lastPlaceIn(site, group), ...fields });
  // The new id is appended to what each employee already offers; writing only the new id would
  // take the earlier services away.
  for (const { id, serviceIds } of team.map((name) => member(site, name)))
    site.tables.employees.change(id, { serviceIds: [...serviceIds, service.id] });
  return levels.map((level) => addLevel(site, service, level));
}

function addExtras(
  { tables, business: { id: businessId } }: Site,
  group: Pick<AddOnGroup, 'name'> & Partial<AddOnGroup>,
  addOns: [name: string, minutes: number, pounds: number][],
) {
  const { id: groupId } = tables.addOnGroups.add({
    id: tables.addOnGroups.newId(businessId),
    businessId,
    description: '',
    minimumRequiredSelections: 0,
    maximumAllowedSelections: 0,
    allowsQuantityGreaterThanOne: false,
    discountEnabled: true,
    membershipEnabled: false,
    ...group,
  });
  // Minutes become seconds and pounds become text with two decimals: 15 and 14 are stored as 900
  // and '14.00'. Sorting starts at 1.
  for (const [index, [name, minutes, pounds]] of addOns.entries()) {
    const id = tables.addOns.newId(businessId);
    const price = pounds.toFixed(2);
    tables.addOns.add({
      id,
      businessId,
      groupId,
      name,
      description: '',
      price,
      durationInSeconds: minutes * 60,
      sortingId: index + 1,
    });
  }
  return groupId;
}

function addBundle(
  site: Site,
  group: string,
  bundle: Pick<Bundle, 'name'> & Partial<Bundle>,
  services: string[],
) {
  const { tables, business } = site;
  const id = tables.bundles.newId(business.id);
  // Strings in `services` are matched against the names of pricing levels, not of services, and
  // their order becomes the order of the items. Each item's id is the bundle's id followed by its
  // position from 1.
  tables.bundles.add({
    id,
    businessId: business.id,
    description: '',
    archived: false,
    onlineBookingEnabled: true,
    type: 'SEQUENTIAL',
    items: services.map((service, index) => ({
      id: `${id}${index + 1}`,
      pricingLevelId: tables.pricingLevels.find(({ name }) => name === service)!.id,
    })),
    percentageDiscount: null,
    retailPrice: null,
    ...lastPlaceIn(site, group),
    ...bundle,
  });
}
