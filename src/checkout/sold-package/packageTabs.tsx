/*
 * Renders the contents of a sold package's views: a summary with purchase facts, the list of its
 * benefits, and a timeline of its activity. All three take the same sold package and only read it,
 * so nothing here changes or fetches it directly. The timeline hands the activities and the
 * provider's time zone to the grouping function, then draws each entry with a title, icon and
 * colour chosen by its kind. Benefit names and usage are worked out from the rewards on each
 * render.
 */
import { useSelector } from 'react-redux';
import { PackageOnSale } from '#src/catalog/shared/PackageOnSale.tsx';
import { packageThemeOf } from '#src/catalog/shared/packageThemes.ts';
import { formatHashHex } from '#src/checkout/order/formatHashHex.ts';
import { ActivityCard } from '#src/checkout/sale-activity/activityCards.tsx';
import { GroupedTimeline } from '#src/checkout/sale-activity/MonthTimeline.tsx';
import { SaleSection } from '#src/checkout/sale-drawer/saleFormParts.tsx';
import { Facts } from '#src/checkout/sold-items/Facts.tsx';
import { ClientLink, SaleLink } from '#src/checkout/sold-items/soldLinks.tsx';
import { __, n__ } from '#src/checkout/texts.ts';
import { spreadRow, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { SoldPackageFragment as SoldPackage } from '#src/core/graphql/types.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { PauseIcon } from '#src/design-icons/PauseIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { groupPackageActivities } from './groupPackageActivities.ts';

/**
 * Both types are derived from the GraphQL fragment, so a change to its rewards or activities shows
 * up in the helpers below at compile time.
 */
type Reward = SoldPackage['rewards'][number];
type Activity = SoldPackage['activities'][number];

const head = css({ display: 'flex', alignItems: 'center', gap: '200' });
const padded = css({ display: 'grid', gap: '150', paddingBlock: '200', paddingInline: '200' });

export function PackageSummary({ sold }: { sold: SoldPackage }) {
  const { money, day } = useBusinessFormats();
  const { holder, rewards, activatedAt, termsAndConditions } = sold;
  // Adds up uses across all rewards: two rewards used 2 and 3 times give 5, and a package without
  // rewards gives 0.
  const count = rewards.reduce((sum, { usedQuantity }) => sum + usedQuantity, 0);
  // Description, template and terms appear only when present, whereas the facts keep their rows
  // and use fallback wording for a package with no holder or no activation date. The direction of
  // free text is set to auto, so a description in a right-to-left language reads properly whatever
  // the interface language, and bdi keeps the reference from being reordered by text around it.
  return (
    <>
      <div className={head}>
        <IconThumbnail
          size="2xl"
          icon={PackageIcon}
          gradientBackground={packageThemeOf(sold.theme).gradient}
        />
        <div>
          <Text font="header-xs-semibold">{money(sold.price)}</Text>
          <Text color="neutralFaded">{n__('Used %{count} time', 'Used %{count} times', count)}</Text>
        </div>
      </div>
      {sold.description && (
        <Text preWrap overflow="break" dir="auto">
          {sold.description}
        </Text>
      )}
      <Facts
        facts={[
          [__('Client'), holder ? <ClientLink key="holder" {...holder} /> : __('Walk-In')],
          [__('Activated'), activatedAt ? day(activatedAt) : __('Not claimed yet')],
          [__('Expiry date'), day(sold.expiresAt)],
          [__('Reference'), <bdi key="id">{formatHashHex(sold.id)}</bdi>],
        ]}
      />
      {sold.templateId && <PackageOnSale templateId={sold.templateId} />}
      <SaleSection title={__('Purchase')}>
        <Facts
          facts={[
            [__('Sale'), <SaleLink key="sale" saleId={sold.saleId} receiptNumber={sold.receiptNumber} />],
            [__('Date'), day(sold.soldAt)],
            [__('Location'), sold.locationName],
          ]}
        />
      </SaleSection>
      {termsAndConditions && (
        <SaleSection title={__('Terms & Conditions')}>
          <Text preWrap overflow="break" dir="auto">
            {termsAndConditions}
          </Text>
        </SaleSection>
      )}
    </>
  );
}

/**
 * The meaning of itemNames flips with allSelected: normally they are the included items, but with
 * allSelected they are the exceptions. A PRODUCTS reward with allSelected and the name “Shampoo”
 * reads “All products except Shampoo”, and with no names just “All products”. Any other type is
 * worded as services.
 */
function nameOf({ type, allSelected, itemNames }: Reward) {
  const names = itemNames.join(comma());
  if (!allSelected) return names;
  if (type === 'PRODUCTS') return names ? __('All products except %{names}', { names }) : __('All products');
  return names ? __('All services except %{names}', { names }) : __('All services');
}

/**
 * A reward without a total is unlimited and gets no progress bar. With a total of 10 and 4 used,
 * the text says 6 of 10 left and the bar stands at 60 percent, so it shows what remains and
 * shrinks with use. The same text labels the bar for screen readers.
 */
function Benefit({ reward }: { reward: Reward }) {
  const { quantity: total, usedQuantity } = reward;
  const left = (total ?? 0) - usedQuantity;
  const rest = total ? __('%{left} of %{total} left', { left, total }) : __('Unlimited');
  return (
    <Card qaType="package-benefit">
      <div className={padded}>
        <div className={spreadRow}>
          <Text font="body-s-semibold" overflow="break">
            {nameOf(reward)}
          </Text>
          <Text color="neutralFaded" noWrap>
            {rest}
          </Text>
        </div>
        {total && <LinearProgress aria-label={rest} percentage={(100 * left) / total} />}
      </div>
    </Card>
  );
}

export const PackageBenefits = ({ sold }: { sold: SoldPackage }) => (
  <div className={tightColumn}>
    {sold.rewards.map((reward) => (
      <Benefit key={reward.rewardInstanceId} reward={reward} />
    ))}
  </div>
);

/**
 * The table is built on each call, so the titles are translated at render time and can include the
 * item name. An entry for expiry is worded by the package's state, not by comparing dates: EXPIRED
 * gives “Package expired”, anything else “Package expires”.
 */
function lookOf({ kind, itemName }: Activity, { state }: SoldPackage) {
  const name = itemName ?? '';
  const looks = {
    SOLD: { title: __('Package sold'), icon: CheckIcon, iconColor: 'positive' },
    REDEEMED: { title: __('%{name} redeemed', { name }), icon: CalendarCheckIcon, iconColor: 'accent' },
    RETURNED: {
      title: __('%{name} returned to the package', { name }),
      icon: ArrowUndoIcon,
      iconColor: 'positive',
    },
    PAUSED: { title: __('Package paused'), icon: PauseIcon, iconColor: 'warning' },
    EXPIRY: {
      title: state === 'EXPIRED' ? __('Package expired') : __('Package expires'),
      icon: CalendarClockIcon,
      iconColor: 'warning',
    },
    REFUNDED: { title: __('Original sale has been refunded'), icon: CloseIcon, iconColor: 'danger' },
    VOIDED: { title: __('Original sale has been voided'), icon: CloseIcon, iconColor: 'danger' },
  } as const;
  // Every activity kind needs an entry in the table above, since there is no fallback look for one
  // that is absent.
  return looks[kind];
}

export function PackageActivity({ sold }: { sold: SoldPackage }) {
  // The selector yields a function; calling it without an argument gives a moment whose zone is
  // used here, so month boundaries follow the provider's zone and not the browser's.
  const timeZone = useSelector(providerSelectors.providerMoment)().timeZoneId;
  // The look is spread after the card props, so its title, icon and colour win over props of the
  // same name. The sale link needs both an id and a receipt number, and is left out when either is
  // missing.
  return (
    <GroupedTimeline groups={groupPackageActivities(sold.activities, timeZone)}>
      {(activity, card) => (
        <ActivityCard {...card} {...lookOf(activity, sold)}>
          {activity.saleId && activity.receiptNumber && (
            <Text>
              <SaleLink saleId={activity.saleId} receiptNumber={activity.receiptNumber} />
            </Text>
          )}
        </ActivityCard>
      )}
    </GroupedTimeline>
  );
}
