/*
 * Shows a product as a small picture with its name and a second line, for use inside rows and
 * lists. The picture is the product's first photo, cropped to the chosen square, or an icon if it
 * has none.
 */
import type { ReactNode } from 'react';
import type { InventoryProduct, ProductPhoto } from '#src/catalog/shared/InventoryProduct.ts';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';

const line = css({ display: 'flex', alignItems: 'center', gap: '150', minWidth: '0' });
/**
 * A flex item doesn't shrink below its content by default. Without the zero minimum a long second
 * line would push the row wider instead of ending in an ellipsis.
 */
const texts = css({ flex: '1', minWidth: '0', textAlign: 'start' });
/**
 * `cover` fills the square and cuts off the rest. That is what gives the position from `cropStyle`
 * its effect: x 50 and y 0 keep the top middle of a tall photo.
 */
const small = css({ flex: 'none', width: '500', height: '500', borderRadius: 'm', objectFit: 'cover' });

/** The style that shows a photo's chosen square. */
export const cropStyle = ({ x, y }: ProductPhoto['crop']) => ({ objectPosition: `${x}% ${y}%` });

export function ProductThumbnail({ product }: { product: InventoryProduct }) {
  // Products without a list of photos and those with an empty one both end up with the icon.
  const photo = product.photos?.[0];
  return photo ? (
    <img className={small} style={cropStyle(photo.crop)} src={photo.url} alt="" loading="lazy" />
  ) : (
    <IconThumbnail size="m" variant="neutral" icon={PackageIcon} />
  );
}

/** A product in a list: its picture, its name and a second line. */
export const ProductLine = ({
  product,
  detail = product.sku,
}: {
  product: InventoryProduct;
  /**
   * The SKU is used only when this is undefined. Passing null leaves out the second line, as does
   * an empty SKU.
   */
  detail?: ReactNode;
}) => (
  <div className={line}>
    <ProductThumbnail product={product} />
    <div className={texts}>
      <Text font="body-s-semibold" lineLimit={2}>
        {product.name}
      </Text>
      {detail && (
        <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
          {detail}
        </Text>
      )}
    </div>
  </div>
);
