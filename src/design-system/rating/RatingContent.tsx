/*
 * Draws a rating from the parts in `RatingParts` and puts a hidden sentence in front of them for
 * screen readers. Size and star position decide the order of the parts, and `starsOnly` reduces
 * them to the stars. The action properties are collected and passed to the count, so without a
 * count there is nothing to press.
 */
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import {
  RatingCount,
  type RatingCountProps,
  RatingStars,
  type RatingStarsProps,
  RatingValue,
} from './RatingParts.tsx';
import { RATING_BLOCK_TOKENS, type RatingSize } from './ratingSizes.ts';

/** The action and its `aria-label` are for the count. */
export interface RatingContentProps
  extends
    ActionProps,
    Partial<RatingCountProps>,
    Partial<Pick<RatingStarsProps, 'stars' | 'halfStarIconSlot'>> {
  id?: string;
  /** From 0 to 5. */
  rating: number;
  starVariant?: RatingStarsProps['variant'];
  starsOnly?: boolean;
  starsPosition?: 'middle' | 'before';
}

const root = recipe({ base: { position: 'relative', display: 'flex', alignItems: 'center' } });

/**
 * The largest size is a grid whose three columns take the stars, the value and the count in that
 * order. The other sizes are a single row with a gap from the size table.
 */
const layout = lookFrom(({ size }: { size: RatingSize }) =>
  size === 'xxl'
    ? { display: 'grid', gridTemplateColumns: 'auto auto 1fr', rowGap: '100', columnGap: '50' }
    : { display: 'flex', alignItems: 'center', gap: RATING_BLOCK_TOKENS[size].gap },
);

/** A rating as value, stars and count. Screen readers read one sentence instead. */
export function RatingContent({
  id,
  rating,
  ratingCount,
  starVariant = 'default',
  size = 'm',
  stars = 'one',
  starsOnly = false,
  variant = 'default',
  halfStarIconSlot,
  starsPosition = 'middle',
  'aria-label': label,
  ...action
}: RatingContentProps) {
  const texts = useDSTexts().RatingContent;
  // A count of 0 is treated like a missing one: the sentence leaves it out, and no count is drawn
  // below.
  const sentence = ratingCount ? texts.rating(rating, ratingCount) : texts.rating(rating);
  // Built once because it has three possible places: alone, before the value or after it.
  const starRow = (
    <RatingStars
      rating={rating}
      size={size}
      stars={stars}
      halfStarIconSlot={halfStarIconSlot}
      variant={starVariant}
    />
  );
  // The "xxl" grid needs the stars in its first column, so that size overrides a `starsPosition`
  // of "middle".
  const areStarsFirst = starsPosition === 'before' || size === 'xxl';

  // The sentence is there even with `starsOnly`. It also names the count, unless the caller gives
  // an `aria-label`, for example one that tells what pressing it does.
  return (
    <div className={root()}>
      <VisuallyHidden as="p" id={id && `${id}-aria`}>
        {sentence}
      </VisuallyHidden>
      {starsOnly ? (
        starRow
      ) : (
        <div className={layout({ size })}>
          {areStarsFirst && starRow}
          <RatingValue rating={rating} size={size} />
          {!areStarsFirst && starRow}
          {ratingCount ? (
            <RatingCount
              {...action}
              ratingCount={ratingCount}
              size={size}
              variant={variant}
              aria-label={label ?? sentence}
            />
          ) : null}
        </div>
      )}
    </div>
  );
}
RatingContent.displayName = 'Quorvel.DesignSystem.RatingContent';
