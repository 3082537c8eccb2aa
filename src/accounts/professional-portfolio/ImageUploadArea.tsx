/*
 * Words the drop zone for each phase of an upload. The heading follows the phase, while the line
 * about the accepted files always stays. It keeps no state and draws only what its props say.
 */
import { __, n__ } from '#src/accounts/texts.ts';
import { PROFILE_LIMITS } from '#src/accounts/professional-profile/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

interface ImageUploadAreaProps {
  isAnalysingPhase: boolean;
  isUploadingPhase: boolean;
  hasImages: boolean;
  /**
   * Used only for the wording while images are being checked.
   */
  moderatingCount: number;
}

const words = css({ display: 'grid', gap: '50', textAlign: 'start', tablet: { textAlign: 'center' } });

/** The text in the drop zone: either the invitation or the progress of the upload. */
export function ImageUploadArea({
  isAnalysingPhase,
  isUploadingPhase,
  hasImages,
  moderatingCount,
}: ImageUploadAreaProps) {
  function heading() {
    // Checking comes before uploading, so it wins if both flags are set.
    if (isAnalysingPhase)
      return n__('Checking %{count} image...', 'Checking %{count} images...', moderatingCount);
    if (isUploadingPhase) return __('Uploading...');
    return hasImages ? __('Drag and drop your images here') : __('Add your images here');
  }
  // The heading is an output element, so screen readers announce it when the phase changes.
  return (
    <span className={words}>
      <Text as="output" color="neutral" font={hasImages ? 'header-xs-semibold' : 'header-s-semibold'}>
        {heading()}
      </Text>
      <Text as="span" color="neutralFaded">
        {__('JPG or PNG, at least %{pixels} pixels on each side', { pixels: PROFILE_LIMITS.imageSide })}
      </Text>
    </span>
  );
}
