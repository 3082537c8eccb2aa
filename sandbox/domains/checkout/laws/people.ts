// An ordinary day: visits are booked, moved, called off, paid and refunded.
import type { People } from '#sandbox/laws/Field.ts';
import { namePricesInMails, raiseAfternoons } from '#sandbox/laws/prices.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { bookingsAt } from './bookings.ts';
import { changesAt } from './changes.ts';
import { hireForWages, payDaysAt } from './payDays.ts';
import { depositsAt, paymentsAt } from './payments.ts';
import { salesAt } from './sales.ts';
import { openTill } from './till.ts';

/** Afternoons cost more, messages name prices, and who books online pays a part ahead. */
export async function prepare(salon: Salon) {
  await raiseAfternoons(salon);
  await namePricesInMails(salon);
  // The window of 1440 minutes is one day. At 30 percent, a visit of 50.00 asks for 15.00 ahead.
  await salon.mutate('AppointmentProtection_setAppointmentProtectionSetting', {
    strategy: 'DEPOSIT',
    lateCancellationAndRescheduleWindowInMinutes: 1440,
    depositFee: { type: 'PERCENTAGE', value: '30' },
    autoCancellation: { variant: 'BEFORE_APPOINTMENT_START_DATETIME', deadlineWindowInHours: 48 },
  });
  // Fills known.hourly. Without it, the daily entry of hours does nothing.
  await hireForWages(salon);
}

/**
 * All actions share one till, so a price noted, a sale made or a part paid by one of them can be
 * taken up by another. The names in often and daily must match those of the actions. Hours are
 * entered a quarter of an hour before pay day, so that the day's work is there when pay is worked
 * out.
 */
export function people(salon: Salon, random: Random): People {
  const till = openTill(salon, random);
  return {
    actions: {
      ...bookingsAt(till),
      ...changesAt(till),
      ...depositsAt(till),
      ...paymentsAt(till),
      ...salesAt(till),
      ...payDaysAt(till),
    },
    often: {
      'checked out': 8,
      'booked at the desk': 4,
      'booked online': 3,
      'changed in the drawer': 5,
      'deposit by link': 3,
      'sold to a walk-in': 2,
      'deposit at the desk': 2,
      'dropped at another time': 2,
      'the rest is paid': 2,
      'the link is paid': 2,
      refunded: 2,
    },
    daily: { 'hours are entered': '21:30', 'pay day': '21:45' },
  };
}
