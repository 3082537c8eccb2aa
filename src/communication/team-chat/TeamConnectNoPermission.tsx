/*
 * Draws the page that stands in for the team chat when somebody lacks permission. The theme and
 * the width of the window together choose the pictures, while the words stay the same, and the
 * layout is left to `FeatureAccessPage`.
 */
import { __ } from '#src/communication/texts.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { chatIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { pickThemedImage } from '#src/design-system/illustrations/themedIllustration.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { FeatureAccessPage } from '#src/shared-ui/page/FeatureAccessPage.tsx';

/** Shown to people who may not take part in the team's chat. */
export function TeamConnectNoPermission() {
  const { theme } = useTheme({ observe: true });
  // Any theme value other than `'dark'` takes the light set, so the lookup can't miss. The width
  // then picks one image from that set.
  const gradients = GRADIENT_IMAGES[theme === 'dark' ? 'dark' : 'light'];
  const isWide = useIsAboveBreakpoint('tablet');
  return (
    <FeatureAccessPage
      featureTitle={__('Team Connect')}
      description={__(
        'You don’t have permission to view Team Connect. If you’d like access, ask your workspace owner to update your permissions.',
      )}
      featureImageSrc={pickThemedImage(chatIllustration, theme)}
      backgroundImageSrc={isWide ? gradients.pillowCloud : gradients.roseEmbrace}
    />
  );
}
