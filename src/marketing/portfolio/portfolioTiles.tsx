/*
 * Lays out square pictures in a grid that fits as many columns as the width allows, and draws a
 * placeholder of the same shape. `PictureTiles` is the list and `PictureTile` an entry in it, with
 * optional content laid over the picture.
 */
import type { ReactNode } from 'react';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';

/**
 * At 636 pixels there is room for four columns, as 4 × 150 + 3 × 12 = 636. At 500 there are three,
 * stretched to about 159 each.
 */
const grid = css({
  display: 'grid',
  gap: '[12px]',
  gridTemplateColumns: 'repeat(auto-fill, minmax(150px, 1fr))',
});
/**
 * Being positioned, it is what `corner` and `foot` measure their offsets from.
 */
const tile = css({ position: 'relative', aspectRatio: '[1]', minWidth: '0' });
const corner = css({ position: 'absolute', insetBlockStart: '100', insetInlineEnd: '100' });
/**
 * Clicks pass through to what lies beneath. Children inherit this, so a control placed here must
 * turn pointer events on again.
 */
const foot = css({
  position: 'absolute',
  insetBlockEnd: '100',
  insetInline: '100',
  display: 'flex',
  pointerEvents: 'none',
});
const head = css({ display: 'flex', justifyContent: 'space-between', marginBlockEnd: '200' });

/**
 * Renders a `ul`, so the children have to be list items, as `PictureTile` is.
 */
export const PictureTiles = ({ label, children }: { label: string; children: ReactNode }) => (
  <ul className={grid} aria-label={label}>
    {children}
  </ul>
);

interface PictureTileProps {
  url: string;
  name: string;
  /** In the upper corner: what can be done with it. */
  actions?: ReactNode;
  /** On its lower edge. */
  children?: ReactNode;
}

export const PictureTile = ({ url, name, actions, children }: PictureTileProps) => (
  <li className={tile}>
    <Image src={url} alt={name} width="full" ratio="1x1" fit="cover" borderRadius="l" hasLoadingStyles />
    {actions && <div className={corner}>{actions}</div>}
    {children && <div className={foot}>{children}</div>}
  </li>
);

/**
 * Uses the same `grid` and `tile` as the real pictures, so the columns don't move when these
 * replace it.
 */
export const PortfolioGridSkeleton = ({ imageCount }: { imageCount: number }) => (
  <div aria-busy>
    <div className={head}>
      <Skeleton width={120} height={24} />
      <Skeleton width={24} height={24} />
    </div>
    <div className={grid}>
      {Array.from({ length: imageCount }, (_, place) => (
        <div key={place} className={tile}>
          <Skeleton height="100%" css={{ borderRadius: 'l' }} />
        </div>
      ))}
    </div>
  </div>
);
