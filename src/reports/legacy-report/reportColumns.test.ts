/*
 * Checks what the client column writes for a named client, a nameless one and none.
 */
import { expect, test } from 'vitest';
import { clientColumn } from './reportColumns.tsx';

const interlink = { id: '7', target: 'CUSTOMER_DRAWER' } as const;

test.each([
  ['Ana Reyes', { value: 'Ana Reyes', interlink }, 'Ana Reyes'],
  ['a client without a name', { value: '', interlink }, 'Client'],
  ['nobody', { value: null }, 'Walk-In'],
])('%s stands in a file as on the screen', (_, cell, text) => {
  // As in the export, null goes in as an empty text.
  expect(clientColumn('client', 'Client').write!(cell.value ?? '', cell)).toBe(text);
});
