/*
 * Renders the phone's bottom bar: up to three pages, a button for adding, the notifications and
 * the menu. A page appears only if it is among the entries passed in, so its absence there removes
 * it here. The order on screen is that of the JSX, not of IN_PHONE_BAR.
 */
import { ROUTE_PATHS } from '#src/accounts/access/routeTable.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { entryProps } from '#src/shell/frame/entryProps.ts';
import type { NavigationEntry } from '#src/shell/frame/navigationEntries.ts';
import { NavigationGuideTooltip } from '#src/shell/frame/NavigationGuideTooltip.tsx';
import { __ } from '#src/shell/texts.ts';
import { ActiveMenuIcon, MenuIcon } from './MenuIcon.tsx';
import { MobileBottomBar } from './MobileBottomBar.tsx';
import { NotificationsNavigationItem } from './NotificationsNavigationItem.tsx';
import { usePhoneMenu } from './usePhoneMenu.ts';

const { CALENDAR, CLIENTS, SALES } = ROUTE_PATHS;
/** The pages in a phone's bottom bar; all others are in its menu. */
export const IN_PHONE_BAR: readonly string[] = [CALENDAR, CLIENTS, SALES];

/** The pages within reach of the thumb, and the menu for all others. */
export function PhoneBar({ entries }: { entries: readonly NavigationEntry[] }) {
  const menu = usePhoneMenu();
  const location = useRouterLocation();
  const entryAt = (path: string) => {
    const entry = entries.find((candidate) => candidate.path === path);
    if (!entry) return null;
    // While the menu is open, its own item is the selected one, so the page underneath gives up
    // its mark.
    const item = entryProps({ ...entry, isActive: entry.isActive && !menu.isOpen });
    return (
      <NavigationGuideTooltip
        routeUrl={path}
        triggerComponent={({ ref }) => <MobileBottomBar.Item ref={ref} {...item} />}
      />
    );
  };
  // Adding depends on the calendar being among the entries. Its link appends the modal's word to
  // the current route path and keeps the query.
  const hasCalendar = entries.some(({ path }) => path === CALENDAR);
  return (
    <MobileBottomBar qaType="mobile-navigation-wrapper" hasSafeAreaInsetPadding>
      {entryAt(CALENDAR)}
      {entryAt(CLIENTS)}
      {hasCalendar && (
        <MobileBottomBar.ItemAdd
          label={__('Add')}
          qaType="floating-menu-button"
          linkTo={`${deriveLocationRoutePath(location.pathname)}/${CALENDAR_PATHS.ADD_MENU_MODAL}${location.search}`}
        />
      )}
      {entryAt(SALES)}
      <NotificationsNavigationItem />
      <MobileBottomBar.Item
        label={__('Menu')}
        linkTo={menu.address}
        icon={menu.isOpen ? ActiveMenuIcon : MenuIcon}
        isSelected={menu.isOpen}
      />
    </MobileBottomBar>
  );
}
