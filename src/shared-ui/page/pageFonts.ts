/**
 * Heading fonts for page and block titles, larger from tablet width up.
 */
export const PAGE_TITLE_FONT = { default: 'header-s-semibold', tablet: 'header-l-semibold' } as const;
export const BLOCK_TITLE_FONT = { default: 'header-xs-semibold', tablet: 'header-s-semibold' } as const;
