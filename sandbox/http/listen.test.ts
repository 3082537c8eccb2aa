/*
 * Checks that `listen` falls back to another port when the wished one is taken.
 */
import { createServer } from 'node:http';
import { expect, onTestFinished, test } from 'vitest';
import { listen } from './listen.ts';

test('of two that want a port at the same moment one gets another', async () => {
  const servers = [createServer(), createServer()];
  onTestFinished(() => servers.forEach((server) => void server.close()));
  const probe = createServer();
  const wished = Number(new URL(await listen(probe, 0)).port);
  // The probe has to release its port first, or neither server could get it and the last check
  // would fail.
  await new Promise((resolve) => probe.close(resolve));

  const origins = await Promise.all(servers.map((server) => listen(server, wished)));
  expect(new Set(origins).size).toBe(2);
  expect(origins).toContain(`http://127.0.0.1:${wished}`);
});
