import { __, n__ } from '#src/engagement/texts.ts';
import { STAFF_NOTIFICATION_DAYS } from '#src/engagement/wire.ts';

const DAY = 86_400_000;
/** The label shows once there are so few days left. */
const SHOWN_FROM = 2;

const expiryOf = (createdAt: string) => Date.parse(createdAt) + STAFF_NOTIFICATION_DAYS * DAY;

export const isNotificationExpired = (createdAt: string) => Date.now() > expiryOf(createdAt);

/** Whole calendar days in UTC. */
const daysLeft = (createdAt: string) => Math.floor(expiryOf(createdAt) / DAY) - Math.floor(Date.now() / DAY);

export const isNearExpiry = (createdAt: string) => daysLeft(createdAt) <= SHOWN_FROM;

export function getNotificationExpiryLabel(createdAt: string) {
  if (isNotificationExpired(createdAt)) return __('Expired');
  const days = daysLeft(createdAt);
  return days <= 0
    ? __('Expires today')
    : n__('Expires in %{days} day', 'Expires in %{days} days', days, { days });
}
