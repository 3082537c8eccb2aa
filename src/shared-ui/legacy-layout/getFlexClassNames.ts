/*
 * Translates the older flex properties into classes through tables built once when the module
 * loads. `splitFlexProps` is the entry point for the boxes: it returns the classes together with
 * the properties that aren't about flex. Values that a table doesn't list add no class.
 */
import { cx, type StyleObject } from '#src/design-system/foundations/css.ts';
import { classTable, entryFor } from './classTable.ts';

/**
 * A new property needs a table, a lookup in `getFlexClassNames` and a line in `splitFlexProps`, or
 * it would stay in `rest`.
 */
export interface LegacyFlexProps {
  flex?: string;
  grow?: boolean | number;
  shrink?: boolean | number;
  wrap?: string;
  alignItems?: string;
  alignSelf?: string;
  justifyContent?: string;
  basis?: string;
}

const tableOf = <Value extends string | number>(
  values: readonly Value[],
  toLook: (value: Value) => StyleObject,
) => classTable(Object.fromEntries(values.map((value) => [value, toLook(value)])));

const PLACES = ['flex-start', 'center', 'flex-end', 'stretch'];

/**
 * `display` comes with the direction, so without a known `flex` value the box doesn't become a
 * flex container.
 */
const directions = tableOf(['row', 'column', 'row-reverse', 'column-reverse'], (flexDirection) => ({
  display: 'flex',
  flexDirection,
}));
const grows = tableOf([0, 1, 2], (flexGrow) => ({ flexGrow }));
const shrinks = tableOf([0, 1], (flexShrink) => ({ flexShrink }));
const items = tableOf([...PLACES, 'baseline'], (alignItems) => ({ alignItems }));
const selves = tableOf([...PLACES, 'baseline'], (alignSelf) => ({ alignSelf }));
const bases = tableOf(['0', 'auto', '25%', '33%', '50%', '100%'], (basis) => ({ flexBasis: `[${basis}]` }));
const contents = tableOf([...PLACES, 'space-between', 'space-around', 'space-evenly'], (justifyContent) => ({
  justifyContent,
}));
const wraps = tableOf(['wrap', 'nowrap'], (flexWrap) => ({ flexWrap }));

/**
 * `grow` and `shrink` may be booleans, which `Number` turns into the keys 1 and 0:
 * `shrink={false}` gives a `flexShrink` of 0. A missing value becomes NaN, which isn't a key, and
 * the tables have no prototype that could answer instead.
 */
export const getFlexClassNames = (props: LegacyFlexProps) =>
  cx(
    entryFor(directions, props.flex),
    grows[Number(props.grow)],
    shrinks[Number(props.shrink)],
    entryFor(items, props.alignItems),
    entryFor(selves, props.alignSelf),
    entryFor(bases, props.basis),
    entryFor(contents, props.justifyContent),
    entryFor(wraps, props.wrap),
  );

/** Separates the classes for the flex properties from all other properties. */
export function splitFlexProps<Props extends LegacyFlexProps>(props: Props) {
  // The underscored names are unused; naming them here is what keeps them out of `rest`.
  const {
    flex: _flex,
    grow: _grow,
    shrink: _shrink,
    wrap: _wrap,
    alignItems: _items,
    alignSelf: _self,
    justifyContent: _content,
    basis: _basis,
    ...rest
  } = props;
  return { flexClassNames: getFlexClassNames(props), rest };
}
