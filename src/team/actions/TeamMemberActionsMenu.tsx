/*
 * Shows a button that opens a dropdown with the actions offered for one team member. The hook
 * decides from the member, the signed-in person's rights and `allowed` which actions there are,
 * and the component adds the look of the trigger: an icon on mobile, a labelled pill elsewhere.
 */
import { type ComponentProps, memo } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { __ } from '#src/team/texts.ts';
import { TEAM_LIST_ALLOWED_ACTIONS, type TeamMemberAction } from './teamMemberActions.ts';
import { useTeamMemberActions } from './useTeamMemberActions.ts';

interface TeamMemberActionsMenuProps extends Pick<ComponentProps<typeof ActionListDropdown>, 'placement'> {
  employeeId: string;
  /** For screen readers, since every row has such a button. */
  name: string;
  /**
   * Sets the order of the menu too. Pass a constant array, because a new one on each render would
   * defeat `memo`.
   */
  allowed?: readonly TeamMemberAction[];
}

/** The actions on a team member. Renders nothing if there are none. */
export const TeamMemberActionsMenu = memo(function TeamMemberActionsMenu({
  employeeId,
  name,
  allowed = TEAM_LIST_ALLOWED_ACTIONS,
  placement = 'bottom start',
}: TeamMemberActionsMenuProps) {
  const isMobile = useIsMobile();
  const actions = useTeamMemberActions(employeeId, allowed);
  // Spread after the dropdown's own trigger props, so these values win where both set the same
  // one. The arrow follows `isOpen`, while the mobile icon stays the same.
  const lookOf = (isOpen: boolean): ButtonProps =>
    isMobile
      ? { variant: 'tertiary', size: 'l', icon: DotsThreeIcon, isLabelHidden: true }
      : {
          variant: 'secondary',
          size: 'm',
          shape: 'pill',
          icon: isOpen ? ChevronUpIcon : ChevronDownIcon,
          iconPosition: 'right',
        };
  // The comparison matters: a bare `actions.length &&` would render a 0 for an empty list.
  return (
    actions.length > 0 && (
      <ActionListDropdown
        actions={actions}
        placement={placement}
        popoverHeader={name}
        triggerComponent={(ref, props, isOpen) => (
          <Button
            ref={ref}
            {...props}
            {...lookOf(isOpen)}
            qaType="actions"
            aria-label={__('Actions for %{name}', { name })}
          >
            {__('Actions')}
          </Button>
        )}
      />
    )
  );
});
