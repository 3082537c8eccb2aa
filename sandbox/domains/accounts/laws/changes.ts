// What an attempt has changed that takes a right.
import type { Tables } from '#sandbox/world/tables.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import type { AnyRow, Attempt, RowChange } from './Attempt.ts';
import { holderOf, type Member, type RowOf, rightsTo, type TableName } from './rightsNeeded.ts';

/** What changes by itself with something else. */
const FOLLOWS: Partial<Record<TableName, readonly string[]>> = {
  // A client's corrected address gets the links to their visits.
  appointments: ['clientLinks'],
  waitlistEntries: ['knownSlots'],
  blockedTimes: ['typeId'],
  // A pay run pays them. Hours that are changed have changed in other fields, too.
  timesheets: ['isPaid', 'activity'],
  // All locations share one order.
  locations: ['sortingId'],
  resources: ['sortingId'],
};

export interface Change extends RowChange {
  /** As it was, if it was there. */
  row: AnyRow;
  rights: readonly PermissionId[];
  example: string;
}

const hasChanged = (before: object, after: object, name: string) => {
  const [was, is] = [before, after].map((row) => JSON.stringify((row as AnyRow)[name] ?? []));
  return was !== is;
};

export function changesOf({ who, changes }: Pick<Attempt, 'who' | 'changes'>): Change[] {
  const founded = changes.find(({ table, before }) => table === 'businesses' && !before)?.after?.id;
  const idsWhere = (test: (change: RowChange) => unknown) =>
    changes.filter(test).map(({ before }) => before?.id);
  // Two clients become one everywhere, also at places that somebody can’t open.
  const mergedIds: unknown[] = idsWhere(({ table, after }) => table === 'clients' && !after);
  const movedIds = idsWhere(
    ({ table, before, after }) =>
      table === 'employees' && before && after && hasChanged(before, after, 'locationIds'),
  );
  const leavingIds = idsWhere(
    ({ table, before, after }) => table === 'employees' && !before?.deletedAt && after?.deletedAt,
  );
  const hasNewTimeZone = changes.some(
    ({ table, before, after }) =>
      table === 'businesses' && before && after && hasChanged(before, after, 'timeZone'),
  );
  return changes.flatMap(({ table, before, after }) => {
    const row = (before ?? after)!;
    const id = Number(row.id);
    const businessId = row.businessId ?? (id >= 1e6 ? String(Math.floor(id / 1e6)) : row.id);
    const fields =
      before && after
        ? Object.keys({ ...before, ...after }).filter(
            (name) =>
              !FOLLOWS[table]?.includes(name) &&
              // Campaigns go out at the same time of day as before.
              !(hasNewTimeZone && table === 'campaigns' && name === 'scheduledAt') &&
              !mergedIds.includes(before[name]) &&
              hasChanged(before, after, name),
          )
        : [after ? 'new' : 'gone'];
    // Whoever leaves is clocked out, and what they are owed is added to the next pay run. Whoever moves loses shifts.
    const isAutomatic =
      (table === 'payAdjustments' && !row.createdById) ||
      (table === 'timesheets' && leavingIds.includes(row.employeeId ?? '')) ||
      (table === 'scheduleDays' && !after && movedIds.includes(row.employeeId ?? ''));
    const rights = rightsTo(table);
    if (!rights.length || businessId === founded || isAutomatic || !fields.length) return [];
    return [
      { table, before, after, row, rights, example: `${table} ${row.id} (${fields.join()}) by ${who.name}` },
    ];
  });
}

interface SpecialOf<Name extends TableName> {
  what: string;
  table: Name;
  isSo(
    before: RowOf<Name> | undefined,
    after: RowOf<Name> | undefined,
    who: Member,
    tables: Tables,
  ): boolean | undefined;
  rights: readonly PermissionId[];
}
type Special = Omit<SpecialOf<TableName>, 'isSo'> & {
  isSo(before: never, after: never, who: Member, tables: Tables): boolean | undefined;
};
const special = <Name extends TableName>(one: SpecialOf<Name>): Special => one;

/** What takes a right of its own within a sale or a calendar. */
const SPECIAL: readonly Special[] = [
  special({
    what: 'takes cash',
    table: 'payments',
    isSo: (before, after) => !before && after?.paymentMethodType === 'CASH' && !after.refundOfId,
    rights: ['CAN_COLLECT_CASH'],
  }),
  special({
    what: 'adds a tip',
    table: 'orders',
    isSo: (before, after) => before && after && after.tips.length > before.tips.length,
    rights: ['CAN_ADD_TIPS_AT_CHECKOUT'],
  }),
  special({
    what: 'changes a price',
    table: 'orders',
    isSo: (before, after) =>
      after?.items.some(
        ({ manualPrice }) => manualPrice && !before?.items.some((item) => item.manualPrice === manualPrice),
      ),
    rights: ['CAN_EDIT_CHECKOUT_PRICES', 'CAN_DISCOUNT_APPOINTMENTS'],
  }),
  special({
    what: 'voids a sale',
    table: 'sales',
    isSo: (before, after) => Boolean(before && after?.voidance && !before.voidance),
    rights: ['DELETE_INVOICES'],
  }),
  special({
    what: 'refunds a sale',
    table: 'sales',
    isSo: (before, after) => Boolean(!before && after?.originalSaleId),
    rights: ['CAN_REFUND_SALES'],
  }),
  special({
    what: 'edits a sale',
    table: 'sales',
    isSo: (before, after) => before && after && hasChanged(before, after, 'items'),
    rights: ['CAN_EDIT_SALE'],
  }),
  special({
    what: 'changes a colleague’s calendar',
    table: 'bookings',
    isSo(before, after, who, tables) {
      const lines = [...tables.bookingsOf((before ?? after)!.appointmentId), before, after];
      return !lines.some((one) => one?.employeeId === who.id);
    },
    rights: ['ALL_CALENDARS'],
  }),
];
export const specialsIn = ({ table, before, after }: Change, member: Member, tables: Tables) =>
  SPECIAL.filter((one) => one.table === table && one.isSo(before as never, after as never, member, tables));

/** What a client has paid ahead goes where the visit goes. */
function isForVisit(tables: Tables, sourceId: unknown) {
  const deposit = tables.deposits.get(/^deposit-(\d+)$/.exec(String(sourceId))?.[1]);
  return deposit && !deposit.used && !deposit.refundedAt;
}
/** The money that somebody has sent out of a wallet. Card money also follows a sale that is corrected or refunded. */
export function transfersIn(tables: Tables, changes: readonly RowChange[] = []) {
  if (changes.some(({ table }) => table === 'sales')) return [];
  return changes.flatMap(({ table, before, after }) => {
    const entry =
      table === 'walletEntries' && !before ? (after as unknown as RowOf<'walletEntries'>) : undefined;
    const isSent = entry?.type === 'transfer_sent' && !isForVisit(tables, entry.sourceId);
    return isSent ? [{ ...entry, holder: holderOf(tables, entry.walletId) }] : [];
  });
}
