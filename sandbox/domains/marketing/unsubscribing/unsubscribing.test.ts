import { expect, test } from 'vitest';
import { unsubscribePath } from '#sandbox/engines/automatedMessages/write.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { newClient } from '#sandbox/model/clients.ts';
import unsubscribing from './rest.ts';

test('a link ends the news at the address to which it went, not at the one that the client has since', () => {
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const { world, tables, workspace } = new Visit(address, {});
  const add = (id: string, email: string) => {
    const client = { id, email, businessId: workspace.id, firstName: id, createdAt: '2026-01-01' };
    tables.clients.add(newClient(client));
    changeMarketingConsent(world, id, { email: true }, null);
  };
  const press = (path: string) => {
    const params = { key: path.split('/').at(-1)! };
    return unsubscribing.routes['POST /:key']!(Object.assign(new Visit(address, {}), { params, body: {} }));
  };
  const getNews = () => ['Ann', 'Bo'].map((id) => tables.clients.need(id).marketingConsent.email);
  add('Ann', 'old@example.com');
  const former = unsubscribePath(tables, 'Ann');
  tables.clients.change('Ann', { email: 'new@example.com' });
  add('Bo', 'old@example.com');

  void press(former);
  expect(getNews()).toEqual([true, false]);
  void press(unsubscribePath(tables, 'Ann'));
  expect(getNews()).toEqual([false, false]);
});
