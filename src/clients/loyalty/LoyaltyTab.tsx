/*
 * Shows the loyalty tab of the client drawer: a summary or a notice on top, and below it the
 * client's loyalty activity in pages. LoyaltyTab takes the summary from the drawer's context and
 * picks what to show, while Feed does its own reading, filtered by category. The wording of an
 * entry is worked out by titleOf from its category, its reason and the sign of its points. A
 * change to the client reloads the feed, so that an adjustment made in a modal turns up in the
 * list.
 */
import { useState } from 'react';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { FilterChips, joinDetails, Row, Rows, TabSection } from '#src/clients/drawer/drawerBlocks.tsx';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import { PAGE_SIZE, pageOfConnection, usePages } from '#src/clients/drawer/usePages.ts';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { LoyaltyFeedItemFragment } from '#src/core/graphql/types.ts';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { MedalIcon } from '#src/design-icons/MedalIcon.tsx';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { customers_loyaltyFeedItems } from './loyalty.graphql.ts';
import { type LoyaltyFeedFilter, loyaltyFeedFilterTabs } from './loyaltyConstants.ts';
import { IncludeCustomerInLoyaltyConfirmationModal } from './LoyaltyModals.tsx';
import {
  CustomerExcludedFromLoyaltyCallout,
  LoyaltySetupCallout,
  LoyaltySkeleton,
} from './loyaltyNotices.tsx';
import { LoyaltySummary } from './LoyaltySummary.tsx';
import { type Loyalty, useLoyalty } from './useLoyalty.ts';

export function LoyaltyTab() {
  const { hasFailed, retry } = useOpenedClient().summary;
  const loyalty = useLoyalty();
  // Comes first, since the checks below read fields of loyalty. A failed load offers a retry in
  // place of the skeleton.
  if (!loyalty)
    return (
      <RetryErrorPlaceholder hasError={hasFailed} onRetry={retry}>
        <LoyaltySkeleton />
      </RetryErrorPlaceholder>
    );
  // While the program is being set up, neither the summary nor the feed is rendered, so no
  // activity is requested.
  if (loyalty.isBeingSetUp) return <LoyaltySetupCallout />;
  const include = permittedAction(loyalty.mayManage, () =>
    IncludeCustomerInLoyaltyConfirmationModal.navigateTo(),
  );
  // An excluded client loses the summary but keeps the feed, so past activity can still be read.
  return (
    <>
      {loyalty.isExcluded ? (
        <CustomerExcludedFromLoyaltyCallout onIncludeCustomerInLoyalty={include} />
      ) : (
        <LoyaltySummary loyalty={loyalty} />
      )}
      <Feed loyalty={loyalty} />
    </>
  );
}

/**
 * The keys are the categories of feed items. A further category needs an icon here, as Feed
 * renders the result of the lookup without a fallback.
 */
const ICONS = { POINTS: CoinIcon, TIERS: MedalIcon, REFERRALS: UserPlusIcon };

/**
 * Titles for entries that add points, by reason. They are functions, so a text is looked up when
 * an entry is rendered and not when the module loads.
 */
const GAINS: Partial<Record<string, () => string>> = {
  sale: () => __('Earned with a purchase'),
  'online-booking': () => __('Earned by booking online'),
  visit: () => __('Earned with an appointment'),
  review: () => __('Earned with a review'),
  void: () => __('Returned because a sale was voided'),
};
const takenBack = () => __('Deducted because of a refund');
/**
 * The same reason reads differently when points are taken away: a sale with -50 points is a
 * refund, not a purchase. Reasons that are in neither table get a general title from titleOf.
 */
const LOSSES: typeof GAINS = {
  sale: takenBack,
  'online-booking': takenBack,
  visit: takenBack,
  void: () => __('Deducted because a sale was voided'),
  expiry: () => __('Points expired'),
};

/**
 * The order of the checks matters. Tiers and referrals are recognised by category before the
 * points are looked at, as their titles don't depend on them. A redeemed reward comes next and
 * needs a name; without one it is treated like other point entries.
 */
function titleOf({ category, reason, points, subject }: LoyaltyFeedItemFragment) {
  const name = subject ?? '';
  if (category === 'TIERS')
    return reason === 'reached' ? __('Reached %{name}', { name }) : __('Moved to %{name}', { name });
  if (category === 'REFERRALS') return __('Referred %{name}', { name });
  if (reason === 'reward' && name) return __('Redeemed for %{name}', { name });
  // Missing points count as 0, and 0 isn't a gain.
  const isGain = (points ?? 0) > 0;
  const words = isGain ? GAINS[reason] : LOSSES[reason];
  // With the reason "sale", 50 points give "Earned with a purchase" and -50 give "Deducted because
  // of a refund". A reason without an entry falls back to "Points added" or "Points deducted".
  return words?.() ?? (isGain ? __('Points added') : __('Points deducted'));
}

function Feed({ loyalty }: { loyalty: Loyalty }) {
  const customerId = useOpenedClient().client.id;
  const { dayAndTime } = useBusinessFormats();
  const [filter, setFilter] = useState<LoyaltyFeedFilter>('all');
  // Empty when fewer than two parts of the program are active; the chips are then left out and the
  // filter stays at "all".
  const filters = loyaltyFeedFilterTabs(loyalty);
  // The callback reads one page, starting after the given cursor. The list at the end names the
  // values it depends on, so a new value read by the callback belongs there too.
  const pages = usePages(
    async (after) => {
      // "all" exists just in the interface; the query expects null for no filter.
      const asked = {
        customerId,
        first: PAGE_SIZE,
        after,
        filterByCategory: filter === 'all' ? null : filter,
      };
      return pageOfConnection((await readOrThrow(customers_loyaltyFeedItems, asked)).loyaltyFeedItems);
    },
    [customerId, filter],
  );
  // Limited to this client, so changes to others don't reload the list.
  useClientChanges(pages.reload, customerId);

  // Points are shown with their sign, also when positive, and kept left to right so that the sign
  // stays in front of the number in right-to-left languages.
  return (
    <TabSection title={__('Activity')}>
      {filters.length > 0 && (
        <FilterChips
          label={__('Activity type')}
          options={filters}
          isChosen={(key) => key === filter}
          onChoose={setFilter}
        />
      )}
      <PagedList pages={pages} empty={<EmptyState about="activity" isWhole header={__('No activity')} />}>
        {(items) => (
          <Rows>
            {items.map((item) => {
              const Icon = ICONS[item.category];
              return (
                <Row
                  key={item.id}
                  qaType="loyalty-feed-item"
                  prefix={<Icon />}
                  title={titleOf(item)}
                  description={joinDetails(dayAndTime(item.createdAt), item.employee?.fullName)}
                  end={
                    item.points && (
                      <Text as="span" font="body-s-semibold" dir="ltr">
                        {formatNumber(item.points, { signDisplay: 'always' })}
                      </Text>
                    )
                  }
                />
              );
            })}
          </Rows>
        )}
      </PagedList>
    </TabSection>
  );
}
