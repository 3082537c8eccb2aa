/*
 * Holds the stored values for how somebody heard about the product, and the choices offered for
 * them. NOT_TOLD is not among the choices, as it is only filled in when the step is exported
 * without one. Labels are translated on each call.
 */
import { __ } from '#src/engagement/texts.ts';

export const RECOMMENDATION_SOURCE = {
  FRIEND: 'friend',
  SEARCH: 'search',
  SOCIAL_MEDIA: 'social_media',
  MAGAZINE: 'magazine',
  OTHER: 'other',
  /** The person went on without an answer. */
  NOT_TOLD: 'not_told',
} as const;

/** Those to choose from. */
export const recommendationSources = () => [
  { value: RECOMMENDATION_SOURCE.FRIEND, label: __('From a friend or colleague') },
  { value: RECOMMENDATION_SOURCE.SEARCH, label: __('From a search engine') },
  { value: RECOMMENDATION_SOURCE.SOCIAL_MEDIA, label: __('On social media') },
  { value: RECOMMENDATION_SOURCE.MAGAZINE, label: __('In a magazine') },
  { value: RECOMMENDATION_SOURCE.OTHER, label: __('Somewhere else') },
];
