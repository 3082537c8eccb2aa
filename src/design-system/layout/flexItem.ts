import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { responsiveEntries } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { cx } from '#src/design-system/foundations/css.ts';

export type Alignment = 'normal' | 'center' | 'start' | 'end' | 'flex-start' | 'flex-end';

/** The options of a box as an item of the surrounding flex box. */
export interface FlexItemOptions {
  alignSelf?: ResponsiveValue<Alignment | 'baseline' | 'stretch'>;
  basis?: ResponsiveValue<string>;
  grow?: ResponsiveValue<number>;
  shrink?: ResponsiveValue<number>;
}

/** The classes of Flex.css for each option, and the variables from which they read its value. */
export function flexItemProps({ alignSelf, basis, grow, shrink }: FlexItemOptions) {
  const classNames = ['c-fle__wrapper'];
  const style: InlineStyle = {};
  for (const [name, value] of Object.entries({ 'align-self': alignSelf, basis, grow, shrink })) {
    for (const [breakpoint, entry] of responsiveEntries<string | number>(value)) {
      if (entry === '') continue;
      classNames.push(`--${name}-${breakpoint}-`);
      style[`--${name}-${breakpoint}`] = entry;
    }
  }
  return { className: cx(...classNames), style };
}
