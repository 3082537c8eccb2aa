import { use } from 'react';
import { openAppSettings } from '#src/core/phone/phoneScreens.ts';
import { PushNotificationsPermissionContext } from '#src/core/phone/PushNotificationsPermissionContext.ts';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { __ } from '#src/shell/texts.ts';

/** Leads to the phone's settings, where notifications are turned on. */
export function PushPermissionBanner() {
  const { pushNotificationsPermissionGranted } = use(PushNotificationsPermissionContext);
  if (pushNotificationsPermissionGranted) return null;
  return (
    <Callout
      id="pushNotificationsPermissions"
      variant="accent"
      icon={BellIcon}
      title={__('Never miss an update')}
      description={__('Mobile app notifications are disabled. Tap to enable.')}
      suffix={
        <Button size="s" variant="secondary" onAction={openAppSettings}>
          {__('Enable')}
        </Button>
      }
    />
  );
}
