/*
 * Shows a title and a list of large option rows for starting or joining a group. It knows nothing
 * about what the options do: callers pass the actions in, and this component adds the frame, the
 * way back and the check of the booking permission. Both the drawer for a new group and the one
 * for an existing appointment use it.
 */
import { type ComponentProps, use } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { RefusedDrawer } from '#src/appointments/edit-drawer/RefusedDrawer.tsx';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { __ } from '#src/appointments/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { PickingDrawer } from './PickingDrawer.tsx';

interface GroupOptionRowProps {
  /**
   * The result is ignored, so asynchronous actions can be passed as they are. Their errors have to
   * be dealt with elsewhere.
   */
  onAction: () => unknown;
  icon: DesignIconComponent;
  title: string;
  /**
   * Doubles as the React key in GroupChoices, so it must be unique among the options.
   */
  qaType: string;
}

const GroupOptionRow = ({ onAction, icon, title, qaType }: GroupOptionRowProps) => (
  <ListItem variant="medium" onAction={onAction} qaType={qaType}>
    <ListItem.Prefix leftSection={<Avatar icon={icon} size="2xl" variant="accentBackground" />} />
    <ListItem.Content>
      <ListItem.Content.Label label={title} />
    </ListItem.Content>
  </ListItem>
);

interface GroupChoicesProps {
  title: string;
  description?: string;
  options: readonly ComponentProps<typeof GroupOptionRow>[];
}

/** The drawer before a group exists, with the ways to start one. */
export function GroupChoices({ title, description, options }: GroupChoicesProps) {
  const { canBookAppointments } = usePermissions();
  const { navigateBackToPreviousDrawer } = use(DrawerContext);
  // Without the permission the options aren't drawn at all, so none of their actions can be
  // started from here.
  if (!canBookAppointments) return <RefusedDrawer header={__('You can’t book appointments')} isForbidden />;
  return (
    <PickingDrawer label={title}>
      <Drawer.View.Primary>
        <StepHeader title={title} description={description} onBack={navigateBackToPreviousDrawer} />
        <Drawer.Body isPadded>
          <Flex direction="vertical" gap="150">
            {options.map((option) => (
              <GroupOptionRow key={option.qaType} {...option} />
            ))}
          </Flex>
        </Drawer.Body>
      </Drawer.View.Primary>
    </PickingDrawer>
  );
}
