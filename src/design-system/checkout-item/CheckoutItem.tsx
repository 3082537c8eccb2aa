/*
 * Builds a tile whose whole surface is one control. The hook returns an overlay element that is
 * stretched over the tile, and the tile styles itself from the overlay's state through :has
 * selectors. Size and id travel by context, so that the label and the body can adapt to the size
 * and the label gets an id derived from the tile's. The smaller parts are plain styled boxes
 * attached to CheckoutItem.
 */
import { use, useMemo } from 'react';
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import { useActionOverlay } from '#src/design-system/actions/useActionOverlay.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { styledPart } from '#src/design-system/conventions/styledPart.tsx';
import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { labelId } from '#src/design-system/foundations/elementIds.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import type { ColorToken, SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { CheckoutItemContext, type CheckoutItemSize } from './CheckoutItemContext.ts';
import { TileColorBar } from './TileColorBar.tsx';
import { ImagePrefix, Prefix, ThumbnailPrefix } from './TilePrefixes.tsx';

/**
 * The ring is a shadow because a shadow takes no room in the layout, so a change of state cannot
 * move the content. With 'border.neutralFaded' the colour becomes {colors.border.neutralFaded}.
 */
const ground = (background: ColorToken, ring: ColorToken): StyleObject => ({
  background,
  boxShadow: `[0 0 0 1px {colors.${ring}}]`,
});
/**
 * Repeating the height as minimum and maximum stops a flex parent from shrinking or stretching the
 * tile. Content that is taller gets cut off by the tile's hidden overflow.
 */
const fixedAt = (height: SpacingToken): StyleObject => ({
  blockSize: height,
  minBlockSize: height,
  maxBlockSize: height,
});
/**
 * The ground is spread second so that its background and shadow win over equal keys in
 * tintedGround. The same look serves a press and the wait while the overlay is busy.
 */
const PRESSED = { ...tintedGround, ...ground('background.baseActive', 'border.neutralFadedActive') };

/**
 * The :has selectors look at direct children, so the overlay must stay an immediate child of the
 * tile; in a wrapper it would lose the busy, disabled and focus looks. Isolation keeps the
 * overlay's z-index from competing with elements outside the tile.
 */
const tile = recipe({
  base: {
    position: 'relative',
    isolation: 'isolate',
    display: 'flex',
    overflow: 'hidden',
    borderRadius: 'l',
    ...ground('background.base', 'border.neutralFaded'),
    transitionProperty: 'background-color, box-shadow',
    transitionDuration: 'short.m',
    transitionTimingFunction: 'easeInOut',
    _hover: { ...tintedGround, ...ground('background.baseHover', 'border.neutralFadedHover') },
    _active: PRESSED,
    '&:has(> [aria-busy])': PRESSED,
    // Forced colors remove the ring, which is a shadow.
    '@media (forced-colors: active)': { border: '1px solid' },
    '&:has(> :is(:disabled, [aria-disabled=true]))': { opacity: 'disabled' },
    // The tile would cut off a ring around its action, so it draws the ring itself.
    '&:has(> :focus-visible)': { outline: '2px solid var(--color-foreground-neutral)', outlineOffset: '2px' },
  },
  variants: { size: { category: fixedAt('800'), item: fixedAt('1200'), 'item-large': fixedAt('1500') } },
});

/**
 * The overlay comes before the content in the DOM, so it needs the z-index to lie above it and
 * take presses anywhere on the tile. A control placed among the children would be covered too,
 * unless it is raised higher.
 */
const cover = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    zIndex: 1,
    width: 'fullWidth',
    height: 'fullHeight',
    background: 'transparent',
    _focusVisible: { outline: 'none', boxShadow: 'none' },
    '&[aria-busy]': { cursor: 'progress' },
  },
});

/** A tile of the checkout: a category, or something to sell. */
export function CheckoutItem({
  size,
  children,
  ...rest
}: HtmlProps<'div', ActionProps & { size?: CheckoutItemSize }>) {
  const { id, overlay, restProps } = useActionOverlay(rest, cover());
  // Kept as the same object until the id or size changes, so that an ordinary render of the tile
  // does not update all readers of the context.
  const context = useMemo(() => ({ id, size }), [id, size]);
  return (
    <CheckoutItemContext value={context}>
      <div {...getHtmlProps(restProps, tile({ size }))} id={id}>
        {overlay}
        {children}
      </div>
    </CheckoutItemContext>
  );
}
CheckoutItem.displayName = 'Quorvel.DesignSystem.CheckoutItem';

/**
 * Without the zero minimum width, a long label would refuse to shrink and would push the price out
 * of the tile.
 */
const bodyContent = recipe({
  base: { display: 'flex', flexGrow: 1, minWidth: '0' },
  variants: {
    isRow: { true: { alignItems: 'center', gap: '100' }, false: { flexDirection: 'column', gap: '25' } },
  },
});

/**
 * A category tile, the lowest of the three sizes, sets its content side by side; other sizes, and
 * a tile without one, stack it.
 */
function BodyContent(props: HtmlProps<'div'>) {
  const { size } = use(CheckoutItemContext);
  return <div {...getHtmlProps(props, bodyContent({ isRow: size === 'category' }))} />;
}
BodyContent.displayName = 'Quorvel.DesignSystem.CheckoutItem.BodyContent';

function Label(props: TextProps) {
  const { id, size } = use(CheckoutItemContext);
  // A caller's lineLimit still wins, because the props are spread after it.
  const lineLimit = size === 'category' ? 1 : 2;
  return (
    <Text
      id={labelId(id)}
      font="body-m-medium"
      color="neutral"
      lineLimit={lineLimit}
      overflow="break"
      {...props}
    />
  );
}
Label.displayName = 'Quorvel.DesignSystem.CheckoutItem.Label';

CheckoutItem.Context = CheckoutItemContext;
CheckoutItem.Prefix = Prefix;
CheckoutItem.ImagePrefix = ImagePrefix;
CheckoutItem.ThumbnailPrefix = ThumbnailPrefix;
CheckoutItem.ColorBar = TileColorBar;
CheckoutItem.Body = styledPart('CheckoutItem.Body', {
  display: 'flex',
  alignItems: 'center',
  flexGrow: 1,
  gap: '200',
  minWidth: '0',
  padding: '200',
});
CheckoutItem.BodyContent = BodyContent;
// Not shrinking keeps the price whole, so a lack of room is taken from BodyContent.
CheckoutItem.BodyPrice = styledPart('CheckoutItem.BodyPrice', {
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'flex-end',
  flexShrink: 0,
  gap: '25',
});
CheckoutItem.ContentRow = styledPart('CheckoutItem.ContentRow', {
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minWidth: '0',
});
CheckoutItem.Label = Label;
CheckoutItem.DotCharacter = DotCharacter;
