import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';

test('only the types that both sides know are told, and only to who may see them', async () => {
  const { ask, control } = await openWorld();
  const known = ['NO_SHOW', 'BIRTHDAY', 'PIGEON'].map((type) => `supported_notification_types[]=${type}`);
  const read = () => ask(`/api/${NOTIFICATION_TYPES_RESOURCE}?${known.join('&')}`);
  expect((await (await read()).json()).data).toMatchObject([
    { id: 'NO_SHOW', attributes: { status: 'ENABLED' } },
    { id: 'BIRTHDAY', attributes: { status: 'DISABLED' } },
  ]);
  await control('session', { person: 'stylist' });
  expect((await read()).status).toBe(403);
}, 30_000);
