import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ProductLine } from './ProductLine.tsx';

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
  itemActionLabel: string;
}

export const ProductRowList = ({
  products,
  onItemAction,
  itemActionIcon,
  itemActionLabel,
}: ProductRowListProps) => (
  <ul>
    {products.map((product) => (
      <li key={product.id} data-qa="product-row" className={row}>
        <ProductLine product={product} />
        <Button
          variant="secondary"
          isLabelHidden
          icon={itemActionIcon}
          onAction={() => onItemAction(product)}
        >
          {`${itemActionLabel}: ${product.name}`}
        </Button>
      </li>
    ))}
  </ul>
);

export function ProductRowListSkeleton() {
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
