/*
 * Turns an activity entry into the row that the list draws, or into null when there is nothing to
 * draw. An entry with a code is treated as a sent message; the others are looked up by type, first
 * in CHANGE_ITEMS and then in TOLD_WHOLE. The builders supply the icon, the content and the note,
 * and buildActivityItem adds the id and a description made of the time and, for some types, the
 * name of the person who acted.
 */
import { __ } from '#src/appointments/texts.ts';
import { APPOINTMENT_ACTIVITY_CODES, type AppointmentActivityType } from '#src/appointments/wire.ts';
import { RefundedDeposit } from '#src/appointments/protection/RefundedDeposit.tsx';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { ChatTextIcon } from '#src/design-icons/ChatTextIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import {
  type ActivityClock,
  type ActivityFeedItem,
  type AppointmentActivityEntry,
  formatActivityTime,
} from './AppointmentActivityEntry.ts';
import { CHANGE_ITEMS } from './changeItems.tsx';
import { ReviewActivityContent } from './ReviewActivityContent.tsx';
import * as status from './statusItems.ts';

interface ActivitySources extends status.Sources, ActivityClock {
  isLocationPublished: boolean;
  canSeeCustomerDetails: boolean;
}

/** Adds what every row of the list has. */
export type ListedActivityItem = ActivityFeedItem & { id: string; description: string; date?: string | null };

export function buildReviewLeftActivityItem({
  activityEntry: { type, triggeredBy, customer, location, details = {} },
  isLocationPublished,
}: Pick<ActivitySources, 'activityEntry' | 'isLocationPublished'>): ActivityFeedItem {
  // The id is the client's here, so this builder sets triggeredBy itself; status.toItem would put
  // the employee's id in.
  return {
    icon: StarIcon,
    iconColor: 'warning',
    triggeredBy: { type: triggeredBy, id: customer?.id },
    title:
      type === 'review_left'
        ? __('%{rating} star review posted online', { rating: details.rating ?? 0 })
        : '',
    content: (
      <ReviewActivityContent
        details={details}
        isLocationPublished={isLocationPublished}
        locationName={location?.name}
      />
    ),
  };
}

const buildDepositRefundedActivityItem = ({
  activityEntry: entry,
}: Pick<ActivitySources, 'activityEntry'>): ActivityFeedItem =>
  status.toItem(entry, {
    icon: ArrowUndoIcon,
    content: <RefundedDeposit amount={entry.details?.amount ?? 0} name={entry.customer?.firstName} />,
  });

function buildNotificationContent(
  metadata: AppointmentActivityEntry['metadata'],
  canSeeCustomerDetails: boolean,
) {
  // Without metadata there is no channel to describe, and the caller turns undefined into no item.
  if (!metadata) return undefined;
  const { channel, subject, recipient } = metadata;
  // A hidden recipient leaves `false` in the array and a missing subject leaves a falsy value; the
  // filter drops both, so no separator stands alone. Subject 'Moved' with a hidden recipient gives
  // just 'Moved'.
  const note = [subject, canSeeCustomerDetails && recipient].filter(Boolean).join(DotCharacter);
  // Any channel other than 'email' is shown as a text message.
  return channel === 'email'
    ? { icon: MailIcon, content: __('Email sent to the client'), note }
    : { icon: ChatTextIcon, content: __('Text message sent to the client'), note };
}

export function buildNotificationSentActivityItem({
  activityEntry,
  canSeeCustomerDetails,
  displayTimeZone,
  timeFormat,
}: Omit<ActivitySources, 'employees' | 'isLocationPublished'>): ListedActivityItem | null {
  const { id, code, metadata, timestamp: date } = activityEntry;
  // Compares with the values of the table, not its keys. An unknown code makes `content` false,
  // and the entry gives no item.
  const isSent = Object.values(APPOINTMENT_ACTIVITY_CODES).some((known) => known === code);
  const content = isSent && buildNotificationContent(metadata, canSeeCustomerDetails);
  if (!content) return null;
  return {
    id,
    description: formatActivityTime(activityEntry, displayTimeZone, timeFormat),
    date,
    ...content,
  };
}

/**
 * Builders that return a finished item with triggeredBy already set. CHANGE_ITEMS is asked first,
 * so a type listed in both tables would never reach this one.
 */
const TOLD_WHOLE: Partial<Record<AppointmentActivityType, (sources: ActivitySources) => ActivityFeedItem>> = {
  confirmed: status.buildConfirmedActivityItem,
  confirmation_undone: status.buildConfirmationUndoneActivityItem,
  arrived: status.buildArrivedActivityItem,
  arrival_undone: status.buildArrivalUndoneActivityItem,
  started: status.buildStartedActivityItem,
  start_undone: status.buildStartUndoneActivityItem,
  completed: status.buildCompletedActivityItem,
  no_show: status.buildNoShowActivityItem,
  no_show_undone: status.buildNoShowUndoneActivityItem,
  cancelled: status.buildCancelledActivityItem,
  review_left: buildReviewLeftActivityItem,
  deposit_refunded: buildDepositRefundedActivityItem,
};

/** Nothing for a kind of entry that this version doesn't know. */
export function buildActivityItem(sources: ActivitySources): ListedActivityItem | null {
  const { activityEntry: entry, displayTimeZone, timeFormat } = sources;
  // The code wins over the type: an entry that has both is shown as a message or not at all.
  if (entry.code) return buildNotificationSentActivityItem(sources);
  // The cast checks nothing at run time. A type that is in neither table gives undefined through
  // the optional calls, and then null.
  const type = entry.type as AppointmentActivityType;
  const change = CHANGE_ITEMS[type]?.(sources);
  // The builders in CHANGE_ITEMS leave triggeredBy out, so it is added here.
  const item = change ? status.toItem(entry, change) : TOLD_WHOLE[type]?.(sources);
  if (!item) return null;
  // The person's name is given once: in the text, or otherwise beside the time.
  const actor = (change || type === 'arrived') && status.actorName(sources);
  // `actor` is false for the types that are told whole, and undefined if nobody's name is known.
  // The filter drops these and an empty time, so the dot appears only between two real parts. An
  // arrival names the client in its text, which is why the employee's name still belongs here.
  const description = [formatActivityTime(entry, displayTimeZone, timeFormat), actor].filter(Boolean);
  return { ...item, id: entry.id, description: description.join(DotCharacter) };
}
