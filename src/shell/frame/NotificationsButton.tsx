/*
 * A bell button whose link to the alerts is built from the router's location, so the address is
 * worked out again when that location changes.
 */
import { alertsUrl } from '#src/core/paths/engagementPaths.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from './texts.ts';

export const NotificationsButton = () => (
  <Button variant="tertiary" icon={BellIcon} isLabelHidden linkTo={alertsUrl(useRouterLocation())}>
    {__('Notifications')}
  </Button>
);
