/*
 * Checks a calendar link that a visitor has sent, stores it and starts its first run. Loose input
 * goes through readSync, which throws at the first field or right that fails and returns a setting
 * with every field filled. saveSync takes that result, changes the link it matches or adds a new
 * one, and gives the id to runSync.
 */
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { mayExport, mayImport } from '#sandbox/engines/calendarSync/feed.ts';
import { runSync } from '#sandbox/engines/calendarSync/runSync.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { CalendarSync } from '#sandbox/model/calendarSync.ts';
import { SYNC_DIRECTIONS, SYNCED_CALENDAR_TYPES } from '#src/accounts/calendar-sync/wire.ts';

export type SentSync = Partial<
  Pick<
    CalendarSync,
    'employeeId' | 'name' | 'type' | 'syncDirection' | 'authId' | 'externalUrl' | 'showsClientNames'
  >
>;

/**
 * Finding the row is not enough: its accountId must also be the visitor's own account id, or the
 * answer is a 403.
 */
export function ownAuth({ tables, person, own }: Visit, id: string | null | undefined) {
  const auth = own(tables.calendarAuths, id);
  if (auth.accountId !== person.id) throw new Refusal(403, 'This Google account belongs to someone else.');
  return auth;
}

function readAddress(sent: unknown) {
  const address = readText(sent, 'externalUrl', 2000);
  if (!/^(https?|webcal):$/.test(URL.parse(address)?.protocol ?? '')) throw refusedField('externalUrl');
  return address;
}

/** A whole setting, checked against the rights of who sends it. */
export function readSync(visit: Visit, sent: SentSync) {
  const { tables, employee, own } = visit;
  const { type, syncDirection } = sent;
  const { id: employeeId } = own(tables.employees, sent.employeeId ?? employee.id);
  const name = readText(sent.name, 'name', 100);
  if (!name) throw refusedField('name', 'blank');
  if (!type || !SYNCED_CALENDAR_TYPES.includes(type)) throw refusedField('type');
  const isCustom = type === 'custom';
  // A custom calendar goes one way only, so "both" is left to the other types.
  if (!syncDirection || !SYNC_DIRECTIONS.includes(syncDirection) || (isCustom && syncDirection === 'both'))
    throw refusedField('syncDirection');
  if (!mayExport(tables, employee, employeeId))
    throw new Refusal(403, 'You don’t have access to this calendar.');
  // "import" and "both" need this second right on top of mayExport, which is checked for all
  // directions.
  if (syncDirection !== 'export' && !mayImport(tables, employee, employeeId))
    throw new Refusal(403, 'You can’t block time on this calendar.');
  return {
    employeeId,
    name,
    type,
    syncDirection,
    authId: isCustom ? null : ownAuth(visit, sent.authId).id,
    externalUrl: isCustom && syncDirection === 'import' ? readAddress(sent.externalUrl) : null,
    showsClientNames: sent.showsClientNames === true,
  };
}

/** Two calendars are linked once: asking again changes the setting that links them. */
export function saveSync(visit: Visit, wish: ReturnType<typeof readSync>) {
  const { world, tables, employee } = visit;
  // The address of a feed opens for longer than a PIN.
  if (wish.type === 'custom' && wish.syncDirection === 'export') visit.demandSignIn();
  const { businessId, id: createdById } = employee;
  // Type and direction aren't compared, so a new direction for the same account changes the row in
  // place. A custom export has null in both authId and externalUrl, which leaves one per creator
  // and employee; asking again keeps its feedToken, as wish carries none.
  const known = tables
    .calendarSyncsOf(businessId)
    .find(
      (sync) =>
        sync.createdById === createdById &&
        sync.employeeId === wish.employeeId &&
        sync.authId === wish.authId &&
        sync.externalUrl === wish.externalUrl,
    );
  const { id } = known
    ? tables.calendarSyncs.change(known.id, wish)
    : tables.calendarSyncs.add({
        id: tables.calendarSyncs.newId(businessId),
        businessId,
        createdById,
        ...wish,
        feedToken: wish.type === 'custom' && wish.syncDirection === 'export' ? crypto.randomUUID() : null,
        blockedTimeIds: [],
        status: 'new',
        lastSync: null,
      });
  return runSync(world, id);
}
