import { n__ } from '#src/appointments/texts.ts';
import type { AppointmentReviewSearchResult } from '#src/clients/shared/AppointmentReview.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const card = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '100',
  padding: '[12px 16px]',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});
const stars = css({ display: 'flex', gap: '25' });
const words = css({ gridColumn: '1 / -1' });

export function AppointmentReview({
  review,
  timeZone,
}: {
  review: AppointmentReviewSearchResult;
  timeZone: string;
}) {
  const { rating, text, createdAt } = review;
  return (
    <div className={card}>
      <span className={stars}>
        <VisuallyHidden>{n__('%{count} star of 5', '%{count} stars of 5', rating)}</VisuallyHidden>
        {[1, 2, 3, 4, 5].map((star) =>
          star <= rating ? <StarFilledIcon key={star} /> : <StarIcon key={star} />,
        )}
      </span>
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
