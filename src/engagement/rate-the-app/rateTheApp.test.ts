/*
 * Follows three attempts through the shared store: the first comes before any permission, the
 * second uses it up on the latest trigger, and the third finds none left.
 */
import { expect, test, vi } from 'vitest';
import { rateTheApp } from './rateTheApp.ts';

test('one yes of the server is good for one question, put by whoever signed in last', () => {
  const [early, late] = [vi.fn(), vi.fn()];
  rateTheApp.registerRateTheAppModalTrigger(early);
  rateTheApp.attemptToDisplayTheRateTheAppModal();
  rateTheApp.setIsEligible(true);
  rateTheApp.registerRateTheAppModalTrigger(late);
  rateTheApp.attemptToDisplayTheRateTheAppModal();
  rateTheApp.attemptToDisplayTheRateTheAppModal();
  expect([early.mock.calls.length, late.mock.calls.length]).toEqual([0, 1]);
});
