/*
 * Lets the user rearrange the present team members in the shared reorder dialog: the store
 * supplies the people, `moveTeamMember` is the call that saves, and both success and dismissal
 * lead through `close`.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { SettingsReorderModal } from '#src/settings/shared/SettingsReorderModal.tsx';
import { TeamMemberName } from '#src/settings/shared/teamMemberCells.tsx';
import { moveTeamMember } from '#src/team/data/teamCommands.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';

/**
 * Shared by both endings of the dialog, so saving and cancelling leave the user in the same place.
 */
const close = () => navigateBack(TEAM_PATHS.ROOT, { strict: true });

/** Sets the order of the team in lists, pickers and the calendar's columns. */
export default function TeamOrderModal() {
  return (
    <SettingsReorderModal
      title={__('Team order')}
      entities={useSelector(employeeSelectors.getPresentEmployeeList)}
      renderItemContent={(employee) => <TeamMemberName {...employee} />}
      successMessage={__('Team order updated')}
      reorderApiCall={moveTeamMember}
      onSuccess={close}
      onDismiss={close}
    />
  );
}
