/*
 * Shows a client's review as a small card: the stars and the date side by side, with the written
 * text below if there is any.
 */
import type { AppointmentReviewSearchResult } from '#src/clients/shared/AppointmentReview.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { RatingBlock } from '#src/design-system/rating/RatingBlock.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The first column takes the free width and may shrink to 0; the second is as wide as the date.
 */
const card = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '100',
  padding: '[12px 16px]',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});
/**
 * Spans from the first grid line to the last, which puts the text on its own row.
 */
const words = css({ gridColumn: '1 / -1' });

export function AppointmentReview({
  review,
  timeZone,
}: {
  review: AppointmentReviewSearchResult;
  timeZone: string;
}) {
  // The date is formatted in the time zone passed in, since near midnight another zone could give
  // a different day.
  const { rating, text, createdAt } = review;
  return (
    <div className={card}>
      <RatingBlock rating={rating} stars="five" starsOnly />
      <Text font="body-xs-regular" color="neutralFaded">
        {formatDate(createdAt, { displayTimeZone: timeZone })}
      </Text>
      {text && (
        <Text className={words} preWrap overflow="break" dir="auto">
          {text}
        </Text>
      )}
    </div>
  );
}
