/*
 * Shows product photos as square slides, each a button that reports its position to the parent. It
 * is the default export because the drawer's head loads it with a dynamic import.
 */
import { cropStyle } from '#src/catalog/inventory/ProductLine.tsx';
import type { ProductPhoto } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LazyImageCarousel } from '#src/shared-ui/files/LazyImageCarousel.tsx';

/**
 * The negative offset draws the focus outline inside the button, where a clipping container can't
 * cut it off.
 */
const opener = css({ display: 'block', width: 'fullWidth', cursor: 'zoom-in', outlineOffset: '[-2px]' });
const picture = css({ display: 'block', width: 'fullWidth', aspectRatio: '[1]', objectFit: 'cover' });

export default function InventoryCarousel({
  photos,
  onOpen,
}: {
  photos: readonly ProductPhoto[];
  /**
   * Receives the position counted from 0, while the alt text counts from 1.
   */
  onOpen: (index: number) => void;
}) {
  return (
    <LazyImageCarousel>
      {photos.map(({ id, url, crop }, index) => (
        <LazyImageCarousel.Slide key={id}>
          <button type="button" className={opener} onClick={() => onOpen(index)}>
            <img
              src={url}
              alt={__('Photo %{number}', { number: index + 1 })}
              loading="lazy"
              draggable={false}
              className={picture}
              style={cropStyle(crop)}
            />
          </button>
        </LazyImageCarousel.Slide>
      ))}
    </LazyImageCarousel>
  );
}
