/*
 * Registers the demo's pages, drawers and announcements with the app's registries. It exports
 * nothing: importing it is what does the work, so it has to run before these addresses can be
 * opened. Views are given as functions around import(), which keeps their code out of the first
 * download until one is needed. Pages go through registerFeature and drawers through
 * registerRoute.
 */
import { lazy } from 'react';
import { announcementRegistry } from '#src/core/notices/announcementRegistry.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import {
  BRACKET_LIST_PATH,
  LIST_PARTS_PATH,
  LISTS_PATH,
  ROW_DRAWER,
  CALENDARS_PATH,
  CLIENT_DRAWER,
  DEMO_PATH,
  FEED_DRAWER,
  FEED_PATH,
  FORM_PATH,
  VISIT_DRAWER,
} from './demoPaths.ts';

// Addresses such as LISTS_PATH fit this pattern too, with "lists" as the component, yet have
// registrations of their own below.
moduleRegistry.registerFeature({
  ROOT_URL: '/dev/gallery/:component?',
  isPublic: true,
  RootView: lazy(() => import('#src/shell/gallery/GalleryPage.tsx')),
});

// The gallery's entry "shell": a small area that registers itself like every other one.
moduleRegistry.registerFeature({
  ROOT_URL: '/dev/gallery/routed-wizard/:step?',
  isPublic: true,
  RootView: lazyPage(async () => ({
    default: (await import('#src/shared-ui/wizard/RoutedWizard.gallery.tsx')).ThreeSteps,
  })),
});
moduleRegistry.registerFeature({
  ROOT_URL: DEMO_PATH,
  RootView: lazyPage(() => import('./DemoPage.tsx')),
});
// Unlike the demo's other pages, this one names an access key.
moduleRegistry.registerFeature({
  ROOT_URL: CALENDARS_PATH,
  RootView: lazyPage(() => import('./CalendarsPage.tsx')),
  access: { keys: 'all_calendars' },
  // In the navigation only when the visit began in this demo.
  ...(window.location.pathname.startsWith(DEMO_PATH) && {
    // The address is read once, while this module runs, so moving into the demo later doesn't add
    // the entry. When it doesn't match, spreading false adds no properties.
    name: () => 'All calendars',
    navigationIcon: CalendarIcon,
  }),
});
// These open once the control page has marked them as pending.
announcementRegistry.register(
  'demo_one',
  loadableWithRetry(async () => ({ default: (await import('./DemoAnnouncement.tsx')).DemoOne })),
);
// The loader wants a default export, so the named one is wrapped in an object. Both announcements
// come from the same file.
announcementRegistry.register(
  'demo_two',
  loadableWithRetry(async () => ({ default: (await import('./DemoAnnouncement.tsx')).DemoTwo })),
);
moduleRegistry.registerFeature({
  ROOT_URL: FORM_PATH,
  RootView: lazyPage(() => import('./FormPage.tsx')),
});

// The third argument makes this a drawer. Its tab is optional, so an address with just the client
// id matches as well.
moduleRegistry.registerRoute(
  CLIENT_DRAWER,
  loadableWithRetry(() => import('./DemoClientDrawer.tsx')),
  'drawer',
);
moduleRegistry.registerRoute(
  VISIT_DRAWER,
  loadableWithRetry(() => import('./DemoVisitDrawer.tsx')),
  'drawer',
);

// The gallery's entry "lists" needs real addresses, so it registers itself as an area.
moduleRegistry.registerFeature({
  ROOT_URL: LISTS_PATH,
  RootView: lazyPage(() => import('./PlainListPage.tsx')),
});
moduleRegistry.registerFeature({
  ROOT_URL: BRACKET_LIST_PATH,
  RootView: lazyPage(() => import('./BracketListPage.tsx')),
});
moduleRegistry.registerFeature({
  ROOT_URL: LIST_PARTS_PATH,
  RootView: lazyPage(() => import('./ListPartsPage.tsx')),
});
// openClient in demoClients.ts builds its links from this same pattern, and rowId reaches
// RowDrawer as a prop.
moduleRegistry.registerRoute(
  ROW_DRAWER,
  loadableWithRetry(() => import('./RowDrawer.tsx')),
  'drawer',
);

// The gallery's entry "feed-drawer".
moduleRegistry.registerFeature({ ROOT_URL: FEED_PATH, RootView: lazyPage(() => import('./FeedPage.tsx')) });
// The optional tab lets FeedPage link both to the bare drawer and to its files.
moduleRegistry.registerRoute(
  FEED_DRAWER,
  loadableWithRetry(() => import('./FeedDrawer.tsx')),
  'drawer',
);
