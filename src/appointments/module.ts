/*
 * Connects appointments to the rest of the app as soon as it is imported: it registers the data
 * classes, the page address and the drawer routes. The views are passed as import functions, so
 * their code is loaded separately and not with this module. The first two imports bring in no
 * names and are there for what they do when loaded.
 */
import '#src/appointments/order-card/signInForOrders.ts';
import '#src/appointments/waitlists/signInWaitlist.ts';
import { Appointment } from '#src/appointments/data/Appointment.ts';
import { Booking } from '#src/clients/shared/Booking.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { openedNext } from '#src/core/registry/openedNext.ts';
import { orm } from '#src/core/store/orm.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { APPOINTMENT_DRAWER_PATHS } from './paths.ts';

orm.register(Appointment, Booking);

// The id is optional, so the plain /appointments address also leads to this view, which then
// redirects to the calendar.
moduleRegistry.registerFeature({
  ROOT_URL: '/appointments/:bookingId?',
  RootView: lazyPage(() => import('./link/AppointmentsPageRoutes.tsx')),
});

moduleRegistry.registerRoute(
  APPOINTMENT_DRAWER_PATHS.VIEW,
  loadableWithRetry(() => import('./view-drawer/ViewAppointmentDrawer.tsx'), { isOpenedNext: true }),
  'drawer',
);

// The calendar offers a new appointment only if the registry has a route for this path.
moduleRegistry.registerRoute(
  APPOINTMENT_DRAWER_PATHS.NEW,
  loadableWithRetry(() => import('./edit-drawer/NewAppointmentDrawer.tsx'), { isOpenedNext: true }),
  'drawer',
  'booking',
);
// New appointments start by choosing a service, so the menu is loaded in advance.
openedNext.add(async () => (await import('./booking-items/menu.ts')).loadMenuAhead());

moduleRegistry.registerRoute(
  APPOINTMENT_DRAWER_PATHS.EDIT,
  loadableWithRetry(() => import('./edit-drawer/EditAppointmentDrawer.tsx')),
  'drawer',
  'editing',
);

moduleRegistry.registerRoute(
  APPOINTMENT_DRAWER_PATHS.GROUP,
  loadableWithRetry(() => import('./groups/GroupDrawer.tsx')),
  'drawer',
);

moduleRegistry.registerRoute(
  APPOINTMENT_DRAWER_PATHS.NEW_GROUP,
  loadableWithRetry(() => import('./groups/AddToGroupDrawer.tsx')),
  'drawer',
);

/**
 * Created once and used for two paths, so both share the same component and loader.
 */
const RescheduleDrawer = loadableWithRetry(() => import('./edit-drawer/RescheduleDrawer.tsx'));
moduleRegistry.registerRoute(APPOINTMENT_DRAWER_PATHS.RESCHEDULE, RescheduleDrawer, 'drawer', 'editing');
moduleRegistry.registerRoute(
  APPOINTMENT_DRAWER_PATHS.RESCHEDULE_APPOINTMENT,
  RescheduleDrawer,
  'drawer',
  'editing',
);
