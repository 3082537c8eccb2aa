/*
 * Draws the parts from which a booking popover is put together: a body, sections that vanish when
 * empty, a header, status and patch test tags, and lines of detail. DetailLine holds the shared
 * layout of a line, and RepeatLine, PaymentLine and ReviewLine only turn their data into its
 * title, description and icon. UnavailableHeader fills PopoverHeader in the same way. Data comes
 * in through props; BookingStatus also reads the list of status labels from a store, because a
 * booking carries only the id of its label.
 */
import type { ReactNode } from 'react';
import type { AppointmentRecurrence } from '#src/appointments/shared/AppointmentSummary.ts';
import { repeatSummary } from '#src/appointments/shared/repeatSummary.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { DotsThreeTriangleCompactFilledIcon } from '#src/design-icons/DotsThreeTriangleCompactFilledIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { getStatusLabelTagVariant } from '#src/settings/shared/AppointmentStatusCaption.tsx';
import { DEFAULT_STATUS_ICON, STATUS_ICONS } from '#src/settings/shared/statusIcons.ts';
import { statusLabelName, useAppointmentStatusLabelListStore } from '#src/settings/shared/statusLabels.ts';
import { type PatchTestState, patchTestVariant } from './patchTestVariant.ts';

const row = css({ display: 'flex', alignItems: 'center', gap: '100' });
/**
 * Takes the room that the suffix and icon leave. Without the zero minimum width a flex item won't
 * shrink below its longest word and would push them out of the row.
 */
const texts = css({ flex: '1', minWidth: '0' });
// A long status gets its own line, so that it never takes the room of the name.
const header = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });
/**
 * The name asks for 120px and grows from there. When what follows doesn't fit beside those 120px,
 * it wraps to the next line; the zero minimum width lets a long name be cut off instead of
 * widening the header.
 */
const name = css({ flex: '1 1 120px', minWidth: '0' });
/**
 * A plain 1fr column is never narrower than its content, so one long word could stretch it; minmax
 * with 0 lifts that limit.
 */
const body = css({ display: 'grid', gridTemplateColumns: '[minmax(0, 1fr)]', gap: '150', padding: '100' });
/**
 * The parent can't tell whether its child components will render anything, so CSS decides. The
 * selector matches only while there is no child node at all: a wrapper element around absent lines
 * would bring back the border and padding.
 */
const section = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  gap: '100',
  paddingBlockStart: '150',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  '&:empty': { display: 'none' },
});
const note = css({ padding: '150', borderRadius: 'm', background: 'background.accentFaded' });

interface Children {
  children: ReactNode;
}

export const PopoverBody = ({ children }: Children) => <div className={body}>{children}</div>;

/** A group of lines. CSS hides it when it is empty. */
export const PopoverSection = ({ children }: Children) => <div className={section}>{children}</div>;

export const PopoverHeader = ({
  title,
  description,
  children,
}: { title: string; description: ReactNode } & Children) => (
  <div className={header}>
    <div className={name}>
      <Text font="body-s-semibold" overflow="ellipsis">
        {title}
      </Text>
      <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
        {description}
      </Text>
    </div>
    {children}
  </div>
);

/** How the visit stands, with the icon and colour that the business has chosen. */
export function BookingStatus({ event: { record, status } }: { event: BookingEvent }) {
  // Finds nothing when the list doesn't hold the label's id, for example while the list is still
  // empty.
  const label = useAppointmentStatusLabelListStore(({ appointmentStatusLabels }) =>
    appointmentStatusLabels.find(({ id }) => id === record.details.statusLabelId),
  );
  // Without a label the tag falls back to the short standard text for the status, with no icon or
  // colour of its own.
  if (!label) return <Tag size="s">{bookingStatusLabels(status).short}</Tag>;
  return (
    <Tag
      size="s"
      variant={getStatusLabelTagVariant(label)}
      icon={STATUS_ICONS[label.icon] ?? DEFAULT_STATUS_ICON}
    >
      {statusLabelName(label)}
    </Tag>
  );
}

export const UnavailableHeader = ({ title, time }: { title: string; time: string }) => (
  <PopoverHeader title={title} description={time}>
    <Text font="body-xs-regular" color="neutralFaded">
      {__('Unavailable')}
    </Text>
    <ProhibitIcon size="s" color="neutralFaded" />
  </PopoverHeader>
);

interface DetailLineProps {
  title: ReactNode;
  description?: ReactNode;
  /**
   * A component, not an element: DetailLine renders it without props, so it appears in its default
   * size and colour.
   */
  icon?: DesignIconComponent;
  suffix?: ReactNode;
}

/**
 * The icon is renamed with a capital letter because JSX takes a lower-case tag for an HTML
 * element. An empty description gives no second line, so callers may pass an empty string or
 * undefined.
 */
export const DetailLine = ({ title, description, icon: ItsIcon, suffix }: DetailLineProps) => (
  <div className={row}>
    <div className={texts}>
      <Text font="body-s-medium" lineLimit={2} overflow="break">
        {title}
      </Text>
      {description && (
        <Text font="body-xs-regular" color="neutralFaded" lineLimit={2} overflow="break">
          {description}
        </Text>
      )}
    </div>
    {suffix}
    {ItsIcon && <ItsIcon />}
  </div>
);

/** The repeat rule of a series. `weekday` is that of the open appointment. */
export function RepeatLine({ rule, weekday }: { rule: AppointmentRecurrence; weekday: string }) {
  const end = rule.endCondition;
  // Each entry is either a text or a falsy value. The two kinds of end exclude each other, so at
  // most two texts remain: a weekly rule with 6 occurrences and the weekday "Thursday" gives "6
  // times • Thursday".
  const parts = [
    end?.__typename === 'AppointmentsManager_RecurrenceEndByOccurrences' &&
      n__('%{count} time', '%{count} times', end.occurrences),
    rule.intervalBase === 'WEEKLY' && weekday,
    end?.__typename === 'AppointmentsManager_RecurrenceEndByDate' &&
      __('Until %{date}', { date: formatDate(end.endsAt) }),
  ];
  // Without the filter, join would print the word "false". A daily rule with no end leaves an
  // empty string, for which DetailLine draws no description.
  return (
    <DetailLine
      title={repeatSummary(rule)}
      description={parts.filter(Boolean).join(' • ')}
      icon={RepeatIcon}
    />
  );
}

interface PaymentLineProps {
  title: string;
  /** The amount paid so far, when the sale is only partly paid. */
  partPaid?: { amount: string; currencyCode?: string };
}

/**
 * Without partPaid the description is undefined and only the title shows. The price inherits its
 * font so that it matches the small text around it.
 */
export const PaymentLine = ({ title, partPaid }: PaymentLineProps) => (
  <DetailLine
    title={title}
    description={
      partPaid && <Price inheritFont price={partPaid.amount} currencyCode={partPaid.currencyCode} />
    }
    icon={CoinIcon}
  />
);

export const ReviewLine = ({ rating, text }: { rating: number; text: string }) => (
  <DetailLine
    title={n__('%{count} star', '%{count} stars', rating)}
    description={text}
    icon={StarFilledIcon}
  />
);

/**
 * The id is fixed and ids must be unique in a document, so show only one note at a time.
 */
export const PopoverNote = ({ children }: Children) => (
  <div id="note" className={note}>
    <Text font="body-xs-regular" lineLimit={2} overflow="break">
      {children}
    </Text>
  </div>
);

export function PatchTestIndicator({
  patchTest,
  isRequired,
}: {
  patchTest: PatchTestState | null;
  isRequired: boolean;
}) {
  // The variant also decides whether there is a tag at all: a falsy one renders nothing. The
  // 'disabled' variant gets a qaType of its own, which tells the two cases apart.
  const variant = patchTestVariant(patchTest, isRequired);
  return (
    variant && (
      <Tag
        variant={variant}
        qaType={variant === 'disabled' ? 'patch-test-indicator-required' : 'patch-test-indicator'}
      >
        <DotsThreeTriangleCompactFilledIcon size="s" />
        <VisuallyHidden>{__('patch test')}</VisuallyHidden>
      </Tag>
    )
  );
}
