/*
 * Draws one member of a group as a line with client, services, time, team, price and tags. The
 * member comes in as a prop, but the group and its prices come from the drawer context, as the
 * time is described relative to the group's first day. Both may be missing while the group loads,
 * and the line then leaves those parts out.
 */
import { edgeColour } from '#src/appointments/booking-items/itemColours.ts';
import { describeWithWhom, ServiceLine } from '#src/appointments/booking-items/ServiceLine.tsx';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { businessClock } from '#src/appointments/view-drawer/businessClock.ts';
import { isCancelledOrNoShow, isFinalBookingStatus } from '#src/appointments/wire.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import type { AppointmentGroup, GroupMember } from './AppointmentGroup.ts';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';

export function dayOfMember(
  group: AppointmentGroup,
  { startDatetime }: GroupMember,
  weekday: 'short' | 'long',
) {
  // The clock is the group's, and its time zone is passed on to the formatter as well, so the day
  // matches the business's calendar wherever the browser is.
  const start = businessClock(group).at(startDatetime);
  return formatDate(start, {
    format: `weekday-${weekday}-date`,
    showYear: 'auto',
    displayTimeZone: start.timeZoneId,
  });
}

/** The day is named only where it isn't the group's first. */
function describeStart(group: AppointmentGroup, member: GroupMember) {
  const { at, timeFormat } = businessClock(group);
  const time = formatTime(at(member.startDatetime), { timeFormat });
  const date = dayOfMember(group, member, 'short');
  // Compares the formatted days, not the instants. If the first member starts on a Monday at
  // 10:00, another one on that Monday shows only its time, while one on Tuesday shows its date and
  // time. The group must have at least one appointment.
  return date === dayOfMember(group, group.appointments[0]!, 'short')
    ? time
    : __('%{date}, %{time}', { date, time });
}

interface RowProps {
  appointment: GroupMember;
  organizedBy: AppointmentGroup['organizedBy'] | undefined;
}

/** A press opens the appointment. */
export function GroupAppointmentRow({ appointment, organizedBy }: RowProps) {
  const { id, status, customer, bookings, primaryBookingId } = appointment;
  const { appointmentGroup, purchaseOrderPrices } = useAppointmentGroupDrawerContext();
  const price = purchaseOrderPrices.get(id);
  // The set names each person once, and bookings without an employee's name add nothing: Ana, Ana
  // and none become just "Ana".
  const team = [...new Set(bookings.flatMap(({ employee }) => employee?.fullName ?? []))].join(comma());
  const services = bookings.map(({ service }) => service.name).join(comma());
  const when = appointmentGroup && describeWithWhom(describeStart(appointmentGroup, appointment), team);
  // The first test is needed because a member without a client and a group without an organizer
  // would both give undefined, and undefined equals undefined.
  const isOrganizer = Boolean(customer) && customer?.id === organizedBy?.id;
  const isOver = isFinalBookingStatus(status);
  // Kept apart from isOver, since the two have different effects. A final status shows its tag; a
  // cancellation or no-show also strikes the price through, in line with totalOfGroup, which
  // leaves these appointments out of the sum.
  const isOff = isCancelledOrNoShow(status);
  return (
    <ServiceLine
      qaType="group-appointment"
      edge={edgeColour(bookings[0]?.service.appointmentColor)}
      name={nameOfClient(appointment.customer)}
      description={
        <>
          <bdi>{services}</bdi>
          {DotCharacter}
          {when}
        </>
      }
      price={
        price && (
          <Price
            font="body-s-semibold"
            price={price.total}
            priceType={PRICE_TYPE[price.priceType]}
            isStrikethrough={isOff}
            color={isOff ? 'neutralFaded' : undefined}
          />
        )
      }
      onAction={() => navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, primaryBookingId))}
    >
      {(isOrganizer || isOver) && (
        <Flex gap="100">
          {isOrganizer && <Tag variant="accent">{__('Organizer')}</Tag>}
          {isOver && <Tag>{bookingStatusLabels(status).short}</Tag>}
        </Flex>
      )}
    </ServiceLine>
  );
}
