// Entries between the messages that nobody has written.
import type { ReactNode } from 'react';
import type { ConnectMessage } from '#src/communication/data/ConnectMessage.ts';
import { __, n__ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { formatEscalationTime } from './conversationTimes.ts';
import { CONNECT_SEPARATOR, receptionistName } from './senderName.ts';

type MessageBody = ConnectMessage['body'];

/**
 * A grid with a gap puts the same small distance between whichever parts are present, so the parts
 * need no margins of their own.
 */
const column = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '25',
  paddingBlock: '100',
  paddingInline: '200',
  textAlign: 'center',
  textStyle: 'body.xs.regular',
});
const firstRow = css({ display: 'flex', alignItems: 'center', gap: '75', textStyle: 'body.s.semibold' });
/**
 * Text without spaces, such as a long link, may break at any point and so cannot widen the column.
 */
const second = css({ color: 'foreground.neutralFaded', textWrap: 'balance', overflowWrap: 'anywhere' });

interface ContextualMessageProps {
  leading?: ReactNode;
  label?: ReactNode;
  subtitle?: ReactNode;
  action?: ReactNode;
  qaType: string;
}

/**
 * The first row is left out when it has neither icon nor label, since an empty one would still add
 * a grid gap. A string subtitle gets its own styled paragraph, while any other node is rendered as
 * it is and has to bring its own styles.
 */
const ContextualMessage = ({ leading, label, subtitle, action, qaType }: ContextualMessageProps) => (
  <div className={column} data-qa={qaType}>
    {(leading || label) && (
      <div className={firstRow}>
        {leading}
        {label}
      </div>
    )}
    {typeof subtitle === 'string' ? <p className={second}>{subtitle}</p> : subtitle}
    {action}
  </div>
);

/**
 * The time is parsed as an instant, so sentAt needs a UTC offset or a Z; without one, parsing
 * throws. Time and name are joined into one string, which ContextualMessage then styles as its
 * subtitle.
 */
export const EscalationMessage = ({ sentAt }: { sentAt: string }) => (
  <ContextualMessage
    qaType="contextual-message-escalation"
    leading={<WarningIcon size="s" color="warning" />}
    label={__('Conversation escalated')}
    subtitle={formatEscalationTime(sentAt) + CONNECT_SEPARATOR + receptionistName()}
  />
);

export const SystemMessage = ({ body }: { body: Pick<MessageBody, 'text'> }) => (
  <ContextualMessage qaType="contextual-message-system" subtitle={body.text} />
);

/** An appointment's time is the salon's, wherever this device is. */
export function AppointmentMessage({
  body,
  onView,
}: {
  body: MessageBody;
  onView: (bookingId: string) => void;
}) {
  // These are the formats of the business, whereas formatEscalationTime converts to the device's
  // time zone. Exchanging one for the other would shift the appointment for a reader who is
  // elsewhere.
  const { dayAndTime } = useBusinessFormats();
  // Each of the three may be missing by itself: without a status the label falls back to the
  // body's text, without a start there is no subtitle, and without a booking there is no link to
  // view it.
  const { bookingId, appointmentStatus, appointmentStart } = body;
  return (
    <ContextualMessage
      qaType="contextual-message-appointment"
      leading={<CalendarIcon size="s" />}
      label={appointmentStatus ? bookingStatusLabels(appointmentStatus as BookingStatus).long : body.text}
      subtitle={appointmentStart ? dayAndTime(appointmentStart) : undefined}
      action={
        bookingId && (
          <Link font="body-xs-medium" text={__('View appointment')} onAction={() => onView(bookingId)} />
        )
      }
    />
  );
}

/**
 * The width is 320px or 85% of the container, whichever is smaller. Hidden overflow clips the
 * background of a chosen last option to the rounded corners.
 */
const card = css({
  display: 'grid',
  alignSelf: 'flex-end',
  width: '[min(320px, 85%)]',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  textStyle: 'body.s.regular',
  overflow: 'hidden',
});
const cardHead = css({
  paddingBlock: '100',
  paddingInline: '150',
  color: 'foreground.neutralFaded',
  textStyle: 'body.xs.regular',
});
/**
 * The line above each option separates it from the head or from the option before it. The
 * background follows the spread so that it wins over one from tintedGround.
 */
const option = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    gap: '100',
    paddingBlock: '100',
    paddingInline: '150',
    borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  },
  variants: {
    isChosen: { true: { ...tintedGround, background: 'background.accentFaded', fontWeight: 600 }, false: {} },
  },
});
const optionWords = css({ flex: '1 1 0', minWidth: '0' });
const detail = css({ textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });

/**
 * Keyed by the body's type. The entries are functions, so the text is translated at rendering and
 * can follow the count: service_selection with 3 options gives "3 services", while price_quote
 * ignores the number. For a type without an entry, BookingFlowMessage shows nothing after the
 * separator.
 */
const OFFERS: Readonly<Record<string, (count: number) => string>> = {
  service_selection: (count) => n__('%{count} service', '%{count} services', count),
  employee_selection: (count) => n__('%{count} team member', '%{count} team members', count),
  date_selection: (count) => n__('%{count} day', '%{count} days', count),
  slot_selection: (count) => n__('%{count} open time', '%{count} open times', count),
  price_quote: () => __('Price'),
  confirmation: () => __('Confirmation'),
};

/** What the receptionist offered while it booked, and what the client chose of it. */
export const BookingFlowMessage = ({ body }: { body: MessageBody }) => (
  <div className={card} data-qa="booking-flow-message">
    <div className={cardHead}>
      {receptionistName() + CONNECT_SEPARATOR + (OFFERS[body.type]?.(body.options.length) ?? '')}
      {body.text && <p>{body.text}</p>}
    </div>
    <ul>
      {body.options.map(({ id, label, detail: more }) => {
        // When chosenOptionId matches no id, no row is marked. The ids are also the React keys, so
        // they have to be unique within one message. The hidden text tells a screen reader what
        // others see from the colour and the check mark.
        const isChosen = id === body.chosenOptionId;
        return (
          <li key={id} className={option({ isChosen })}>
            <span className={optionWords}>
              {label}
              {more && <span className={detail}>{` ${more}`}</span>}
            </span>
            {isChosen && (
              <>
                <CheckIcon size="s" color="accent" />
                <VisuallyHidden>{__('Chosen by the client')}</VisuallyHidden>
              </>
            )}
          </li>
        );
      })}
    </ul>
  </div>
);
