import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { useAppointmentDetail } from '#src/appointments/shared/useAppointmentDetail.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { closeTopLayer } from '#src/design-system/overlay/layerStack.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { clientName } from '#src/calendar/event-box/bookingName.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { repeatSummary } from '#src/calendar/shared/repeatSummary.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __, n__ } from '#src/calendar/texts.ts';

const head = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  gap: '[2px 8px]',
  padding: '100',
});
const line = css({ display: 'flex', gap: '100', paddingBlock: '50', paddingInline: '100' });

// Nobody opened the summary, so Escape means what lies below it: an open drawer.
function passEscapeOn() {
  flushSync(() => gridPointerStore.setState({ hovered: undefined }));
  closeTopLayer();
}

interface BookingPopoverProps {
  event: BookingEvent;
  box: HTMLElement;
}

/** A summary beside the booking under the pointer. It shows at once what the calendar knows already. */
export default function BookingPopover({ event, box }: BookingPopoverProps) {
  const { appointmentId, notes, relatedBookingIds, appointmentGroupId, isNewCustomer } = event.record.details;
  const { appointmentSummary: data } = useAppointmentSummary({ bookingId: event.id, appointmentId });
  const detail = useAppointmentDetail(appointmentId);
  const services = relatedBookingIds.length + 1;
  const repeats = data?.recurrenceInfo && repeatSummary(data.recurrenceInfo);
  const phone = data?.customer?.contactNumber;
  const lines: [icon: DesignIconComponent, text: ReactNode][] = [
    [PhoneIcon, phone && <TextPhoneNumber>{phone}</TextPhoneNumber>],
    [SparkleIcon, isNewCustomer && __('New client')],
    [ListBulletIcon, services > 1 && n__('%{count} service', '%{count} services', services)],
    [UsersIcon, appointmentGroupId && __('Group appointment')],
    [detail.icon ?? ListBulletIcon, detail.description],
    [RepeatIcon, repeats],
    [NotepadIcon, notes],
  ];
  return (
    <Popover
      isNonModal
      aria-hidden
      state={{ isOpen: true, close: passEscapeOn }}
      triggerRef={{ current: box }}
      placement="end top"
      width={280}
      unsafeStyle={{ pointerEvents: 'none' }}
    >
      <div className={head}>
        <Text font="body-s-semibold" overflow="ellipsis">
          {clientName(event)}
        </Text>
        <Tag size="s">{bookingStatusLabels(event.status).short}</Tag>
        <Text font="body-xs-regular" overflow="ellipsis">
          {event.service}
        </Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {event.timeLabel}
        </Text>
      </div>
      {lines.map(
        ([ItsIcon, text], index) =>
          text && (
            <div key={index} className={line}>
              <ItsIcon size="s" color="neutralFaded" />
              <Text font="body-xs-regular" lineLimit={2} overflow="break">
                {text}
              </Text>
            </div>
          ),
      )}
    </Popover>
  );
}
