/*
 * Shows a summary beside the calendar box under the pointer, for a booking or a blocked time. It
 * is open for as long as it is mounted; whoever renders it decides when it goes. The first paint
 * uses what the event already carries, and the hooks then add the price, phone number, payment,
 * patch test and reviews as they arrive. The summary takes no pointer events and is hidden from
 * assistive technology, so the grid below stays in charge.
 */
import { flushSync } from 'react-dom';
import { repeatSummary } from '#src/appointments/shared/repeatSummary.ts';
import { useAppointmentDetail } from '#src/appointments/shared/useAppointmentDetail.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { clientName, eventIconLabel } from '#src/calendar/event-box/bookingName.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { describeSalePayment } from '#src/calendar/rules/salePayment.ts';
import type { BlockedTimeEvent, BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { HeartIcon } from '#src/design-icons/HeartIcon.tsx';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { closeTopLayer } from '#src/design-system/overlay/layerStack.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { usePartPaidInfo, usePatchTest, useReview } from './popoverFacts.ts';
import {
  BookingStatus,
  DetailLine,
  PatchTestIndicator,
  PaymentLine,
  PopoverBody,
  PopoverHeader,
  PopoverNote,
  PopoverSection,
  RepeatLine,
  ReviewLine,
  UnavailableHeader,
} from './popoverParts.tsx';

// The summary opens automatically on hover, so Escape closes what lies below it, such as an open drawer.
function passEscapeOn() {
  // The store must be cleared and rendered synchronously, so that this summary has left the screen
  // before the top layer is closed. Without `flushSync` the summary could still count as the top
  // layer, and the drawer below would stay open.
  flushSync(() => gridPointerStore.setState({ hovered: undefined }));
  closeTopLayer();
}

/**
 * In pixels. Used for the popover's width and for judging whether it fits beside the box, so the
 * two can't drift apart.
 */
const WIDTH = 300;
/** Between a summary and its box, and between the summary and the edge of the window. */
const SPACING = 20;
/**
 * The part of a wide box, in pixels from its left edge, that the summary leaves uncovered for the
 * client's name.
 */
const NAME_WIDTH = 320;

/** A single column leaves no room beside its boxes, so the summary lies over the box, after the client's name. */
function findOffset(box: HTMLElement) {
  const { left, right, width } = box.getBoundingClientRect();
  // The wider of the two sides counts, since the summary may open on either side of the box.
  const room = Math.max(left, window.innerWidth - right);
  // In a window 1000 wide, a box from 100 to 900 leaves 100 on each side, less than the 320
  // needed. The offset is then 320 - 800 = -480, which pulls the summary back from the box's end
  // to 320 past its start. A box from 100 to 300 leaves 700, so the result is undefined and the
  // popover keeps its default offset.
  return room < WIDTH + SPACING ? NAME_WIDTH - width : undefined;
}

/** A summary beside the box under the pointer. It shows what the calendar already knows while the rest loads. */
export default function BookingPopover({
  event,
  box,
}: {
  event: BookingEvent | BlockedTimeEvent;
  /**
   * The element in the grid that the summary is placed against. It is measured during render, so
   * it must be in the document by then.
   */
  box: HTMLElement;
}) {
  // On a phone the summary appears below the box.
  const isBeside = useIsAboveBreakpoint('smalltablet');
  // `pointerEvents: 'none'` keeps the summary from taking the hover away from the box when it lies
  // over it, which would close it and open it again. Closing is routed to `passEscapeOn`, because
  // the open state is fixed to true here.
  return (
    <Popover
      isNonModal
      aria-hidden
      qaType="event-popover"
      state={{ isOpen: true, close: passEscapeOn }}
      triggerRef={{ current: box }}
      placement="end top"
      offset={isBeside ? findOffset(box) : undefined}
      width={WIDTH}
      unsafeStyle={{ pointerEvents: 'none' }}
    >
      {event.type === 'booking' ? <BookingSummary event={event} /> : <BlockedTimeSummary event={event} />}
    </Popover>
  );
}

/**
 * Needs no loading, since the record has it all. An empty title falls back to the general name, a
 * missing interval counts as 1, and `in` is needed because only one kind of record has
 * `allowOnlineBooking`.
 */
const BlockedTimeSummary = ({ event: { title, timeLabel, record } }: { event: BlockedTimeEvent }) => (
  <PopoverBody>
    <UnavailableHeader title={title || __('Blocked time')} time={timeLabel} />
    <PopoverSection>
      {record.repeat.frequency && (
        <DetailLine
          title={repeatSummary({
            intervalBase: record.repeat.frequency,
            intervalMultiplier: record.repeat.interval ?? 1,
          })}
          icon={RepeatIcon}
        />
      )}
      {'allowOnlineBooking' in record && record.allowOnlineBooking && (
        <DetailLine title={__('Online booking allowed')} icon={GlobeIcon} />
      )}
    </PopoverSection>
    {record.note && <PopoverNote>{record.note}</PopoverNote>}
  </PopoverBody>
);

function BookingSummary({ event }: { event: BookingEvent }) {
  const {
    appointmentId,
    customerId,
    notes,
    relatedBookingIds,
    appointmentGroupId,
    isNewCustomer,
    employeeRequested,
  } = event.record.details;
  // The summary covers the whole appointment and is undefined until loaded, so everything taken
  // from it below is optional.
  const { appointmentSummary: summary } = useAppointmentSummary({ bookingId: event.id, appointmentId });
  const detail = useAppointmentDetail(appointmentId);
  // Depends on the summary: without a sale id the query is paused, so it starts only after the
  // summary has brought one.
  const partPaid = usePartPaidInfo(summary?.saleId);
  // Null means that no patch test counts on the day of the event, undefined that the answer is
  // still open. The header shows the indicator for null but not for undefined.
  const patchTest = usePatchTest(customerId, event.dayKey);
  const { reviews } = useReview(appointmentId);
  // Picks this booking out of the appointment, for its price and team member. Until then the line
  // shows the service and time from the event alone.
  const booking = summary?.bookings.find(({ id }) => id === event.id);
  const phone = summary?.customer?.contactNumber;
  const payment = describeSalePayment(event.record.details);
  // The related ids leave out the booking itself, hence the 1: two related bookings make three
  // services. With none related the count is 1 and the line isn't shown.
  const numberOfServices = relatedBookingIds.length + 1;

  // A patch test counts as required if any service in the appointment asks for one, not just the
  // service under the pointer.
  return (
    <PopoverBody>
      <PopoverHeader
        title={clientName(event)}
        description={phone && <TextPhoneNumber>{phone}</TextPhoneNumber>}
      >
        {summary && patchTest !== undefined && (
          <PatchTestIndicator
            patchTest={patchTest}
            isRequired={summary.bookings.some(({ service }) => service.patchTestRequired)}
          />
        )}
        <BookingStatus event={event} />
      </PopoverHeader>
      <DetailLine
        title={event.service}
        description={[event.timeLabel, booking?.employee?.fullName].filter(Boolean).join(' • ')}
        suffix={
          booking && (
            <Price font="body-s-semibold" price={booking.price} priceType={toPriceType(booking.priceType)} />
          )
        }
      />
      <PopoverSection>
        {isNewCustomer && <DetailLine title={eventIconLabel('new-client')} icon={SparkleIcon} />}
        {employeeRequested && <DetailLine title={eventIconLabel('requested')} icon={HeartIcon} />}
        {numberOfServices > 1 && (
          <DetailLine
            title={n__('%{numberOfServices} service', '%{numberOfServices} services', numberOfServices, {
              numberOfServices,
            })}
            icon={ListBulletIcon}
          />
        )}
        {appointmentGroupId && <DetailLine title={__('Group appointment')} icon={UsersIcon} />}
        {detail.hasDetails && (
          <DetailLine title={detail.title} description={detail.description} icon={detail.icon} />
        )}
        {summary?.recurrenceInfo && (
          <RepeatLine
            rule={summary.recurrenceInfo}
            weekday={formatDate(event.dayKey, { format: 'weekday-long' })}
          />
        )}
        {payment && <PaymentLine title={payment} partPaid={partPaid} />}
        {reviews.map(({ id, rating, text }) => (
          <ReviewLine key={id} rating={rating} text={text} />
        ))}
      </PopoverSection>
      {notes && <PopoverNote>{notes}</PopoverNote>}
    </PopoverBody>
  );
}
