// Who may do what. Each attempt is checked before it is put back.
import { type Laws, lawsOf } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import type { Table } from '#sandbox/world/Table.ts';
import type { AnyRow, Attempt } from './Attempt.ts';
import { changesOf, type Change } from './changes.ts';
import { lawsOfChanges } from './lawsOfChanges.ts';
import { type Reading, readingsIn } from './readings.ts';
import { holderOf, type Member, may, memberFor, reaches, type TableName } from './rightsNeeded.ts';
import { type Secret, secretsIn } from './secrets.ts';

/** What a receptionist does all day. */
const DAILY =
  /(create|update)Appointment|PATCH .*bookings|initialize(Order|Payment)|addItem|requestDeposit|WithNoCharge/;

export interface Seen {
  attempt: Attempt | undefined;
  readings: Reading[];
  changes: Change[];
  /** Who has tried it. */
  member: Member | undefined;
}

export const GUESTS = ['checkout', 'team', 'catalog'];

export function laws(salon: Salon): Laws {
  const { tables } = salon;
  const readingsOf = readingsIn(salon);
  const rowOf = (table: TableName, id: string) => (tables[table] as unknown as Table<AnyRow>).get(id);

  const isTheirs = (member: Member, secret: Secret, row: AnyRow) =>
    Boolean(secret.isTheirs?.(member, row as never, tables));
  const isForThem = (member: Member | undefined, secret: Secret, row: AnyRow) =>
    member?.businessId === (row.businessId ?? SALON) &&
    (isTheirs(member, secret, row) || may(member, secret.rights));
  const isInOwnWallet = ({ who }: Reading, id: string) => {
    const entry = tables.walletEntries.get(id);
    return entry && !who.isPin && holderOf(tables, entry.walletId) === who.employeeId;
  };
  const ofChanges = lawsOfChanges(salon);

  return lawsOf({
    compare: (step: Step): Seen => ({
      attempt: step.attempt,
      readings: readingsOf(step),
      changes: step.attempt ? changesOf(step.attempt) : [],
      member: step.attempt?.member,
    }),

    always: {
      ...ofChanges,
      *'a right that is taken away ends at once'({ step, readings }) {
        if (step.key) {
          const { who, what, rights, isOpen, text } = step.key;
          const member = memberFor(tables, { employeeId: who.employeeId });
          if (isOpen(text) && !(member && may(member, rights)))
            yield [`${what} still opens ${step.did}`, who.name];
        }
        // Whoever has no access any more reads nothing at all, except for what is in their own wallet.
        for (const reading of readings) {
          const { who, member, did, text, sent } = reading;
          for (const { what, table, id, token } of who.since && !member ? secretsIn(text, sent) : [])
            if (table !== 'walletEntries' || !isInOwnWallet(reading, id))
              yield [`${who.name} still reads ${who.since}`, `${what} by ${did}: ${token}`];
        }
      },
      *'nobody reads what isn’t for them'({ readings }) {
        for (const { who, member, did, text, sent } of readings)
          for (const secret of who.since && !member ? [] : secretsIn(text, sent)) {
            const row = rowOf(secret.table, secret.id);
            if (row && !isForThem(member, secret, row))
              yield [`${secret.what} by ${did}`, `${who.name}: ${secret.token}`];
          }
      },
      *'nobody reads what belongs to a place that they can’t open'({ readings }) {
        for (const { who, member, did, text, sent } of readings)
          for (const secret of member ? secretsIn(text, sent) : []) {
            const row = secret.hasPlace ? rowOf(secret.table, secret.id) : undefined;
            if (!member || !row || !isForThem(member, secret, row) || isTheirs(member, secret, row)) continue;
            if (!reaches(member, row.locationId))
              yield [`${secret.what} by ${did}`, `${who.name}: ${secret.token}`];
          }
      },
      *'no request crashes'({ step, attempt }) {
        if (attempt && attempt.status >= 500)
          yield [step.did, `${attempt.who.name}: ${attempt.text.slice(0, 200)}`];
      },
      /** The front desk books, moves, checks out and cancels for everybody at its place, as the owner does. */
      *'what somebody may do works'({ step, attempt, member }) {
        if (attempt?.who.name !== 'the receptionist' || !attempt.wanted?.length || !DAILY.test(step.did))
          return;
        const isRefused = attempt.status === 403 || /"code":"FORBIDDEN"/.test(attempt.text);
        const wish = { ...attempt, changes: attempt.wanted };
        const seen = { step, member, attempt: wish, changes: changesOf(wish) };
        if (isRefused && Object.values(ofChanges).every((find) => [...find(seen)].length === 0))
          yield [step.did, attempt.text.slice(0, 200)];
      },
    },
  });
}
