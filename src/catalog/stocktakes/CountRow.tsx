/*
 * Renders one product of a stocktake with a field for its count. Typed text is first held as a
 * local draft and goes to the shared `Counting` only when the field is left, the row disappears or
 * a key finishes the entry. From then on the entry in the counting store decides what is shown:
 * the count, a failed save with a retry, or a clash with somebody else's count. The keys move
 * between rows by looking up the fields in the page, not through React.
 */
import { type KeyboardEvent, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useStore } from 'zustand';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { ProductLine } from '#src/catalog/inventory/ProductLine.tsx';
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import type { InventoryStocktakeItem } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { type Counting, getCountedQuantityFieldName, isUnsaved, toCount } from './createCounting.ts';
import { StocktakeCountIndicator } from './StocktakeCountIndicator.tsx';

/**
 * Three columns for the product, the indicator and the field.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto 72px',
  alignItems: 'center',
  columnGap: '150',
  paddingBlock: '100',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
  tablet: { gridTemplateColumns: 'minmax(0, 1fr) auto 112px' },
});
/**
 * Spans all three columns, so the message gets a line of its own below them.
 */
const problem = css({
  gridColumn: '1 / -1',
  display: 'flex',
  justifyContent: 'flex-end',
  flexWrap: 'wrap',
  gap: '100',
  paddingBlockStart: '50',
});

/**
 * Returns the fields in page order, which the key handling relies on. The prefix has to match the
 * names made by `getCountedQuantityFieldName`, or neither keys nor scans will find a field.
 */
export const countFields = () => [
  ...document.querySelectorAll<HTMLInputElement>('input[name^="countedQuantity-"]'),
];

/**
 * How many fields a key moves on. Other keys have no entry and keep their usual effect.
 */
const STEPS: Partial<Record<string, number>> = { Enter: 1, ArrowDown: 1, ArrowUp: -1 };

export function CountRow({ item, counting }: { item: InventoryStocktakeItem; counting: Counting }) {
  const { product: productId, expectedQuantity } = item;
  const product = useSelector((state: StoreState) => productSelectors.getInventoryProduct(state, productId));
  // Selects only this product's entry, so a count in one row doesn't render all the others again.
  const entry = useStore(counting.store, ({ entered }) => entered[productId]);
  // Undefined means that nothing is being typed. An empty string is a real draft: it means that
  // the count has been cleared.
  const [draft, setDraft] = useState<string>();
  // A saved count may have been changed by somebody else since.
  const known = entry && entry.state !== 'saved' ? entry.text : String(item.countedQuantity ?? '');
  const submit = (text: string) => void counting.submitStocktakeCount(productId, text);
  // Keeps its identity while seeing the latest draft. If it changed with each render, the effect
  // below would run its cleanup on every keystroke and submit half-typed numbers. Clearing the
  // draft afterwards keeps a second call, such as a blur followed by the removal of the row, from
  // submitting again.
  const commit = useStableCallback(() => {
    if (draft !== undefined) submit(draft);
    setDraft(undefined);
  });
  // A field that goes away isn't left first: after a scan the list shows another product, and Back closes the page.
  useEffect(() => commit, [commit]);
  // Has to come after all hooks, since their number must not differ between renders.
  if (!product) return null;

  const name = getCountedQuantityFieldName(item.stockId, productId);

  // If the field shows 5 and a scan turns it into 5123 and back into 5, the draft ends up
  // undefined again.
  function type(text: string) {
    // Digits that a scan has typed and removed again don't count as an entry, and must not hide the count that the scan
    // adds.
    setDraft(text === known ? undefined : text);
  }
  function moveOn(event: KeyboardEvent<HTMLInputElement>) {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    // A failed count has no draft left that leaving the field would submit, so Enter sends the
    // known text again.
    if (draft === undefined && entry?.state === 'failed' && event.key === 'Enter') submit(known);
    const fields = countFields();
    // An invalid entry keeps the focus where it is. Beyond the first or last field the index finds
    // nothing, which also ends in `commit`.
    const next =
      !validateQuantity((draft ?? known).trim()) && fields[fields.indexOf(event.currentTarget) + step];
    // Moving the focus blurs this field, and `onBlur` commits the draft. Without a next field no
    // blur happens, so it is committed directly.
    if (next) next.focus();
    else commit();
  }

  // The draft takes precedence over the known count. An unsaved entry replaces the indicator with
  // a message, which the field refers to by id. A failed entry can be retried, while a clash needs
  // a choice between the other count and one's own, where an empty own count means removing it.
  return (
    <li data-qa="count-row" data-state={entry?.state} className={row}>
      <ProductLine
        product={product}
        detail={__('Expected: %{quantity}', { quantity: formatNumber(expectedQuantity) })}
      />
      <div>
        {!isUnsaved(entry) && (
          <StocktakeCountIndicator expected={expectedQuantity} counted={toCount(known)} />
        )}
      </div>
      <NumberField
        name={name}
        label={__('Count of %{name}', { name: product.name })}
        isLabelHidden
        size="small"
        inputMode="numeric"
        enterKeyHint="next"
        value={draft ?? known}
        isError={isUnsaved(entry)}
        aria-describedby={isUnsaved(entry) ? `${name}-problem` : undefined}
        onChange={({ target }) => type(target.value)}
        onBlur={commit}
        onKeyDown={moveOn}
      />
      {isUnsaved(entry) && (
        <div className={problem}>
          <Text id={`${name}-problem`} role="alert" font="body-xs-medium" color="danger">
            {entry?.state === 'clashing'
              ? __('Someone else counted %{count}.', { count: formatNumber(entry.other ?? 0) })
              : (validateQuantity(known) ?? __('This count wasn’t saved.'))}
          </Text>
          {entry?.state === 'failed' && (
            <Link font="body-xs-medium" text={__('Try again')} onAction={() => submit(known)} />
          )}
          {entry?.state === 'clashing' && (
            <>
              <Link
                font="body-xs-medium"
                text={__('Keep %{count}', { count: formatNumber(entry.other ?? 0) })}
                onAction={() => void counting.choose(productId, entry.other ?? null)}
              />
              <Link
                font="body-xs-medium"
                text={
                  known
                    ? __('Change to %{count}', { count: formatNumber(Number(known)) })
                    : __('Remove count')
                }
                onAction={() => void counting.choose(productId, known)}
              />
            </>
          )}
        </div>
      )}
    </li>
  );
}
