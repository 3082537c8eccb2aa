/*
 * Maps layout options to the class names and width values that the layout components use. The
 * allowed gaps are the keys of the design tokens, so the types follow the tokens.
 */
import './layout.css';
import { LAYOUT_TOKENS } from '#src/design-system/tokens/componentTokens.ts';
import type { LayoutShape } from './LayoutContext.ts';

const { structure, sub } = LAYOUT_TOKENS.layout;

export type LayoutColumnGap = keyof typeof structure.container.columnGap;
export type LayoutRowGap = keyof typeof structure.container.rowGap;

export const layoutClasses = {
  container: 's-layV2__container',
  // A horizontal "sidebarAfter" gives `--horizontal-sidebarAfter`, so each pair of direction and
  // type has its own class.
  arrangement: ({ direction, type }: LayoutShape) => `--${direction}-${type}`,
  columnGap: (gap: LayoutColumnGap) => `--column-gap-${gap}`,
  rowGap: (gap: LayoutRowGap) => `--row-gap-${gap}`,
  /** A page can override a width through its variable. */
  sidebarWidthValue: (width: LayoutShape['sidebarWidth']) =>
    width === 'custom'
      ? 'auto'
      : `var(--sidebar-width-${width}, ${sub.sidebar.structure.widths[width].width})`,
};
