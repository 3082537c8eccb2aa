/*
 * Gives the main salon's manager two calendar syncs in contrasting states. The authorisation is
 * stored first, because the working sync refers to it by id. Both syncs pass through one local
 * helper, which supplies the fields they have in common.
 */
import type { CalendarSync } from '#sandbox/model/calendarSync.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** The manager has a sync that works, and one whose address can't be read. */
export default {
  tables: ['calendarSyncs', 'calendarAuths'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, clock, business: { id: businessId } }) {
    // Relies on an account with this key and on its place in the salon's team; both must exist
    // before this filling runs.
    const { id: accountId, email } = tables.accounts.find(({ key }) => key === 'manager')!;
    const manager = tables.employeesOf(businessId).find((employee) => employee.accountId === accountId)!;
    const auth = tables.calendarAuths.add({
      id: tables.calendarAuths.newId(businessId),
      businessId,
      accountId,
      email,
    });
    // Four fields must be given. The sync is spread last, so what it names replaces the defaults.
    const add = (
      sync: Pick<CalendarSync, 'name' | 'type' | 'syncDirection' | 'status'> & Partial<CalendarSync>,
    ) =>
      tables.calendarSyncs.add({
        id: tables.calendarSyncs.newId(businessId),
        businessId,
        employeeId: manager.id,
        createdById: manager.id,
        authId: null,
        feedToken: null,
        externalUrl: null,
        lastSync: null,
        showsClientNames: false,
        blockedTimeIds: [],
        ...sync,
      });
    // The time hangs on the world's clock: at 10:00 the last sync reads 09:48.
    add({
      name: `Quorvel - ${fullNameOf(manager)}`,
      type: 'google',
      syncDirection: 'both',
      authId: auth.id,
      status: 'synced',
      lastSync: clock.now().subtract({ minutes: 12 }).toString(),
    });
    // Has an external address in place of an authorisation, and keeps the default of no last sync.
    add({
      name: 'Football training',
      type: 'custom',
      syncDirection: 'import',
      status: 'failed',
      externalUrl: 'https://club.example/training.ics',
    });
  },
} satisfies Filling;
