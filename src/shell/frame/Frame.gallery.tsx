/*
 * Shows the frame in the gallery with fixed data: filled on a wide screen or a phone, with the
 * phone's menu open, and while waiting. The examples hand their entries straight to `Rail`,
 * `PhoneBar` and `PhoneMenu`, so they don't depend on `useNavigationEntries`. Counters come from
 * context providers around the top bar.
 */
import { NewsDrawerContext } from '#src/core/notices/NewsDrawerContext.ts';
import { NotificationsSidebarContext } from '#src/core/notices/NotificationsSidebarContext.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { ChartBarsIcon } from '#src/design-icons/ChartBarsIcon.tsx';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { NavProductsIcon } from '#src/design-icons/NavProductsIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { PhoneBar } from '#src/shell/phone-frame/PhoneBar.tsx';
import PhoneMenu from '#src/shell/phone-frame/PhoneMenu.tsx';
import { FrameLayout } from './FrameLayout.tsx';
import { FrameWaiting } from './FrameWaiting.tsx';
import type { NavigationEntry } from './navigationEntries.ts';
import { Rail } from './Rail.tsx';
import { TopBar } from './TopBar.tsx';

/**
 * One entry is active, one has a badge and one has a long label without a space, so these cases
 * can be seen side by side.
 */
const ENTRIES: NavigationEntry[] = [
  { path: '/calendar', label: 'Calendar', icon: CalendarIcon, isActive: true },
  { path: '/sales', label: 'Sales', icon: ReceiptIcon, isActive: false },
  { path: '/clients', label: 'Clients', icon: UsersIcon, isActive: false },
  { path: '/catalogue', label: 'Catalogue', icon: NavProductsIcon, isActive: false },
  { path: '/quorvel/online-booking', label: 'Onlinebuchungen', icon: GlobeIcon, isActive: false },
  { path: '/marketing', label: 'Marketing', icon: MegaphoneIcon, isActive: false, badgeValue: 3 },
  { path: '/team', label: 'Team', icon: IdentificationCardIcon, isActive: false },
  { path: '/analytics', label: 'Reports', icon: ChartBarsIcon, isActive: false },
  { path: '/setup', label: 'Settings', icon: GearIcon, isActive: false },
];

// A frame fills the window, so this removes the gallery's own margin.
const window = css({ margin: '[-24px]' });

/**
 * `InboxButtons` offers the news only if `openDrawer` is defined, so a function is needed here
 * even though it just shows a toast.
 */
const news = { unreadAlertsCount: 2, openDrawer: () => toastService.addSuccessToast('The news open here') };
/**
 * The providers must surround `TopBar` itself, because the counts reach its buttons through
 * context and not as properties.
 */
const filledBar = (
  <NotificationsSidebarContext value={{ counters: { count: 5 } }}>
    <NewsDrawerContext value={news}>
      <TopBar />
    </NewsDrawerContext>
  </NotificationsSidebarContext>
);

/**
 * `window` in these examples is the class above, which hides the browser's global of that name in
 * this module. `FrameLayout` picks the parts by layout: the phone's bar and menu need a narrow
 * window, and the top bar and rail a wide one.
 */
export default {
  'With every area': () => (
    <div className={window}>
      <FrameLayout
        bar={filledBar}
        rail={<Rail entries={ENTRIES} />}
        phoneBar={<PhoneBar entries={ENTRIES} />}
      >
        {null}
      </FrameLayout>
    </div>
  ),
  'Menu of a phone': () => (
    <div className={window}>
      <FrameLayout
        bar={<TopBar />}
        rail={null}
        phoneBar={<PhoneBar entries={ENTRIES} />}
        phoneMenu={<PhoneMenu entries={ENTRIES} />}
      >
        {null}
      </FrameLayout>
    </div>
  ),
  // Needs no entries or providers for the navigation, because `FrameWaiting` brings its own
  // placeholders.
  Waiting: () => (
    <div className={window}>
      <FrameWaiting />
    </div>
  ),
};
