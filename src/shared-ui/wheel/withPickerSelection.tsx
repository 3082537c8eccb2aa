/*
 * Turns a wheel picker's children into a list of items and converts between values and scroll
 * offsets. The wrapped picker gets a `selection`: it calls `select` to scroll to a value, and
 * `scrollingComplete` to report the value where scrolling ended.
 */
import { Children, type ComponentType, isValidElement, type ReactNode } from 'react';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';

export interface WheelItemProps<Value = unknown> extends Pick<CommonProps, 'className' | 'qaType'> {
  value: Value;
  children?: ReactNode;
}

export function createPickerSelection<Value>(items: readonly WheelItemProps<Value>[]) {
  // With rows of 40, offset 95 gives 2.375 and so row 2. With three rows, offset 130 would give 3
  // but is capped at 2. An empty list gives -1, which matches no item.
  const childIndex = (offset: number, rowHeight: number, count: number) =>
    Math.min(Math.round(offset / rowHeight), count - 1);
  return {
    items,
    childIndex,
    /** Scrolls to the value's row, or otherwise to the first. */
    select(value: Value | undefined, rowHeight: number, scroll: (offset: number) => void) {
      const index = Math.max(
        0,
        items.findIndex((item) => item.value === value),
      );
      // Skips scrolling while the row height is 0 or the list is empty.
      if (rowHeight && items[index]) scroll(index * rowHeight);
    },
    scrollingComplete(offset: number, rowHeight: number, report: (value: Value) => void) {
      const item = items[childIndex(offset, rowHeight, items.length)];
      if (item) report(item.value);
    },
  };
}

export type PickerSelection = ReturnType<typeof createPickerSelection<unknown>>;

/** Converts a picker's children to its items, so that the picker itself only deals with pixels. */
export function withPickerSelection<Props extends object>(
  Picker: ComponentType<Props & { selection: PickerSelection }>,
) {
  return function WithSelection({ children, ...rest }: Props & { children?: ReactNode }) {
    // Text and other non-elements are dropped; only an element's own props are read, so nothing
    // needs to render.
    const items = Children.toArray(children).flatMap((child) =>
      isValidElement<WheelItemProps>(child) ? [child.props] : [],
    );
    return <Picker {...(rest as Props)} selection={createPickerSelection(items)} />;
  };
}
