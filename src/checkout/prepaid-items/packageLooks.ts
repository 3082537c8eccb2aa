/*
 * Turns the stored theme or colour name of a package into what is drawn: a flat colour from the
 * shared themes, or a gradient and illustration from the table here.
 */
import { packageThemeOf } from '#src/catalog/shared/packageThemes.ts';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';

export const getPackageThemeColor = (theme?: string | null) => packageThemeOf(theme).color;

/** For packages and memberships that have one of the five plain colours instead of a theme. */
export const PACKAGE_THEME_GRADIENTS = {
  blue: { gradient: 'gradient1', illustration: GRADIENT_IMAGES.light.blueRich },
  purple: { gradient: 'gradient2', illustration: GRADIENT_IMAGES.light.purpleRich },
  dark: { gradient: 'gradient3', illustration: GRADIENT_IMAGES.light.neutralRich },
  orange: { gradient: 'gradient4', illustration: GRADIENT_IMAGES.light.orangeRich },
  green: { gradient: 'gradient5', illustration: GRADIENT_IMAGES.light.greenRich },
};

/**
 * Compares own keys only, so a name such as "constructor" can't hit an inherited property. Null,
 * undefined and unlisted names like "pink" fall back to blue.
 */
const lookOf = (color?: string | null) =>
  Object.entries(PACKAGE_THEME_GRADIENTS).find(([name]) => name === color)?.[1] ??
  PACKAGE_THEME_GRADIENTS.blue;

export const getPackageThemeGradient = (color?: string | null) => lookOf(color).gradient;
export const getPackageThemeIllustration = (color?: string | null) => lookOf(color).illustration;
