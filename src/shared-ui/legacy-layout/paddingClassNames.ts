/*
 * Turns a fixed list of padding specs into classes once, when the module loads, and looks them up
 * for components. A spec with "se" needs a second class, which depends on where the component
 * stands, so that part is read from context during rendering.
 */
import { use } from 'react';
import { cx, type StyleObject } from '#src/design-system/foundations/css.ts';
import { classTable, entryFor } from './classTable.ts';
import { QuorvelSideEdgePaddingContext, SIDE_EDGE, sideEdgeClassName } from './SideEdgePadding.tsx';

/** Top, end, bottom and start in pixels: "16-8-16-8". At the sides, "se" is the page's side edge. */
export type LegacyPaddingSpec = string;

/**
 * Split on white space, so line breaks count like blanks.
 */
const SPECS = `
  0-0-0-0 0-0-0-16 0-0-8-0 0-0-16-0 0-0-24-0 0-0-32-0 0-0-40-0 0-8-0-0 0-12-0-0 0-16-0-0 0-16-0-16 0-20-0-20 0-24-0-0
  0-24-0-24 0-24-24-24 0-24-32-24 0-32-0-32 0-se-0-se 0-se-24-se 0-se-32-se 0-se-40-se 4-4-0-4 4-4-12-4
  8-0-0-0 8-0-8-0 8-8-0-0 8-8-0-8 8-8-8-8 8-16-8-16 12-0-12-0 12-12-12-12 12-16-12-16 16-0-0-0 16-0-16-0 16-0-32-0
  16-0-40-0 16-8-16-8 16-16-0-16 16-16-16-0 16-16-16-16 16-20-16-20 16-24-0-24 16-24-8-24 16-24-16-24
  16-24-32-24 16-se-0-se 16-se-16-se 16-se-32-se 20-20-20-20 24-0-0-0 24-0-24-0 24-0-40-0 24-24-24-24
  24-24-40-24 24-se-24-se 32-0-0-0 32-32-32-32 40-40-40-40 40-se-40-se 80-0-56-0`;

function paddingLook(spec: LegacyPaddingSpec): StyleObject {
  // A spec runs top, end, bottom, start, but `paddingInline` takes the start first. So "0-0-0-16"
  // gives a block padding of 0px 0px and an inline padding of 16px 0px.
  const [top, end, bottom, start] = spec.split('-').map((part) => (part === 'se' ? SIDE_EDGE : `${part}px`));
  return { paddingBlock: `[${top} ${bottom}]`, paddingInline: `[${start} ${end}]` };
}

export const paddingClassNames = classTable(
  Object.fromEntries(
    SPECS.trim()
      .split(/\s+/)
      .map((spec) => [spec, paddingLook(spec)]),
  ),
);

/** The class of a padding, with the side edge that applies at the component's position. */
export function usePaddingClassName(padding: LegacyPaddingSpec | undefined): string | undefined {
  const className = entryFor(paddingClassNames, padding);
  // Leaving before the context is read is allowed, because `use` may be called conditionally,
  // unlike other hooks.
  if (!className || !padding?.includes('se')) return className;
  return cx(className, sideEdgeClassName(use(QuorvelSideEdgePaddingContext)));
}
