/*
 * Lists products as rows that can be pressed, and provides the placeholder shown while such a list
 * loads. A row passes its whole product to the caller's handler, and what choosing means is up to
 * the caller, who also supplies the icon and label for it. Nothing is selected or remembered here.
 */
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ProductLine } from './ProductLine.tsx';

/**
 * Used by the placeholder only, as the real rows get their layout from `ListItem`. The line is
 * drawn between neighbouring rows, so there is none above the first.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  '& + &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});
const shapes = css({ display: 'flex', alignItems: 'center', gap: '150' });

interface ProductRowListProps {
  products: readonly InventoryProduct[];
  onItemAction: (product: InventoryProduct) => unknown;
  itemActionIcon: DesignIconComponent;
  /**
   * Put before the product's name for screen readers, as in "Add: Shampoo". The icon alone
   * wouldn't say what a press does.
   */
  itemActionLabel: string;
}

/** A press anywhere on a product chooses it. */
export const ProductRowList = ({
  products,
  onItemAction,
  itemActionIcon: ActionIcon,
  itemActionLabel,
}: ProductRowListProps) => (
  <ul>
    {products.map((product) => (
      <ListItem
        key={product.id}
        as="li"
        variant="lower"
        qaType="product-row"
        aria-label={`${itemActionLabel}: ${product.name}`}
        onAction={() => onItemAction(product)}
      >
        <ListItem.Content>
          <ProductLine product={product} />
        </ListItem.Content>
        <ListItem.Suffix rightSection={<ActionIcon size="s" color="neutralFaded" />} />
      </ListItem>
    ))}
  </ul>
);

/**
 * Draws six rows whatever the number of products will be. `aria-busy` tells assistive technology
 * that the content is still loading.
 */
export function ProductRowListSkeleton() {
  // The bar for the name has a fixed width, so a phone needs a shorter one to leave room for the
  // picture and the bar at the end.
  const nameWidth = useIsMobile() ? 120 : 300;
  return (
    <div aria-busy>
      {Array.from({ length: 6 }, (_, index) => (
        <div key={index} className={row}>
          <div className={shapes}>
            <Skeleton width={64} height={64} />
            <Skeleton width={nameWidth} />
          </div>
          <Skeleton width={50} />
        </div>
      ))}
    </div>
  );
}
