/*
 * Checks that findFaults accepts financial figures dated today and refuses those dated tomorrow,
 * with the clock set to midday on 19 March 2026.
 */
import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { fieldConfigurationsFor } from './fieldConfigurations.ts';
import { findFaults } from './onboarding.ts';

test.each([
  ['2026-03-19', false],
  ['2026-03-20', true],
])('figures up to %s are refused on 19 March: %s', (value, isRefused) => {
  const visit = new Visit('/api?sandbox-world=figures', {});
  visit.world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const fields = [{ key: 'organization.financialReport.dateOfFinancialData', value }];
  // Number turns the expected refusal into a count of faults, 0 or 1.
  expect(findFaults(visit, fieldConfigurationsFor('FR', 'ORGANIZATION'), fields)).toHaveLength(
    Number(isRefused),
  );
});
