/*
 * Shows the history of an appointment as a timeline of cards. useAppointmentActivity supplies the
 * entries, buildActivityItem turns each into an item or into nothing, and ActivityRow draws what
 * remains. Placeholders stand in until there are entries.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { businessClock } from '#src/appointments/view-drawer/businessClock.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { buildActivityItem, type ListedActivityItem } from './activityItems.tsx';
import { useAppointmentActivity } from './useAppointmentActivity.ts';

const shapes = css({ display: 'grid', gap: '200' });
/**
 * A minimum of 0 lets the column become narrower than its content, so that long words break inside
 * the card.
 */
const words = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  paddingBlock: '150',
  paddingInline: '200',
});
const body = css({ marginBlockStart: '150' });

/**
 * An item with a title shows its content underneath as a body. Without a title the content moves
 * up into the heading, and the check for undefined at the end keeps it from being drawn twice.
 */
function ActivityRow({ item, isLast }: { item: ListedActivityItem; isLast: boolean }) {
  // The icon is renamed with a capital because JSX reads a lower-case tag as an HTML element.
  const { icon: ItsIcon, iconColor, title, content, note, description } = item;
  return (
    <Timeline.Item
      isLast={isLast}
      hasTerminalLine={false}
      head={<Timeline.Item.CustomHead head={<ItsIcon size="s" color={iconColor} />} />}
    >
      <Card qaType="activity-item">
        <div className={words}>
          <Text font="body-s-semibold" overflow="break" qaType="activity-title">
            {title ?? content}
          </Text>
          {note && (
            <Text font="body-xs-regular" overflow="break" dir="auto">
              {note}
            </Text>
          )}
          <Text font="body-xs-regular" color="neutralFaded">
            {description}
          </Text>
          {title !== undefined && <div className={body}>{content}</div>}
        </div>
      </Card>
    </Timeline.Item>
  );
}

/** What happened to an appointment, oldest first. */
export function ActivityList({ appointment }: { appointment: AppointmentSummary }) {
  const { entries, employees, hasFailed, retry } = useAppointmentActivity(appointment.appointmentId);
  const { canSeeCustomerDetails } = usePermissions();
  const location = useSelector((state: StoreState) =>
    locationSelectors.getLocation(state, appointment.location.id),
  );

  // The failure is tested before the placeholders, which would otherwise hide it for good. It
  // counts only while there are no entries, so a list that has already loaded stays on screen if a
  // later request fails.
  if (!entries && hasFailed) return <LoadFailure isWhole onRetry={retry} />;
  if (!entries)
    return (
      <div className={shapes} aria-busy>
        <Skeleton height={66} />
        <Skeleton height={66} />
        <Skeleton height={66} />
      </div>
    );

  // Gathered once and shared by all entries. Times use the provider's zone, so they don't shift
  // with the browser's. A location that isn't in the store counts as unpublished, as does one that
  // is deleted or not online.
  const sources = {
    employees,
    displayTimeZone: appointment.provider.timeZone,
    timeFormat: businessClock(appointment).timeFormat,
    canSeeCustomerDetails: Boolean(canSeeCustomerDetails),
    isLocationPublished: Boolean(location?.isOnline && !location.deletedAt),
  };
  // flatMap drops entries that yield no item, because an empty array adds nothing: five entries of
  // which two yield null leave three rows. The last row is therefore picked from the items shown,
  // not from the raw entries.
  const items = entries.flatMap((activityEntry) => buildActivityItem({ ...sources, activityEntry }) ?? []);
  return (
    <Timeline itemsAlignment="card" itemsStructure="badge">
      {items.map((item) => (
        <ActivityRow key={item.id} item={item} isLast={item === items.at(-1)} />
      ))}
    </Timeline>
  );
}
