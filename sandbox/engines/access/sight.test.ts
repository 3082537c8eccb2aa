/*
 * Signs different team members in to the sample salon and checks what they can read and change,
 * through GraphQL as well as through the HTTP API. Each test first collects the ids of two real
 * bookings, one of the stylist's and one of the owner's, and then tries them as the person in
 * question.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

// In the main salon: Marylebone and Shoreditch, Priya who owns it, and Amara, the stylist.
const [HERE, ELSEWHERE, PRIYA, AMARA] = ['5000001', '5000002', '5000001', '5000003'];
const DAY = 'fromDate: "2026-03-19", toDate: "2026-03-19"';

const calendarOf = (locationId: string) => `{
  calendarBookings(locationId: "${locationId}", dates: ["2026-03-19"], groupByResource: false) {
    columns { events { details { ... on CalendarBookingEvent { bookingId appointmentId employeeId customerId statusLabelId } } } }
  }
}`;

type Details = Record<'bookingId' | 'appointmentId' | 'employeeId' | 'customerId' | 'statusLabelId', string>;

/**
 * The calendar has to be read before the session changes: the stylist wouldn't get Priya's
 * booking, and the trainee gets no calendar at all. Both Amara and Priya need a booking here on
 * that day, or `bookingOf` finds nothing to read.
 */
async function openAs(person: string) {
  const world = await openWorld();
  const { data } = await world.query(calendarOf(HERE));
  const events: { details: Details }[] = data.calendarBookings[0].columns[0].events;
  const bookingOf = (id: string) => events.find(({ details }) => details.employeeId === id)!.details;
  await world.control('session', { person });
  return { ...world, own: bookingOf(AMARA), other: bookingOf(PRIYA) };
}

const appointment = ({ bookingId }: Details) =>
  `{ Appointments_appointment(bookingId: "${bookingId}") { customer { lastName email contactNumber } } }`;
/**
 * Sends the label that the appointment already has, so the test is about the permission and not
 * about a new status.
 */
const setStatus = ({ appointmentId, statusLabelId }: Details) =>
  `mutation { Appointments_setAppointmentStatusLabel(input: { appointmentId: "${appointmentId}", statusLabelId: "${statusLabelId}" }) { appointment { id } } }`;

test('the stylist reads and changes her own visits, and nothing of her colleagues', async () => {
  const { query, ask, own, other } = await openAs('stylist');
  // Covers a colleague's visit, read and changed, then a location where she doesn't work, and
  // finally two requests that concern no visit.
  const refusals = [
    appointment(other),
    setStatus(other),
    calendarOf(ELSEWHERE),
    'mutation { updateCalendarProviderSettings(input: {}) { __typename } }',
    '{ Partners_providerRoles { id } }',
  ];
  for (const text of refusals)
    expect((await query(text)).errors?.[0].extensions.code, text).toBe('FORBIDDEN');
  expect((await ask(`/api/bookings/${other.bookingId}`)).status).toBe(403);
  const handOver = { data: { relationships: { employee: { data: { type: 'employees', id: PRIYA } } } } };
  // Shows that she may change this visit, so the 403 that follows is about handing it to Priya.
  expect((await query(setStatus(own))).errors).toBeUndefined();
  expect((await ask(`/api/bookings/${own.bookingId}`, { method: 'PATCH', body: handOver })).status).toBe(403);

  const { customer } = (await query(appointment(own))).data.Appointments_appointment;
  // The pattern demands at least one character, so a last name hidden as an empty string would
  // fail here.
  expect(customer).toEqual({ lastName: expect.stringMatching(/./), email: null, contactNumber: null });
  const { data } = await query(`{
    employeeScheduleDays(locationId: "${HERE}", ${DAY}) { employeeId }
    Partners_employee(id: "${PRIYA}") { email }
  }`);
  // Nothing is refused here: the colleague's schedule is left out, and her email comes back empty.
  expect(data).toEqual({ employeeScheduleDays: [{ employeeId: AMARA }], Partners_employee: { email: '' } });
});

test('the trainee knows clients by their first name, and no calendar', async () => {
  const { query, other } = await openAs('trainee');
  expect((await query(calendarOf(HERE))).errors[0].extensions.code).toBe('FORBIDDEN');
  const { data } = await query(`{ Customers_customer(id: "${other.customerId}") { firstName fullName } }`);
  // Compared with the first name from the same answer, so the test doesn't depend on who the
  // client is.
  expect(data.Customers_customer.fullName).toBe(data.Customers_customer.firstName);
});

test("another business's location is as unknown as none", async () => {
  const { query, ask } = await openAs('manager');
  // The answer is `NOT_FOUND` and not `FORBIDDEN`, which would reveal that the location exists.
  expect((await query(calendarOf('7000001'))).errors[0].extensions.code).toBe('NOT_FOUND');
  for (const path of ['closed-dates?locationId=7000001', 'locations/7000001/working-hours-ranges'])
    expect((await ask(`/api/${path}`)).status).toBe(404);
});
