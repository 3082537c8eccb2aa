/*
 * Sums up one appointment in a row: its services, time, length, team, open forms, status and
 * price. Most of this is worked out from the list of bookings, while the status label, time format
 * and current employee come from stores. Permissions decide whether the row can be pressed.
 * `openAppointment` is exported because the activity feed opens appointments the same way.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { isOpenRequest } from '#src/clients/form-filling/formRequests.ts';
import { __, n__ } from '#src/clients/texts.ts';
import type { FormRequestStatus } from '#src/clients/wire.ts';
import { formatTime } from '#src/core/dates/formatDate.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import type { CustomerAppointmentCardFragment } from '#src/core/graphql/types.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { getStatusLabelTagVariant } from '#src/settings/shared/AppointmentStatusCaption.tsx';
import {
  statusLabelName,
  useAppointmentStatusLabelListStore,
  useFetchAppointmentStatusLabelsOnce,
} from '#src/settings/shared/statusLabels.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { appointmentTotal, formatAppointmentDay } from './appointmentFacts.ts';
import { joinDetails, Row } from './drawerBlocks.tsx';

/**
 * Stretches the colour strip over the full height at the start side. The logical properties move
 * it to the right in right-to-left languages.
 */
const EDGE = { position: 'absolute', insetBlock: '0', insetInlineStart: '0', width: '50' } as const;

/**
 * Reads `window.location` when called, so the link is built from the page the person is on at that
 * moment.
 */
export const openAppointment = (bookingId: string) =>
  navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, bookingId));

/** One visit, in the colour of its first service's group. */
export function AppointmentRow({ appointment }: { appointment: CustomerAppointmentCardFragment }) {
  const { bookings, statusLabelId, primaryBookingId, review, consultationForms } = appointment;
  useFetchAppointmentStatusLabelsOnce();
  // Undefined while the list doesn't contain the label, and also when no id matches. The row then
  // shows no status tag.
  const label = useAppointmentStatusLabelListStore().appointmentStatusLabels.find(
    ({ id }) => id === statusLabelId,
  );
  const moment = useSelector(providerSelectors.providerMoment);
  const today = useToday();
  const timeFormat = useSelector(providerSelectors.getProvider)?.timeFormat;
  const { allCalendars, ownCalendar } = usePermissions();
  const ownId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  // With access to their own calendar only, a person may open the visit if at least one booking is
  // theirs: one out of three is enough.
  const mayOpen = allCalendars || (ownCalendar && bookings.some(({ employee }) => employee?.id === ownId));

  const start = moment(appointment.startDatetime);
  // Takes the latest end, whatever the order of the bookings. If the visit starts at 10:00 and its
  // bookings end at 11:15 and 10:30, the row shows 75 minutes.
  const end = Math.max(...bookings.map(({ endDatetime }) => moment(endDatetime).epochMilliseconds));
  // Add-ons directly follow the service they belong to, so the title keeps the order of the
  // bookings.
  const services = bookings.flatMap(({ service, bookingServiceAddOns }) => [
    service.name,
    ...bookingServiceAddOns.map(({ serviceAddOn }) => serviceAddOn.name),
  ]);
  // The set lists someone who performs two services once. It compares names, so two people with
  // the same full name also appear as one. Bookings without an employee add nothing.
  const team = new Set(bookings.flatMap(({ employee }) => (employee ? fullNameOf(employee) : [])));
  const openForms = consultationForms.filter(({ status }) =>
    isOpenRequest({ status: status as FormRequestStatus }),
  ).length;
  // Relies on at least one booking: with an empty list this line throws.
  const hue = APPOINTMENT_COLOR_KEYS[bookings[0]!.service.appointmentColor];
  // One booking with a "starts at" price and no order item is enough to mark the whole total as a
  // starting price. Once each such booking has an order item, the total is shown as fixed.
  const isEstimate = bookings.some(({ priceType, orderItem }) => priceType === 'STARTS_AT' && !orderItem);

  return (
    <Row
      qaType="appointment-card"
      prefix={<span className={css({ ...EDGE, background: `custom.${hue}.default` })} />}
      title={services.join(comma())}
      description={joinDetails(
        __('%{date}, %{time}', {
          date: formatAppointmentDay(start, today.toZonedDateTime(start.timeZoneId)),
          time: formatTime(start, { timeFormat }),
        }),
        formatDuration({ milliseconds: end - start.epochMilliseconds }, { smallestUnit: 'minute' }),
        [...team].join(comma()),
        review && __('Rated %{rating} out of 5', { rating: review.rating }),
        openForms > 0 && n__('%{count} open form', '%{count} open forms', openForms),
        appointment.note && __('Has a note'),
      )}
      end={
        <>
          {label && <Tag variant={getStatusLabelTagVariant(label)}>{statusLabelName(label)}</Tag>}
          <Price
            font="body-s-semibold"
            noWrap
            price={appointmentTotal(appointment)}
            priceType={isEstimate ? PRICE_TYPE.STARTS_AT : PRICE_TYPE.FIXED}
          />
        </>
      }
      onAction={mayOpen ? () => openAppointment(primaryBookingId) : undefined}
    />
  );
}
