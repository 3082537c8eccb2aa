// On a phone, two of them share a line.
const PLACE = {
  flex: '[1 1 calc(50% - 4px)]',
  minWidth: '0',
  tablet: { flex: 'none', width: 'auto', minWidth: '[180px]', maxWidth: '[280px]' },
} as const;

/** Selects and pickers in a list's toolbar are as round as the controls beside them. */
export const FILTER_LOOK = { isLabelHidden: true, isRounded: true, size: 'small', css: PLACE } as const;
