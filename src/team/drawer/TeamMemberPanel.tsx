/*
 * Renders the top of a team member's drawer: corner buttons, avatar, name, status tag, actions
 * menu and a suggested next step, followed by the children. The status is resolved once per render
 * from the invitation, the archive date and the permission role, and then drives both the tag and
 * the callout through the STATUS table. The actions come from useTeamMemberActions, which is asked
 * twice: for the whole menu and for the few actions that can serve as a next step.
 */
import { type ReactNode, use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { DrawerBackButton, DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { TEAM_LIST_ALLOWED_ACTIONS, TEAM_MEMBER_ACTIONS } from '#src/team/actions/teamMemberActions.ts';
import { useTeamMemberActions } from '#src/team/actions/useTeamMemberActions.ts';
import { __ } from '#src/team/texts.ts';
import { DrawerCallout, type DrawerCalloutConfiguration } from './DrawerCallout.tsx';
import { resolveTeamMemberStatusBadge, type TeamMemberStatusBadge } from './memberWords.ts';
import { useTeamMemberPermissionRole } from './useTeamMemberPermissionRole.ts';

/**
 * Positioned relative so that the absolutely placed corner buttons are measured from this panel
 * and not from some ancestor.
 */
const panel = css({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  padding: '[32px 20px 16px]',
  tablet: { paddingInline: '300' },
});
const head = css({ display: 'grid', justifyItems: 'center', gap: '50', textAlign: 'center' });
const centred = css({ display: 'grid', justifyItems: 'center' });
const CORNER = { position: 'absolute', insetBlockStart: '100' } as const;

/**
 * Typed as a Record over the badge type, so a new badge fails to compile until it has an entry
 * here. The texts are functions so that they are translated at render and not when the module
 * loads. A status without `next`, such as no-access, never gets a callout.
 */
const STATUS: Record<
  TeamMemberStatusBadge,
  { variant?: 'accent' | 'warning' | 'disabled'; text: () => string; next?: (firstName: string) => string }
> = {
  pending: {
    variant: 'accent',
    text: () => __('Invitation pending'),
    next: (firstName) => __('%{firstName} hasn’t accepted the invitation yet.', { firstName }),
  },
  expired: {
    variant: 'warning',
    text: () => __('Invitation expired'),
    next: (firstName) => __('%{firstName} needs a new invitation to sign in.', { firstName }),
  },
  'not-invited': {
    text: () => __('Not invited'),
    next: (firstName) => __('%{firstName} can sign in once you send an invitation.', { firstName }),
  },
  archived: {
    variant: 'disabled',
    text: () => __('Archived'),
    next: (firstName) =>
      __('%{firstName} no longer works here. We’ve kept their past appointments and sales.', { firstName }),
  },
  'no-access': { variant: 'disabled', text: () => __('No access') },
};

/**
 * Limits the callout to actions that can change the status it talks about; anything else stays in
 * the menu.
 */
const NEXT_STEPS = [
  TEAM_MEMBER_ACTIONS.SendInvite,
  TEAM_MEMBER_ACTIONS.ResendInvite,
  TEAM_MEMBER_ACTIONS.Unarchive,
];

/** A suggestion that fits the person's status, if there is one. */
function useCallout(
  { id }: Employee,
  status?: TeamMemberStatusBadge,
): DrawerCalloutConfiguration | undefined {
  // Only the first action returned is used, so the callout offers one button even if several would
  // apply.
  const [action] = useTeamMemberActions(id, NEXT_STEPS);
  const description = status && STATUS[status].next;
  // Both halves are needed: a button without an explanation, or an explanation without something
  // to press, shows nothing. For an expired invitation with a usable action, the result is the
  // warning variant with the qaType team-member-expired.
  if (!action?.onAction || !description) return undefined;
  return {
    variant: status === 'expired' ? 'warning' : 'neutral',
    qaType: `team-member-${status}`,
    description,
    cta: action.label,
    onAction: action.onAction,
  };
}

/** The team member's name and status, with the actions. `children` follow. */
export function TeamMemberPanel({ employee, children }: { employee: Employee; children?: ReactNode }) {
  const { id, name, firstName, title, invitationStatus, deletedAt } = employee;
  // The back button depends on this function being present, so it disappears when there is no
  // previous drawer to return to.
  const { closeDrawer, navigateBackToPreviousDrawer: goBack } = use(DrawerContext);
  const isMobile = useIsMobile();
  const actions = useTeamMemberActions(id, TEAM_LIST_ALLOWED_ACTIONS);
  const { hasNoAccess } = useTeamMemberPermissionRole(employee);
  // An owner's invitation status is withheld, so an owner never shows as pending, expired or not
  // invited, though an archived owner still shows as archived.
  const status = resolveTeamMemberStatusBadge({
    invitationStatus: employee.role === 'owner' ? undefined : invitationStatus,
    isArchived: Boolean(deletedAt),
    hasNoAccess,
  });
  // useCallout is a hook called within the JSX below. It has to stay outside any condition, and no
  // early return may be put above it, or the order of hooks would change between renders.
  return (
    <div className={panel}>
      {goBack && <DrawerBackButton css={{ ...CORNER, insetInlineStart: '100' }} onAction={goBack} />}
      {isMobile && <DrawerCloseButton css={{ ...CORNER, insetInlineEnd: '100' }} onAction={closeDrawer} />}
      <div className={head}>
        <EmployeeAvatar employeeId={id} size="3xl" withOutline={false} css={{ marginBlockEnd: '100' }} />
        <DrawerRecordName>{name}</DrawerRecordName>
        {title && <Text color="neutralFaded">{title}</Text>}
        {status && (
          <Tag variant={STATUS[status].variant} css={{ marginBlockStart: '50' }}>
            {STATUS[status].text()}
          </Tag>
        )}
      </div>
      {actions.length > 0 && (
        <div className={centred}>
          <ActionListDropdown
            actions={actions}
            popoverHeader={name}
            triggerComponent={(ref, props) => (
              <Button
                ref={ref}
                {...props}
                variant="secondary"
                suffix={<Button.IconAffix icon={ChevronDownIcon} />}
              >
                {__('Actions')}
              </Button>
            )}
          />
        </div>
      )}
      <DrawerCallout configuration={useCallout(employee, status)} firstName={firstName} />
      {children}
    </div>
  );
}
