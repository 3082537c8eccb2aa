// An ordinary day: visits are booked, moved, called off, paid and refunded.
import type { People } from '#sandbox/laws/Field.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { DEAL_RESOURCE } from '#src/marketing/wire.ts';
import { bookingsAt } from './bookings.ts';
import { changesAt } from './changes.ts';
import { hireForWages, payDaysAt } from './payDays.ts';
import { depositsAt, paymentsAt } from './payments.ts';
import { salesAt } from './sales.ts';
import { openTill } from './till.ts';

/** Afternoons cost more, messages name prices, and who books online pays a part ahead. */
export async function prepare(salon: Salon) {
  const { send, mutate } = salon;
  const everything = { all: true, ids: [] };
  const afternoon = {
    startTimeInSeconds: '50400',
    endTimeInSeconds: '86400',
    kind: 'smart_increase',
    value: { number: '20', type: 'percentage' },
  };
  await send('PUT', `/api/${DEAL_RESOURCE.PEAK_PRICING}`, {
    locationIds: PLACES,
    employees: everything,
    services: everything,
    packages: everything,
    applyFor: 'all',
    timeRanges: Array.from({ length: 7 }, () => ({ enabled: true, ranges: [afternoon] })),
  });
  for (const type of ['CONFIRMATION', 'REMINDER_1']) {
    const address = `/api/client-notifications-notification-types-v3/${type}`;
    const { data } = await send('GET', address);
    const emailContent = data.attributes['email-content'];
    await send('PUT', address, { emailContent, commonSettings: { displayPrices: true, importantInfo: '' } });
  }
  await mutate('AppointmentProtection_setAppointmentProtectionSetting', {
    strategy: 'DEPOSIT',
    lateCancellationAndRescheduleWindowInMinutes: 1440,
    depositFee: { type: 'PERCENTAGE', value: '30' },
    autoCancellation: { variant: 'BEFORE_APPOINTMENT_START_DATETIME', deadlineWindowInHours: 48 },
  });
  await hireForWages(salon);
}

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
