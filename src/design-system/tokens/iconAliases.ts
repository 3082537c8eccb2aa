/** The icon size for each step of a component's size scale. */
export const ICON_SIZE_TOKENS_BY_SIZE = {
  '2xs': 'structure-xs',
  xs: 'structure-xs',
  s: 'structure-s',
  m: 'structure-m',
  l: 'structure-l',
  xl: 'structure-xl',
  '2xl': 'structure-2xl',
  '3xl': 'structure-3xl',
  '4xl': 'structure-4xl',
  '5xl': 'structure-4xl',
  '6xl': 'structure-8xl',
} as const;

export const SEGMENTED_CONTROL_ICON_TOKENS = {
  color: 'foreground-neutral',
  size: { m: 'structure-m', l: 'structure-l' },
} as const;

/** "structure-xl" is the icon size "xl". */
export const iconSizeFromAlias = (alias: string) => alias.replace(/^structure-/, '');

/** "foreground-neutralFaded" is the icon colour "neutralFaded". */
export const colorNameFromAlias = (alias: string): string | undefined => alias.split('-')[1];

export const iconSizeFromToken = <Size extends string>(
  size: Size | undefined,
  aliasOf: (size: Size) => string,
): string | undefined => (size ? iconSizeFromAlias(aliasOf(size)) : undefined);
