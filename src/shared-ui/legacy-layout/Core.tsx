/*
 * Provides the basic box of the older components and the hook behind it. `useCoreProps` takes
 * padding, gap, position and flex properties out, looks up a class for each and merges them with
 * the remaining HTML properties. It calls a hook for the padding, so it must itself be called
 * unconditionally during render.
 */
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { type ClassKey, classTable, entryFor, pixelTable } from './classTable.ts';
import { type LegacyFlexProps, splitFlexProps } from './getFlexClassNames.ts';
import { type LegacyPaddingSpec, usePaddingClassName } from './paddingClassNames.ts';

export interface CoreLayout extends LegacyFlexProps {
  padding?: LegacyPaddingSpec;
  /** The gap between the children. */
  space?: ClassKey;
  position?: string;
}

export type CoreProps<Own = unknown> = AnyElementProps<CoreLayout & Own>;

/**
 * Spreading gives this object a normal prototype again; `entryFor` checks own keys, so a name such
 * as `constructor` still finds nothing. The named key sets the gap between rows alone.
 */
const spaces = {
  ...pixelTable([0, 2, 4, 8, 12, 16, 24], (gap) => ({ gap })),
  ...classTable({ 'vertical-column-16': { rowGap: '200' } }),
};
const positions = classTable({
  static: { position: 'static' },
  relative: { position: 'relative' },
  absolute: { position: 'absolute' },
  sticky: { position: 'sticky' },
});

/** Turns the older layout properties into classes, for any component that renders the box. */
export function useCoreProps({ padding = '0-0-0-0', space, position, ...props }: Omit<CoreProps, 'as'>) {
  const { flexClassNames, rest } = splitFlexProps(props);
  return getHtmlProps(
    rest,
    usePaddingClassName(padding),
    entryFor(spaces, space),
    entryFor(positions, position),
    flexClassNames,
  );
}

/** The basic layout box of the older components. */
export function Core({ as: Element = 'div', ...rest }: CoreProps) {
  return <Element {...useCoreProps(rest)} />;
}
Core.displayName = 'Quorvel.Core';
