/*
 * Renders the home page of the store: name and logo, category buttons and a grid of products.
 * `Home` reads the products and categories and hands them to the parts. The open category isn't
 * kept in state: a button writes it to the address, the page around reads it there and passes it
 * back as `categorySlug`, which changes the parameters of the read. Name and logo come from the
 * shop in the Redux store instead, so they stay blank until that is loaded.
 */
import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import { getPannockShopDetails } from '#src/checkout/shared/storeSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import type { StoreProduct } from '#src/marketing/wire.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ProductPlaceholder } from '#src/shared-ui/page-frames/ProductPlaceholder.tsx';
import { SAMPLE_STORE_PRODUCTS } from './sampleStoreProducts.ts';
import { readStoreProducts } from './storeApi.ts';

/**
 * `minmax(0, 1fr)` lets the column become narrower than its content. With a plain `1fr`, a long
 * unbreakable name could push the page wider than its frame.
 */
const container = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
  width: 'fullWidth',
  maxWidth: '[1024px]',
  marginInline: 'auto',
});
const previewFrame = css({
  height: 'fullHeight',
  padding: '300',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: '[8px]',
  background: 'background.base',
});
const chips = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });
/**
 * As many columns as fit, at least 180px wide where there is room. On narrow screens 45% takes
 * over to keep two side by side: at 300px a column needs 135px, two need 270px, and 30px remain
 * for the gap. A fixed 180px would leave one column there.
 */
const grid = css({
  display: 'grid',
  gap: '250',
  gridTemplateColumns: '[repeat(auto-fill, minmax(min(180px, 45%), 1fr))]',
});
const price = css({ display: 'flex', flexWrap: 'wrap', gap: '100', alignItems: 'baseline' });
const head = css({ display: 'flex', alignItems: 'center', gap: '200' });
const logoPlace = css({ width: '800', flex: 'none' });

const StoreContainer = ({ children }: { children: ReactNode }) => <div className={container}>{children}</div>;

export const StorePreviewFrame = ({ children }: { children: ReactNode }) => (
  <div className={previewFrame}>{children}</div>
);

/**
 * The logo merely decorates the name next to it, so its `alt` is empty and screen readers pass
 * over it.
 */
function StoreHead() {
  const shop = useSelector(getPannockShopDetails);
  return (
    <div className={head}>
      {shop?.logo && (
        <div className={logoPlace}>
          <Image src={shop.logo.url} alt="" width="full" ratio="1x1" borderRadius="m" />
        </div>
      )}
      <Text font="header-l-semibold">{shop?.name}</Text>
    </div>
  );
}

// The address keeps what is looked at, as it does for clients.
const show = (category: string) =>
  redirectTo(location.pathname, { keepQueryParams: true, queryParams: { category } });

function StoreCategories({
  categories,
  categorySlug,
}: {
  categories: readonly { id: string; name: string }[];
  categorySlug: string | null;
}) {
  // Stands for no category. Its id has to equal the fallback in `isOpen`, so that this button is
  // the pressed one while `categorySlug` is null.
  const all = { id: '', name: __('All products') };
  return (
    <nav className={chips} aria-label={__('Categories')}>
      {[all, ...categories].map(({ id, name }) => {
        // Despite its name, `categorySlug` holds a category's id, as `show(id)` put it into the
        // address.
        const isOpen = id === (categorySlug ?? '');
        return (
          <Button
            key={id}
            size="s"
            variant={isOpen ? 'primary' : 'secondary'}
            aria-pressed={isOpen}
            onAction={() => show(id)}
          >
            {name}
          </Button>
        );
      })}
    </nav>
  );
}

function ProductTile({ product }: { product: StoreProduct }) {
  // Both prices show only if the earlier one is higher: 89.99 with 100 crossed out, but a single
  // price when the two are equal.
  const { formatPrice } = usePriceFormatter();
  // The first image represents the product; an empty list gives undefined and thus the
  // placeholder.
  const [picture] = product.images;
  return (
    <li>
      {picture ? (
        <Image src={picture.url} alt="" width="full" ratio="1x1" fit="cover" borderRadius="m" />
      ) : (
        <ProductPlaceholder size="100%" aria-hidden />
      )}
      <Text font="body-s-semibold" css={{ marginBlockStart: '100' }}>
        {product.name}
      </Text>
      <div className={price}>
        <Text font="body-s-regular">{formatPrice({ price: product.retailPrice })}</Text>
        {product.nonDiscountedPrice > product.retailPrice && (
          <Text as="s" font="body-xs-regular" color="neutralFaded" css={{ textDecoration: 'line-through' }}>
            {formatPrice({ price: product.nonDiscountedPrice })}
          </Text>
        )}
      </div>
      {!product.available && (
        <Text font="body-xs-regular" color="neutralFaded">
          {__('Out of stock')}
        </Text>
      )}
    </li>
  );
}

interface HomeProps {
  /** Shows examples while the store has nothing to sell. */
  isPreview: boolean;
  /**
   * The id of the category to show; null shows the products of all categories.
   */
  categorySlug: string | null;
  /** Changes when the store has: then it is read anew. */
  version?: string;
}

/** The store's first page, as clients see it. */
function Home({ isPreview, categorySlug, version }: HomeProps) {
  // Built once for each mounted component, so the list stays the same object from render to
  // render.
  const [samples] = useState(() => Object.values(SAMPLE_STORE_PRODUCTS));
  // `readStoreProducts` makes no use of `version`. It is passed to make the parameters differ once
  // the shop has changed.
  const { lastData: data, error, retry } = useNewestRead({ categorySlug, version }, readStoreProducts);
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={320} />;
  // Samples need an empty answer, preview mode and no chosen category, all at once. A category
  // without products stays empty even in the preview, since the store may have products in others.
  const products = data.products.length || !isPreview || categorySlug ? data.products : samples;
  return (
    <StoreContainer>
      <StoreHead />
      <StoreCategories categories={data.categories} categorySlug={categorySlug} />
      <ul className={grid} aria-label={__('Products')}>
        {products.map((product) => (
          <ProductTile key={product.id} product={product} />
        ))}
      </ul>
    </StoreContainer>
  );
}

export const Storefront = { StoreContainer, Home };
