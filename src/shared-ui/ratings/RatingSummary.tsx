/*
 * Shows the average rating in a card, followed by a row for each level from five stars to one.
 * Both parts are drawn by RatingStars: the average with the total as its count, the rows with a
 * bar for their share of it. On phones the card has no border or background of its own.
 */
import type { ReactNode } from 'react';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { RatingStars } from './RatingStars.tsx';

const CAP = 10_000;

/**
 * 10000 stays "10000", and 10001 becomes "10000+".
 */
const formatCappedCount = (count: number) => (count > CAP ? `${CAP}+` : String(count));

const LEVELS = [5, 4, 3, 2, 1] as const;

/**
 * Adds the optional fields rating5Count to rating1Count, derived from LEVELS so that the rows and
 * the fields can't drift apart.
 */
export type Ratings = { averageRating?: number | null; total: number } & {
  [Level in (typeof LEVELS)[number] as `rating${Level}Count`]?: number;
};

interface RatingSummaryProps {
  ratings: Ratings;
  formatCountText?: (count: number) => ReactNode;
  className?: string;
  qaType?: string;
}

export function RatingSummary({ ratings, formatCountText, ...card }: RatingSummaryProps) {
  const isPhone = useIsMobile();
  const { total } = ratings;
  // A missing average becomes 0, which is shown as "-". With a total of 0, this line disappears
  // and only the rows remain.
  const average = { rating: ratings.averageRating ?? 0, count: total };
  return (
    <Card shadow={false} background={isPhone ? 'transparent' : 'white'} border={!isPhone} {...card}>
      <Card.Section padding={isPhone ? '0-se-24-se' : '24-24-24-24'}>
        <Item.Content space="2">
          <RatingStars variant="xxLarge" {...average} formatCountText={formatCountText} />
        </Item.Content>
      </Card.Section>
      <Card.Section
        qaType="stars-summary"
        divider
        flex="column"
        space="8"
        padding={isPhone ? '0-se-24-se' : '0-24-24-24'}
      >
        {LEVELS.map((level) => {
          // A missing count is an empty row. With 10 of 40 ratings the bar is at 25 percent; a
          // total of 0 is handled apart, as 0 / 0 would give NaN.
          const count = ratings[`rating${level}Count`] ?? 0;
          return (
            <RatingStars
              key={level}
              variant="summary"
              rating={level}
              count={count}
              percentage={total ? (100 * count) / total : 0}
              formatCountText={formatCappedCount}
            />
          );
        })}
      </Card.Section>
    </Card>
  );
}
RatingSummary.displayName = 'Quorvel.RatingSummary';
