// Who waits for a free time is told of it, one after the other.
import { openWaitlist } from '#sandbox/engines/waitlist/openWaitlist.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { isOpen, type Visit } from './diary.ts';
import { HOUR, type LawGroup, type Reading } from './reading.ts';
import { names, plain, short } from './texts.ts';

/**
 * The first law judges offers as they go out and remembers them in offered, by day and people, to
 * compare the next offer with. The evening law looks the other way, for free times that somebody
 * waiting has not been told of.
 */
export function lawsOfWaiting({ world, tables, nameOf }: Salon, reading: Reading): LawGroup {
  const { gets, heirOf, now } = reading;
  /** Who was last told of a day of these people. */
  const offered = new Map<string, { clientId: string; at: number; id: string }>();

  return {
    always: {
      *'who waits is told of a time that is free, one after the other, until they have one'(seen) {
        const { did, rows, after } = seen;
        const visits = [...after.diary.values()].filter(isOpen);
        for (const { type, clientId, createdAt, content, name } of rows) {
          // The entry behind an offer is the one whose notifiedAt equals the creation time of the
          // message exactly.
          const entry =
            type === 'WAITLIST_TIMESLOT_AVAILABLE' &&
            tables.waitlistEntries.find((one) => one.clientId === clientId && one.notifiedAt === createdAt);
          if (!entry || !entry.offeredSlot) continue;
          const { date, time, employeeIds } = entry.offeredSlot;
          const at = `${date}T${time.slice(0, 5)}`;
          const example = `${name} ${at} ${employeeIds.map(nameOf).join()}`;
          const gap = `${date} ${employeeIds.join()}`;
          // This has to be read before the next line overwrites it, or the offer would be compared
          // with itself.
          const earlier = offered.get(gap);
          offered.set(gap, { clientId, at: Date.parse(createdAt), id: entry.id });
          const levels = entry.items.flatMap(({ services }) =>
            services.map(({ pricingLevelId }) => pricingLevelId),
          );
          // A line counts if it starts at exactly the offered minute with one of the offered
          // people.
          const isTaken = ({ lines }: Visit) =>
            lines.some((line) => employeeIds.includes(line.who) && line.at === at);
          // A visit made before they joined the waitlist doesn't count, nor one on another day, at
          // another place or at a level they didn't ask for.
          const isTheirs = ({ id, client, lines }: Visit) =>
            client === heirOf(clientId) &&
            lines.some(
              (line) =>
                line.at.startsWith(date) && line.place === entry.locationId && levels.includes(line.what),
            ) &&
            tables.appointments.need(id).createdAt > entry.createdAt;
          if (!names(plain(content), at)) yield [`${did}: the time`, short(plain(content))];
          // Once the earlier entry has led to an appointment, the next person may be told at once.
          const isWaiting = earlier && !tables.waitlistEntries.get(earlier.id)?.appointmentId;
          // After an offer at 10:00, somebody else may hear of that day at 11:00, but at 10:40 it
          // is reported.
          if (isWaiting && earlier.clientId !== clientId && Date.parse(createdAt) - earlier.at < HOUR)
            yield [`${did}: two at once`, example];
          if (visits.some(isTaken)) yield [`${did}: it is taken`, example];
          if (visits.some(isTheirs)) yield [`${did}: they have their visit`, example];
        }
      },
    },
    evenings: {
      *'who waits has heard of each free time, unless somebody else was just told'() {
        for (const { id } of tables.locationsOf(SALON).filter(({ deletedAt }) => !deletedAt)) {
          const { waiting, slotsOf } = openWaitlist(world, id);
          // 1.1 hours are 66 minutes. One notice within that time suspends the check for everybody
          // who waits at this place.
          if (waiting.some(({ notifiedAt }) => notifiedAt && now() - Date.parse(notifiedAt) < 1.1 * HOUR))
            continue;
          for (const entry of waiting) {
            const client = tables.clients.need(entry.clientId);
            // One unknown time is enough for a report. An entry without knownSlots knows of none,
            // so its first free time counts.
            const unknown = [...slotsOf(entry)].find(
              ({ date, time }) => !entry.knownSlots?.includes(`${date}T${time}`),
            );
            // Nobody is missed who is blocked or whom a confirmation by mail wouldn't reach.
            if (unknown && !client.blocked && gets(client, 'CONFIRMATION'))
              yield ['at the end of the day', `${client.firstName} ${unknown.date} ${unknown.time}`];
          }
        }
      },
    },
  };
}
