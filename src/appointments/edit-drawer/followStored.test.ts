/*
 * Checks how an appointment being edited takes over what somebody else has saved meanwhile. The
 * table compares the whole result for edits on one side, on both sides and to different parts, all
 * from the same starting version. A separate test covers a service that was changed here but is
 * gone from the stored version.
 */
import { expect, test } from 'vitest';
import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { newAppointmentDetails } from './buildAppointmentDetails.ts';
import { followStored } from './followStored.ts';

const item = (key: string, startInSeconds: number): BookingItem => ({
  key,
  startInSeconds,
  servicePricingLevelId: key,
  employeeId: 'Jun',
});
/**
 * The two starts lie 600 seconds apart, and the expected times below keep that distance when the
 * visit moves.
 */
const cut = item('cut', 600);
const colour = item('colour', 1200);
/**
 * Both item lists get the same array, as in the result of `followStored`, so that whole
 * appointments can be compared.
 */
const visit = (
  items: readonly BookingItem[],
  more: Partial<AppointmentDetails> = {},
): AppointmentDetails => ({
  ...newAppointmentDetails('2026-03-20', null),
  bookingItems: items,
  completeBookingItems: items,
  ...more,
});
/**
 * Holds only the first service, so the second counts as added by whichever side has it.
 */
const before = visit([cut]);

// Each row holds a name, the version here, the stored one and the expected result. Where the added
// service moves along, its relative start is 600 and the stored visit starts at 900, which gives
// 1500. Where it was already saved, the keys differ, so it is recognised by pricing level and
// relative start: it keeps its key here and takes over only the booking id.
test.each<[string, AppointmentDetails, AppointmentDetails, AppointmentDetails]>([
  [
    'a move there, a note here',
    visit([cut], { bookingNotes: 'Oat milk' }),
    visit([{ ...cut, startInSeconds: 900, employeeId: 'Mei' }], { startDate: '2026-03-21' }),
    visit([{ ...cut, startInSeconds: 900, employeeId: 'Mei' }], {
      startDate: '2026-03-21',
      bookingNotes: 'Oat milk',
    }),
  ],
  [
    'a service that was added here moves along',
    visit([cut, colour]),
    visit([{ ...cut, startInSeconds: 900 }]),
    visit([
      { ...cut, startInSeconds: 900 },
      { ...colour, startInSeconds: 1500 },
    ]),
  ],
  [
    'a move on both sides: day and time stay as chosen here',
    visit([{ ...cut, startInSeconds: 300 }]),
    visit([{ ...cut, startInSeconds: 900 }], { startDate: '2026-03-21' }),
    visit([{ ...cut, startInSeconds: 300 }]),
  ],
  [
    'a note on both sides loses no word',
    visit([cut], { bookingNotes: 'Oat milk' }),
    visit([cut], { bookingNotes: 'Allergic to latex' }),
    visit([cut], { bookingNotes: 'Allergic to latex\nOat milk' }),
  ],
  [
    'a discount there, a note here',
    visit([cut], { bookingNotes: 'Oat milk' }),
    visit([cut], { discount: { type: 'PERCENTAGE', value: '10' } }),
    visit([cut], { discount: { type: 'PERCENTAGE', value: '10' }, bookingNotes: 'Oat milk' }),
  ],
  ['a service that was added there', visit([cut]), visit([cut, colour]), visit([cut, colour])],
  [
    'a service that was added there goes where the visit was moved here',
    visit([{ ...cut, startInSeconds: 0 }]),
    visit([cut, colour]),
    visit([
      { ...cut, startInSeconds: 0 },
      { ...colour, startInSeconds: 600 },
    ]),
  ],
  [
    'a service that was added here and has been saved is there once',
    visit([cut, { ...colour, key: 'new' }], { bookingNotes: 'Oat milk ' }),
    visit([cut, { ...colour, bookingId: '7' }], { bookingNotes: 'Oat milk' }),
    visit([cut, { ...colour, key: 'new', bookingId: '7' }], { bookingNotes: 'Oat milk ' }),
  ],
  ['a service that was replaced there', visit([cut]), visit([colour]), visit([colour])],
  [
    'another team member on both sides: the service stays as chosen here',
    visit([{ ...cut, employeeId: 'Mei', employeeIsRequested: false }]),
    visit([{ ...cut, employeeId: 'Ana', employeeIsRequested: true }]),
    visit([{ ...cut, employeeId: 'Mei', employeeIsRequested: false }]),
  ],
])('%s', (_, mine, stored, followed) => expect(followStored(mine, before, stored)).toEqual(followed));

// Stands apart from the table because it needs a starting version with both services.
test('a service that was changed here and removed there stays, to be booked anew', () => {
  // The booking id is set only here, but it doesn't count as a change of content; the other
  // employee does.
  const changed = visit([{ ...cut, bookingId: '7', employeeId: 'Mei' }, colour]);
  const { bookingItems } = followStored(changed, visit([cut, colour]), visit([colour]));
  // A partial match, since the kept item also gets a `purchaseOrderItemId` of `null`. The booking
  // id must be cleared because the stored appointment no longer has that booking.
  expect(bookingItems).toMatchObject([{ employeeId: 'Mei', bookingId: null }, colour]);
});
