/*
 * Chooses the icons for a booking's box and gives each its label as a tooltip. The order of the
 * names decides which ones survive the limit, and the business's own status takes one of the
 * places. `drawBooking` builds a class from the length of the result, so the list must hold just
 * what is shown.
 */
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { CheckCircleFilledIcon } from '#src/design-icons/CheckCircleFilledIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { HeartIcon } from '#src/design-icons/HeartIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import type { EventIconName } from '#src/calendar/state/CalendarEvent.ts';
import { StatusMark } from '#src/settings/shared/StatusMark.tsx';
import type { AppointmentStatusLabel } from '#src/settings/shared/statusLabels.ts';
import { eventIconLabel } from './bookingName.ts';

const EVENT_ICON_SIZE = 's';
const MOST = 2;

/**
 * The elements are made once and shared by the boxes. `satisfies` makes a new icon name a type
 * error until it has an entry here.
 */
const ICONS = {
  arrived: <CheckCircleFilledIcon size={EVENT_ICON_SIZE} color="positive" />,
  unpaid: <CoinIcon size={EVENT_ICON_SIZE} />,
  paid: <CheckIcon size={EVENT_ICON_SIZE} />,
  refunded: <ArrowUndoIcon size={EVENT_ICON_SIZE} />,
  requested: <HeartIcon size={EVENT_ICON_SIZE} />,
  'new-client': <SparkleIcon size={EVENT_ICON_SIZE} />,
  note: <NotepadIcon size={EVENT_ICON_SIZE} />,
  group: <UsersIcon size={EVENT_ICON_SIZE} />,
  repeat: <RepeatIcon size={EVENT_ICON_SIZE} />,
} satisfies Record<EventIconName, unknown>;

/** What a box says even if it shares the width with others: how the visit stands and whether it is paid. */
const OF_STATE: readonly EventIconName[] = ['arrived', 'unpaid', 'paid', 'refunded'];

/** The icons at the end of a box's first line, never more than two. The salon's own status comes first. */
export function getEventIcons(
  names: readonly EventIconName[],
  { ownStatus, isBeside }: { ownStatus?: AppointmentStatusLabel; isBeside: boolean },
) {
  // A box beside others has one place, which an own status uses up: 1 - 1 = 0, so `slice` returns
  // nothing and the status stands alone.
  const most = (isBeside ? 1 : MOST) - (ownStatus ? 1 : 0);
  // Filtering comes before the cut: beside others, `note, paid` still shows `paid`, which cutting
  // first would lose.
  const shown = isBeside ? names.filter((name) => OF_STATE.includes(name)) : names;
  const icons = shown.slice(0, most).map((name) => (
    <span key={name} title={eventIconLabel(name)}>
      {ICONS[name]}
    </span>
  ));
  if (!ownStatus) return icons;
  return [
    <span key="status" title={ownStatus.name}>
      <StatusMark label={ownStatus} size="s" />
    </span>,
    ...icons,
  ];
}
