/*
 * Books a fixed set of awkward visits, absences, blocked times and closed days, and notes each
 * under a name in `site.cases`, where tests can find its date, location and ids. The helpers that
 * book share one desk, which hands out clients in turn, looks up pricing levels by name and
 * records the result. Team, clients, resources and pricing levels have to exist beforehand.
 * `fillWeeks` goes around what is already planned, so these cases stay undisturbed when it runs
 * after them.
 */
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Resource, Segment } from '#sandbox/model/catalog.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { block, EVERY_DAY } from './blocks.ts';
import { book, type Item, type Visit } from './book.ts';
import type { Column } from './fillDay.ts';
import type { Site } from './Site.ts';

interface Salon {
  columns: Column[];
  clients: readonly Client[];
  resources: Resource[];
  marylebone: Location;
  shoreditch: Location;
}

/** One booking for each case that calendars tend to get wrong, listed in `cases`. Most are tomorrow. */
export function addCalendarCases(site: Site, salon: Salon) {
  // The helpers pick people by their position in this list, up to the ninth, so another order of
  // columns gives the cases to other people.
  const people = salon.columns.map((column) => column.employeeId);
  // One desk for all helpers that book: its count of clients runs on from one to the next, so
  // their order decides who gets which client.
  const desk = openDesk(site, salon);
  bookCloseTogether(desk, people);
  bookCompany(desk, people);
  bookOddTimes(desk, people);
  bookSeries(desk, people);
  sendPeopleAway(desk, people, salon);
  blockTimes(site, people, salon);
  closeDays(site, salon);
}

type People = readonly string[];
type Desk = ReturnType<typeof openDesk>;

function openDesk(site: Site, { clients, marylebone }: Salon) {
  const { tables, cases } = site;
  let served = 0;
  // Starts again with the first client after the last. With no clients at all this fails.
  const nextClient = () => clients[served++ % clients.length]!.id;
  return {
    site,
    nextClient,
    // The name has to match a level exactly; without one, `book` fails when it reads the level.
    item: (employeeId: string | undefined, start: string, name: string, more: Partial<Item> = {}): Item => ({
      employeeId: employeeId!,
      level: tables.pricingLevels.find((level) => level.name === name)!,
      start,
      ...more,
    }),
    // `more` comes last and can replace the client or the location. A turn is taken even then, so
    // a walk-in also moves the count of clients on.
    visit: (date: string, items: Item[], more: Partial<Visit> = {}) =>
      book(site, { locationId: marylebone.id, clientId: nextClient(), date, items, ...more }),
    keep(name: string, date: string, appointments: Appointment[], more: object = {}) {
      // A visit with three items adds three ids, in the order of the appointments. The location
      // below is that of the first appointment, so the list must not be empty.
      const bookingIds = appointments.flatMap(({ id }) => tables.bookingsOf(id).map((booking) => booking.id));
      cases[name] = { date, locationId: appointments[0]!.locationId, bookingIds, ...more };
    },
  };
}

function bookCloseTogether({ site: { today, day }, item, visit, keep }: Desk, people: People) {
  const [, tomasz, , , , , callum] = people;
  const tomorrow = day(1);
  keep('two at one time', today, [
    visit(today, [item(callum, '14:15', 'Skin fade')]),
    visit(today, [item(callum, '14:15', 'Kids’ cut')]),
  ]);
  keep('three that overlap', tomorrow, [
    visit(tomorrow, [item(tomasz, '10:00', 'Kids’ cut')]),
    visit(tomorrow, [item(tomasz, '10:00', 'Kids’ cut')]),
    visit(tomorrow, [item(tomasz, '10:15', 'Kids’ cut')]),
  ]);
}

function bookCompany(
  { site: { tables, business, today }, nextClient, item, visit, keep }: Desk,
  people: People,
) {
  const [priya, , , jun, leila, sofia, , mei, dayo] = people;
  keep('three services over two people', today, [
    visit(today, [
      item(priya, '10:30', 'Half-head highlights'),
      item(leila, '11:45', 'Brow shape'),
      item(leila, '12:15', 'Brow tint'),
    ]),
  ]);
  keep('a walk-in', today, [visit(today, [item(jun, '14:00', 'Classic cut')], { clientId: null })]);

  // The organiser takes a turn of their own before the three visits take theirs, so with enough
  // clients the group involves four people.
  const organiserId = nextClient();
  const groupId = tables.appointmentGroups.newId(business.id);
  tables.appointmentGroups.add({ id: groupId, businessId: business.id, organiserId });
  const group = [
    visit(today, [item(sofia, '14:00', 'Gel manicure')], { groupId }),
    visit(today, [item(mei, '14:00', 'Express facial')], { groupId }),
    visit(today, [item(dayo, '14:00', 'Deep tissue')], { groupId }),
  ];
  keep('a group of three', today, group, { groupId, organiserId });
}

/**
 * Takes minutes and stores seconds: 45 minutes of servicing become 2700, and only servicing counts
 * as the main time.
 */
const stretch = (type: Segment['type'], minutes: number): Segment => ({
  type,
  durationInSeconds: minutes * 60,
  isMainServicingTime: type === 'SERVICING',
});

function bookOddTimes({ site: { day }, item, visit, keep }: Desk, people: People) {
  const [priya, , amara, jun] = people;
  const tomorrow = day(1);
  // 22:00 is second 79200, and 240 minutes later is 93600, two hours beyond the 86400 of a day.
  // The booking keeps the date on which it starts.
  keep('over midnight', tomorrow, [
    visit(tomorrow, [item(amara, '22:00', 'Knotless braids', { segments: [stretch('SERVICING', 240)] })]),
  ]);
  // 15 + 45 + 10 minutes make 14:00 to 15:10, with servicing from 14:15 to 15:00. These replace
  // the segments of the level.
  const segments = [stretch('PROCESSING', 15), stretch('SERVICING', 45), stretch('PROCESSING', 10)];
  keep('processing time first and last', tomorrow, [
    visit(tomorrow, [item(priya, '14:00', 'Roots and gloss', { segments })]),
  ]);

  const statuses = Object.values(BOOKING_STATUS);
  // Each status takes the time at its own position, so there must be at least as many times as
  // statuses.
  const times = ['09:30', '10:00', '10:30', '11:00', '11:30', '12:00', '13:00', '13:30'];
  const all = statuses.map((status, index) =>
    visit(tomorrow, [item(jun, times[index]!, 'Classic cut')], { status }),
  );
  // `statuses` and the booking ids have the same order, one booking for each status, so a test can
  // pair them by index.
  keep('every status', tomorrow, all, { statuses });

  // The days on which European clocks go forward and back. They are fixed, unlike the other cases,
  // which move with the site's clock.
  for (const date of ['2026-03-29', '2026-10-25'])
    keep(`the clocks change on ${date}`, date, [visit(date, [item(priya, '14:00', 'Cut and finish')])]);
}

function bookSeries({ site, nextClient, item, visit, keep }: Desk, people: People) {
  const { tables, business, today, day } = site;
  const dayo = people[8];
  const seriesId = tables.appointmentSeries.newId(business.id);
  tables.appointmentSeries.add({
    id: seriesId,
    businessId: business.id,
    startsAt: day(-21),
    intervalBase: 'WEEKLY',
    intervalMultiplier: 1,
    occurrences: 7,
    endsAt: null,
  });
  // Drawn once and passed to each visit, so that the whole series belongs to one client.
  const clientId = nextClient();
  // Seven weeks to match `occurrences`, with today in the middle. The first is -3 * 7 = -21 days
  // away, the same day as `startsAt`.
  const series = [-3, -2, -1, 0, 1, 2, 3].map((week) =>
    visit(day(week * 7), [item(dayo, '10:00', 'Back massage')], { seriesId, clientId }),
  );
  keep('a weekly series', today, series, { seriesId });
}

function sendPeopleAway(
  { site, item, visit, keep }: Desk,
  people: People,
  { marylebone, shoreditch }: Salon,
) {
  const { tables, cases, business, day } = site;
  const [, , , , , sofia, callum, mei] = people;
  const tomorrow = day(1);
  const leave = (employeeId: string, startDate: string, endDate: string, typeName: string) => {
    const id = tables.timesOff.newId(business.id);
    const wholeDay = { start: '00:00:00', end: '23:59:59' };
    tables.timesOff.add({ id, employeeId, typeName, startDate, endDate, ...wholeDay, note: '' });
  };
  // `book` doesn't look at time off, so this visit and the leave can stand on the same day.
  const sick = visit(tomorrow, [item(sofia, '10:00', 'Gel manicure')]);
  leave(sofia!, tomorrow, tomorrow, 'Sick leave');
  keep('leave with a booking', tomorrow, [sick], { employeeId: sofia });
  leave(mei!, day(2), day(3), 'Annual leave');
  // Written directly, because `keep` takes the location from an appointment and there is none
  // here.
  cases['leave without a booking'] = { date: day(2), locationId: marylebone.id, employeeId: mei };

  // The same person gets two rows for tomorrow: no shifts at the first location, and 12:00 to
  // 20:00 at the second, where the visit at 15:00 falls within the shift.
  for (const [location, shifts] of [
    [marylebone, []],
    [shoreditch, [{ start: '12:00:00', end: '20:00:00' }]],
  ] as const) {
    const id = tables.scheduleDays.newId(business.id);
    const shift = { id, employeeId: callum!, locationId: location.id, date: tomorrow };
    tables.scheduleDays.add({ ...shift, shifts: [...shifts] });
  }
  const elsewhere = visit(tomorrow, [item(callum, '15:00', 'Skin fade')], { locationId: shoreditch.id });
  keep('a shift at another location', tomorrow, [elsewhere], { employeeId: callum });
}

function blockTimes(site: Site, people: People, { resources, marylebone }: Salon) {
  const [priya, tomasz, , jun, leila, , , , dayo] = people as string[];
  const at = { locationId: marylebone.id, date: site.day(1) };
  const keep = (name: string, hours: string, time: Omit<Parameters<typeof block>[2], keyof typeof at>) => {
    // The lists come from the stored row and not from `time`, so people or resources that weren't
    // named are kept as empty lists.
    const { id, employeeIds, resourceIds } = block(site, hours, { ...at, ...time });
    site.cases[name] = { ...at, blockedTimeId: id, employeeIds, resourceIds };
  };
  keep('a single blocked time', '15:00-16:00', { title: 'Training', employeeIds: [leila!] });
  keep('a shared blocked time', '09:00-09:30', {
    title: 'Team meeting',
    employeeIds: [priya!, tomasz!, jun!],
  });
  // Only the frequency differs from `EVERY_DAY`: the interval is still 1, and neither a count nor
  // a date ends it.
  keep('a repeating blocked time', '16:00-16:30', {
    title: 'Stock check',
    employeeIds: [dayo!],
    repeat: { ...EVERY_DAY, frequency: 'WEEKLY' },
  });
  keep('a blocked resource', '17:30-18:30', { title: 'Deep clean', resourceIds: [resources[0]!.id] });
}

function closeDays({ tables, cases, business: { id: businessId }, day }: Site, { shoreditch }: Salon) {
  const close = (name: string, date: string, description: string, locationIds: string[]) => {
    const id = tables.closedDates.newId(businessId);
    tables.closedDates.add({ id, businessId, start: date, end: date, description, locationIds });
    // For the closed day everywhere the list is empty, so its `locationId` is undefined.
    cases[name] = { date, locationId: locationIds[0] };
  };
  close('a closed day at one location', day(4), 'Boiler repair', [shoreditch.id]);
  close('a closed day everywhere', day(18), 'Team day by the sea', []);
}
