import type { MenuAria } from 'react-aria/useMenu';

/** Attributes from the accessibility kit. Its `style` type has no custom properties, but it sets none here. */
export const kitAttributes = (attributes: MenuAria['menuProps']) =>
  attributes as Omit<typeof attributes, 'style'>;
