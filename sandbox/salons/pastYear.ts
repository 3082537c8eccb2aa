import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { Random } from '#sandbox/world/Random.ts';
import { type Column, fillColumns } from './fillDay.ts';
import { ONLINE_CHANNELS } from './onlineChannels.ts';
import type { Site } from './Site.ts';

/** A range of ids that nobody else uses, so that they are the same whenever the year is unpacked. */
const FIRST_NUMBER = 500_000;

export const isOfPastYear = ({ id, businessId }: Appointment) =>
  Number(id) > Number(businessId) * 1_000_000 + FIRST_NUMBER;

/** How clients have booked, as in the latest weeks. */
const CHANNELS = [...ONLINE_CHANNELS, ...ONLINE_CHANNELS.map(() => undefined)];

/** So many days: nobody who is new now has been here before. */
const NEW = 30;

/** So many days: who has lapsed was here until then. */
const AWAY = 62;

/** A year ago, this share of the days stayed free. */
const FREE = 0.35;

/** Counted from today. Comparing this month or the last one with the month before takes a quarter. */
export const firstPastDay = ({ pastWeeks = 13 }: Site['counts']) => -7 * pastWeeks;

/** The past up to the weeks that a salon begins with. It is only put into the calendar when somebody asks for it. */
export function rememberYear(
  site: Site,
  columns: readonly Column[],
  { regulars, lapsed }: Record<'regulars' | 'lapsed', readonly Client[]>,
  weeks: number,
) {
  const { tables, business, counts, day } = site;
  const last = -7 * weeks - 1;
  const stays = (clients: readonly Client[], until: string) =>
    clients.map(({ id, createdAt }) => ({ id, since: createdAt.slice(0, 10), until }));
  const clients = [...stays(regulars, day(0)), ...stays(lapsed, day(-AWAY))].filter(
    ({ since }) => since < day(-NEW),
  );
  tables.calendar.beginsOn = day(last + 1);

  tables.visitHistories.fillLater(() => {
    tables.visitHistories.add({ id: business.id });
    const random = new Random(Number(business.id));
    const past = { ...site, random };
    let turn = 0;
    const details = () => ({
      status: random.chance(0.96) ? ('COMPLETED' as const) : ('CANCELLED' as const),
      channel: random.pick(CHANNELS),
    });
    const { appointments, bookings } = tables;
    for (const table of [appointments, bookings]) table.expectMany();
    appointments.countFrom(FIRST_NUMBER, business.id, () =>
      bookings.countFrom(FIRST_NUMBER, business.id, () => {
        for (let offset = firstPastDay(counts); offset <= last; offset++) {
          const date = day(offset);
          const there = clients.filter(({ since, until }) => since <= date && date < until);
          const nextClient = () => there[turn++ % there.length]!.id;
          const open = (FREE * -offset) / 365;
          if (there.length) fillColumns(past, columns, date, { nextClient, open, details });
        }
      }),
    );
  });
}
