// What the salon asks of clients, how early they can book, which rooms there are, and who makes room for whom.
import type { Action } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { REASSIGNMENT_LEAD_TIMES } from '#src/marketing/wire.ts';

const HOUR = 3600;
/**
 * Amounts are sent as text: percent(25) gives the value "25".
 */
const percent = (value: number) => ({ type: 'PERCENTAGE', value: String(value) });

/**
 * Builds the actions under the names by which they are reported. The values are drawn when an
 * action runs, not when this record is built, so running the same one again gives other settings.
 */
export function changingRules(salon: Salon, { pick, chance, below }: Random): Record<string, Action> {
  const { tables, mutate, send } = salon;
  return {
    async 'the policy is changed'() {
      // Drawn even if automatic cancellation then stays off, in which case it goes unused.
      const variant = pick(['BEFORE_APPOINTMENT_START_DATETIME', 'AFTER_APPOINTMENT_CREATED_DATETIME']);
      // DEPOSIT stands twice in the list of strategies, so it takes two of the four places. The
      // fees are sent with every strategy, also with NO_PROTECTION.
      await mutate('AppointmentProtection_setAppointmentProtectionSetting', {
        strategy: pick(['DEPOSIT', 'DEPOSIT', 'CARD_CONFIRMATION', 'NO_PROTECTION']),
        lateCancellationAndRescheduleWindowInMinutes: pick([0, 60, 120, 720, 1440, 2880, 4320]),
        depositFee: chance(0.5) ? percent(10 + below(60)) : { type: 'FIXED', value: String(5 + below(40)) },
        cancellationFee: percent(10 + below(80)),
        noShowFeePercentage: String(20 + below(80)),
        minimumAppointmentValue: chance(0.3) ? '40' : null,
        newClientsOnly: chance(0.2),
        autoCancellation: chance(0.5) ? { variant, deadlineWindowInHours: pick([6, 12, 24, 48]) } : null,
      });
      return { did: 'the policy is changed' };
    },
    async 'online booking is changed'() {
      // The notice is in seconds, from none through a quarter of an hour (900) to two days
      // (172,800). The added 1 keeps the months ahead from being 0.
      await send('PATCH', '/api/online-booking-settings', {
        advanceNoticeTimeInSeconds: pick([0, HOUR / 4, HOUR, 4 * HOUR, 24 * HOUR, 48 * HOUR]),
        widgetMaxAdvanceTimeInMonths: 1 + below(3),
      });
      return { did: 'online booking is changed' };
    },
    async 'colleagues make room'() {
      // The two switches are drawn separately, so online bookings may be reassigned while those of
      // the team are not, or the other way round.
      await mutate('Availability_upsertDynamicReassignmentSettings', {
        shouldReassignOnlineBookings: chance(0.85),
        shouldReassignTeamBookings: chance(0.85),
        leadTimeMinutes: pick(REASSIGNMENT_LEAD_TIMES),
      });
      return { did: 'colleagues make room' };
    },
    async 'rooms are changed'() {
      const rooms = tables.resources.where(({ businessId }) => businessId === SALON);
      const room = pick(rooms);
      // A room is linked only to another one at the same location, never to itself.
      const others = rooms.filter(({ id, locationId }) => id !== room.id && locationId === room.locationId);
      // The length is checked first, so nothing is picked from an empty list when the location has
      // no other room.
      const linkedResourceIds = others.length && chance(0.3) ? [pick(others).id] : [];
      // Rooms and needs are written straight to the tables, while the other actions here go
      // through requests.
      tables.resources.change(room.id, { capacity: 1 + below(2), linkedResourceIds });
      const need = {
        id: `need-${below(1e6)}`,
        locationId: room.locationId,
        resourceTypeId: room.typeId,
        resourceIds: chance(0.5) ? [room.id] : [],
      };
      // The service's earlier needs are replaced, not extended. The new one names the room's type
      // and, half of the time, this very room.
      if (chance(0.5)) tables.services.change(pick(tables.servicesOf(SALON)).id, { resourceNeeds: [need] });
      return { did: 'rooms are changed' };
    },
  };
}
