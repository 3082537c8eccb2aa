/*
 * Draws the card with a client's points, tier, referrals and progress to the next reward, followed
 * by the buttons that change them. It holds no state: the data comes in through the loyalty prop,
 * and the buttons just navigate to the modal routes. Each part of the program has its own status,
 * and a part that isn't active leaves out both its figures and its button.
 */
import { framed, stack } from '#src/clients/drawer/drawerBlocks.tsx';
import { wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { TierLabel } from '#src/clients/shared/ClientTier.tsx';
import { __, n__ } from '#src/clients/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { AdjustPointsModal, ChangeTierModal } from './LoyaltyModals.tsx';
import type { Loyalty } from './useLoyalty.ts';

const card = cx(framed, stack, css({ padding: '200' }));

/** Points, tier and referrals, as far as the program has them. */
export function LoyaltySummary({ loyalty }: { loyalty: Loyalty }) {
  const { points, nextRewardPoints, tier, referralsCount, mayManage } = loyalty;
  const hasPoints = loyalty.pointsStatus === 'ACTIVE';
  const hasTiers = loyalty.tiersStatus === 'ACTIVE';
  // Serves as the visible text, as the label of the progress bar and as the condition for showing
  // both. With 320 points and the next reward at 500 it says 180 to the next reward, and the bar
  // stands at 100 * 320 / 500 = 64 percent. When the next reward is null, both are left out.
  const toNext =
    hasPoints &&
    nextRewardPoints &&
    __('%{points} to the next reward', { points: formatNumber(nextRewardPoints - points) });
  // A tier needs an active tier program and a client who has reached one; referrals need a count
  // above zero. The row of buttons asks for the permission and for at least one active part, so
  // that it isn't rendered empty.
  return (
    <div className={card} data-qa="loyalty-summary">
      <div className={wrappingRow}>
        {hasPoints && (
          <Text font="header-s-semibold">
            {n__('%{points} point', '%{points} points', points, { points: formatNumber(points) })}
          </Text>
        )}
        {hasTiers && tier && <TierLabel tier={tier} icon={loyalty.tierIcon} />}
        {loyalty.referralsStatus === 'ACTIVE' && referralsCount > 0 && (
          <Tag>{n__('%{count} referral', '%{count} referrals', referralsCount)}</Tag>
        )}
        {toNext && (
          <Text font="body-xs-regular" color="neutralFaded" css={{ marginInlineStart: 'auto' }}>
            {toNext}
          </Text>
        )}
      </div>
      {toNext && <LinearProgress aria-label={toNext} percentage={(100 * points) / nextRewardPoints} />}
      {mayManage && (hasPoints || hasTiers) && (
        <div className={wrappingRow}>
          {hasPoints && (
            <Button variant="secondary" size="s" onAction={() => AdjustPointsModal.navigateTo()}>
              {__('Adjust points')}
            </Button>
          )}
          {hasTiers && (
            <Button variant="secondary" size="s" onAction={() => ChangeTierModal.navigateTo()}>
              {__('Change tier')}
            </Button>
          )}
        </div>
      )}
    </div>
  );
}
