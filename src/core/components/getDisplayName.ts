import type { ComponentType } from 'react';

/** What a component is called in messages and developer tools. */
export const getDisplayName = (component: ComponentType<never>): string =>
  component.displayName || component.name || 'Component';
