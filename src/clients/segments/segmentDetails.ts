/*
 * Checks the name and badge settings of a segment and shapes them for sending. The validator
 * returns an object that stays empty when nothing is wrong. A badge that is switched off is not
 * checked, and its name and color are sent as null.
 */
import { __ } from '#src/clients/texts.ts';
import { SEGMENT_BADGE_NAME_MAX_LENGTH, SEGMENT_NAME_MAX_LENGTH } from '#src/clients/wire.ts';
import type { SegmentBadgeColor } from './segmentBadges.ts';

export interface SegmentDetails {
  name: string;
  badgeEnabled: boolean;
  badgeName: string;
  badgeColor: SegmentBadgeColor;
}

export interface DetailsErrors {
  nameError?: string;
  badgeNameError?: string;
}

const withLimit = (text: string, limit: number) => text.replace('%d', String(limit));

export function validateSegmentDetails({
  name,
  badgeEnabled,
  badgeName,
}: Omit<SegmentDetails, 'badgeColor'>) {
  const errors: DetailsErrors = {};
  // Only the blank test trims. The length test counts outer spaces too, so 200 letters and a space
  // make 201 and get the length error.
  if (!name.trim()) errors.nameError = __('Enter a segment name');
  else if (name.length > SEGMENT_NAME_MAX_LENGTH)
    errors.nameError = withLimit(__('Segment name must be %d characters or less'), SEGMENT_NAME_MAX_LENGTH);
  if (!badgeEnabled) return errors;
  if (!badgeName.trim()) errors.badgeNameError = __('Enter a badge name');
  else if (badgeName.length > SEGMENT_BADGE_NAME_MAX_LENGTH)
    errors.badgeNameError = withLimit(
      __('Badge name must be %d characters or less'),
      SEGMENT_BADGE_NAME_MAX_LENGTH,
    );
  return errors;
}

export const detailsToSend = ({ name, badgeEnabled, badgeName, badgeColor }: SegmentDetails) => ({
  name: name.trim(),
  badgeName: badgeEnabled ? badgeName.trim() : null,
  badgeColor: badgeEnabled ? badgeColor : null,
});
