/*
 * Checks which parts of an appointment count as clashes when two versions started from the same
 * one, and that the choices offered are enough to settle them. Each row is run through
 * `findClashes`, then through `followStored`, and then `takeStored` is applied for every clash
 * found.
 */
import { expect, test } from 'vitest';
import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { newAppointmentDetails } from './buildAppointmentDetails.ts';
import { findClashes, takeStored } from './clashes.ts';
import { followStored } from './followStored.ts';

/**
 * The key doubles as the pricing level, so items with different keys are different services.
 */
const item = (key: string, start: number, employeeId = 'Jun', minutes = 10): BookingItem => ({
  key,
  startInSeconds: start,
  servicePricingLevelId: key,
  employeeId,
  bookingTimeSegments: [
    { type: 'SERVICING', durationInSeconds: minutes * 60, sortingId: 0, isMainServicingTime: true },
  ],
});
const visit = (
  bookingItems: readonly BookingItem[],
  more: Partial<AppointmentDetails> = {},
): AppointmentDetails => ({
  ...newAppointmentDetails('2026-03-20', null),
  bookingItems,
  completeBookingItems: bookingItems,
  bookingNotes: 'Shy',
  ...more,
});
/**
 * At the default ten minutes the first ends at 1200, just where the second starts, so there is no
 * gap between them.
 */
const [cut, colour] = [item('cut', 600), item('colour', 1200)];
const before = visit([cut, colour]);

// Each row holds a name, the version here, the stored one and the expected parts in the order
// `findClashes` lists them. With two lengths, the second service's relative start also differs,
// 1200 against 1800, but a clash in content suppresses those in start. With two gaps the contents
// agree, so the start itself is the clash.
test.each<[string, AppointmentDetails, AppointmentDetails, string[]]>([
  [
    'a note here, a service and a move there',
    visit([cut, colour], { bookingNotes: 'Shy. Oat milk' }),
    visit([item('cut', 900), item('colour', 1500), item('trim', 2100)]),
    [],
  ],
  [
    'another service each',
    visit([item('cut', 600, 'Mei'), colour]),
    visit([cut, item('colour', 1200, 'Ana')]),
    [],
  ],
  ['the same change', visit([item('cut', 600, 'Mei'), colour]), visit([item('cut', 600, 'Mei'), colour]), []],
  [
    'one service, by two others',
    visit([item('cut', 600, 'Mei'), colour]),
    visit([item('cut', 600, 'Ana'), colour]),
    ['cut'],
  ],
  [
    'one is changed here and removed there',
    visit([cut, item('colour', 1200, 'Mei')]),
    visit([cut]),
    ['colour'],
  ],
  [
    'one is removed here and changed there',
    visit([cut]),
    visit([cut, item('colour', 1200, 'Mei')]),
    ['colour'],
  ],
  [
    'two lengths, which move what follows',
    visit([item('cut', 600, 'Jun', 20), item('colour', 1800)]),
    visit([item('cut', 600, 'Jun', 30), item('colour', 2400)]),
    ['cut'],
  ],
  ['two gaps', visit([cut, item('colour', 1800)]), visit([cut, item('colour', 2400)]), ['colour']],
  [
    'two days, two clients, two notes',
    visit([cut, colour], { startDate: '2026-03-21', customerId: '1', bookingNotes: 'Loud' }),
    visit([cut, colour], { startDate: '2026-03-22', customerId: '2', bookingNotes: 'Quiet' }),
    ['when', 'customerId', 'bookingNotes'],
  ],
])('%s', (_, mine, stored, clashes) => {
  expect(findClashes(mine, before, stored)).toEqual(clashes);
  // Giving up all of one's own changes must result in the other person's version.
  const followed = followStored(mine, before, stored);
  // Starts from the followed version, because `takeStored` replaces only the part it is given and
  // the unclashing changes must already be in.
  const given = clashes.reduce((details, part) => takeStored(details, stored, part), followed);
  // Rows without a clash are left out: there the followed version may rightly keep changes made
  // here, such as the note in the first row.
  if (clashes.length) expect(given).toEqual(stored);
});
