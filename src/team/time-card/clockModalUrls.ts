// The addresses of the clock modals. The query says whose timesheet they are about.
import { navigateTo } from '#src/core/routing/navigation.ts';
import { leaveTeamModal, teamModalUrl } from '#src/team/actions/teamModalUrls.ts';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';

const ofLocation = (word: string) => `${word}/:locationId`;

const clockModal = (pattern: string) => ({
  open: ({ employeeId, locationId }: Pick<Timesheet, 'employeeId' | 'locationId'>) =>
    navigateTo(teamModalUrl(pattern, [employeeId], { locationId })),
  /** Back to the page below. */
  close: () => leaveTeamModal(pattern),
});

export const clockOutModal = clockModal(ofLocation(TIMESHEET_MODAL_PATHS.CONFIRM_CLOCK_OUT));
export const breakTypesModal = clockModal(ofLocation(TIMESHEET_MODAL_PATHS.BREAK_TYPES_PICKER));
export const endBreaksModal = clockModal(TIMESHEET_MODAL_PATHS.END_BREAKS);
