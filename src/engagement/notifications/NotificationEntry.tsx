import { storeOrderDrawerUrl, productDrawerUrl } from '#src/catalog/paths.ts';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { VisibilityTracker } from '#src/core/components/VisibilityTracker.tsx';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { RatingBlock } from '#src/design-system/rating/RatingBlock.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { UnreadDot } from '#src/engagement/inbox/UnreadDot.tsx';
import { __ } from '#src/engagement/texts.ts';
import { STAFF_NOTIFICATION_TYPES } from '#src/engagement/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { getNotificationExpiryLabel, isNearExpiry } from './expiry.ts';
import { NOTIFICATION_SIDEBAR_GROUPS } from './notificationGroups.ts';
import { describeNotification, NOTIFICATION_TITLES } from './notificationWords.ts';
import type { StaffNotification } from './staffNotificationsApi.ts';

const entry = css({
  position: 'relative',
  display: 'flex',
  gap: '200',
  paddingBlock: '200',
  '& + &, ul + ul > &:first-child': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});
const words = css({ display: 'grid', gap: '50', flexGrow: 1, minWidth: '0', overflowWrap: 'anywhere' });
const head = css({ display: 'flex', alignItems: 'center', gap: '100' });
const foot = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '[4px 16px]' });

const iconOf = ({ type }: StaffNotification) =>
  NOTIFICATION_SIDEBAR_GROUPS.find(({ key }) => key === STAFF_NOTIFICATION_TYPES[type])?.icon ?? PackageIcon;

interface ActionProps {
  onOpen: () => void;
}

export function ViewAppointmentAction({
  bookingId,
  onOpen,
}: ActionProps & { bookingId: string | undefined }) {
  const location = useRouterLocation();
  return (
    bookingId && (
      <LinkButton
        qaType="view-appointment"
        linkTo={APPOINTMENT_DRAWER_PATHS.viewUrl(location, bookingId)}
        onAction={onOpen}
      >
        {__('View appointment')}
      </LinkButton>
    )
  );
}

function EntryAction({ notification, onOpen }: ActionProps & { notification: StaffNotification }) {
  const { bookingId, orderNumber, saleId, productId } = notification;
  if (orderNumber)
    return (
      <LinkButton linkTo={storeOrderDrawerUrl(orderNumber)} onAction={onOpen}>
        {__('View order')}
      </LinkButton>
    );
  if (saleId)
    return (
      <LinkButton linkTo={invoiceUrlBuilder(saleId)} onAction={onOpen}>
        {__('View sale')}
      </LinkButton>
    );
  if (productId)
    return (
      <LinkButton linkTo={productDrawerUrl(productId)} onAction={onOpen}>
        {__('View product')}
      </LinkButton>
    );
  return <ViewAppointmentAction bookingId={bookingId} onOpen={onOpen} />;
}

interface NotificationEntryProps extends ActionProps {
  notification: StaffNotification;
  onShow?: () => void;
}

/** What happened, to whom and when, and the way there. */
export function NotificationEntry({ notification, onOpen, onShow }: NotificationEntryProps) {
  const { type, createdAt, isUnread, startsAt, byName, rating, text } = notification;
  const { money, weekdayAndTime, dayCommaTime, ago } = useBusinessFormats();
  const time = ago(createdAt);
  return (
    <li className={entry}>
      <IconThumbnail
        icon={iconOf(notification)}
        size="s"
        variant={isUnread ? 'accentBackground' : 'neutral'}
      />
      <div className={words}>
        <div className={head}>
          <Text as="h2" font="body-s-semibold">
            {NOTIFICATION_TITLES[type]}
          </Text>
          {isUnread && <UnreadDot />}
        </div>
        <Text font="body-s-regular">{describeNotification(notification, money)}</Text>
        {startsAt && type.startsWith('appointment') && (
          <Text font="body-s-regular">
            {type === 'appointment_left_out' ? dayCommaTime(startsAt) : weekdayAndTime(startsAt)}
          </Text>
        )}
        {rating && <RatingBlock rating={rating} stars="five" starsOnly size="s" />}
        {text && (
          <Text font="body-s-regular" color="neutralFaded" lineLimit={3}>
            {text}
          </Text>
        )}
        <Text
          font="body-xs-regular"
          color="neutralFaded"
          css={{ '&::first-letter': { textTransform: 'uppercase' } }}
        >
          {byName ? __('%{time}, by %{name}', { time, name: byName }) : time}
        </Text>
        <div className={foot}>
          <EntryAction notification={notification} onOpen={onOpen} />
          {isNearExpiry(createdAt) && (
            <Text font="body-xs-regular" color="neutralFaded">
              {getNotificationExpiryLabel(createdAt)}
            </Text>
          )}
        </div>
        {onShow && <VisibilityTracker onShow={onShow} />}
      </div>
    </li>
  );
}
