// What the owner has done before a journey begins, sent as her windows would.
import type { World } from './harness.ts';

const ask = ({ origin }: World, path: string, cookie: string, body: unknown, method = 'POST') =>
  fetch(origin + path, {
    method,
    headers: { Cookie: cookie, 'Content-Type': 'application/json', 'X-Requested-With': 'journey' },
    body: JSON.stringify(body),
  });

/** She signs in at a window of her own: the one under test may be locked. */
async function signIn(world: World) {
  const cookie = `sandbox-world=${world.name}`;
  const answer = await ask(world, '/__sandbox/session', cookie, { person: 'owner' });
  return `${cookie}; ${answer.headers.getSetCookie()[0]!.split(';')[0]}`;
}

async function send(world: World, command: string, body: unknown) {
  const [method, path] = command.split(' ');
  const response = await ask(world, path!, await signIn(world), body, method);
  const text = await response.text();
  if (!response.ok || text.startsWith('{"errors"')) throw new Error(`${command} was refused: ${text}`);
  return JSON.parse(text) as { data: any };
}

/** Sends a record to an address such as "POST /api/tax-rates", and gives its id. */
export const saveAsOwner = async (world: World, command: string, data: object): Promise<string> =>
  (await send(world, command, { data })).data.id;

/** `query` is a text or a document of the application. */
export const mutateAsOwner = async (world: World, query: unknown, variables: object = {}, business = '5') =>
  (await send(world, `POST /graphql?__pid=${business}`, { query, variables })).data;
