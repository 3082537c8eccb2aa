import { responsiveEntries, responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import { type Direction, flexDirection } from '#src/design-system/layout/flexDirection.ts';
import type { Breakpoint, ResponsiveValue } from './breakpoints.ts';
import { recipe, type StyleObject } from './css.ts';
import type { SpacingToken } from './tokenNames.ts';

type Scalar = string | number | boolean;
type Responsive = ResponsiveValue<Scalar> | undefined;

/** One key for each value: "gap-default-100", "gap-laptop-300". */
export const responsiveClassKeys = (prefix: string, value: Responsive): string[] =>
  responsiveEntries(value).map(([breakpoint, entry]) => `${prefix}-${breakpoint}-${entry}`);

const UTILITIES: Record<string, (value: never) => StyleObject> = {
  gap: (gap: SpacingToken) => ({ gap }),
  mb: (marginBlockEnd: SpacingToken) => ({ marginBlockEnd }),
  direction: (direction: Direction) => ({ flexDirection: flexDirection(direction) }),
  display: (display: 'flex' | 'inline-flex') => ({ display }),
};

function utilityClass(property: string, breakpoint: Breakpoint, value: Scalar): string {
  const toStyle = UTILITIES[property];
  if (!toStyle) return '';
  return recipe({ base: responsiveStyle({ [breakpoint]: value }, (entry) => toStyle(entry as never)) })();
}

/** Classes for gaps, directions, displays and bottom margins that any component may use. */
export const responsiveUtilityClasses = (values: Record<string, Responsive>): string[] =>
  Object.entries(values).flatMap(([property, value]) =>
    responsiveEntries(value).map(([breakpoint, entry]) => utilityClass(property, breakpoint, entry)),
  );

/** The same for a component with its own class map, whose keys begin with two dashes. */
export const responsiveModuleClasses = (
  property: string,
  value: Responsive,
  classMap: Record<string, string>,
): string[] => responsiveClassKeys(`--${property}`, value).map((key) => classMap[key] ?? '');

/** For values passed in CSS variables: the classes depend only on the widths. */
export const breakpointPlaceholders = (value: Responsive): { [breakpoint in Breakpoint]?: '' } =>
  Object.fromEntries(responsiveEntries(value).map(([breakpoint]) => [breakpoint, '']));

/** The variables that those classes read: {"--basis-default": "100%"}. */
export const responsiveCssVariables = (
  property: string,
  value: ResponsiveValue<string | number>,
): Record<`--${string}`, string | number> =>
  Object.fromEntries(
    responsiveEntries(value).map(([breakpoint, entry]) => [`--${property}-${breakpoint}`, entry]),
  );
