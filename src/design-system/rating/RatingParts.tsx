/*
 * Draws three parts of a rating: a row of star icons, the number, and the text with how many
 * ratings there are. Each part looks up its measures in `RATING_BLOCK_TOKENS` by the same `size`
 * key, which keeps them in step, and the two texts are formatted by the functions from
 * `useDSTexts`. Stars, value and count text are all `aria-hidden`, so a readable name has to come
 * from the element around them. Only a count with an action brings its own label.
 */
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { StarHalfIcon } from '#src/design-icons/StarHalfIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { RATING_BLOCK_TOKENS, type RatingSize, STAR_COLORS } from './ratingSizes.ts';
import { starsOf } from './starsOf.ts';

export interface RatingStarsProps {
  rating: number;
  size: RatingSize;
  /**
   * "one" draws a single full star whatever the rating is; "five" derives the fills from `rating`.
   */
  stars: 'one' | 'five';
  variant: keyof typeof STAR_COLORS;
  halfStarIconSlot?: DesignIconComponent;
}

/**
 * At "xxl" the row spans all explicit columns of a parent grid, so the other parts go to another
 * row. For the other sizes the spread adds nothing.
 */
const starRow = lookFrom(({ size, variant }: Pick<RatingStarsProps, 'size' | 'variant'>) => ({
  display: 'flex',
  alignItems: 'center',
  gap: RATING_BLOCK_TOKENS[size].starGap,
  color: STAR_COLORS[variant],
  ...(size === 'xxl' && { gridColumn: '1 / -1', justifySelf: 'start' }),
}));

export function RatingStars({ rating, size, stars, variant, halfStarIconSlot }: RatingStarsProps) {
  const icons = { full: StarFilledIcon, half: halfStarIconSlot ?? StarHalfIcon, empty: StarIcon };
  return (
    <span aria-hidden className={starRow({ size, variant })}>
      {(stars === 'one' ? (['full'] as const) : starsOf(rating)).map((fill, index) => {
        const Star = icons[fill];
        // Fills repeat, so they can't be keys: 4.5 gives four times "full" and once "half". The
        // positions are fixed, which makes the index a stable key.
        return <Star key={index} size={RATING_BLOCK_TOKENS[size].star} data-star={fill} />;
      })}
    </span>
  );
}

export function RatingValue({ rating, size }: { rating: number; size: RatingSize }) {
  const { formatValue } = useDSTexts().RatingContent;
  return (
    <Text as="span" aria-hidden font={RATING_BLOCK_TOKENS[size].valueFont} color="neutral" tabularDigits>
      {formatValue(rating, 1)}
    </Text>
  );
}

export interface RatingCountProps extends ActionProps {
  ratingCount: number;
  size: RatingSize;
  variant: 'default' | 'faded';
  'aria-label': string;
}

const countLook = lookFrom(
  ({ size, variant, hasAction }: Pick<RatingCountProps, 'size' | 'variant'> & { hasAction: boolean }) => {
    const { countStyle, linkStyle } = RATING_BLOCK_TOKENS[size];
    // Matters only without an action: a count that can be pressed takes the accent colour in both
    // variants.
    const plainColor = variant === 'faded' ? 'foreground.neutralFaded' : 'foreground.neutral';
    return {
      display: 'block',
      marginInlineStart: size === 'xxl' ? '0' : '50',
      textStyle: hasAction ? linkStyle : countStyle,
      color: hasAction ? 'foreground.accent' : plainColor,
    };
  },
);

export function RatingCount({
  ratingCount,
  size,
  variant,
  'aria-label': label,
  ...action
}: RatingCountProps) {
  const { formatCountText } = useDSTexts().RatingContent;
  const { Component, hasAction, actionProps } = useActionComponent(action);
  const count = (
    <span aria-hidden className={countLook({ size, variant, hasAction })}>
      {formatCountText(ratingCount)}
    </span>
  );
  // Without an action there is no element to name, so `aria-label` goes unused and the plain
  // hidden text is returned.
  if (!hasAction) return count;
  return (
    <Component {...actionProps} aria-label={label} css={{ justifySelf: 'start' }}>
      {count}
    </Component>
  );
}
