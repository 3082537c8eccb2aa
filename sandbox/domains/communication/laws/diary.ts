// The visits of the last weeks and all to come, as their clients know them.
import { addDays, momentOf, timeOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import type { ClientNotificationType } from '#src/communication/wire.ts';
import type { Readers } from './readers.ts';

const OVER = ['CANCELLED', 'NO_SHOW', 'COMPLETED', 'PENDING'] as const;

/** One service. */
interface Line {
  line: string;
  at: string;
  /** When the client has to be there: services that follow one another need only one arrival. */
  arrival: string;
  place: string;
  who: string | null;
  isChosen: boolean;
  what: string;
}
export interface Visit {
  id: string;
  client: string | undefined;
  /** Who has brought a friend along: the friend has no record. */
  booker: string | undefined;
  status: BookingStatus;
  isSeries: boolean;
  lines: Line[];
  at: string;
  place: string;
}
type Open = Visit & { status: Exclude<BookingStatus, (typeof OVER)[number]> };
export const isOpen = (visit: Visit | undefined): visit is Open =>
  visit !== undefined && !OVER.some((status) => status === visit.status);

export const lineIn = (visit: Visit, { line }: Line) => visit.lines.find((one) => one.line === line);
/** A service that is added or taken out moves nobody. */
export const isMoved = (was: Visit, is: Visit) =>
  was.lines.some((one) => {
    const now = lineIn(is, one);
    return now && ((now.at !== one.at && now.arrival !== one.arrival) || now.place !== one.place);
  });

/** Something that a client should hear of. */
export interface Due {
  client: string;
  visit: Visit;
  type: ClientNotificationType;
}

export const firstDayOfDiary = (today: string) => addDays(today, -21);

export function readDiary({ tables, today }: Salon, { heirOf, noteTyped }: Readers) {
  const visits = new Map<string, Visit>();
  const ends = new Map<string, string>();
  const since = firstDayOfDiary(today());
  const bookerOf = (groupId: string) =>
    heirOf(
      tables.appointmentsOfGroup(groupId).find(({ clientId, channel }) => clientId && channel)?.clientId,
    );
  for (const booking of tables.bookingsIn(SALON)) {
    if (booking.date < since) continue;
    const appointment = tables.appointments.need(booking.appointmentId);
    const { id, clientId, status, seriesId, groupId } = appointment;
    noteTyped(appointment);
    const at = `${booking.date}T${timeOf(booking.startInSeconds)}`;
    const length = total(booking.segments, ({ durationInSeconds }) => durationInSeconds);
    ends.set(booking.id, `${booking.date}T${timeOf(booking.startInSeconds + length)}`);
    const line = {
      line: booking.id,
      at,
      arrival: at,
      place: booking.locationId,
      who: booking.employeeId,
      isChosen: booking.employeeRequested,
      what: booking.pricingLevelId,
    };
    const known = visits.get(id);
    if (known) known.lines.push(line);
    else
      visits.set(id, {
        id,
        client: heirOf(clientId),
        booker: clientId === null && groupId ? bookerOf(groupId) : undefined,
        status,
        isSeries: Boolean(seriesId),
        lines: [line],
        at: line.at,
        place: line.place,
      });
  }
  for (const visit of visits.values()) {
    visit.lines.sort((a, b) => a.at.localeCompare(b.at));
    const { at, place } = visit.lines[0]!;
    Object.assign(visit, { at, place });
    let [arrival, end] = [at, at];
    for (const line of visit.lines) {
      if (line.at > end) arrival = line.at;
      line.arrival = arrival;
      const over = ends.get(line.line)!;
      if (over > end) end = over;
    }
  }
  return visits;
}

/** What a change of a visit means to its former client and to its present one. */
export function newsOf(
  { world }: Salon,
  { heirOf }: Readers,
  [was, is]: readonly [Visit | undefined, Visit | undefined],
  knownLines: ReadonlySet<string>,
): Due[] {
  const from = heirOf(was?.client ?? was?.booker);
  const to = is?.client ?? is?.booker;
  // Whoever pays ahead still comes when the sale is voided.
  const isNew = (!isOpen(was) && was?.status !== 'COMPLETED') || from !== to;
  if (isOpen(was) && is?.client && (is.status === 'COMPLETED' || is.status === 'NO_SHOW'))
    return [{ client: is.client, visit: is, type: is.status === 'COMPLETED' ? 'THANK_YOU' : 'NO_SHOW' }];

  const news: (Omit<Due, 'client'> & { client: string | undefined })[] = [];
  if (isOpen(was) && (!isOpen(is) || isNew)) news.push({ client: from, visit: was, type: 'CANCELLATION' });
  // A service that goes to another day becomes a visit of its own.
  const isSplit = !was && is?.lines.some(({ line }) => knownLines.has(line));
  if (isOpen(is) && isNew)
    news.push({ client: to, visit: is, type: isSplit ? 'RESCHEDULE' : 'CONFIRMATION' });
  if (isOpen(is) && isOpen(was) && !isNew && isMoved(was, is))
    news.push({ client: to, visit: is, type: 'RESCHEDULE' });
  const now = world.clock.milliseconds;
  return news.flatMap((one) => {
    const { client } = one;
    return client && momentOf(one.visit.at) > now ? [{ ...one, client }] : [];
  });
}
