import type { StyleObject } from '#src/design-system/foundations/css.ts';

/** The styles that the bars at the top of pages, drawers and wizards share. */
export const bandStyles = {
  row: { flex: 'none', display: 'flex', alignItems: 'center', gap: '100' },
  content: { flex: '1', minWidth: '0' },
  actions: { display: 'flex', alignItems: 'center', gap: '100' },
} satisfies Record<string, StyleObject>;
