/*
 * Pins down which connection decides a location's status: an enabled one wins even when a failed
 * one comes before it, while a failed one alone, or one of another location, gives the same result
 * as none.
 */
import { expect, test } from 'vitest';
import { resolveGtoLocationStatus } from './gtoConnections.ts';

const connection = (id: string, locationId: string, status: string) => ({
  id,
  locationId,
  status,
  gtoPosInterfaceName: `POS ${id}`,
});

test.each([
  ['none', [], 'DISABLED', ''],
  [
    'a failed and a working one',
    [connection('1', '7', 'FAILED'), connection('2', '7', 'ENABLED')],
    'ENABLED',
    '2',
  ],
  ['only a failed one', [connection('1', '7', 'FAILED')], 'DISABLED', ''],
  ['another location’s', [connection('1', '8', 'ENABLED')], 'DISABLED', ''],
])('a location with %s', (_, connections, status, id) => {
  expect(resolveGtoLocationStatus({ locationId: '7', connections })).toMatchObject({ status, id });
});
