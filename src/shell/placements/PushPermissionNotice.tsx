/*
 * A callout that asks people to turn notifications on, and that stays away once it has been
 * closed. Tapping "Enable" only opens the settings: the callout itself stays until its parent
 * stops rendering it.
 */
import { useState } from 'react';
import { openAppSettings } from '#src/core/phone/phoneScreens.ts';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { isPushBannerClosed, rememberPushBannerClosed } from '#src/shell/push/pushBannerState.ts';
import { __ } from '#src/shell/texts.ts';

/** Opens the phone's settings, where notifications can be turned on. */
export default function PushPermissionNotice() {
  // The function is passed uncalled, so React reads the storage on the first render only; later
  // changes there don't affect a mounted notice.
  const [isClosed, setClosed] = useState(isPushBannerClosed);
  if (isClosed) return null;
  function close() {
    // The stored mark covers later mounts, and the state hides the notice now.
    rememberPushBannerClosed();
    setClosed(true);
  }
  return (
    <Callout
      id="pushNotificationsPermissions"
      variant="accent"
      icon={BellIcon}
      title={__('Never miss an update')}
      description={__('Mobile app notifications are disabled. Tap to enable.')}
      suffix={
        <>
          <Button size="s" variant="secondary" onAction={openAppSettings}>
            {__('Enable')}
          </Button>
          <Button size="s" variant="tertiary" icon={CloseIcon} isLabelHidden onAction={close}>
            {__('Close')}
          </Button>
        </>
      }
    />
  );
}
