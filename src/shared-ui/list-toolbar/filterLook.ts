// On a phone, two of them share a line, and all are as high as the search.
const PLACE = {
  '--field-height': '48px',
  flex: '[1 1 calc(50% - 4px)]',
  minWidth: '0',
  tablet: { '--field-height': '40px', flex: 'none', width: 'auto', minWidth: '[180px]', maxWidth: '[280px]' },
} as const;

/** Selects and pickers in a list's toolbar are as round as the controls beside them. */
export const FILTER_LOOK = { isLabelHidden: true, isRounded: true, size: 'small', css: PLACE } as const;
