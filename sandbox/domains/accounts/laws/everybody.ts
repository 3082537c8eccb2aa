// The people of a salon and some who aren't, each with a device of their own.
import { SALON } from '#sandbox/laws/requests.ts';
import { OWNER, type Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import type { Person } from './Attempt.ts';
import type { Attempts } from './attempts.ts';
import { ALL } from './rightsNeeded.ts';

export type Everybody = ReturnType<typeof everybodyIn>;

/**
 * Signs everybody in at once, so the employees behind these ids must already be there.
 */
export function everybodyIn(
  { tables, known, member }: Salon,
  { pick, chance }: Random,
  { signIn }: Attempts,
) {
  const person = (name: string, employeeId?: string, { pid = SALON, isPin = false } = {}): Person => ({
    name,
    employeeId,
    pid,
    isPin,
    cookie: signIn(employeeId, pid, isPin),
  });
  // The same employee as the owner, but with a session of its own that is marked as opened by PIN.
  const withPin = person('the owner with her PIN', OWNER, { isPin: true });
  const limited = person('somebody without a right', known.limited);
  const team = [
    person('the manager', member('Tomasz')),
    person('a stylist', member('Amara')),
    person('the self-employed colleague', member('Jun')),
    person('the receptionist', member('Nell')),
    person('the trainee', member('Robin')),
    limited,
    person('somebody who manages another location', known.elsewhere),
  ];
  const stranger = person('somebody of another business', known.stranger, { pid: '7' });
  // The copied stranger keeps the cookie of business 7 and asks for this salon through pid, so
  // session and address disagree. "nobody" has a session without an account.
  const others = [
    stranger,
    { ...stranger, pid: SALON },
    person('nobody'),
    withPin,
    person('the self-employed colleague as his own business', member('Jun'), {
      pid: tables.merchantAgreementsOf(SALON)[0]!.merchantProviderId,
    }),
    person(
      'the owner where she only helps out',
      tables.employeesOf('7').find(({ accountId }) => accountId === '1')!.id,
      { pid: '7' },
    ),
  ];
  return {
    owner: person('the owner', OWNER),
    withPin,
    limited,
    team,
    // One pick in five comes from the others, the rest from the team.
    anybody: () => pick(chance(0.2) ? others : team),
    /** Takes rights from the one who has nearly all. */
    withhold(rights: readonly PermissionId[]) {
      // The team holds this same object, so the new name shows in later checks.
      limited.name = `somebody without ${rights.join(' or ')}`;
      // The role is filled from ALL each time, so calls don't add up: after withholding A and then
      // B, only B is missing.
      tables.roles.change(known.nearlyAll, { permissions: ALL.filter((right) => !rights.includes(right)) });
    },
  };
}
