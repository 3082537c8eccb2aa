/*
 * Shows a rating in one of several variants, which differ in the number of stars and in whether a
 * score, a bar and a count follow. The lookup tables and a few flags turn the variant's name into
 * these parts. A name that isn't in the tables gets a single small star and the score. With a
 * click handler, the whole display becomes a link.
 */
import type { ReactNode } from 'react';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { ProgressBar } from '#src/shared-ui/legacy-card/ProgressBar.tsx';

const STAR_SIZES = { small: 's', medium: 'm', large: 'l', xxlarge: '2xl' } as const;
const STAR_COLORS = {
  selected: css({ color: 'foreground.neutral' }),
  enabled: css({ color: 'border.neutralActive' }),
  disabled: css({ color: 'border.neutral' }),
};

interface RatingStarProps {
  size?: keyof typeof STAR_SIZES;
  state?: keyof typeof STAR_COLORS;
  qaType?: string;
}

export const RatingStar = ({ size = 'small', state = 'selected', qaType }: RatingStarProps) => (
  <Flex as="span" qaType={qaType} data-state={state} className={STAR_COLORS[state]}>
    <StarFilledIcon size={STAR_SIZES[size]} />
  </Flex>
);

/**
 * Variants that show five stars, with the size of each. The others show one star as a symbol
 * beside the score.
 */
const FIVE_STARS: Record<string, RatingStarProps['size']> = {
  xxLarge: 'xxlarge',
  xLarge: 'medium',
  onlyStars: 'medium',
  summary: 'small',
};
/**
 * Variants with the number of ratings after the score; "summary" shows its count as well, but has
 * no score.
 */
const WITH_COUNT = ['large', 'largeExt', 'xLarge', 'xxLarge'];
/**
 * Equal digit widths and a minimum width keep the counts of summary rows aligned below each other.
 */
const figures = css({ minWidth: '[6ch]', fontVariantNumeric: 'tabular-nums', textAlign: 'end' });

interface RatingStarsProps {
  rating: number;
  variant?: string;
  count?: number;
  /** For the bar in the variant "summary". */
  percentage?: number;
  onClick?: () => unknown;
  formatRatingText?: (variant: string, rating: number) => ReactNode;
  formatCountText?: (count: number) => ReactNode;
  className?: string;
  qaType?: string;
}

export function RatingStars({
  rating,
  variant = 'small',
  count = 0,
  percentage = 0,
  onClick,
  formatRatingText,
  formatCountText,
  className,
  qaType = 'rating-container',
}: RatingStarsProps) {
  const { MapPin, RatingContent } = useDSTexts();
  const isSummary = variant === 'summary';
  // Without ratings there is nothing to show, and an omitted count is 0, so "onlyStars" needs one
  // too although it doesn't display it. A summary row stays, because a level with no ratings is
  // still part of the list.
  if (!count && !isSummary) return null;

  const size = FIVE_STARS[variant];
  const isLarge = WITH_COUNT.includes(variant);
  const hasScore = !isSummary && variant !== 'onlyStars';
  // Called only if the rating isn't 0, which is shown as "-". A caller's formatter can return null
  // or undefined to get the default text, but an empty string is kept.
  const score = () =>
    formatRatingText?.(variant, rating) ?? MapPin.ratingFormatText(rating, { precision: 1, label: isLarge });
  // Read out in place of the stars where no score is written beside them, and used as the name of
  // the summary's bar.
  const inWords = RatingContent.rating(rating);

  // Stars are filled by the rounded rating: 4.4 fills four and 4.5 fills five. A count that isn't
  // finite is left out, while the rest is still shown.
  const display = (
    <Flex as="span" alignItems="center" gap={isSummary ? '150' : '75'} className={className} qaType={qaType}>
      <Flex as="span" gap="25" {...(!hasScore && { role: 'img', 'aria-label': inWords })}>
        {size ? (
          [0, 1, 2, 3, 4].map((index) => (
            <RatingStar
              key={index}
              size={size}
              state={Math.round(rating) > index ? 'selected' : 'disabled'}
              qaType={`stars-rate-${index}`}
            />
          ))
        ) : (
          <RatingStar qaType="single-star-rating" />
        )}
      </Flex>
      {hasScore && (
        <Text
          as="span"
          font={variant === 'xxLarge' ? 'header-xs-semibold' : 'body-s-semibold'}
          qaType="rating-score"
        >
          {rating ? score() : '-'}
        </Text>
      )}
      {isSummary && (
        <ProgressBar variant="medium" color="yellow-500" percentage={percentage} aria-label={inWords} />
      )}
      {(isLarge || isSummary) && Number.isFinite(count) && (
        <Text
          as="span"
          font="body-s-regular"
          color="neutralFaded"
          qaType="ratings-number"
          className={isSummary ? figures : undefined}
        >
          {(formatCountText ?? RatingContent.formatCountText)(count)}
        </Text>
      )}
    </Flex>
  );
  return onClick ? (
    <LegacyLink noUnderline onAction={onClick}>
      {display}
    </LegacyLink>
  ) : (
    display
  );
}
