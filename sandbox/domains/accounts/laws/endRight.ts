/*
 * Checks that access really ends when a right does. One person opens a page, makes keys and reads
 * a little; then takeAway changes their standing, and the same keys, requests and links are tried
 * again. The order matters: everything has to be collected while the right still holds, and role,
 * employee, PINs and session are restored last.
 */
import { ifRefused, SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Random } from '#sandbox/world/Random.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import type { Person } from './Attempt.ts';
import type { Attempts } from './attempts.ts';
import type { Everybody } from './everybody.ts';
import { openPage } from './openPage.ts';
import type { Requests } from './requests.ts';

/**
 * The owner takes a right away for real, and gives it back in the end. Meanwhile, what was open before is silent, and
 * what was given before opens no more.
 */
export async function endRight(
  salon: Salon,
  { pick, chance }: Random,
  { signIn, attempt, read, given, keysOf }: Attempts,
  { some, reading, subscriptions }: Requests,
  { team, withPin }: Everybody,
) {
  const { tables, mutate } = salon;
  const who = pick([...team, withPin]);
  const before = tables.employees.need(who.employeeId);
  const role = tables.roles.get(before.roleId);
  if (before.deletedAt) return false;
  const line = await openPage(salon, who, subscriptions());
  const keys = await keysOf(who);
  for (let count = 0; count < 12; count++) await attempt(who, reading());

  // Half the time, if there are keys, the right is one that opens a key; otherwise it comes from
  // the person's role.
  const lost = pick(keys.length && chance(0.5) ? pick(keys).rights : (role?.permissions ?? []));
  // Building this text is what takes the right away, so everything below runs without it.
  const since = `after they ${await takeAway(salon, pick, who, before, lost)}`;
  await line.settle();
  // What the page heard up to now was still allowed, and only later messages are checked.
  line.heard.length = 0;

  // A copy, so that the name of the loss goes with the later attempts while "who" stays the key to
  // read and given.
  const now: Person = { ...who, since };
  for (const { read: open, ...key } of keys)
    salon.check({ did: since, key: { who: now, ...key, text: (await open()).html } });
  for (const request of read.get(who) ?? []) await attempt(now, request);
  // The cookie names no session, so the link has to open, or stay shut, by itself.
  for (const [link, holder] of given) if (holder === who) await attempt({ ...now, cookie: 'x=1' }, [link]);
  // The day goes on: clients write, and the open page may hear of it.
  const message = {
    customerId: some('clients', SALON),
    clientMessageId: crypto.randomUUID(),
    attachmentIds: [],
    text: `zqc${some('conversationMessages', SALON)}`,
  };
  await ifRefused(mutate('CustomerConnect_sendMessage', message), () => undefined);
  await line.settle();
  for (const text of line.heard) salon.check({ did: 'an open page', heard: { who: now, text } });
  line.close();

  if (role) tables.roles.change(role.id, role);
  tables.employees.change(before.id, before);
  for (const { id } of tables.pins.all()) tables.pins.change(id, { enabled: true });
  // Written to the shared person, because their old session may have ended with the right.
  who.cookie = signIn(who.employeeId, who.pid, who.isPin);
  return true;
}

/** Gives what has happened to them. */
async function takeAway(
  { tables, mutate, rest, member }: Salon,
  pick: Random['pick'],
  who: Person,
  { id, roleId }: Employee,
  lost: PermissionId | undefined,
) {
  const role = tables.roles.get(roleId);
  if (who.isPin) {
    const selector = { allEmployeesSelected: false, employeeIds: [member('Tomasz')] };
    await mutate('Auth_pinSwitchingWorkspaceConfigurationUpdate', { enabled: true, selector });
    return 'lose their PIN';
  }
  // Functions, so that only the way picked is carried out.
  const ways: Record<string, () => unknown> = {
    'lose a right': () =>
      role &&
      tables.roles.change(role.id, { permissions: role.permissions.filter((right) => right !== lost) }),
    'get no access': () => mutate('Partners_reassignEmployeesToRole', { roleId: 'none', employeeIds: [id] }),
    'are archived': () =>
      rest('POST', '/api/employee-archive-requests', { employeeIds: [id], isConfirmed: true }),
    'change places': () => tables.employees.change(id, { locationIds: ['5000004'] }),
  };
  const way = pick(Object.keys(ways));
  await ways[way]!();
  return way;
}
