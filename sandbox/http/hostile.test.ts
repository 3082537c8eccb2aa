/*
 * Sends requests to a running sandbox that it has to turn away or keep small: impossible days,
 * huge bodies, foreign host names. The first two tests each open a world and speak through its
 * helpers, while the last uses plain `get`, because it has to set the Host header itself.
 */
import { once } from 'node:events';
import { get, type IncomingMessage } from 'node:http';
import { expect, test } from 'vitest';
import { openWorld, origin } from '#sandbox/openWorld.ts';

// February 2026 has 28 days, so the third row names a day that doesn't exist. The second ends one
// day after 9999-12-31, where ISO dates need a sign and six digits for the year.
test.each([
  ['2026-03-19', '9999-12-31'],
  ['9999-12-31', '+010000-01-01'],
  ['2026-02-30', '2026-03-19'],
])('the days from %s to %s are refused', async (from, to) => {
  const { query } = await openWorld();
  const range = `fromDate: "${from}", toDate: "${to}"`;
  const { errors } = await query(`{ employeeScheduleDays(locationId: "5000001", ${range}) { date } }`);
  expect(errors[0].extensions.code).toBe('BAD_REQUEST');
});

test('what is too large is refused, and what is large is not kept in the log', async () => {
  const { ask, control } = await openWorld();
  // 29,000,000 is below `LARGEST` in readBody.ts but above `LARGEST_READ`, so the 413 concerns
  // JSON that is too long to parse.
  const post = (length: number) => ask('/monitoring', { method: 'POST', body: { text: 'x'.repeat(length) } });
  expect((await post(29_000_000)).status).toBe(413);
  expect((await post(1_000_000)).status).toBe(204);
  expect(JSON.stringify(await control('log')).length).toBeLessThan(1000);

  // 300 × 60,000 makes 18,000,000 characters, more than the 17,000,000 allowed below, so the log
  // can't have kept every body.
  for (let count = 0; count < 300; count++) await post(60_000);
  expect(JSON.stringify(await control('log')).length).toBeLessThan(17_000_000);
});

// The last name begins with localhost but doesn't end with it, and the end decides.
test.each([
  ['localhost:4301', 200],
  ['salon.example', 403],
  ['localhost.salon.example', 403],
])('under the name %s the answer is %i', async (host, status) => {
  const [answer] = await once(get(`${origin}/__sandbox/clock`, { headers: { host } }), 'response');
  expect((answer as IncomingMessage).resume().statusCode).toBe(status);
});
