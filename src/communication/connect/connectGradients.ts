import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';

/** The colours of each product. They stand alone, since the navigation of every page paints its badge with them. */
export const CONNECT_GRADIENTS = {
  customer: GRADIENT_IMAGES.light.purpleDeep,
  team: GRADIENT_IMAGES.light.turquoiseRich,
} as const;
