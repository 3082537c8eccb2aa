/** Defaults for components whose sizes and variants are the branches of their token trees. */
export const TOOLTIP_DEFAULTS = { size: 'default', variant: 'neutral' } as const;
export const TIME_SLOT_DEFAULTS = { size: 'default', variant: 'default' } as const;

/** Single tokens that components pass on. */
export const TOKEN_CONSTANTS = {
  accentColor: 'foreground-accent',
  ghostColor: 'foreground-ghost',
  smallFont: 'body-xs-regular',
  textFont: 'body-s-regular',
  largeIconSize: 'structure-5xl',
} as const;

export const TOKEN_VARIABLE_CONSTANTS = {
  listItemColor: 'var(--color-foreground-neutral-faded)',
  clippingShadow: 'var(--elevation-clipping)',
} as const;
