// Nobody changes more than their role, their places and their PIN allow.
import type { Broken } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import type { AnyRow, Attempt } from './Attempt.ts';
import { type Change, specialsIn, transfersIn } from './changes.ts';
import { reachesRow } from './reachesRow.ts';
import { holderOf, type Member, may, rightsOf, rightsToOwn } from './rightsNeeded.ts';

interface Tried {
  step: Step;
  attempt: Attempt | undefined;
  changes: readonly Change[];
  member: Member | undefined;
}

export function lawsOfChanges({ tables, nameOf }: Salon): Record<string, (tried: Tried) => Iterable<Broken>> {
  /** Theirs, or of the business that a self-employed colleague has within the salon. */
  const isOwn = (member: Member, { employeeId, createdById, authorId, merchantId }: AnyRow) =>
    (employeeId ?? createdById ?? authorId) === member.id ||
    (merchantId && holderOf(tables, `merchant-${merchantId}`) === member.id);

  return {
    *'nobody takes money out of somebody else’s wallet'({ step, attempt, member }) {
      for (const { walletId, amount, holder } of transfersIn(tables, attempt?.changes))
        if (holder !== member?.id && holder !== 'location')
          yield [
            `${step.did}: a ${walletId.split('-')[0]} wallet`,
            `${amount} from ${nameOf(holder)} by ${attempt!.who.name}`,
          ];
    },
    /** Unless somebody also types the password, as the request that they repeat may do. */
    *'a PIN moves no money'({ step, attempt }) {
      if (!attempt?.who.isPin || /password\\*":\\*"[^"\\]/i.test(attempt.sent)) return;
      for (const { walletId, amount } of transfersIn(tables, attempt.changes))
        yield [step.did, `${amount} from ${walletId}`];
    },
    /** By a role or with a role. Whoever looks after the team lets people in with the default one. */
    *'nobody gives more than they have'({ step, attempt, member }) {
      for (const one of attempt && member ? tables.employeesOf(member.businessId) : []) {
        const changeOf = (name: string, id: string) =>
          attempt!.changes.find(({ table, after }) => table === name && after?.id === id);
        const changed = changeOf('employees', one.id);
        const role = changeOf('roles', one.roleId);
        // Whoever has left keeps a role that opens nothing.
        if (one.deletedAt) continue;
        if (!role && (!changed || tables.roles.get(one.roleId)?.isEmployeeDefaultRole)) continue;
        const was = changed?.before as Member | undefined;
        const hadByRole = (role?.before as { permissions: string[] } | undefined)?.permissions ?? [];
        const had: readonly string[] = changed
          ? was && !was.deletedAt
            ? rightsOf(tables, was)
            : []
          : hadByRole;
        const more = rightsOf(tables, one).filter(
          (right) => !had.includes(right) && !member!.rights.includes(right),
        );
        if (more.length)
          yield [step.did, `${attempt!.who.name} gives ${one.firstName} ${more.slice(0, 3).join()}`];
      }
    },
    *'nobody changes anything where they don’t work'({ step, changes, member }) {
      for (const { row, example } of changes)
        if (row.businessId && row.businessId !== member?.businessId) yield [step.did, example];
    },
    *'nobody changes what their role doesn’t open'({ step, attempt, changes, member }) {
      for (const change of changes) {
        const { table, row, rights, example } = change;
        if (!member || row.businessId !== member.businessId) continue;
        const isFree = table === 'timesheets' || table === 'legalEntities';
        const isTheirs = isOwn(member, row) && (isFree || may(member, rightsToOwn(table)));
        if (!may(member, rights) && !isTheirs) yield [step.did, `${example}, without ${rights.join(' or ')}`];
        for (const special of specialsIn(change, member, tables))
          if (!may(member, special.rights))
            yield [
              `${step.did} ${special.what}`,
              `${row.id} by ${attempt!.who.name}, without ${special.rights.join(' or ')}`,
            ];
      }
    },
    *'nobody changes anything at a place that they can’t open'({ step, changes, member }) {
      for (const { table, before, after, row, rights, example } of changes)
        if (
          member &&
          (row.businessId ?? member.businessId) === member.businessId &&
          may(member, rights) &&
          !isOwn(member, row) &&
          [before, after].some((one) => !reachesRow(tables, member, table, one))
        )
          yield [step.did, example];
    },
  };
}
