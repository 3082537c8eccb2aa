/*
 * Registers the calendar with the application when the module is loaded: its entities, its pages
 * and modals, its search entry and the drawer for visibility filters. The first three imports bind
 * no names and are there for what they do on loading. Views and data readers are passed as
 * functions with dynamic imports, so their code is fetched only when one of those is called.
 */
import '#src/calendar/add/offerAppointments.ts';
import '#src/calendar/add/offerSales.ts';
import '#src/calendar/signInWorkingTime.ts';
import { CalendarActionsContextProvider } from '#src/appointments/shared/CalendarActionsContext.tsx';
import { CancellationReason } from '#src/appointments/shared/CancellationReason.ts';
import { ClosedDate } from '#src/calendar/scheduling-settings/ClosedDate.ts';
import { BlockedTimeDrawerProvider } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { openedNext } from '#src/core/registry/openedNext.ts';
import { orm } from '#src/core/store/orm.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CALENDAR_PATHS } from './paths.ts';
import { __ } from './texts.ts';
import { CALENDAR_ACTION } from './wire.ts';

orm.register(ClosedDate, CancellationReason);

/**
 * The values become the alternatives of one optional path segment. With values such as add and
 * edit, the route contains :action(add|edit)?, so a value added to CALENDAR_ACTION is accepted
 * without a change to the route.
 */
const actions = Object.values(CALENDAR_ACTION).join('|');

moduleRegistry.registerFeature({
  // A function, so that the text is looked up when it is needed and not while modules are still
  // loading.
  name: () => __('Calendar'),
  ROOT_URL: `${CALENDAR_PATHS.ROOT}/:action(${actions})?/:calendarActionObjectId?`,
  RootView: lazyPage(() => import('./page/CalendarPage.tsx')),
  readAhead: () => import('./data/readFirstDays.ts'),
  Modals: loadableWithRetry(() => import('./add/CalendarAddMenu.tsx')),
  modalWords: [CALENDAR_PATHS.ADD_MENU_MODAL],
  providers: [CalendarActionsContextProvider, BlockedTimeDrawerProvider],
  navigationIcon: CalendarIcon,
  searchPages: [
    {
      label: () => __('Calendar'),
      route: CALENDAR_PATHS.ROOT,
      icon: CalendarIcon,
      keywords: () => [__('Appointments'), __('Bookings')],
    },
  ],
});

// The import sits inside the callback, so registering it doesn't load the reader.
openedNext.add(async () => (await import('./data/readAppointmentAhead.ts')).readAppointmentAhead());

moduleRegistry.registerRoute(
  CALENDAR_PATHS.VISIBILITY_FILTERS_DRAWER,
  loadableWithRetry(() => import('./visibility-filters/VisibilityFiltersDrawer.tsx')),
  'drawer',
  'form',
);
