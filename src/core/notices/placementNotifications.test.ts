/*
 * Adds four notices to the shared store and checks both their stored order and their order by
 * priority.
 */
import { expect, test } from 'vitest';
import { placementNotificationsStore, topByPriority } from './placementNotifications.ts';

test('the same notice again takes the place of the first one; of equals the earlier one wins', () => {
  const add = (notificationId: string, priority: number, content = '') =>
    placementNotificationsStore.add({
      placementId: 'DESKTOP_TOP',
      notification: { notificationId, priority, content },
    });
  add('guides', 1);
  add('billing', 5);
  add('terms', 5);
  // Replaces the second entry instead of joining the end, so "billing" still stands before "terms"
  // and wins the tie at priority 5.
  add('billing', 5, 'Two details are missing');

  const notices = placementNotificationsStore.getState().DESKTOP_TOP ?? [];
  expect(notices.map(({ notificationId }) => notificationId)).toEqual(['guides', 'billing', 'terms']);
  expect(topByPriority(notices, 1)).toEqual([
    { notificationId: 'billing', priority: 5, content: 'Two details are missing' },
  ]);
  expect(topByPriority(notices)).toHaveLength(3);
});
