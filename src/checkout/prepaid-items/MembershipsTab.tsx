/*
 * Draws the memberships that can be sold and adds the pressed one to the cart. `MembershipsTab`
 * decides between error, skeleton, empty state and list. The list connects each tile to the cart,
 * and the tile only words the plan, so it can be drawn without knowing the cart.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { benefitTitle } from '#src/catalog/shared/benefitWords.ts';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import type { Found } from '#src/checkout/items/Found.ts';
import { ItemTile } from '#src/checkout/items/ItemTile.tsx';
import { type ItemSearch, SearchErrorState } from '#src/checkout/items/searchStates.tsx';
import { ResultSection, SkeletonList, TileGrid } from '#src/checkout/items/TileGrid.tsx';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { __, html__ } from '#src/checkout/texts.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { getPaymentFrequencyLabel, MEMBERSHIP_FREQUENCY_LABELS } from './membershipFrequency.ts';
import { NothingOnSale } from './NothingOnSale.tsx';

function MembershipTile({ membership, onAction }: { membership: PaidPlan; onAction: () => unknown }) {
  const { name, color, price, type, sessions, expirationPeriod } = membership;
  // Set only for recurring plans, and it decides two things below. With it, the detail uses the
  // session label and the price gets its payment frequency. Without it, the detail tells how long
  // the plan is valid and there is no suffix.
  const renews = type === 'recurring' ? MEMBERSHIP_FREQUENCY_LABELS[expirationPeriod] : undefined;
  return (
    <ItemTile
      name={name}
      color={color}
      price={price}
      onAction={onAction}
      detail={[
        benefitTitle({ type: 'SERVICES', quantity: sessions }),
        renews?.sessionLabel ?? describeValidity(expirationPeriod),
      ].join(DotCharacter)}
      suffix={
        renews && (
          <div>
            <Price font="body-s-medium" noWrap price={price} />
            <Text font="body-xs-regular" color="neutralFaded" css={{ textAlign: 'end' }}>
              {getPaymentFrequencyLabel(expirationPeriod)}
            </Text>
          </div>
        )
      }
    />
  );
}

/**
 * Takes plain plans and no search state, so it can be used wherever plans are already loaded. A
 * failed addition ends in `alreadyShown`, so it doesn't become an unhandled rejection.
 */
export function MembershipTileList({ items }: { items: readonly PaidPlan[] }) {
  const { addItemToOrder } = useCheckoutCartActions();
  return (
    <TileGrid items={items}>
      {(membership) => (
        <MembershipTile
          key={membership.id}
          membership={membership}
          onAction={() =>
            addItemToOrder({ itemId: membership.id, itemType: 'MEMBERSHIP' }, membership.name).catch(
              alreadyShown,
            )
          }
        />
      )}
    </TileGrid>
  );
}

export function MembershipsTab({
  search,
  memberships,
}: {
  search: ItemSearch;
  memberships: Found<PaidPlan>;
}) {
  const { paidPlans } = usePermissions();
  // The error comes first because a failed search may have no count, and would otherwise look like
  // one that is still loading.
  if (memberships.error) return <SearchErrorState search={search} onRetry={memberships.retry} />;
  if (memberships.count === undefined) return <SkeletonList length={4} />;
  // Only a count of zero gets here. Without the permission for paid plans, the description is
  // false and the link is left out.
  if (!memberships.count)
    return (
      <NothingOnSale
        header={__('No memberships set up')}
        description={paidPlans && html__('<a>Manage memberships</a>', {}, linkTag(CATALOG_PATHS.MEMBERSHIPS))}
      />
    );
  return (
    <ResultSection>
      <MembershipTileList items={memberships.items} />
    </ResultSection>
  );
}
