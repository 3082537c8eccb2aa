/*
 * Tells the person that there are no reviews, and explains it either by the filters that are set
 * or by how reviews come about.
 */
import { __ } from '#src/clients/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

export const ReviewsEmptyState = ({ type }: { type?: 'filters' }) => (
  <EmptyState
    about="reviews"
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
