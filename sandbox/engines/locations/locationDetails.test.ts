/*
 * Saves a location's phone number over HTTP and reads it back: an international number returns
 * grouped for reading, and an empty one is accepted and stays empty.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

test('a location’s phone number is written as people read it', async () => {
  const { ask } = await openWorld();
  const save = async (contactNumber: string) => {
    const body = { data: { attributes: { contactNumber } } };
    const { data } = await (await ask('/api/locations/5000001', { method: 'PATCH', body })).json();
    return data.attributes['contact-number'];
  };
  expect(await save('+558132221234')).toBe('+55 81 3222 1234');
  expect(await save('')).toBe('');
});
