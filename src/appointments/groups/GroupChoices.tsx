import { type ComponentProps, use } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { RefusedDrawer } from '#src/appointments/edit-drawer/RefusedDrawer.tsx';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { __ } from '#src/appointments/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { GroupOptionRow } from './GroupOptionRow.tsx';
import { PickingDrawer } from './PickingDrawer.tsx';

interface GroupChoicesProps {
  title: string;
  description?: string;
  options: readonly ComponentProps<typeof GroupOptionRow>[];
}

/** The drawer before a group exists, with the ways to start one. */
export function GroupChoices({ title, description, options }: GroupChoicesProps) {
  const { canBookAppointments } = usePermissions();
  const { navigateBackToPreviousDrawer } = use(DrawerContext);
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
