/*
 * Fills the main salon's presence on the marketplace. Each location that is online gets a text,
 * two painted pictures, an event for its publication and a month of views. The first of them also
 * gets a portfolio with one picture for each piece of work. Pictures are stored as files first,
 * because the other tables refer to them by id.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { paintPicture } from '#sandbox/storage/paintPicture.ts';
import { storeFile } from '#sandbox/storage/storage.ts';
import { profileOf } from '#sandbox/engines/calendar/shownTeam.ts';

const ABOUT: Record<string, string> = {
  Marylebone:
    'Colour, curls and careful cuts, two minutes from Baker Street. We take our time, and tell you the price before we begin.',
  Shoreditch: 'A small salon in an old print shop. Come for a cut, stay for the coffee.',
  Richmond: 'Five chairs on the hill, and a view of the river.',
};

/** What has been done lately, with the service that does it. */
const WORK = [
  ['Full balayage', [52, 30, 20], [232, 196, 148]],
  ['Roots and gloss', [40, 18, 14], [168, 82, 46]],
  ['Half-head highlights', [92, 66, 42], [246, 226, 190]],
  ['Silk press', [14, 12, 14], [96, 82, 84]],
  ['Toner and blow-dry', [126, 104, 92], [244, 234, 226]],
  ['Restyle', [66, 20, 26], [206, 84, 72]],
  [null, [28, 34, 52], [126, 150, 196]],
] as const;

/**
 * The colours repeat after the last piece of work: with seven entries, index 8 takes those of
 * index 1. Every call stores a new file, so no two uses share an id.
 */
function paint({ tables, business }: Site, index: number) {
  const [, dark, light] = WORK[index % WORK.length]!;
  const bytes = paintPicture(index, dark, light);
  return storeFile(tables, { businessId: business.id, name: `work-${index}.png`, type: 'image/png', bytes })
    .id;
}

export default {
  tables: ['marketplaceProfiles', 'portfolioImages', 'profileEvents', 'profileViews'],
  salons: ['main'],
  isLarge: true,
  fill(site) {
    const { tables, business, clock, day, random } = site;
    // The salon must have an owner, since each publication is put to that person's name.
    const owner = tables.employeesOf(business.id).find(({ roleId }) => roleId === 'owner')!;
    const places = tables
      .locationsOf(business.id)
      .filter(({ isOnline, deletedAt }) => isOnline && !deletedAt);
    for (const [place, location] of places.entries()) {
      const { id: locationId, businessId, name } = location;
      profileOf(tables, location);
      // Two pictures in a row for each place: the first gets 0 and 1, the third 4 and 5. A
      // location without a text of its own gets an empty one.
      tables.marketplaceProfiles.change(locationId, {
        about: ABOUT[name] ?? '',
        imageIds: [paint(site, place * 2), paint(site, place * 2 + 1)],
      });
      // The first place was published 200 days ago and each next one a day later.
      tables.profileEvents.add({
        businessId,
        locationId,
        type: 'published',
        id: tables.profileEvents.newId(businessId),
        at: `${day(-200 + place)}T09:30:00Z`,
        employeeId: owner.id,
      });
      // 2400 views for the first place, then 1700, 1000 and 300; from the fifth on the bound is
      // negative and nothing is added. The times are spread over 30 × 24 × 60 = 43200 minutes, the
      // same 30 days that the figures count.
      for (let count = 0; count < 2400 - place * 700; count++)
        tables.profileViews.add({
          businessId,
          locationId,
          id: tables.profileViews.newId(businessId),
          at: clock
            .now()
            .subtract({ minutes: Math.floor(random.next() * 30 * 24 * 60) })
            .toString(),
        });
    }
    const [first] = places;
    // A kept salon may have taken all of them offline.
    if (!first) return;
    // The file's id is also the id of the portfolio picture. Work whose name is null, or isn't
    // among the services, is kept without a service.
    for (const [index, [serviceName]] of WORK.entries())
      tables.portfolioImages.add({
        id: paint(site, index),
        businessId: business.id,
        locationId: first.id,
        number: index + 1,
        crop: null,
        serviceId: tables.servicesOf(business.id).find(({ name }) => name === serviceName)?.id ?? null,
      });
  },
} satisfies Filling;
