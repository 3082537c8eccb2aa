// Who a client is now, how they can be reached, and what they want to get.
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { ClientNotificationType } from '#src/communication/wire.ts';

const MAILED_FROM_THE_START = ['CONFIRMATION', 'RESCHEDULE', 'CANCELLATION', 'NO_SHOW', 'REMINDER_1'];

export const cleanAddress = (address: string) =>
  address.includes('@') ? address.trim().toLowerCase() : address.replace(/\D/g, '');

interface Reachable {
  email: string | null;
  mobileNumber: string | null;
}
export const has = (one: Reachable | undefined, address: string | null | undefined) =>
  [one?.email, one?.mobileNumber].some(
    (own) => own && address && cleanAddress(own) === cleanAddress(address),
  );

export type Readers = ReturnType<typeof readersOf>;

export function readersOf({ tables, known }: Salon) {
  /** Whose record has become this one, or undefined for nobody. */
  function heirOf(id: string | null | undefined) {
    let heir = id ?? undefined;
    while (heir && known.heirs.has(heir)) heir = known.heirs.get(heir);
    return heir;
  }
  const settingOf = (type: string) => tables.notificationSettings.get(`${SALON}-${type}`);
  function isMailed(type: ClientNotificationType) {
    const setting = settingOf(type);
    return setting
      ? setting.status === 'ENABLED' && setting.channels.includes('EMAIL')
      : MAILED_FROM_THE_START.includes(type);
  }
  /** Once a visit is given to another client, it no longer says where its booker hears of it. */
  const typedFor = new Map<string, string>();
  return {
    heirOf,
    settingOf,
    noteTyped({ id, typedEmail }: Pick<Appointment, 'id' | 'typedEmail'>) {
      if (typedEmail) typedFor.set(id, typedEmail);
    },
    /** Whoever has booked online goes on hearing of that visit there, also once their record is merged into another. */
    isTypedFor(visitId: string | null | undefined, address: string) {
      const visit = tables.appointments.get(visitId ?? '');
      const isFriends = visit && !visit.clientId && visit.groupId;
      const together = isFriends ? tables.appointmentsOfGroup(visit.groupId!) : [visit];
      return together.some((one) =>
        has({ email: typedFor.get(one?.id ?? '') ?? null, mobileNumber: null }, address),
      );
    },
    clientNow: (id: string | null | undefined) => tables.clients.get(heirOf(id)),
    isOfTeam: (address: string) =>
      tables.employeesOf(SALON).some((one) => has(one, address)) ||
      tables.accounts.all().some((one) => has(one, address)),
    gets: (client: Client | undefined, type: ClientNotificationType) =>
      Boolean(client?.email) && client!.notifications.email && !client!.deletedAt && isMailed(type),
    /** Where advertising may go to, if they want any. */
    adsTo(client: Client | undefined, way: keyof Client['marketingConsent']) {
      if (!client || client.blocked || client.deletedAt || !client.marketingConsent[way]) return null;
      if (way !== 'email') return client.mobileNumber;
      return known.unsubscribed.has(client.email?.toLowerCase() ?? '') ? null : client.email;
    },
  };
}
