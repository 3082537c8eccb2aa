/*
 * Shows a customer's points and the states that stand in for rewards: loading, failed and none
 * available. The last two share `WithRetry`, so they differ only in their texts and in the name of
 * the callback. Nothing here loads data or keeps state; the caller chooses what to render and does
 * the loading again.
 */
import { __, p__ } from '#src/checkout/texts.ts';
import { toActionHandler } from '#src/core/components/toActionHandler.ts';
import { CoinDuoIcon } from '#src/design-icons/CoinDuoIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { IconColor } from '#src/design-system/icon/Icon.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

interface PointsBalanceCardProps {
  customerName: string;
  pointsBalance: number;
  iconColor?: IconColor;
}

export const PointsBalanceCard = ({
  customerName,
  pointsBalance,
  iconColor = 'accent',
}: PointsBalanceCardProps) => (
  <ListItem noBorder>
    <ListItem.Prefix leftSection={<CoinDuoIcon size="4xl" color={iconColor} />} />
    <ListItem.Content>
      <Text font="header-l-semibold" tabularDigits>
        {formatNumber(pointsBalance)}
      </Text>
      <Text color="neutralFaded">
        {p__("e.g. John's points balance", '%{customerName}’s points balance', { customerName })}
      </Text>
    </ListItem.Content>
  </ListItem>
);

const WithRetry = ({
  onRetry,
  ...texts
}: {
  header: string;
  description: string;
  /**
   * Called without arguments, so a `refetch` that takes options never receives anything from the
   * button. Its result may be a promise or nothing.
   */
  onRetry: () => unknown;
}) => (
  <EmptyState
    about="prepaid"
    isWhole
    {...texts}
    pictureName={__('Illustration')}
    action={{ text: __('Retry'), onAction: toActionHandler(() => onRetry()) }}
  />
);

/**
 * Offers a retry although nothing has failed, since a new request may find rewards.
 */
export const NoRewardsAvailable = ({ refetch }: { refetch: () => unknown }) => (
  <WithRetry
    header={__('No rewards available')}
    description={__('There are no rewards available to redeem')}
    onRetry={refetch}
  />
);

export const RewardsLoadError = ({ onRetry }: { onRetry: () => unknown }) => (
  <WithRetry
    header={__('Rewards not available')}
    description={__('Rewards could not be loaded. Please try again')}
    onRetry={onRetry}
  />
);

/**
 * Used for the whole skeleton and again inside its card. Centered items shrink to their content,
 * which is why the card asks for the full width.
 */
const column = css({ display: 'flex', flexDirection: 'column', alignItems: 'center', gap: '200' });

/**
 * `aria-busy` tells assistive technology that the content is still loading.
 */
export const RewardsSkeleton = () => (
  <div className={column} aria-busy>
    <Skeleton width={100} height={100} />
    <Skeleton width="50%" height={28} />
    <Card variant="flat" css={{ width: 'fullWidth' }}>
      <Card.Section>
        <div className={column}>
          <Skeleton height={20} />
          <Skeleton height={20} />
          <Skeleton height={20} />
        </div>
      </Card.Section>
    </Card>
  </div>
);
