/*
 * Shows a product with its picture, its name and those details that the caller has given. Each
 * detail is first turned into a text or something falsy, and only the texts become lines, so stock
 * orders and sales can use the same component with different figures. The total price stands
 * beside the name, apart from the other figures. Permissions decide only whether the row is a
 * link.
 */
import type { ReactNode } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { productDrawerUrl } from '#src/catalog/paths.ts';
import { __ } from '#src/catalog/texts.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';
import { ProductPlaceholder } from '#src/shared-ui/page-frames/ProductPlaceholder.tsx';
import { formatMeasure } from './productMeasures.ts';

type Figure = number | null | undefined;

interface ProductItemProps {
  name: string;
  productId: string;
  imageUrl?: string | null;
  sku?: string | null;
  measureType?: string | null;
  measureValue?: string | number | null;
  costPrice?: Figure;
  unitPrice?: Figure;
  totalPrice?: Figure;
  quantity?: Figure;
  orderedQuantity?: Figure;
  receivedQuantity?: Figure;
  badge?: ReactNode;
  qaType?: string;
}

/**
 * Zero counts as given, so a price or quantity of 0 is shown. Null, undefined and NaN don't.
 * `Number.isFinite` doesn't convert strings, so "5" would be left out as well.
 */
const isGiven = (figure: Figure): figure is number => Number.isFinite(figure);

/**
 * Sets the `class` parameter and keeps the others, so "photo.jpg?v=2" ends in
 * "?v=2&class=square128". A `class` that is already there is replaced. The page's address serves
 * as the base because `URL` throws on a relative address without one.
 */
function withImageClass(imageUrl: string, className: string) {
  const url = new URL(imageUrl, location.href);
  url.searchParams.set('class', className);
  return url.href;
}

/** A product in a stock order or a sale. For people who may see products it links to the product. */
export function ProductItem({
  name,
  productId,
  imageUrl,
  sku,
  measureType,
  measureValue,
  badge,
  qaType,
  ...figures
}: ProductItemProps) {
  // Without this permission the product is shown in the same way, but pressing it leads nowhere.
  const { products: maySeeProducts } = usePermissions();
  const { formatPrice } = usePriceFormatter();
  const { costPrice, unitPrice, totalPrice, quantity, orderedQuantity, receivedQuantity } = figures;
  // The order here is the order on screen, and each key is also the line's `qaType`, so renaming
  // one changes what tests can look for. An empty SKU or a numeric measure of 0 is falsy and gives
  // no line, unlike the figures, which go through `isGiven`.
  const lines = {
    sku: sku && __('SKU: %{sku}', { sku }),
    measure: measureType && measureValue && formatMeasure(measureType, measureValue),
    'cost-price':
      isGiven(costPrice) &&
      __('Supply Price: %{unitPrice}', { unitPrice: formatPrice({ price: costPrice }) }),
    price: isGiven(unitPrice) && __('Price: %{unitPrice}', { unitPrice: formatPrice({ price: unitPrice }) }),
    quantity: isGiven(quantity) && __('Quantity: %{quantity}', { quantity }),
    'ordered-quantity':
      isGiven(orderedQuantity) && __('Ordered quantity: %{orderedQuantity}', { orderedQuantity }),
    'received-quantity':
      isGiven(receivedQuantity) && __('Received quantity: %{receivedQuantity}', { receivedQuantity }),
  };
  // The picture is decorative, as the name stands next to it, so its alternative text is empty and
  // the placeholder is hidden from screen readers.
  const picture = imageUrl ? (
    <ImageThumbnail size="l" src={withImageClass(imageUrl, 'square128')} alt="" />
  ) : (
    <ProductPlaceholder size={50} aria-hidden />
  );
  return (
    <ListItem
      variant="lower"
      qaType={qaType}
      linkTo={maySeeProducts ? productDrawerUrl(productId) : undefined}
    >
      <ListItem.Prefix leftSection={picture} />
      <ListItem.Content>
        <Flex justifyContent="space-between" gap="150">
          <Text font="body-s-medium">{name}</Text>
          {isGiven(totalPrice) && (
            <Text noWrap qaType="total-price">
              {formatPrice({ price: totalPrice })}
            </Text>
          )}
        </Flex>
        {Object.entries(lines)
          .filter(([, text]) => text)
          .map(([key, text]) => (
            <Text key={key} qaType={key} font="body-xs-regular" color="neutralFaded">
              {text}
            </Text>
          ))}
        {badge && <Flex css={{ paddingBlockStart: '50' }}>{badge}</Flex>}
      </ListItem.Content>
    </ListItem>
  );
}

// Attached to the component so that a list can show it in place of the rows while they load. The
// bars stand for the name, the total price and two lines of detail.
ProductItem.Skeleton = () => (
  <Flex gap="200" css={{ paddingBlock: '200' }}>
    <Skeleton width={56} height={56} />
    <Flex direction="vertical" gap="50" css={{ flex: '1' }}>
      <Flex justifyContent="space-between">
        <Skeleton width="70%" height={21} />
        <Skeleton width="20%" height={21} />
      </Flex>
      <Skeleton width="60%" height={18} />
      <Skeleton width="60%" height={18} />
    </Flex>
  </Flex>
);
