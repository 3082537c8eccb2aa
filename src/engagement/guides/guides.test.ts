// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { findTip } from './findTip.ts';
import { summariseGuides } from './useOnboardingGuides.ts';

const guide = (status: string) => ({ status });

test.each([
  ['nobody has answered yet', undefined, false, false],
  ['there are none', [], false, true],
  ['one was skipped, the others are done', ['COMPLETED', 'SKIPPED'], true, true],
  ['one is left', ['COMPLETED', 'OPEN'], true, false],
])('%s', (_, statuses, hasNewOnboardingGuides, allGuidesAreCompleted) =>
  expect(summariseGuides(statuses?.map(guide))).toEqual({ hasNewOnboardingGuides, allGuidesAreCompleted }),
);

const BOOKING = ['selectService', 'selectClient'];

test.each([
  ['beside the drawer the service comes first', 'right', '/calendar/drawer/x', BOOKING, 'selectService'],
  ['below, the client does', 'bottom', '/calendar/drawer/x', BOOKING, 'selectClient'],
  ['on a phone, too', 'screen', '/calendar/drawer/x', BOOKING, 'selectClient'],
  [
    'with the client found, the service is left',
    'bottom',
    '/calendar/drawer/x',
    ['selectService'],
    'selectService',
  ],
  ['the calendar asks for a slot', 'right', '/calendar', ['/calendar'], 'selectSlotToBookAppointment'],
  ['from elsewhere the way leads to the calendar', 'right', '/clients', ['/calendar'], '/calendar'],
  [
    'over a drawer that has nothing to do with it, the guide is silent',
    'right',
    '/clients/drawer/x',
    [],
    undefined,
  ],
] as const)('%s', (_, variant, path, anchors, id) => {
  const isDone = (item: string) => item === 'SERVICE_ADDED';
  expect(findTip({ type: 'FIRST_APPOINTMENT', isDone, variant, anchors, path })?.id).toBe(id);
});

test.each([
  ['somebody is being added', false, '/team/add', undefined],
  ['they are being invited', true, '/team/5/summary', undefined],
  ['that is over', true, '/team', 'teamMemberAdded'],
])('of a first colleague, while %s', (_, isAdded, path, id) => {
  const situation = { type: 'FIRST_COLLEAGUE', variant: 'right', anchors: [] } as const;
  expect(findTip({ ...situation, isDone: () => isAdded, path })?.id).toBe(id);
});

test('with an empty menu it first leads to a service, wherever the person is', () => {
  const situation = { type: 'FIRST_APPOINTMENT', isDone: () => false, variant: 'right' } as const;
  expect(findTip({ ...situation, path: '/calendar', anchors: ['/catalogue'] })?.id).toBe('/catalogue');
  const inMenu = ['/catalogue', 'CREATE_NEW_SERVICE'];
  expect(findTip({ ...situation, path: '/catalogue/services', anchors: inMenu })?.id).toBe(
    'CREATE_NEW_SERVICE',
  );
});
