/*
 * Lays out children in a row or column with an even gap, by default as a semantic list. The look
 * depends only on gap, direction and display, whichever element is drawn. The choice of element
 * decides what happens to the children: a list wraps each of them in an item, anything else
 * receives them as they are.
 */
import { Children, type ElementType, isValidElement, type ReactNode } from 'react';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { type Direction, flexDirection } from './flexDirection.ts';

interface StackOptions {
  direction?: ResponsiveValue<Direction>;
  gap?: ResponsiveValue<SpacingToken>;
  display?: ResponsiveValue<'inline-flex' | 'flex'>;
}

type StackProps = Omit<AnyElementProps<StackOptions>, 'as'> & {
  /** "ul-semantic" creates a list in which every child is an item. */
  as?: AnyElementProps['as'] | 'ul-semantic';
};

const lookOf = lookFrom(({ gap, direction, display }: StackOptions) =>
  mergeStyles(
    responsiveStyle(gap, (value) => ({ gap: value })),
    responsiveStyle(direction, (value) => ({ flexDirection: flexDirection(value) })),
    responsiveStyle(display, (value) => ({ display: value })),
  ),
);

/**
 * The key has to sit on the li, the outermost element of the array. Text has no key of its own, so
 * its position is used.
 */
const toListItem = (child: ReactNode, index: number) => (
  <li key={isValidElement(child) ? child.key : index}>{child}</li>
);

export function Stack({
  as = 'ul-semantic',
  direction = 'vertical',
  display = 'inline-flex',
  gap,
  children,
  ...rest
}: StackProps) {
  const isList = as === 'ul-semantic';
  // "ul-semantic" is no tag name and has to be translated before rendering. An explicit as="ul"
  // counts as another element, so its children aren't wrapped.
  const Element: ElementType = isList ? 'ul' : as;
  return (
    <Element {...getHtmlProps(rest, lookOf({ gap, direction, display }))}>
      {isList ? Children.toArray(children).map(toListItem) : children}
    </Element>
  );
}
Stack.displayName = 'Quorvel.DesignSystem.Stack';
