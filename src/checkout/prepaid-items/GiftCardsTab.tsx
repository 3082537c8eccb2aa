/*
 * Draws the gift cards that can be sold, as tiles that put one in the cart. The tab takes the
 * result of a search from its caller and shows an error, a skeleton, an empty state or the tiles.
 * A tile for a custom value is added at the end and opens the item editor instead.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import { ItemEditorModal } from '#src/checkout/item-editor/ItemEditorModal.tsx';
import { ItemTile } from '#src/checkout/items/ItemTile.tsx';
import { type ItemSearch, SearchErrorState } from '#src/checkout/items/searchStates.tsx';
import { ResultSection, SkeletonList, TileGrid } from '#src/checkout/items/TileGrid.tsx';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { GIFT_CARD_PATHS } from '#src/checkout/paths.ts';
import { __, html__ } from '#src/checkout/texts.ts';
import { CUSTOM_GIFT_CARD } from '#src/checkout/wire.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { NothingOnSale } from './NothingOnSale.tsx';
import type { useFoundGiftCards } from './prepaidOffers.ts';

type GiftCards = ReturnType<typeof useFoundGiftCards>;

/**
 * A gift card has no id of its own here: its value serves as key, item id and price.
 * `CUSTOM_GIFT_CARD` is the one value that isn't an amount, so it must be told apart first.
 */
export function GiftCardTiles({ items, validityPeriod }: Pick<GiftCards, 'items' | 'validityPeriod'>) {
  const { addItemToOrder } = useCheckoutCartActions();
  return (
    <TileGrid items={items}>
      {({ value, name }) =>
        value === CUSTOM_GIFT_CARD ? (
          <ItemTile
            key={value}
            name={name}
            detail={__('A gift card of any value')}
            suffix={<PlusIcon color="neutralFaded" />}
            onAction={() => ItemEditorModal.navigateTo([CUSTOM_GIFT_CARD])}
          />
        ) : (
          <ItemTile
            key={value}
            name={name}
            detail={describeValidity(validityPeriod)}
            color="purple"
            price={value}
            onAction={() =>
              addItemToOrder({ itemType: 'GIFT_CARD', itemId: value }, name).catch(alreadyShown)
            }
          />
        )
      }
    </TileGrid>
  );
}

export function GiftCardsTab({ search, giftCards }: { search: ItemSearch; giftCards: GiftCards }) {
  const { items, count, enabled, error, retry } = giftCards;
  if (error) return <SearchErrorState search={search} onRetry={retry} />;
  // An undefined count means that there is no result yet, while zero is a result. Testing for zero
  // first would show the empty state during loading.
  if (count === undefined) return <SkeletonList length={4} />;
  // With a count of zero the custom tile isn't offered either.
  if (!count) return <GiftCardsEmptyState enabled={enabled} />;
  return (
    <ResultSection>
      <GiftCardTiles
        {...giftCards}
        items={[...items, { value: CUSTOM_GIFT_CARD, name: __('Custom value') }]}
      />
    </ResultSection>
  );
}

export function GiftCardsEmptyState({ enabled }: { enabled: boolean }) {
  const link = linkTag(GIFT_CARD_PATHS.LIST);
  const way = enabled
    ? html__('<a>Manage gift cards</a>', {}, link)
    : html__('<a>Enable gift cards</a> ', {}, link);
  // The permission hook runs on every render, as hooks must, and only its result decides whether
  // the link is shown.
  return (
    <NothingOnSale
      header={enabled ? __('No gift cards set up') : __('Gift cards disabled')}
      description={usePermissions().pointOfSaleSettings ? way : undefined}
    />
  );
}
