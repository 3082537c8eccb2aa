import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';

/** The colours of each product. They have a file of their own because every page's navigation needs them. */
export const CONNECT_GRADIENTS = {
  customer: GRADIENT_IMAGES.light.purpleDeep,
  team: GRADIENT_IMAGES.light.turquoiseRich,
} as const;
