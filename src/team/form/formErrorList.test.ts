/*
 * Checks how buildFormErrorList merges errors by message and which steps a press takes. In the
 * first test both callbacks write into one array, so the order of opening a section and showing
 * its field is tested too.
 */
import { expect, test, vi } from 'vitest';
import { buildFormErrorList } from './formErrorList.ts';

const SECTIONS = [
  { key: 'personal', fields: ['email', 'emergencyContacts'] },
  { key: 'services', fields: ['serviceIds'] },
];

test('a message stands once, and a press leads to each of its places in turn', () => {
  const steps: string[] = [];
  // nickname and wages belong to no section and are dropped; services matches a section's own key.
  const entries = buildFormErrorList(
    {
      email: 'Required',
      serviceIds: 'Required',
      emergencyContacts: [undefined, { fullName: 'Too long' }],
      services: 'The menu has changed',
      nickname: 'Nobody would find this one',
      wages: 3,
    },
    (key) => steps.push(key),
    SECTIONS,
    (name) => steps.push(name),
  );
  expect(entries.map(({ message }) => message)).toEqual(['Required', 'Too long', 'The menu has changed']);
  entries[0]!.onClick();
  expect(steps).toEqual(['personal', 'email', 'services', 'serviceIds']);
  steps.length = 0;
  entries[1]!.onClick();
  // The index is 1, because the first contact has no error.
  expect(steps).toEqual(['personal', 'emergencyContacts.1.fullName']);
});

test('without errors there is nothing to show', () => {
  expect(buildFormErrorList({ email: undefined }, vi.fn(), SECTIONS, vi.fn())).toEqual([]);
});
