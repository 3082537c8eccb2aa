// How far the requests of each role reach that a new salon begins with, when others depend on the record that they name.
import { beforeEach, expect, test } from 'vitest';
import { openWorld } from './openWorld.ts';

const PEOPLE = ['manager', 'receptionist', 'stylist', 'trainee'] as const;
type Person = (typeof PEOPLE)[number];

let world: Awaited<ReturnType<typeof openWorld>>;
beforeEach(async () => {
  world = await openWorld();
});

const signIn = (person: Person | 'owner') => world.control('session', { person });

async function send(request: string, attributes?: object) {
  const [method, path] = request.split(' ');
  const body = attributes && { data: { attributes } };
  const answer = await world.ask(`${path}${path!.includes('?') ? '&' : '?'}__pid=5`, { method, body });
  return answer.status === 204 ? undefined : answer.json();
}

interface Attempt {
  try: (person: Person) => Promise<unknown>;
  /** What the owner sees of it. */
  look: () => Promise<unknown>;
  /** Whom their role lets do it. */
  by: readonly Person[];
}

const deletion = (id: string, by: readonly Person[]): Attempt => ({
  try: () => send('POST /services/customers/bulk-delete-customers', { ids: [id], isConfirmed: true }),
  look: () => send(`GET /api/dependents/clients?ids=${id}`),
  by,
});

const ATTEMPTS: Record<string, Attempt> = {
  'delete a client with appointments of colleagues': deletion('5000002', ['manager', 'receptionist']),
  'delete a client with appointments at other locations': deletion('5000018', ['manager']),
  'delete a client with prepaid sessions': deletion('5000001', ['manager']),
};

test.each(
  Object.entries(ATTEMPTS).flatMap(([name, attempt]) =>
    PEOPLE.map((person) => [person, attempt.by.includes(person) ? 'can' : 'can’t', name, attempt] as const),
  ),
)('the %s %s %s', async (person, _, __, attempt) => {
  const before = await attempt.look();
  await signIn(person);
  await attempt.try(person);
  await signIn('owner');
  const after = await attempt.look();
  if (attempt.by.includes(person)) expect(after).not.toEqual(before);
  else expect(after).toEqual(before);
});
