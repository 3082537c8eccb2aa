/*
 * Draws the bar of icon links on a phone: calendar, clients, an add button, sales and the menu.
 * The pages come from the given entries, while the menu's address and open state come from
 * `usePhoneMenu`. The add link keeps the current query string and appears only if the appointment
 * drawer's route is registered.
 */
import { CALENDAR_PATHS } from '#src/core/paths/calendarPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { ActiveMenuIcon, MenuIcon } from './MenuIcon.tsx';
import { IN_PHONE_BAR, type NavigationEntry } from './navigationEntries.ts';
import { phoneBar } from './phoneBarLook.ts';
import { usePhoneMenu } from './usePhoneMenu.ts';
import { __ } from './texts.ts';

const place = css({
  display: 'grid',
  placeItems: 'center',
  width: '700',
  height: '600',
  borderRadius: 'm',
  '&[aria-current]': { color: 'foreground.accent' },
});
const marker = css({
  display: 'grid',
  placeItems: 'center',
  width: '600',
  height: '600',
  borderRadius: 'rounded',
  background: 'background.accent',
  color: 'foreground.onAccent',
  _active: { background: 'background.accentActive' },
});

/**
 * The order in `IN_PHONE_BAR` matters: its first three paths become calendar, clients and sales,
 * and a fourth would not be drawn here.
 */
const [calendar, clients, sales] = IN_PHONE_BAR;
const NEW_APPOINTMENT = CALENDAR_PATHS.NEW_APPOINTMENT_DRAWER;
/**
 * Asked during each render rather than once on import, so routes registered after this module has
 * loaded count too.
 */
const canBook = () => moduleRegistry.hasRoute(NEW_APPOINTMENT);

/** The pages that a thumb reaches; the rest stands in the menu. */
export function PhoneBar({ entries }: { entries: readonly NavigationEntry[] }) {
  const menu = usePhoneMenu();
  const location = useRouterLocation();
  // Gives undefined when the person has no entry for the path, so React draws nothing there. While
  // the menu is open, a page loses its mark: on a sales page with the open menu, only the menu's
  // icon is current.
  const entryAt = (path: string) => {
    const entry = entries.find((candidate) => candidate.path === path);
    return entry && <PhoneBarItem {...entry} isActive={entry.isActive && !menu.isOpen} />;
  };
  return (
    <div className={phoneBar}>
      {entryAt(calendar)}
      {entryAt(clients)}
      {canBook() && (
        <BaseAnchor
          linkTo={`${deriveLocationRoutePath(location.pathname)}/${CALENDAR_PATHS.ADD_MENU_MODAL}${location.search}`}
          className={marker}
          aria-label={__('Add')}
        >
          <PlusIcon size="xl" />
        </BaseAnchor>
      )}
      {entryAt(sales)}
      <PhoneBarItem
        label={__('Menu')}
        path={menu.address}
        icon={menu.isOpen ? ActiveMenuIcon : MenuIcon}
        isActive={menu.isOpen}
      />
    </div>
  );
}

/**
 * The link holds just an icon, so `aria-label` is what gives it a name.
 */
const PhoneBarItem = ({ path, label, icon: ItsIcon, isActive }: NavigationEntry) => (
  <BaseAnchor linkTo={path} className={place} aria-label={label} aria-current={isActive ? 'page' : undefined}>
    <ItsIcon size="xl" />
  </BaseAnchor>
);
