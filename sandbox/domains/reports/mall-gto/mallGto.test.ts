/*
 * The tests run the mall connection from sign-in to the files that are sent. The first goes
 * through the services as a client would: it reads the tenant's details from the mall's page,
 * connects with them, moves the clock on and compares the files with the sales list. The second
 * builds a world by hand and calls sendDue itself, so that it can void a sale between two
 * sendings. The last asks from a business outside Singapore.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { sendDue } from './keepTurnover.ts';
import { hostOf, tenantOf } from './mallServer.ts';

const REPORTING = '/services/reporting';

async function openMall() {
  const { ask, control, query } = await openWorld();
  await control('seed', { salon: 'Singapore' });
  const page = await (await ask('/mall/tenants')).text();
  // Takes the first entry of that name on the page, so all the details belong to the first
  // location listed there.
  const told = (name: string) => new RegExp(`<dt>${name}</dt><dd>([^<]+)`).exec(page)![1]!;
  const sftp = (password: string) => ({
    tenantId: told('Tenant ID'),
    host: told('Host at Harbour Walk'),
    port: 22,
    root: '/gto',
    authenticationType: 'PASSWORD',
    username: told('Username'),
    password,
  });
  // The input is spread after the mall's id, so a caller could name another mall.
  const send = async (name: string, type: string, input: object) => {
    const text = `mutation ($input: ${type}!) { ${name}(input: $input) { id status } }`;
    const { data, errors } = await query(text, REPORTING, { input: { mallId: 'harbour-walk', ...input } });
    if (errors) throw new Error(errors[0].message);
    return data[name];
  };
  // The tenant ID is the location's id behind a T, so without its first character it is the id.
  return {
    ask,
    control,
    query,
    send,
    sftp,
    password: told('Password'),
    locationId: told('Tenant ID').slice(1),
  };
}

test('a wrong password is told at once; with the right one each day sends one file with its turnover', async () => {
  const { ask, control, query, send, sftp, password, locationId } = await openMall();
  const refused = await send('gtoEnableIntegration', 'GtoEnableIntegrationInput', {
    locationId,
    sftp: sftp('guessed'),
  });
  expect(refused.status).toBe('FAILED');
  // The refused connection was kept as FAILED, so its id can be edited rather than enabled again.
  const edit = (word: string) =>
    send('gtoEditConnection', 'GtoEditConnectionInput', { connectionId: refused.id, sftp: sftp(word) });
  expect((await edit(password)).status).toBe('ENABLED');
  // Without a new password, the old one stays.
  expect((await edit('')).status).toBe('ENABLED');

  // Sending stops before the day that is still running: on 21 March the files of the 19th and the
  // 20th are there, and the newest comes first.
  await control('clock', { advance: 'P2D' });
  const { data } = await query('{ gtoExports { day total url } }', REPORTING);
  expect(data.gtoExports.map(({ day }: { day: string }) => day)).toEqual(['2026-03-20', '2026-03-19']);
  for (const { day, total, url } of data.gtoExports) {
    const list = await ask(`/services/reports/api/reports/sales_list?dateFrom=${day}&dateTo=${day}`);
    expect([day, Number(total)]).toEqual([day, Number((await list.json()).totals.total)]);
    const { pathname, search } = new URL(url);
    expect(await (await ask(pathname + search)).text()).toContain(`${day},`);
  }
});

test('a day whose sale is voided afterwards is sent anew with the next one', () => {
  const world = new World('mall');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { id: businessId } = world.open('main');
  const { tables, clock } = world;
  const yesterday = '2026-03-18';
  const sale = tables
    .salesOf(businessId)
    .find(({ createdAt, voidance }) => createdAt.startsWith(yesterday) && !voidance)!;
  const { locationId } = sale;
  // The host and the tenant's details must be the ones that letsIn expects, or sendDue would mark
  // the connection as FAILED and send nothing.
  const connection = tables.gtoConnections.add({
    id: 'mall',
    businessId,
    locationId,
    mallId: 'harbour-walk',
    status: 'ENABLED',
    nextDay: yesterday,
    host: hostOf('harbour-walk'),
    port: 22,
    root: '/gto',
    authenticationType: 'PASSWORD',
    ...tenantOf({ id: locationId }),
    publicKey: null,
  });
  const countSales = () => tables.gtoExports.need(`${locationId}-${yesterday}`).saleCount;
  sendDue(world, connection);
  const before = countSales();

  // The voidance must be later than the moment of sending: changedDays passes over one at the same
  // instant.
  clock.advance(Temporal.Duration.from({ hours: 1 }));
  tables.sales.change(sale.id, { voidance: { at: clock.now().toString(), employeeId: '' } });
  // The voidance alone sends nothing. Only when another day has ended does sendDue get past its
  // check of nextDay and look for changed days.
  clock.advance(Temporal.Duration.from({ days: 1 }));
  // Read from the table again, because the first sending moved nextDay on.
  sendDue(world, tables.gtoConnections.need(connection.id));
  expect(countSales()).toBe(before - 1);
});

test('outside Singapore there is nothing to connect', async () => {
  const { query } = await openWorld();
  const { errors } = await query('{ gtoConnections { id } }', REPORTING);
  expect(errors[0].message).toContain('Malls in this country');
});
