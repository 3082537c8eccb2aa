/*
 * Gives each social field its display name, of which only 'Website' is translated, at each call
 * rather than on import.
 */
import { __ } from '#src/marketing/texts.ts';
import type { SocialField } from './blockLooks.ts';

export const socialNames = (): Record<SocialField, string> => ({
  facebookUrl: 'Facebook',
  instagramUrl: 'Instagram',
  twitterUrl: 'X',
  websiteUrl: __('Website'),
});
