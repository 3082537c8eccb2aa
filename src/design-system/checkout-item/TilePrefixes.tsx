/*
 * Draws the leading box of a checkout item, either plain or as a thumbnail with an optional badge.
 * `ImagePrefix` fills a `ThumbnailPrefix` with a square image, and `ThumbnailPrefix` takes its
 * width from the size in `CheckoutItemContext`. They share one recipe, which rounds only the
 * leading corners and clips the content to them.
 */
import { type ReactNode, use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { CheckoutItemContext } from './CheckoutItemContext.ts';

const look = recipe({
  base: {
    display: 'flex',
    flexShrink: 0,
    overflow: 'hidden',
    borderStartStartRadius: 'l',
    borderEndStartRadius: 'l',
  },
  variants: {
    withDivider: { true: { borderInlineEndWidth: '100', borderColor: 'border.neutralFaded' } },
    size: {
      category: { width: '800', alignItems: 'center', justifyContent: 'center' },
      item: { width: '1200', alignItems: 'center', justifyContent: 'center' },
      'item-large': {
        width: '1200',
        alignItems: 'center',
        justifyContent: 'center',
        backgroundSize: 'cover',
      },
    },
  },
});

/**
 * A one-pixel anchor whose inner div is as wide as its content, so a badge of any width grows from
 * the same corner point without affecting the box's layout. The shared look sets no `position`, so
 * by default the anchor is measured from a positioned ancestor further out.
 */
const badgePoint = recipe({
  base: {
    position: 'absolute',
    top: '100',
    insetInlineStart: '100',
    width: '[1px]',
    height: '[1px]',
    '& > div': { display: 'flex', width: 'max-content' },
  },
});

/**
 * Passes no size, so the recipe adds no width.
 */
export function Prefix({ withDivider, ...rest }: HtmlProps<'div', { withDivider?: boolean }>) {
  return <div {...getHtmlProps(rest, look({ withDivider }))} />;
}
Prefix.displayName = 'Quorvel.DesignSystem.CheckoutItem.Prefix';

type ThumbnailPrefixProps = HtmlProps<'div', { badgeSlot?: ReactNode }>;

export function ThumbnailPrefix({ badgeSlot, children, ...rest }: ThumbnailPrefixProps) {
  // Outside a provider this is 'item', which gives the width '1200'.
  const { size } = use(CheckoutItemContext);
  return (
    <div {...getHtmlProps(rest, look({ withDivider: true, size }))}>
      {children}
      {badgeSlot && (
        <div className={badgePoint()}>
          <div>{badgeSlot}</div>
        </div>
      )}
    </div>
  );
}
ThumbnailPrefix.displayName = 'Quorvel.DesignSystem.CheckoutItem.ThumbnailPrefix';

const FILLING = { width: 'fullWidth', height: 'fullHeight' } as const;

export function ImagePrefix({
  src,
  alt,
  ...rest
}: Omit<ThumbnailPrefixProps, 'children'> & Pick<ImageProps, 'src' | 'alt'>) {
  return (
    <ThumbnailPrefix {...rest}>
      <Image src={src} alt={alt} fit="cover" ratio="1x1" hasLoadingStyles css={FILLING} />
    </ThumbnailPrefix>
  );
}
