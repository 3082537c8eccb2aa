// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { ALL_ROWS_CONFIG, EMPTY_ROWS_CONFIG } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { normalizeTeamMemberSelection } from '#src/settings/shared/teamSelection.ts';
import { isInSetup } from './setupSteps.ts';
import { formatLockDuration, toPinSwitchingFormValues, toPinSwitchingInput } from './setupValues.ts';

const TEAM = [{ id: '1' }, { id: '2' }, { id: '3' }];

// 90 shows why whole minutes matter: it would be 1.5 minutes, so it stays in seconds.
test.each([
  [30, '30 seconds'],
  [60, '1 minute'],
  [90, '90 seconds'],
  [300, '5 minutes'],
])('%i seconds read "%s"', (seconds, text) => expect(formatLockDuration(seconds)).toBe(text));

// An exclusion has to go out as the ids that remain. The last case names all three ids, out of
// order, and still has to go out as everybody.
test.each([
  ['one', { ...EMPTY_ROWS_CONFIG, included: ['2'] }, { allEmployeesSelected: false, employeeIds: ['2'] }],
  [
    'all but one',
    { ...ALL_ROWS_CONFIG, excluded: ['2'] },
    { allEmployeesSelected: false, employeeIds: ['1', '3'] },
  ],
  ['all, one by one', { ...EMPTY_ROWS_CONFIG, included: ['3', '1', '2'] }, { allEmployeesSelected: true }],
])('choosing %s', (_, selection, selector) => {
  // Follows the wizard's order, in which a selection is normalised before it is converted. The
  // other values are the defaults, as there is no configuration.
  const values = {
    ...toPinSwitchingFormValues(null),
    teamMembers: normalizeTeamMemberSelection(selection, TEAM),
  };
  expect(toPinSwitchingInput(values, TEAM).selector).toEqual(selector);
});

// A path below a step counts as inside, while the parent of the steps doesn't.
test.each([
  ['/setup/team/pin-switching/summary', true],
  ['/setup/team/pin-switching/lock-screen/preview', true],
  ['/setup/team/pin-switching', false],
  ['/user-account/workspaces/5/settings/get-new-pin', false],
])('%s lies within the setup: %s', (path, isWithin) => expect(isInSetup(path)).toBe(isWithin));
