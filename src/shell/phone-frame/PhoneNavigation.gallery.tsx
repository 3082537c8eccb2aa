/*
 * Shows the parts of the phone's navigation with sample data, each under the name that is its key
 * in the default export. The gallery finds the file by its ending and loads that object through
 * galleryEntries. Most samples are written in place; the two that need hooks are components of
 * their own. Texts are plain English and don't go through the translation function.
 */
import { useState } from 'react';
import { NotificationsSidebarContext } from '#src/core/notices/NotificationsSidebarContext.ts';
import { useStatusBarStyleToggle } from '#src/core/phone/useStatusBarStyleToggle.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { HeaderActionPortal } from '#src/shared-ui/navigation-header/HeaderActionPortal.tsx';
import { MobileHeaderAction } from '#src/shared-ui/navigation-header/MobileHeaderAction.tsx';
import { NavigationHeader } from '#src/shared-ui/navigation-header/NavigationHeader.tsx';
import { ActiveLinkMatcher } from '#src/shared-ui/navigation/ActiveLinkMatcher.tsx';
import { NavigationBadge } from '#src/shared-ui/navigation/NavigationBadge.tsx';
import { NavigationStatusTag } from '#src/shared-ui/navigation/NavigationStatusTag.tsx';
import { UserMenuRow } from '#src/shared-ui/navigation/UserMenuRow.tsx';
import { MobileBottomBar } from './MobileBottomBar.tsx';
import { MobileMenuGrid } from './MobileMenuGrid.tsx';
import { NotificationsNavigationItem } from './NotificationsNavigationItem.tsx';

/**
 * The sample links lead to this gallery page itself, so following one doesn't leave it. The last
 * segment is the name that entries.ts derives from the file name, so renaming the file means
 * changing this too.
 */
const HERE = '/dev/gallery/phone-navigation';
/**
 * Labels serve as keys as well, so they must differ. Five tiles leave the last row incomplete with
 * two or three in a row.
 */
const TILES = ['Messages', 'Catalogue', 'Marketing', 'Team', 'Reports'];

/**
 * The counter is shown in the page while the button is rendered through the portal, which proves
 * that an action in the header still changes the state of the page that owns it. Both forms of the
 * button, for phones and for wider screens, call the same function.
 */
function PageWithAction() {
  const [added, setAdded] = useState(0);
  const add = () => setAdded(added + 1);
  return (
    <>
      <NavigationHeader title="Suppliers" />
      <p>{added} added</p>
      <HeaderActionPortal position="right">
        {(isMobile) =>
          isMobile ? (
            <MobileHeaderAction iconComponent={PlusIcon} aria-label="Add supplier" onAction={add} />
          ) : (
            <Button onAction={add}>Add supplier</Button>
          )
        }
      </HeaderActionPortal>
    </>
  );
}

/** Below a light layer, the phone's status bar has dark text again. */
function DarkTop() {
  const { onToggle } = useStatusBarStyleToggle();
  // The toggle event also fires on closing, so the hook is told the element's actual state each
  // time instead of assuming that it opened.
  return (
    <details onToggle={({ currentTarget }) => onToggle(currentTarget.open)}>
      <summary>Options</summary>
      Share
    </details>
  );
}

/**
 * Each value must be a component without required props, as the States type in entries.ts expects.
 */
export default {
  'An action in the header': PageWithAction,
  // Only the first tile, with index 0, gets a badge of 3; the others pass 0 and so show that zero
  // leaves the badge out.
  Tiles: () => (
    <MobileMenuGrid>
      {TILES.map((label, index) => (
        <MobileMenuGrid.Item
          key={label}
          label={label}
          icon={ChatIcon}
          linkTo={HERE}
          badgeValue={index ? 0 : 3}
          qaType="tile"
        />
      ))}
    </MobileMenuGrid>
  ),
  'Bottom bar': () => (
    <NotificationsSidebarContext value={{ counters: { count: 2 } }}>
      <MobileBottomBar>
        <MobileBottomBar.Item label="Day" icon={CalendarIcon} linkTo={HERE} badgeValue={0} isSelected />
        <MobileBottomBar.Item label="Chats" icon={ChatIcon} linkTo={HERE} badgeValue={3} />
        <MobileBottomBar.ItemAdd label="New" linkTo={HERE} />
        <NotificationsNavigationItem />
      </MobileBottomBar>
    </NotificationsSidebarContext>
  ),
  // The marks side by side: the red dot and a tag for each of three statuses.
  Marks: () => (
    <Flex gap="200">
      <NavigationBadge showRedDot size="l" />
      <NavigationStatusTag status="active" />
      <NavigationStatusTag status="pending" />
      <NavigationStatusTag status="not eligible" />
    </Flex>
  ),
  'Where you are': () => (
    <ActiveLinkMatcher exact linkTo={HERE}>
      {({ isLinkActive }) => (
        <a href={HERE} aria-current={isLinkActive && 'page'}>
          Phone navigation
        </a>
      )}
    </ActiveLinkMatcher>
  ),
  'A dark top': DarkTop,
  'Call to action': () => (
    <UserMenuRow icon={GlobeIcon} onAction={() => history.back()}>
      Publish your profile
    </UserMenuRow>
  ),
};
