/*
 * Checks two of the fiscal exports through the REST route, with a seeded salon in Paris and German
 * as the language asked for. It sends a receipt by email first, so that the journal has an event
 * whose time and wording can be compared.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { readCsv } from '#src/core/files/csv.ts';

test('the French files keep one clock, speak the page’s language and name their currency', async () => {
  const { ask, control } = await openWorld();
  await control('seed', { salon: 'Paris' });
  const { saleId } = (await control('seed')).cases['a sale in Paris'];
  const { data } = await (await ask('/api/locations')).json();
  const email = { data: { attributes: { email: 'ann@mail.example' } } };
  expect((await ask(`/api/sales/${saleId}/send-email`, { method: 'PATCH', body: email })).ok).toBe(true);

  async function read(type: string) {
    const query = `locationId=${data[0].id}&dateFrom=2026-03-01&dateTo=2026-03-19`;
    const headers = { 'Accept-Language': 'de-DE' };
    const answer = await ask(`/api/nf525-exports/${type}?${query}`, { headers });
    return readCsv(Buffer.from(await answer.arrayBuffer()));
  }
  const journal = await read('jet-logs');
  expect(journal.columns).toEqual(['Datum', 'Ereignis', 'Beleg']);
  // The journal is sorted by time, so the email that was just sent is its last row, after the sale
  // itself.
  const [time, event] = journal.rows.at(-1)!.cells;
  expect(time).toMatch(/^2026-03-19 12:38:\d\d$/);
  expect(event).toBe('E-Mail gesendet');
  expect((await read('fiscal-entries')).columns).toEqual(['Datum', 'Beleg', 'Netto (EUR)', 'Brutto (EUR)']);
});
