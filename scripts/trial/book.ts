/*
 * Works a diary for one colleague: places bookings at random, moves them, rewrites their notes and
 * cancels them, and enters in the books what came back. The actions returned by openDiary share
 * the colleague's random source and the books, where booking puts in a visit that changing or
 * canceling later picks out. A visit is entered or altered only after the services have answered,
 * so a write that fails leaves it as it was. The constants at the top bound the days and the
 * length of a visit, and the calendar check relies on the same ones.
 */
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { appointments_appointment } from '#src/appointments/data/appointment.graphql.ts';
import { cancelAppointmentWithNoCharge } from '#src/appointments/ending/ending.graphql.ts';
import {
  appointments_createAppointment,
  appointments_createdWithKey,
  appointments_updateAppointment,
} from '#src/appointments/edit-drawer/saveAppointment.graphql.ts';
import type { Books, Visit } from './Books.ts';
import { type Colleague, Refused } from './Colleague.ts';
import type { Shop } from './sell.ts';

/**
 * Half an hour is both the length of a visit and the grid for planned starts, so two planned
 * visits either start together or don't overlap.
 */
export const VISIT_SECONDS = 1800;
/** After the demo salon's own bookings, so that every booking on these days comes from the trial. */
export const FIRST_DAY = '2026-09-07';
export const DAYS = 12;

/**
 * Counts in calendar days without a clock time: 0 gives 2026-09-07, and 11, the last of the 12
 * days, gives 2026-09-18.
 */
export const dayAfter = (days: number) => Temporal.PlainDate.from(FIRST_DAY).add({ days }).toString();

/** "2026-09-07T10:30:00+01:00[Europe/London]" */
export const slotAt = (moment: string) => ({
  date: moment.slice(0, 10),
  startInSeconds: toSeconds(moment.slice(11, 19)),
});

export function openDiary(colleague: Colleague, shop: Shop, books: Books, handsOutCash: boolean) {
  const { random } = colleague;
  const { locationId, services, employees, clients } = shop;

  // Starts are counted in half hours from midnight: 18 × 1800 is 32400 seconds, which is 09:00.
  const planSlot = () => ({
    date: dayAfter(random.below(DAYS)),
    startInSeconds: (18 + random.below(16)) * VISIT_SECONDS,
    employeeId: random.pick(employees),
  });
  type Slot = ReturnType<typeof planSlot>;

  // The date belongs to the appointment and the rest of the slot to its single item, so they are
  // split here. A change passes the bookingId in the item, which a new booking doesn't have yet.
  const toInput = (
    { date, ...slot }: Slot,
    more: { customerId: string | null; notes: string },
    item: object,
  ) => ({
    locationId,
    date,
    ...more,
    items: [
      {
        key: 'one',
        employeeRequested: false,
        serviceAddOns: [],
        resourceIds: [],
        ...slot,
        ...item,
        segments: [{ type: 'SERVICING', durationInSeconds: VISIT_SECONDS, isMainServicingTime: true }],
      },
    ],
  });

  const isWarned = ({ warnings }: { warnings: { code: string }[] }) =>
    warnings.some(({ code }) => code === 'EMPLOYEE_BOOKED');

  async function book() {
    const slot = planSlot();
    const more = {
      customerId: random.chance(0.8) ? random.pick(clients) : null,
      notes: `${random.below(1e9)}`,
    };
    const item = { servicePricingLevelId: random.pick(services) };
    // Made here although write would make one, because the lookup further down needs to know it.
    // Write spreads its input over its own key, so this one wins.
    const idempotencyKey = crypto.randomUUID();
    const { saved } = await colleague.write(appointments_createAppointment, {
      idempotencyKey,
      appointment: toInput(slot, more, item),
    });
    const { id } = saved.appointment;
    books.visits.set(id, {
      id,
      ...slot,
      note: more.notes,
      version: 0,
      isCancelled: false,
      isWarned: isWarned(saved),
      orderIds: new Set(),
    });
    books.done.add('bookings', 1);
    // If the answer got lost, the person looks the booking up by its key and continues with that one.
    if (random.chance(0.1)) {
      const { appointmentId } = await colleague.read(appointments_createdWithKey, { idempotencyKey });
      if (appointmentId !== id) books.faults.push(`Booking ${id} isn't found by the key of its save.`);
    }
  }

  const pickVisit = () => random.pick([...books.visits.values()].filter(({ isCancelled }) => !isCancelled));

  async function change(visit: Visit | undefined = pickVisit()): Promise<void> {
    if (!visit) return;
    const { id } = visit;
    // Reads afresh, because a colleague may have changed the visit since. The version goes back
    // with the write and tells the services what the change is based on.
    const { appointment } = await colleague.read(appointments_appointment, { id });
    const { version, note, customer, bookings } = appointment;
    const isMove = random.chance(0.6);
    const [booking] = bookings;
    // For a new note the place comes from the answer just read, not from the books, so that a move
    // by somebody else isn't taken back.
    const slot = isMove ? planSlot() : { ...slotAt(booking.startDatetime), employeeId: booking.employee.id };
    const notes = isMove ? note : `${random.below(1e9)}`;
    const { id: bookingId, servicePricingLevelId } = booking;
    try {
      // Suppose changes based on versions 3 and 4 are answered in reverse order. The later one
      // sets the books to 5, and the earlier one, with 3 below 5, no longer touches them.
      const { saved } = await colleague.write(appointments_updateAppointment, {
        appointmentId: id,
        version,
        shouldNotifyCustomer: false,
        appointment: toInput(
          slot,
          { customerId: customer?.id ?? null, notes },
          { bookingId, servicePricingLevelId },
        ),
      });
      // A delayed answer may be older than what is already known.
      if (version >= visit.version)
        Object.assign(visit, slot, { note: notes, version: version + 1, isWarned: isWarned(saved) });
      books.done.add(isMove ? 'moved bookings' : 'changed notes', 1);
    } catch (error) {
      // Only a clash of versions is part of normal work. It is counted, and the same visit is
      // tried again from a fresh read; anything else ends the trial's step with an error.
      if (!(error instanceof Refused) || error.code !== 'APPOINTMENT_CHANGED') throw error;
      books.refusals.add(error.code, 1);
      return change(visit);
    }
  }

  async function cancel() {
    const visit = pickVisit();
    if (!visit) return;
    await colleague.write(
      cancelAppointmentWithNoCharge,
      { appointmentId: visit.id, sendNotification: false },
      { hasKey: false },
    );
    visit.isCancelled = true;
    for (const id of visit.orderIds) books.returnPrepayment(id, handsOutCash);
    books.done.add('canceled bookings', 1);
  }

  return { book, change, cancel, pickVisit };
}
