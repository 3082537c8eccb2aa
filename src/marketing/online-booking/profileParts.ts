/*
 * Turns the key of a profile part into its translated name. The Record type asks for one entry per
 * part, so a new part without a name won't compile.
 */
import { __ } from '#src/marketing/texts.ts';
import type { ProfilePart } from '#src/marketing/wire.ts';

const PART_NAMES: Record<ProfilePart, () => string> = {
  about: () => __('About'),
  address: () => __('Address'),
  'opening-hours': () => __('Opening hours'),
  'business-types': () => __('Business types'),
  images: () => __('Photos'),
  team: () => __('Team'),
};

export const partName = (part: ProfilePart) => PART_NAMES[part]();
