import { __ } from '#src/clients/texts.ts';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export const ReviewsEmptyState = ({ type }: { type?: 'filters' }) => (
  <EmptyState
    withBorder={!useIsMobile()}
    icon={StarIcon}
    header={__('No reviews')}
    description={
      type === 'filters'
        ? __('No reviews found for the selected filters')
        : __(
            'Registered Quorvel users can rate completed appointments, boosting your profile and encouraging new clients to book',
          )
    }
  />
);
