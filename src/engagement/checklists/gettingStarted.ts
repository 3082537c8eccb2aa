/*
 * Defines the actions offered to somebody new and builds the link for a first appointment.
 * GETTING_STARTED_ACTIONS returns texts and icons at once but wraps every link in a function. The
 * appointment link depends on the clock, so it calls getNow and passes the result to
 * firstAppointmentUrl at each use. The other links don't depend on the time.
 */
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import type { ZonedDateTime } from '#src/core/dates/temporal.ts';
import { CalendarAddIcon } from '#src/design-icons/CalendarAddIcon.tsx';
import { CartIcon } from '#src/design-icons/CartIcon.tsx';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { __ } from '#src/engagement/texts.ts';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';

interface FirstAppointment {
  location: Pick<Location, 'pathname' | 'search'>;
  locationId: string;
  defaultEmployeeId?: string;
  /** On the business's clock, wherever the device is. */
  now: ZonedDateTime;
}

const STEP_MINUTES = 5;

/** The calendar's drawer for a new appointment, at the latest full five minutes. */
export function firstAppointmentUrl({
  location: { search },
  locationId,
  defaultEmployeeId = '',
  now,
}: FirstAppointment) {
  // Rounds down, so the slot never lies in the future: minute 58 gives 58 - 3 = 55, and 55 stays
  // 55. The result can't drop below 0, so hour and date need no adjusting.
  const minute = now.minute - (now.minute % STEP_MINUTES);
  const date = now.toPlainDate().toString();
  // Starts from the current page's query, so parameters that the slot doesn't name are carried
  // along. Those it does name are replaced by set, not added a second time.
  const query = new URLSearchParams(search);
  // The start time is given in seconds counted from 00:00 on the clock face: 09:55 becomes 9 *
  // 3600 + 55 * 60 = 35700. Without a default employee, the parameter is still sent, but empty.
  const slot = {
    date,
    view: 'day',
    calendar_selected_resources: 'e-working',
    location_id: locationId,
    appt_startDate: date,
    appt_startTime: String(now.hour * 3600 + minute * 60),
    appt_employeeId: defaultEmployeeId,
  };
  for (const [key, value] of Object.entries(slot)) query.set(key, value);
  return APPOINTMENT_DRAWER_PATHS.newUrl({ pathname: CALENDAR_PATHS.ROOT, search: `?${query}` });
}

interface GettingStartedAction {
  id: string;
  label: string;
  icon: DesignIconComponent;
  /** Worked out when it is used. */
  link: () => string;
}

/** What can be tried at once. The first appointment needs a location. */
export const GETTING_STARTED_ACTIONS = ({
  getNow,
  locationId,
  ...place
}: Omit<FirstAppointment, 'now' | 'locationId'> & {
  /**
   * Optional here, though firstAppointmentUrl requires it; the condition below proves that it is
   * present before the link is built.
   */
  locationId?: string;
  getNow: () => ZonedDateTime;
}): GettingStartedAction[] => [
  ...(locationId
    ? [
        {
          id: 'first-appointment-btn',
          label: __('Create your first appointment in the calendar'),
          icon: CalendarAddIcon,
          // The clock is read on each call, so two calls minutes apart can give different slots.
          link: () => firstAppointmentUrl({ ...place, locationId, now: getNow() }),
        },
      ]
    : []),
  {
    id: 'checkout-appointment-btn',
    label: __('Check out your appointments to unlock reports that simplify your admin tasks'),
    icon: CartIcon,
    link: () => newSaleUrl(),
  },
  {
    id: 'client-import-btn',
    label: __('Import your clients and instantly book your regulars with the click of a button'),
    icon: UsersIcon,
    link: () => CLIENTS_PATHS.IMPORT,
  },
  {
    id: 'explore-client-notifications-btn',
    label: __('Keep in touch with automatic appointment notifications, ‘thank you’ messages and more'),
    icon: PaperPlaneIcon,
    link: () => AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT,
  },
];
