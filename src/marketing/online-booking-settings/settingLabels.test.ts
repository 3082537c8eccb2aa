/*
 * Pins the exact English wording of two label functions, so a change to a text in settingLabels.ts
 * has to be repeated here.
 */
import { expect, test } from 'vitest';
import { getLeadTimeLabel, getMembershipUpsellingLabel } from './settingLabels.ts';

// The last row covers a plan without a name, which must read as an empty string and not as
// undefined.
test.each([
  [{ isUpsellingEnabled: false, upsellingType: 'cheapest' }, 'Off'],
  [{ isUpsellingEnabled: true, upsellingType: 'most_expensive' }, 'Most expensive membership'],
  [{ isUpsellingEnabled: true, upsellingType: 'recurring', paidPlanName: 'Gold' }, 'Gold'],
  [{ isUpsellingEnabled: true, upsellingType: 'recurring' }, ''],
])('%o reads %j', (upselling, label) => expect(getMembershipUpsellingLabel(upselling)).toBe(label));

test('a lead time is a span', () => expect(getLeadTimeLabel(120)).toBe('Up to 2 hours before start time'));
