import type { MenuAria } from 'react-aria/useMenu';

/** What the accessibility kit gives for an element. Its type for `style` knows no custom properties; it sets none here. */
export const kitAttributes = (attributes: MenuAria['menuProps']) =>
  attributes as Omit<typeof attributes, 'style'>;
