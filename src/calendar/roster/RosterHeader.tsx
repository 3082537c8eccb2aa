/*
 * Builds the roster's title bar with its two groups of actions: adding things, and going to the
 * scheduling settings. Each group is a list already filtered by the person's rights, and an empty
 * list means that its button isn't shown. On wide screens the lists open as dropdown menus through
 * ActionMenu; on a phone the same lists open as sheets.
 */
import { use, useState } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext, usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { ClosedPeriodModal } from '#src/calendar/scheduling-settings/ClosedPeriodModal.tsx';
import { openNewTimeOff } from '#src/calendar/shared/workingTimeDrawers.ts';
import { __ } from '#src/calendar/texts.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { DoorIcon } from '#src/design-icons/DoorIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { SunIcon } from '#src/design-icons/SunIcon.tsx';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { getSettingsPages } from '#src/settings/shared/settingsPages.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { ActionMenu, type RosterAction } from './ActionMenu.tsx';
import { AssignTeamModal } from './AssignTeamModal.tsx';
import type { Roster } from './useRoster.ts';

/**
 * The order of the entries here is the order in the menu and in the sheet.
 */
function useRosterAddActions({ date, variant, member, location }: Roster): RosterAction[] {
  const { roster, rosterManageOwn, employees, closedDays } = usePermissions();
  const isByLocation = variant === 'location';
  // An entry whose condition fails leaves a falsy value in the array; the flatMap at the end turns
  // it into nothing, so callers get real actions and no gaps.
  return [
    (roster || rosterManageOwn) && {
      key: 'add-time-off',
      label: __('Time off'),
      icon: SunIcon,
      // When the roster shows one location's team, no single person is meant, so no id is passed.
      // Otherwise the time off starts with the member whose roster is shown.
      onAction: () => openNewTimeOff(date, isByLocation ? undefined : member?.id),
    },
    closedDays && {
      key: 'add-closed-period',
      label: __('Closed period'),
      icon: DoorIcon,
      onAction: () => ClosedPeriodModal.navigateTo([date]),
    },
    employees &&
      isByLocation &&
      location && {
        key: 'assign-team-members',
        label: __('Assign team members'),
        icon: UsersIcon,
        // The page mounts this modal's route for the same right and only with a location, so the
        // entry needs both. It also needs the location view, where the rows are team members.
        onAction: () => AssignTeamModal.navigateTo(),
      },
    employees && {
      key: 'add-team-member',
      label: __('New team member'),
      icon: UserPlusIcon,
      onAction: () => navigateTo(TEAM_PATHS.ADD),
    },
  ].flatMap((action) => action || []);
}

/**
 * Gives one action or none. It takes both a right from the list below and at least one scheduling
 * page the person may open, so the link can't lead to an empty section.
 */
function useRosterMoreActions(): RosterAction[] {
  const rights = usePermissions();
  const isAllowed =
    rights.businessSettings ||
    rights.manageBlockedTimeTypes ||
    rights.clientSettings ||
    rights.closedDays ||
    rights.onlineBooking ||
    rights.pointOfSaleSettings ||
    rights.canBookAppointments;
  const held = use(PermissionsContext);
  // With any: true, one of a page's permissions is enough for that page to count.
  const hasPage = getSettingsPages('scheduling').some(({ permissions }) =>
    hasPermissions(held, { keys: permissions, any: true }),
  );
  if (!isAllowed || !hasPage) return [];
  const onAction = () => navigateTo(SETTINGS_PATHS.SCHEDULING);
  return [{ key: 'scheduled-shifts', label: __('Scheduling settings'), icon: GearIcon, onAction }];
}

/**
 * The label serves both as the button's text and as the name of the menu for screen readers. The
 * remaining props go to the button first, so those set after them here can't be overridden.
 */
const MenuButton = ({
  label,
  actions,
  ...button
}: { label: string; actions: RosterAction[] } & Pick<ButtonProps, 'variant' | 'qaType'>) => (
  <ActionMenu label={label} actions={actions}>
    {({ triggerRef, menuOpen, open }) => (
      <Button
        {...button}
        ref={triggerRef}
        icon={ChevronDownIcon}
        iconPosition="right"
        aria-haspopup="menu"
        aria-expanded={menuOpen}
        onAction={open}
      >
        {label}
      </Button>
    )}
  </ActionMenu>
);

interface ActionsSheetProps {
  title: string;
  actions: readonly RosterAction[];
  isOpen: boolean;
  onClose: () => void;
  /**
   * Called after the action itself. Without it, choosing an entry doesn't close the sheet from
   * here.
   */
  onChosen?: () => void;
}

/**
 * Title, isOpen and onClose are passed straight on to the modal, so the sheet keeps no state of
 * its own.
 */
const ActionsSheet = ({ actions, onChosen, ...modal }: ActionsSheetProps) => (
  <Modal {...modal} mobileHeight="hug">
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <Menu>
          <Menu.List>
            {actions.map(({ key, label, icon: ItsIcon, onAction }) => (
              <Menu.Item
                key={key}
                qaType={key}
                label={label}
                prefix={ItsIcon && <ItsIcon />}
                onAction={() => {
                  // The action runs before the sheet is told to close; if it throws, onChosen
                  // isn't called and the sheet stays.
                  onAction();
                  onChosen?.();
                }}
              />
            ))}
          </Menu.List>
        </Menu>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

export function RosterHeader({ roster, isScrolled }: { roster: Roster; isScrolled: boolean }) {
  const add = useRosterAddActions(roster);
  const more = useRosterMoreActions();
  // One value for both sheets, so they can't be open together; undefined means that both are
  // closed.
  const [sheet, setSheet] = useState<'add' | 'more'>();
  const close = () => setSheet(undefined);
  const isMobile = useIsMobile();
  const title = (
    <Text as="h1" font={isMobile ? 'header-xs-semibold' : 'header-l-semibold'} css={{ flex: '1' }}>
      {__('Scheduled shifts')}
    </Text>
  );

  // The sheets aren't rendered in this branch, as both buttons bring their own menu.
  if (!isMobile) {
    return (
      <Flex alignItems="center" gap="100">
        {title}
        {more.length > 0 && <MenuButton variant="secondary" label={__('Options')} actions={more} />}
        {add.length > 0 && <MenuButton qaType="add-button" label={__('Add')} actions={add} />}
      </Flex>
    );
  }
  // Once the table is scrolled, the add button hides its label to leave more room. The add sheet
  // gets close as onChosen because some of its actions, such as new time off, open on top of this
  // page, and the sheet would otherwise remain. The other sheet's only action navigates to the
  // settings.
  return (
    <Flex alignItems="center" gap="50">
      <Button variant="tertiary" icon={ArrowLeftIcon} isLabelHidden onAction={() => navigateBack()}>
        {__('Back')}
      </Button>
      {title}
      {more.length > 0 && (
        <Button variant="secondary" icon={DotsThreeIcon} isLabelHidden onAction={() => setSheet('more')}>
          {__('More')}
        </Button>
      )}
      {add.length > 0 && (
        <Button
          variant="secondary"
          qaType="add-button"
          icon={PlusIcon}
          iconPosition="left"
          isLabelHidden={isScrolled}
          onAction={() => setSheet('add')}
        >
          {__('Add')}
        </Button>
      )}
      <ActionsSheet
        title={__('Add')}
        actions={add}
        isOpen={sheet === 'add'}
        onClose={close}
        onChosen={close}
      />
      <ActionsSheet title={__('More')} actions={more} isOpen={sheet === 'more'} onClose={close} />
    </Flex>
  );
}
