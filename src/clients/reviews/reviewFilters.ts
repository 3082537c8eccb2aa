import { useSelector } from 'react-redux';
import { __, n__ } from '#src/clients/texts.ts';
import { REVIEW_STATUS } from '#src/clients/wire.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';

export const REVIEW_FILTER_DEFAULTS = { offset: 0, locationId: '', employeeId: '', rating: '', status: '' };
export type ReviewFilters = typeof REVIEW_FILTER_DEFAULTS;

export const REVIEW_FILTER_KEYS = ['locationId', 'employeeId', 'rating', 'status'] as const;

export const { Context: ReviewFiltersContext, useContext: useReviewFilters } =
  createFiltersContext<ReviewFilters>();

interface Choice {
  label: string;
  /** The label for no choice. */
  all: string;
  options: readonly { id: string; name: string }[];
}

export function useReviewFilterChoices(): Record<(typeof REVIEW_FILTER_KEYS)[number], Choice> {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  return {
    locationId: {
      label: __('Location'),
      all: __('All locations'),
      options: locations.map((place) => ({ id: place.id, name: teamNameOf(place) })),
    },
    employeeId: {
      label: __('Team member'),
      all: __('All team members'),
      options: team.filter(({ providesServices, deletedAt }) => providesServices && !deletedAt),
    },
    rating: {
      label: __('Rating'),
      all: __('All ratings'),
      options: [5, 4, 3, 2, 1].map((stars) => ({
        id: String(stars),
        name: n__('%{count} star', '%{count} stars', stars),
      })),
    },
    status: {
      label: __('Reply status'),
      all: __('All reviews'),
      options: [
        { id: REVIEW_STATUS.NOT_REPLIED, name: __('Without a reply') },
        { id: REVIEW_STATUS.REPLIED, name: __('With a reply') },
      ],
    },
  };
}
