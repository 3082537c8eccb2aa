/*
 * Gives the demo a start page whose buttons open drawers, a modal, other pages and notices in the
 * header. What lies over the page is opened by navigating: drawers through addresses from helpers
 * such as drawerUrl, the modal through RenamePageModal, whose Route is rendered at the end of the
 * page. Whole pages are plain links through linkTo.
 */
import { placementNotificationsStore } from '#src/core/notices/placementNotifications.ts';
import { alertsUrl, supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { NavigationHeaderAction } from '#src/shared-ui/navigation-header/NavigationHeaderAction.tsx';
import { field, page, row } from './demoLook.ts';
import { CALENDARS_PATH, CLIENT_DRAWER, FORM_PATH } from './demoPaths.ts';
import { RenamePageModal } from './RenameModal.tsx';

/**
 * Adds three notices to one placement, with priorities 1, 5 and 5, so that both a difference and a
 * tie in priority occur. The label is also the notificationId, so a second press adds the same
 * three ids again and not new ones.
 */
const addNotices = () =>
  Object.entries({ 'Look around': 1, 'Check billing': 5, 'Confirm hours': 5 }).forEach(([label, priority]) =>
    placementNotificationsStore.add({
      placementId: 'DESKTOP_NAVIGATION_HEADER',
      notification: {
        notificationId: label,
        priority,
        // The notice is closed by the callback that its content receives, so pressing it runs
        // closeNotification and nothing else.
        content: ({ closeNotification }) => (
          <NavigationHeaderAction label={label} onAction={closeNotification} />
        ),
      },
    }),
  );

/** Text typed here stays, whatever opens over this page. */
export default function DemoPage() {
  // The address for the notifications is built from window.location inside the click handler, so
  // it starts from the address at that moment and not from the one at the last render.
  return (
    <div className={page}>
      <TitleBlock title="Front desk" description="A page with everything that can lie over one." />
      <TextField label="Note for today" className={field} />
      <div className={row}>
        <Button onAction={() => navigateTo(drawerUrl(CLIENT_DRAWER, { clientId: 'ana' }))}>
          Ana Popescu
        </Button>
        <Button
          variant="secondary"
          onAction={() => navigateTo(drawerUrl(CLIENT_DRAWER, { clientId: 'ben' }))}
        >
          Ben Okafor
        </Button>
        <Button variant="secondary" onAction={() => RenamePageModal.navigateTo()}>
          Rename
        </Button>
      </div>
      <div className={row}>
        <Button variant="secondary" onAction={() => navigateTo(supportDrawerUrl())}>
          Support
        </Button>
        <Button variant="secondary" onAction={() => navigateTo(alertsUrl(window.location))}>
          Notifications
        </Button>
        <Button variant="secondary" linkTo={CALENDARS_PATH}>
          All calendars
        </Button>
        <Button variant="secondary" linkTo={FORM_PATH}>
          Opening hours
        </Button>
        <Button variant="secondary" onAction={addNotices}>
          Header notices
        </Button>
      </div>
      <RenamePageModal.Route />
    </div>
  );
}
