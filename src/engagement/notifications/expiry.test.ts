import { beforeEach, expect, test, vi } from 'vitest';
import { getNotificationExpiryLabel } from './expiry.ts';

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-03-19T11:38:00Z') }));

test.each([
  ['2026-03-19T11:00:00Z', 'Expires in 7 days'],
  ['2026-03-14T23:59:00Z', 'Expires in 2 days'],
  ['2026-03-13T00:01:00Z', 'Expires in 1 day'],
  ['2026-03-12T11:38:00Z', 'Expires today'],
  ['2026-03-12T11:37:00Z', 'Expired'],
])('what happened at %s: %s', (createdAt, label) =>
  expect(getNotificationExpiryLabel(createdAt)).toBe(label),
);
