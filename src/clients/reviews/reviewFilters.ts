/*
 * Holds what the reviews list can be filtered by: the default values, the type derived from them,
 * the context through which components share the current values, and the choices for two of the
 * filters. The choices come from a function, so their texts are looked up at each call and not
 * once when the module loads.
 */
import { __, n__ } from '#src/clients/texts.ts';
import { REVIEW_STATUS } from '#src/clients/wire.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';

export const REVIEW_FILTER_DEFAULTS = { offset: 0, locationId: '', employeeId: '', rating: '', status: '' };
export type ReviewFilters = typeof REVIEW_FILTER_DEFAULTS;

/**
 * Without `offset`, which is a position in the list and doesn't narrow it down.
 */
export const REVIEW_FILTER_KEYS = ['locationId', 'employeeId', 'rating', 'status'] as const;

export const { Context: ReviewFiltersContext, useContext: useReviewFilters } =
  createFiltersContext<ReviewFilters>();

interface Choice {
  label: string;
  /** The label for no choice. */
  all: string;
  options: readonly { id: string; name: string }[];
}

/** The filters that have the same options in every business. */
export const reviewFilterChoices = (): Record<'rating' | 'status', Choice> => ({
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
});
