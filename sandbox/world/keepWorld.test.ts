/*
 * Runs the sandbox in child processes that store into a temporary folder, kills them without
 * warning and checks what a later process finds there. Each `start` gives a salon with its own
 * cookie, and its helpers ask over HTTP, so the tests see what a browser would. Starts within one
 * test share the folder, which is how one process takes over from another; the next test gets a
 * fresh one.
 */
import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { globSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { payAtCounter } from '#sandbox/payAtCounter.ts';
import { order } from '#src/checkout/data/checkoutOrder.graphql.ts';

/** Each test starts several processes, and a shared machine has others to run. */
const PATIENCE = 240_000;

// What `npm start` does, in a process that can be killed.
const START = `
  import { keepWorld } from './sandbox/world/keepWorld.ts';
  import { worldNamed } from './sandbox/world/World.ts';
  import { startSandbox } from './sandbox/server.ts';
  const kept = keepWorld(worldNamed('demo'), process.env.SALON_DATA);
  const { origin } = await startSandbox({ appOrigins: [] });
  process.stdout.write(JSON.stringify({ origin, kept }));
`;

let folder: string;
const running = new Set<ChildProcess>();
beforeEach(() => void (folder = mkdtempSync(join(tmpdir(), 'salon-'))));
// Also ends processes that a failed test has left running. Killing one that has already exited
// does no harm.
afterEach(() => {
  for (const child of running) child.kill('SIGKILL');
  running.clear();
  rmSync(folder, { recursive: true, force: true });
});

/**
 * Resolves once the server has reported its origin, so requests can follow at once. The imports in
 * `START` are resolved from the directory in which the tests run.
 */
async function start() {
  const child = spawn(process.execPath, ['--input-type=module', '-e', START], {
    env: { ...process.env, SALON_DATA: folder },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  // Noted before anything is awaited, so that the child is killed even if its start fails.
  running.add(child);
  // Only the first chunk is read, so nothing else may be written to standard output before this
  // JSON. If the child ends without writing, this waits until the test's time limit.
  const { origin, kept } = JSON.parse(String((await once(child.stdout, 'data'))[0])) as {
    origin: string;
    kept: { leftAt?: string; refusal?: string; putAside?: string };
  };
  let cookie = '';
  const ask = async (path: string, body?: unknown) => {
    const response = await fetch(origin + path, {
      method: body === undefined ? 'GET' : 'POST',
      headers: { 'Content-Type': 'application/json', 'X-Requested-With': 'test', Cookie: cookie },
      body: JSON.stringify(body),
    });
    // Keeps `name=value` from before the first semicolon. An answer that sets no cookie leaves the
    // former one in place.
    cookie = response.headers.get('set-cookie')?.split(';')[0] ?? cookie;
    const text = await response.text();
    // The status comes first in the message, so a test can expect a refusal by its number.
    if (!response.ok) throw new Error(`${response.status} ${text}`);
    return text && JSON.parse(text);
  };
  return {
    kept,
    ask,
    cookie: () => cookie,
    useCookie: (known: string) => void (cookie = known),
    query: async (query: unknown, variables: object = {}) => {
      const { data, errors } = await ask('/graphql', { query, variables });
      // GraphQL can report failures in an answer whose HTTP status is a success, which `ask` lets
      // through.
      if (errors) throw new Error(JSON.stringify(errors));
      return data;
    },
    addClient: async (firstName: string): Promise<string> =>
      (await ask('/services/customers/v2/customers', { data: { attributes: { firstName } } })).data.id,
    clientName: async (id: string): Promise<string> =>
      (await ask(`/services/customers/v2/customers/${id}`)).data.attributes['first-name'],
    // SIGKILL can't be caught, so the process gets no chance to save or close anything. Once
    // `signalCode` is set, the exit event has passed, and waiting for it would never end.
    kill: async () => {
      child.kill('SIGKILL');
      if (child.signalCode === null) await once(child, 'exit');
    },
  };
}
type Salon = Awaited<ReturnType<typeof start>>;

async function pay({ query, ask }: Salon, paymentMethodType?: string) {
  const { locationId } = (await ask('/__sandbox/seed')).cases['a deposit'];
  return payAtCounter(query, locationId, paymentMethodType);
}

/**
 * Relies on the default payment completing at once: a payment at the terminal has no `saleId` yet.
 */
const sell = async (salon: Salon) => (await pay(salon)).saleId!;

const saleOf = async ({ query }: Salon, id: string) =>
  (await query(`{ Partners_sale(id: ${id}) { receiptNumber totalGross payments { amount } } }`))
    .Partners_sale;

test(
  'killed in the middle of 20 sales, it has every answered one whole, and goes on counting',
  async () => {
    const before = await start();
    const answered: string[] = [await sell(before)];
    // An id is added only when its answer has arrived. The kill follows the first of these
    // answers, so other sales may still be under way.
    const sales = Array.from({ length: 20 }, () => sell(before).then((id) => answered.push(id)));
    await Promise.any(sales);
    await before.kill();
    await Promise.allSettled(sales);

    const after = await start();
    expect(after.kept.leftAt).toBeDefined();
    const kept = await Promise.all(answered.map((id) => saleOf(after, id)));
    expect(kept.map(({ totalGross, payments }) => [totalGross, payments])).toEqual(
      answered.map(() => ['12.00', [{ amount: '12.00' }]]),
    );
    // Ids and receipt numbers must have advanced by equal steps: if two unanswered sales were
    // stored after the last answered one, both differences are 3.
    const newest = await sell(after);
    const numberOf = ({ receiptNumber }: { receiptNumber: string }) => Number(receiptNumber.split('-')[1]);
    const last = Math.max(...kept.map(numberOf));
    // Some may have been stored whose answers never arrived.
    expect(Number(newest) - Math.max(...answered.map(Number))).toBe(
      numberOf(await saleOf(after, newest)) - last,
    );
    // Equal steps alone would also fit if both counts had begun again from lower numbers.
    expect(numberOf(await saleOf(after, newest))).toBeGreaterThan(last);
  },
  PATIENCE,
);

test(
  'a payment that was at the terminal is waited for again',
  async () => {
    const before = await start();
    const { id, saleId } = await pay(before, 'TERMINAL');
    expect(saleId).toBeNull();
    // The process dies with the payment still open, so it is up to the next one to complete the
    // order.
    await before.kill();
    const after = await start();
    const readOrder = async () => (await after.query(order, { id })).order.status;
    await expect.poll(readOrder, { timeout: 15_000 }).toBe('COMPLETED');
  },
  PATIENCE,
);

test(
  'whoever has only looked round leaves nothing behind',
  async () => {
    const salon = await start();
    await salon.ask('/api/session');
    await salon.ask('/__sandbox/session', { person: 'manager' });
    await salon.ask('/__sandbox/seed', { salon: 'empty' });
    await salon.ask('/__sandbox/seed', { salon: 'main' });
    await salon.kill();
    // Undefined fields are lost in JSON, so an empty object means no `leftAt`, no refusal and
    // nothing put aside.
    expect((await start()).kept).toEqual({});
  },
  PATIENCE,
);

test(
  'no password, code, token or cookie can be read, and nobody else reads the files',
  async () => {
    const salon = await start();
    await salon.ask('/api/external-identity-register-requests/provider', {
      data: {
        attributes: {
          identityProvider: 'quorvel',
          email: 'zora@zora.example',
          password: 'Correct-horse-9',
          firstName: 'Zora',
          lastName: 'Quill',
          countryCode: 'GB',
          mobileNumber: '+447700900555',
          primaryBusinessTypeId: '1',
          termsOfServiceAccepted: true,
          timeZone: 'Europe/London',
          currencyCode: 'GBP',
        },
      },
    });
    const session = salon.cookie();
    const outbox: { text: string }[] = await salon.ask('/__sandbox/outbox');
    const tokens = outbox.flatMap(({ text }) => text.match(/[\da-f-]{36}/g) ?? []);
    // If no token were found, the search below would pass without having looked for any.
    expect(tokens).not.toEqual([]);
    await salon.kill();

    const files = globSync(join(folder, '*'));
    // In latin1 every byte becomes one character, so binary files can be searched for plain text.
    const all = files.map((file) => readFileSync(file, 'latin1')).join('');
    const secrets = ['Correct-horse-9', 'priya-demo', session.split('=')[1]!, ...tokens, 'zora@zora.example'];
    expect(secrets.filter((secret) => all.includes(secret))).toEqual([]);
    // The mask keeps the rights of the group and of others: a mode of 0o600 gives 0, but 0o644
    // would give 0o044.
    expect([folder, ...files].map((file) => statSync(file).mode & 0o077)).toEqual([0, ...files.map(() => 0)]);

    const later = await start();
    later.useCookie(session);
    expect((await later.ask('/__sandbox/session')).person).not.toBe('owner');
    const signIn = (password: string) =>
      later.ask('/api/sign-in-requests', { data: { attributes: { email: 'zora@zora.example', password } } });
    // Only the case of the first letter differs, so this shows that a restored password is still
    // compared exactly.
    await expect(signIn('correct-horse-9')).rejects.toThrow('422');
    await signIn('Correct-horse-9');
  },
  PATIENCE,
);

test(
  'a second start in the same folder keeps nothing, and leaves the first alone',
  async () => {
    const first = await start();
    const id = await first.addClient('Ines');
    const second = await start();
    expect(second.kept).toEqual({ refusal: 'in use' });
    // The second process goes on working without storing, and its client must not disturb what the
    // first one stores next.
    await second.addClient('Nobody');
    const next = await first.addClient('Jo');
    await Promise.all([first.kill(), second.kill()]);
    const third = await start();
    expect([await third.clientName(id), await third.clientName(next)]).toEqual(['Ines', 'Jo']);
  },
  PATIENCE,
);

test.each([
  ['salon.db', 5000],
  ['salon.db', 0],
  ['key', 5000],
])(
  'a damaged %s of %i bytes is put aside, and a new salon opens',
  async (name, length) => {
    const salon = await start();
    await salon.addClient('Ines');
    await salon.kill();
    // The text is repeated up to the length, so 0 gives an empty file.
    const damaged = Buffer.alloc(length, 'no database');
    writeFileSync(join(folder, name), damaged);
    // An intact journal would repair the file.
    if (name === 'salon.db') writeFileSync(join(folder, `${name}-wal`), '');
    const after = await start();
    expect(after.kept.leftAt).toBeUndefined();
    expect(after.kept.putAside).toContain('unreadable');
    const aside = globSync(join(folder, `${name}.unreadable*`));
    // The damaged bytes must survive unchanged under the new name.
    expect(aside.some((file) => readFileSync(file).equals(damaged))).toBe(true);
    const id = await after.addClient('Jo');
    await after.kill();
    // Another restart shows that the new salon is stored, and not merely held in memory.
    expect(await (await start()).clientName(id)).toBe('Jo');
  },
  PATIENCE,
);
