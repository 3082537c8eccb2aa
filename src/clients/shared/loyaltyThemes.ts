/*
 * Ties each loyalty theme id to a name and a gradient. LOYALTY_THEMES lists them in the order of
 * LOYALTY_THEME_IDS, while the two getters take an id that may be absent or unknown and still give
 * a gradient.
 */
import { __ } from '#src/clients/texts.ts';
import { LOYALTY_THEME_IDS, type LoyaltyThemeId } from '#src/clients/wire.ts';
import { GRADIENT_IMAGES, type GradientName } from '#src/design-system/illustrations/gradients.ts';

/**
 * The Record type demands an entry for each id, so a new theme without one fails the type check.
 * Names are functions, so a text is translated when it is asked for, not when the module loads.
 */
const LOOKS: Record<LoyaltyThemeId, { name: () => string; thumbnailBackground: GradientName }> = {
  BLUE_RICH: { name: () => __('Rich blue'), thumbnailBackground: 'blueRich' },
  BLUE_DEEP: { name: () => __('Deep blue'), thumbnailBackground: 'blueDeep' },
  PURPLE_RICH: { name: () => __('Rich purple'), thumbnailBackground: 'purpleRich' },
  PURPLE_DEEP: { name: () => __('Deep purple'), thumbnailBackground: 'purpleDeep' },
  PINK_RICH: { name: () => __('Rich pink'), thumbnailBackground: 'pinkRich' },
  PINK_DEEP: { name: () => __('Deep pink'), thumbnailBackground: 'pinkDeep' },
  ORANGE_RICH: { name: () => __('Rich orange'), thumbnailBackground: 'orangeRich' },
  ORANGE_DEEP: { name: () => __('Deep orange'), thumbnailBackground: 'orangeDeep' },
  GREEN_RICH: { name: () => __('Rich green'), thumbnailBackground: 'greenRich' },
  GREEN_DEEP: { name: () => __('Deep green'), thumbnailBackground: 'greenDeep' },
  NEUTRAL_RICH: { name: () => __('Rich neutral'), thumbnailBackground: 'neutralRich' },
  NEUTRAL_DEEP: { name: () => __('Deep neutral'), thumbnailBackground: 'neutralDeep' },
};

/** The colours in which clients see the program. */
export const LOYALTY_THEMES = LOYALTY_THEME_IDS.map((id) => ({ id, ...LOOKS[id] }));

/**
 * The cast doesn't check anything: null or an id without an entry gives undefined, so callers need
 * `?.`.
 */
const lookOf = (themeId: string | null | undefined) => LOOKS[themeId as LoyaltyThemeId];

export const getThumbnailBackground = (themeId: string | null | undefined): GradientName =>
  lookOf(themeId)?.thumbnailBackground ?? 'oceanGarden';

/**
 * The fallback holds here too: a null theme in the dark scheme gives
 * GRADIENT_IMAGES.dark.oceanGarden.
 */
export const getLoyaltyThemeGradient = (themeId: string | null | undefined, scheme: 'light' | 'dark') =>
  GRADIENT_IMAGES[scheme][getThumbnailBackground(themeId)];
