/*
 * Tests what pressing “Unsubscribe” does to the marketing consent of two clients who share an
 * address or a number. Each test opens a world of its own, adds Ann and Bo with both consents on,
 * makes links and posts to the route directly, then reads the consents back.
 */
import { expect, test } from 'vitest';
import { unsubscribePath } from '#sandbox/engines/automatedMessages/write.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { newClient } from '#sandbox/model/clients.ts';
import unsubscribing from './rest.ts';

function openList() {
  // The random id keeps the tests apart. press uses the same address again, so its visit finds the
  // same world.
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const { world, tables, workspace } = new Visit(address, {});
  const add = (id: string, email: string, mobileNumber: string | null = null) => {
    const client = { id, email, mobileNumber, businessId: workspace.id, firstName: id };
    tables.clients.add(newClient({ ...client, createdAt: '2026-01-01' }));
    changeMarketingConsent(world, id, { email: true, sms: true }, null);
  };
  const press = (path: string, query = '') => {
    // The route takes its key from the end of the link's path.
    const params = { key: path.split('/').at(-1)! };
    const request = Object.assign(new Visit(address + query, {}), { params, body: {} });
    return unsubscribing.routes['POST /:key']!(request);
  };
  // In the order Ann, Bo, so [true, false] means that only Bo's news has ended.
  const getNews = (way: 'email' | 'sms' = 'email') =>
    ['Ann', 'Bo'].map((id) => tables.clients.need(id).marketingConsent[way]);
  return { tables, add, press, getNews };
}

test('a link ends the news at the address to which it went, not at the one that the client has since', () => {
  const { tables, add, press, getNews } = openList();
  add('Ann', 'old@example.com');
  const former = unsubscribePath(tables, 'Ann');
  tables.clients.change('Ann', { email: 'new@example.com' });
  add('Bo', 'old@example.com');

  // The link went to the old address, which is Bo's by now, so Bo's news ends and Ann's goes on.
  void press(former);
  expect(getNews()).toEqual([true, false]);
  void press(unsubscribePath(tables, 'Ann'));
  expect(getNews()).toEqual([false, false]);
});

test('only a link that went to a phone ends the news there: anybody can type another’s number', () => {
  const { tables, add, press, getNews } = openList();
  for (const name of ['Ann', 'Bo']) add(name, `${name}@example.com`, '+44 7700 900555');
  // Made without an address, this link counts as one from a mail. What the query says about texts
  // changes nothing.
  void press(unsubscribePath(tables, 'Bo'), '&text=yes');
  expect([getNews(), getNews('sms')]).toEqual([
    [true, false],
    [true, true],
  ]);
  // The third argument is where the link went. Being a number, it ends the texts for both who have
  // it.
  void press(unsubscribePath(tables, 'Bo', '+44 7700 900555'));
  expect(getNews('sms')).toEqual([false, false]);
});
