/*
 * Fills the waitlist by walking through team, services, hours, notes and clients with one running
 * index, each wrapped by its own length. The same tables and counts therefore give the same
 * wishes, and `createdAt` counts back from the clock.
 */
import { teamAt } from '#sandbox/engines/calendar/freeTimes.ts';
import { isOfferedAt } from '#sandbox/engines/menu/offers.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/**
 * Pairs of from and to, where `null` leaves that end open.
 */
const HOURS = [
  [null, null],
  [null, '12:00:00'],
  ['12:00:00', '17:00:00'],
  ['15:00:00', null],
] as const;

const NOTES = [
  'Can be here within the hour.',
  '',
  '',
  'Before a wedding. Please call rather than write.',
  '',
];

export default {
  tables: ['waitlistEntries'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business, clock, day, counts }) {
    const { id: locationId } = tables.locationsOf(business.id)[0]!;
    const team = teamAt(tables, locationId);
    const clients = tables.clientsOf(business.id).filter(({ lastName, blocked }) => lastName && !blocked);
    const count = counts.waitlistEntries ?? 6;
    // With a count of 6, index 1 wishes for day 3 or day 10, before 12:00, and was created 13 * 5
    // = 65 hours ago.
    for (let index = 0; index < count; index += 1) {
      const member = team[index % team.length]!;
      const services = member.serviceIds
        .map((id) => tables.services.need(id))
        .filter((service) => isOfferedAt(service, locationId));
      const level = tables.pricingLevelsOf(services[index % services.length]?.id ?? '')[0];
      // Without a level there is nothing to wish for, so fewer than `count` entries may be added.
      if (!level) continue;
      const [fromTime, toTime] = HOURS[index % HOURS.length]!;
      // The first client's only possible day has passed.
      const days = index ? [2 + (index % 6), 9 + (index % 14)] : [-2];
      // Indexes 0, 3, 6 and so on ask for nobody in particular.
      const wish = { pricingLevelId: level.id, employeeId: index % 3 ? member.id : null, addOns: [] };
      tables.waitlistEntries.add({
        id: tables.waitlistEntries.newId(business.id),
        businessId: business.id,
        locationId,
        clientId: clients[(80 + index) % clients.length]!.id,
        items: [{ bundleId: null, services: [wish] }],
        preferredTimes: days.map((offset) => ({ date: day(offset), fromTime, toTime })),
        note: NOTES[index % NOTES.length]!,
        createdAt: clock
          .now()
          .subtract({ hours: 13 * (count - index) })
          .toString(),
      });
    }
  },
} satisfies Filling;
