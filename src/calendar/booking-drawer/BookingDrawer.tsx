/*
 * Shows a booked appointment in a drawer: its time, status, client, services and note. The outer
 * component loads the appointment and shows a waiting or error state until there is data; the
 * inner one can then rely on a complete record. The header takes its color and status name from
 * the label that the business has set up, and falls back to the standard booking status.
 */
import { use } from 'react';
import {
  useAppointmentStatusLabelListStore,
  useFetchAppointmentStatusLabelsOnce,
} from '#src/appointments/shared/statusLabels.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { parseWallclockDateTime } from '#src/calendar/data/clockReading.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import { __ } from '#src/calendar/texts.ts';
import { BookedServices } from './BookedServices.tsx';
import { type BookedAppointment, useBookedAppointment } from './useBookedAppointment.ts';

// The band lends its ink, so the pill suits every colour that a business may choose.
const status: StyleObject = {
  background: '[color-mix(in srgb, currentColor 14%, transparent)]',
  color: 'inherit',
  borderRadius: 'rounded',
  textStyle: 'body.s.semibold',
};

/**
 * Takes the id of one booking but shows the whole appointment that it belongs to, with every
 * booking in it.
 */
export default function BookingDrawer({ bookingId }: { bookingId: string }) {
  const appointment = useBookedAppointment(bookingId);
  // Data is checked before the error, so an appointment that is already on screen stays there if a
  // later refresh fails. The error shows only when there is nothing else to show.
  if (!appointment.data) return <DrawerWaiting error={appointment.error} onRetry={appointment.retry} />;
  return <AppointmentDrawer appointment={appointment.data} />;
}

/**
 * Rendered only once the data is there, so its hooks and date calculations need no case for a
 * missing appointment.
 */
function AppointmentDrawer({ appointment }: { appointment: BookedAppointment }) {
  const { closeDrawer } = use(DrawerContext);
  const label = useStatusLabel(appointment);
  const timeFormat = calendarSettingsStore((settings) => settings.timeFormat);
  // Parsed as wall-clock time, the time as written in the record, so the header doesn't shift with
  // the time zone of the viewer's device.
  const start = parseWallclockDateTime(appointment.startDatetime);
  // The length is the span from the start to the end of the whole appointment: 10:30 to 12:15
  // gives one hour and 45 minutes, however many services fill it.
  const length = start.until(parseWallclockDateTime(appointment.endDatetime));
  const day = formatDate(start, {
    format: { weekday: 'long', day: 'numeric', month: 'long' },
  });

  // The label's background and variant belong together: the variant adapts the header to the color
  // behind it, and the status tag inherits the resulting text color.
  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary titleBackgroundColor={label.background} variant={label.variant}>
        <Drawer.HeaderFlow
          content={
            <Drawer.Title.Content
              title={formatTime(start, { timeFormat })}
              description={__('%{date}, %{duration}', { date: day, duration: formatDuration(length) })}
            />
          }
          suffix={
            <>
              <Tag size="l" css={status}>
                {label.name}
              </Tag>
              <Drawer.HeaderFlow.Close />
            </>
          }
        />
        <Drawer.Body isPadded>
          <Client customer={appointment.customer} />
          <BookedServices bookings={appointment.bookings} />
          {appointment.note && (
            <section>
              <Text as="h3" font="header-xs-semibold" mb="150">
                {__('Note')}
              </Text>
              <Callout variant="accentFaded" icon={NotepadIcon} description={appointment.note} />
            </section>
          )}
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}

/** The business may name and colour how its appointments stand. */
function useStatusLabel({ status, statusLabelId }: BookedAppointment) {
  // The labels live in a shared store, and this asks for them. Until they arrive the lookup below
  // finds nothing and the standard status name is shown.
  useFetchAppointmentStatusLabelsOnce();
  // Gives undefined when the appointment has no label or its label is not in the list, and the
  // fallbacks below cover both cases.
  const own = useAppointmentStatusLabelListStore(({ appointmentStatusLabels }) =>
    appointmentStatusLabels.find(({ id }) => id === statusLabelId),
  );
  const punch = own?.colors.punch;
  // A label that isn't custom still lends its color, but its name comes from the booking status.
  // Without a color, background and variant stay undefined and the header keeps its default look.
  // Light text calls for the "loud" variant.
  return {
    name: own?.isCustom ? own.name : bookingStatusLabels(status).short,
    background: punch && tokenValue('colors', punch.background),
    variant: punch?.text === 'light' ? ('loud' as const) : undefined,
  };
}

/**
 * An appointment without a customer is shown as a walk-in. The avatar then gets no names, and the
 * phone line is left out.
 */
const Client = ({ customer }: Pick<BookedAppointment, 'customer'>) => (
  <Flex gap="150" alignItems="center">
    <Avatar firstName={customer?.firstName} lastName={customer?.lastName} size="l" />
    <Flex direction="vertical">
      <Text font="body-s-semibold">{customer?.fullName ?? __('Walk-in')}</Text>
      {customer?.contactNumber && (
        <Text font="body-xs-regular" color="neutralFaded">
          <TextPhoneNumber>{customer.contactNumber}</TextPhoneNumber>
        </Text>
      )}
    </Flex>
  </Flex>
);
