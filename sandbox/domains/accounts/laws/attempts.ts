// Devices of different people, and what they try with them. Each attempt is checked and put back.
import { browserOf } from '#sandbox/http/cookies.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Trace } from '#sandbox/world/traces.ts';
import type { AnyRow, Attempt, Key, Person, Request, RowChange } from './Attempt.ts';
import { memberFor, type TableName } from './rightsNeeded.ts';

interface Answered {
  status: number;
  text: string;
}
/**
 * GraphQL can report a failure with status 200, so the start of the body counts as well.
 * Redirects, from 300 up, are not accepted either.
 */
const isAccepted = ({ status, text }: Answered) => status < 300 && !text.startsWith('{"errors"');

const queryIn = ([, init]: Request) => (init?.body as { query?: string } | undefined)?.query;

/** What somebody does, by the name of the operation, or the address without its ids. */
function titleOf(request: Request) {
  const [address, { method = 'GET' } = {}] = request;
  const query = queryIn(request);
  // A named operation gives its own name. Otherwise the first field does, without its alias:
  // "mutation { result: createConnection(" becomes createConnection.
  if (query) return /^\w+ (\w+)/.exec(query)?.[1] ?? /\{\s*(?:\w+\s*:\s*)?(\w+)/.exec(query)![1]!;
  // Each path segment with a digit in it becomes :id, and that includes the version.
  // "/api/v2/clients/5000012?x=1" turns into "/api/:id/clients/:id", and the next line puts v2
  // back.
  const path = address.split('?')[0]!.replace(/\/[\w:-]*\d[\w:-]*(?=\/|$)/g, '/:id');
  return `${method} ${path.replace('/api/:id/', '/api/v2/')}`;
}

/** What has changed in the end, of all that was written. */
function changesIn(traces: readonly Trace[]): RowChange[] {
  // Several writes to one row are folded into its first "before" and last "after". A price that
  // goes from 5 to 7 and back to 5 is no change, nor is a row that is added and removed again.
  const rows = new Map<string, RowChange>();
  for (const { table, before, after } of traces) {
    const key = `${table.name} ${(after ?? before)!.id}`;
    // Asks has() instead of testing the stored value, because undefined is a real first state: the
    // row was new.
    const first = rows.has(key) ? rows.get(key)!.before : (before as AnyRow | undefined);
    rows.set(key, { table: table.name as TableName, before: first, after: after as AnyRow | undefined });
  }
  return [...rows.values()].filter(({ before, after }) => JSON.stringify(before) !== JSON.stringify(after));
}

export type Attempts = ReturnType<typeof attemptsIn>;

/**
 * Hooks into all tables of the salon when called, and returns functions that share the list of
 * writes, the requests read and the links given.
 */
export function attemptsIn(salon: Salon) {
  const { world, tables, ask } = salon;

  // Writes the session straight into the world, without the sign-in requests. Without a known
  // employee the accountId is null, which makes a device of nobody.
  function signIn(employeeId: string | undefined, pid: string, isPin: boolean) {
    const token = crypto.randomUUID();
    const accountId = tables.employees.get(employeeId)?.accountId ?? null;
    const device = isPin ? { isPinSession: true } : undefined;
    world.sessions.set(browserOf(token), { accountId, businessId: pid, device });
    return `sandbox-world=${world.name}; sandbox-session=${token}`;
  }
  /** A request as this person's device sends it. */
  async function sendAs(who: Person, [address, { headers, ...init } = {}]: Request): Promise<Answered> {
    const url = new URL(address, 'http://salon');
    url.searchParams.set('__pid', who.pid);
    const authorization = address.startsWith('/services/team-chat')
      ? { Authorization: `Bearer ${await chatTokenOf(who)}` }
      : undefined;
    // Cookie comes last so that a request's own headers can't replace the person's session.
    // Redirects are not followed, so the status is that of the address asked for.
    const answer = await ask(url.pathname + url.search, {
      ...init,
      headers: { 'Accept-Language': 'en-GB', ...headers, ...authorization, Cookie: who.cookie },
      redirect: 'manual',
    });
    return { status: answer.status, text: await answer.text() };
  }
  /** The team's chat goes by a token that a page fetches for itself. */
  async function chatTokenOf(who: Person) {
    const query = '{ PartnerConnect_generateAuthenticationToken { authenticationToken } }';
    // This goes back through sendAs, which calls chatTokenOf only for the team chat's addresses; a
    // request to /graphql therefore doesn't loop. A refusal is kept as "none" and not asked again
    // for that person.
    const fetchToken = async () =>
      /"authenticationToken":"([^"]+)"/.exec(
        (await sendAs(who, ['/graphql', { method: 'POST', body: { query } }])).text,
      )?.[1] ?? 'none';
    who.token ??= await fetchToken();
    return who.token;
  }

  const written: Trace[] = [];
  for (const table of Object.values(tables) as unknown[])
    if (table instanceof Table) {
      const { witness } = table;
      // A witness that was there before is still called, so whoever set it keeps hearing of
      // writes.
      table.witness = (before, after) => {
        written.push({ table, before, after });
        witness?.(before, after);
      };
    }
  /** What each has read, and the links that each was given: they are tried again when rights end. */
  const read = new Map<Person, Request[]>();
  const given = new Map<string, Person>();

  /** Lets somebody send a request, has it checked, and puts everything back: the day goes on as if nobody had tried. */
  async function attempt(who: Person, request: Request, more?: Pick<Attempt, 'wanted'>) {
    const sessions = new Map(world.sessions);
    const mails = world.outbox.length;
    // Taken before the request, since the request itself may change the rights it is judged by.
    const member = memberFor(tables, who);
    written.length = 0;
    // An own property hides the clock's method, so work that the request puts off is dropped. It
    // would otherwise run after the rows were put back.
    world.clock.after = () => {};
    const answer = await sendAs(who, request);
    // The clock's own function comes back.
    Reflect.deleteProperty(world.clock, 'after');
    // A copy, because the shared list is emptied in place by the next attempt and the witnesses go
    // on adding to it.
    const traces = [...written];
    const changes = changesIn(traces);
    const sent = JSON.stringify(request);
    // The check runs before anything is taken back, so the laws see the tables as the request left
    // them.
    salon.check({
      did: titleOf(request),
      attempt: { who, member, sent, changes, mails: world.outbox.slice(mails), ...answer, ...more },
    });
    world.outbox.length = mails;
    world.takeBack(traces);
    // The request may have ended or altered a session; later attempts with the same cookie rely on
    // the earlier one.
    for (const [browser, session] of sessions) world.sessions.set(browser, session);
    if (isAccepted(answer)) {
      // Only links to the local server are kept, without pictures, and each belongs to the last
      // person who was given it. Of the reading requests, the latest 40 per person stay.
      for (const [link] of answer.text.matchAll(/https?:\/\/127\.0\.0\.1:\d+\/[^\s"'\\<>]+/g))
        if (!/\.(png|jpg|svg)|picture|image/.test(link))
          given.set(new URL(link).pathname + new URL(link).search, who);
      if (!request[1]?.isWrite) read.set(who, [...(read.get(who) ?? []), request].slice(-40));
    }
    return changes;
  }

  async function post(who: Person, path: string, body: object) {
    const answer = await sendAs(who, [path, { method: 'POST', body }]);
    return isAccepted(answer) ? JSON.parse(answer.text).data : undefined;
  }
  async function mutate(who: Person, field: string, input: Record<string, string>, answer: string) {
    // A JSON string also serves as a GraphQL string, so quotes in a value are escaped. The alias
    // "result" lets the answer be read the same way for any field.
    const fields = Object.entries(input).map(([name, value]) => `${name}: ${JSON.stringify(value)}`);
    const query = `mutation { result: ${field}(input: { ${fields.join()} }) { ${answer} } }`;
    return (await post(who, '/graphql', { query }))?.result;
  }

  /** What somebody makes for themselves, and each opens without a session. */
  async function keysOf(who: Person) {
    // What is made here goes through sendAs and not attempt, so it stays in the world and can be
    // opened later. A refused step leaves its key out: the connection needs both an id and a
    // password.
    const keys: (Key & { read: () => Promise<{ html: string }> })[] = [];
    const calendar = { name: 'Mine', type: 'custom', syncDirection: 'export', showsClientNames: true };
    const feed = await post(who, '/api/calendar-sync-settings', { data: { attributes: calendar } });
    if (feed?.attributes.url)
      keys.push({
        what: 'their calendar’s address',
        rights: ['OWN_CALENDAR', 'ALL_CALENDARS'],
        read: () => salon.page(feed.attributes.url),
        isOpen: (text) => text.includes('BEGIN:VEVENT'),
      });
    const connection = { tool: 'POWER_BI', displayName: 'Mine' };
    const id = (await mutate(who, 'createConnection', connection, 'connectionId'))?.connectionId;
    const password = id && (await mutate(who, 'resetConnectionPassword', { id }, 'password'))?.password;
    if (!password) return keys;
    const query = {
      userName: `tool_${id}`,
      password,
      table: 'sales',
    };
    keys.push({
      what: 'the data connection',
      rights: ['DATA_CONNECTOR'],
      read: () => salon.page('/database/query', query),
      isOpen: (text) => text.includes('<td>'),
    });
    return keys;
  }

  return { signIn, attempt, read, given, keysOf };
}
