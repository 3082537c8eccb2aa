// Clients are reminded of their visits in time, and once.
import { momentOf } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { ClientNotificationType } from '#src/communication/wire.ts';
import { isMoved, isOpen, type Visit } from './diary.ts';
import { DAY, type LawGroup, type Reading, REMINDERS } from './reading.ts';

/**
 * A visit is judged in the step during which it begins, since its reminders must be out by then.
 * Until that step, knownSince just notes when the visit, or the way to reach its client, last
 * changed.
 */
export function lawsOfReminders({ tables }: Salon, reading: Reading): LawGroup {
  const { begin, gets, heirOf, now, keyOfReminder, reminded, ruleSince, settingOf } = reading;
  /** Since when the client has known of a visit as it is. */
  const knownSince = new Map<string, number>();
  // Messages from before the start count as long as the visit has no entry in knownSince, since
  // after a change they may speak of something else.
  const wasRemindedBefore = ({ id, client }: Visit, type: string) =>
    !knownSince.has(id) &&
    tables
      .clientMessagesOf(client ?? '')
      .some((one) => one.appointmentId === id && one.type === type && Date.parse(one.createdAt) < begin);
  const remindedAt = (visit: Visit, type: string) => reminded.get(keyOfReminder(visit, type, 'EMAIL'))?.at;

  return {
    always: {
      *'nobody is reminded twice'({ did, reminders }) {
        // A visit handed to another client may bring a second reminder; merged records count as
        // one person.
        for (const { row, earlier } of reminders)
          if (earlier && heirOf(earlier.clientId) === heirOf(row.clientId))
            yield [`${did}: ${row.type}`, row.name];
      },
      *'who has known of a visit early enough is reminded in time'({ visits, before, after }) {
        for (const [was, is] of visits) {
          const [one, other] = [before, after].map(({ clients }) => clients.get(is?.client ?? ''));
          const isSame =
            was &&
            is &&
            was.at === is.at &&
            !isMoved(was, is) &&
            was.client === is.client &&
            isOpen(was) === isOpen(is);
          // The time also starts anew while the client has mail notifications off, so a reminder
          // that fell due in that time isn't missed.
          if (!isSame || one?.email !== other?.email || !one?.notifications.email)
            knownSince.set((is ?? was)!.id, now());
          // A visit that begins at the very end of the step belongs to it, one at its very
          // beginning doesn't.
          if (!isOpen(is) || !other || momentOf(is.at) <= before.now || momentOf(is.at) > after.now) continue;

          for (const [type, usual] of Object.entries(REMINDERS)) {
            // The setting counts in seconds, the usual span in milliseconds. With 86400 seconds,
            // the reminder of a visit on Thursday at 10:00 is due on Wednesday at 10:00. An absent
            // or zero offset falls back to the usual span.
            const due = momentOf(is.at) - (Number(settingOf(type)?.reminderOffsetInSeconds) * 1000 || usual);
            const at = remindedAt(is, type);
            const rule = ruleSince.get(type) ?? begin;
            const isKnown = (knownSince.get(is.id) ?? begin) < due && rule < due;
            if (!gets(other, type as ClientNotificationType) || !isKnown || wasRemindedBefore(is, type))
              continue;
            // Somebody who has just had another reminder needs none.
            const hadOther = Object.keys(REMINDERS).some((another) => {
              const sentAt = another !== type && remindedAt(is, another);
              return sentAt && Math.abs(sentAt - due) < DAY;
            });
            // Nor does anybody whose visit has begun by the time at which the clock goes on.
            if (!at && (hadOther || due > before.now)) continue;
            // Two minutes either way are allowed: if it is due at 10:00, 10:02 passes and 10:03
            // doesn't. A reminder sent before the rule last changed isn't compared with the new
            // time.
            if (!at || (Math.abs(at - due) > 120_000 && at > rule))
              yield [
                `${type}${is.isSeries ? ' (series)' : ''} ${at ? 'at another time' : 'is missing'}`,
                `${is.at} of ${other.firstName}`,
              ];
          }
        }
      },
    },
  };
}
