/*
 * Shows the bell in the phone's bottom bar. NotificationsCounterButton supplies the count and the
 * link; the count only decides whether there is a badge, and its number isn't passed on.
 */
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { NotificationsCounterButton } from '#src/shell/frame/counterButtons.tsx';
import { __ } from '#src/shell/texts.ts';
import { MobileBottomBar } from './MobileBottomBar.tsx';

export const NotificationsNavigationItem = () => (
  <NotificationsCounterButton
    button={({ count, linkTo }) => (
      <MobileBottomBar.Item
        label={__('Show notifications')}
        icon={BellIcon}
        qaType="notifications-button"
        linkTo={linkTo}
        hasBadge={count > 0}
      />
    )}
  />
);
