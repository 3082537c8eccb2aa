/*
 * Lets the person find something to sell and add it to the cart. The selected tab comes from the
 * address, and the typed text is kept here. Text typed on a tab without its own search looks
 * through the tabs together and shows results with counts; otherwise the tab's own view is shown
 * and receives the text. The tab is resolved against the tabs on offer before items are looked up,
 * because the lookup needs both.
 */
import { useEffect, useRef, useState } from 'react';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { getCheckoutTabId, moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { SelectLocationButton } from '#src/checkout/new-sale/SelectLocationButton.tsx';
import { StepLayout } from '#src/checkout/new-sale/StepLayout.tsx';
import { checkoutTabPath } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TextToHighlightContext } from '#src/design-system/text/HighlightableText.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { ITEM_TABS, resolveSelectedItemTab, useFoundItems, useItemTabIds } from './itemTabs.tsx';
import { countResults, SearchResults } from './SearchResults.tsx';
import { SelectServiceAddOnModal } from './SelectServiceAddOnModal.tsx';
import { SkeletonList } from './TileGrid.tsx';

// The padding leaves room for focus rings; the row runs to the edge, so that a cut tab shows that there are more.
const tabBar = css({
  display: 'flex',
  gap: '100',
  minWidth: '0',
  margin: '[-4px -20px]',
  padding: '[4px 20px]',
  overflowX: 'auto',
  scrollbarWidth: 'none',
  maskImage: '[linear-gradient(to right, transparent, black 16px, black calc(100% - 16px), transparent)]',
  '& > *': { flex: 'none' },
  // A mouse doesn't scroll sideways.
  '@media (pointer: fine) and (min-width: 768px)': { flexWrap: 'wrap', gap: '50' },
});

// The dots reserve the count's space, so that the results don't move when it arrives.
const formatCount = (count: number | undefined) => (count === undefined ? '…' : formatNumber(count));

export function AddToOrderStep() {
  const { order } = useCheckoutOrderContext();
  const selectedTab = useLocationValue(({ pathname }) => getCheckoutTabId(pathname));
  const field = useRef<HTMLInputElement>(null);
  const [typed, setTyped] = useState('');
  // Spaces alone don't start a search.
  const text = typed.trim();
  // A tab with its own search handles the text itself, as the appointments do with clients. The
  // function also gives the field's placeholder.
  const ownSearch = selectedTab && ITEM_TABS[selectedTab]?.ownSearch;
  const isSearch = Boolean(text) && !ownSearch;
  const tabIds = useItemTabIds(isSearch);
  // The tabs on offer depend on whether this is a search, so the tab in the address may not be
  // among them. The resolved tab is used from here on.
  const tab = resolveSelectedItemTab(tabIds, selectedTab);
  // The lookup gets no text on a tab with its own search, so what is typed there doesn't filter
  // the other items.
  const found = useFoundItems({ text: isSearch ? text : '', clear }, tab, tabIds);
  // Undefined for a tab without an entry in ITEM_TABS, and then no view is rendered outside a
  // search.
  const View = ITEM_TABS[tab]?.View;

  const bar = useRef<HTMLFieldSetElement>(null);
  // Brings the pressed tab into view in the scrolling row, also when the tab was changed through
  // the address. It finds the chip by its pressed state, so the chips must keep that attribute.
  useEffect(() => {
    bar.current
      ?.querySelector(`[aria-pressed="true"]`)
      ?.scrollIntoView({ block: 'nearest', inline: 'center' });
  }, [tab]);

  // Focus returns to the field, so that the person can type again at once. The views and results
  // can call this too.
  function clear() {
    setTyped('');
    field.current?.focus();
  }

  return (
    <StepLayout title={__('Add to cart')} suffix={<SelectLocationButton />} takesFocus>
      {/* On its own the field would grow into the room that a short tab leaves. */}
      <div>
        <SearchField
          ref={field}
          name="search"
          placeholder={ownSearch?.() ?? __('Search services, products and more')}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
          onClear={clear}
        />
      </div>
      <fieldset ref={bar} className={tabBar} aria-label={__('What to add')}>
        {tabIds.map((id) => {
          // Undefined while a count isn't known yet, which shows as dots. It is only displayed
          // during a search.
          const count = formatCount(countResults(id, found));
          // A tab without an entry of its own is the one for all results.
          const label = ITEM_TABS[id]?.label() ?? __('All');
          return (
            <Chip
              key={id}
              css={{ paddingInline: '150' }}
              isPressed={id === tab}
              // Quick sale stays out of the address, so that a search begun there looks everywhere.
              onAction={() => moveInCheckout(id === 'quick-sale' && !isSearch ? '' : checkoutTabPath(id))}
            >
              {isSearch ? __('%{label} (%{count})', { label, count }) : label}
            </Chip>
          );
        })}
      </fieldset>
      <TextToHighlightContext value={text}>
        {!order && <SkeletonList length={12} />}
        {order && isSearch && <SearchResults tab={tab} found={found} />}
        {order && !isSearch && View && <View {...found} search={{ text, clear }} />}
      </TextToHighlightContext>
      {order && <SelectServiceAddOnModal.Route offers={found.services.items} />}
    </StepLayout>
  );
}
