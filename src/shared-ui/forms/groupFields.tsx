/*
 * Two fields that each draw several controls inside one `FieldGroup`: a grid of toggles, and
 * grouped checkboxes below a box that selects all. Neither keeps state of its own. What is checked
 * follows from `value` in each render, and a press passes the complete new value to `onChange`,
 * not just the difference.
 */
import type { ComponentType, ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import {
  Toggle,
  type ToggleGridProps,
  type ToggleItemProps,
} from '#src/shared-ui/legacy-controls/toggles.tsx';
import { GroupedCheckboxList } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { holdsAll, type OptionGroup, valuesOf } from '#src/shared-ui/select-services/groupedSelectOptions.ts';
import { __ } from '#src/shared-ui/texts.ts';
import type { ChoiceValue } from './choiceFields.tsx';
import { FieldGroup, type FieldGroupProps } from './FieldGroup.tsx';
import { type Bound, toFieldProps } from './toFieldProps.ts';

interface ToggleGroupOptions {
  options: readonly {
    value: ChoiceValue;
    label: ReactNode;
    icon?: DesignIconComponent;
    disabled?: boolean;
    qaType?: string;
  }[];
  /** Makes the value a list. */
  multiple?: boolean;
  /**
   * The component carries its default layout as a static `gridProps`, which the field reads
   * without rendering an item.
   */
  itemComponent?: ComponentType<ToggleItemProps> & { gridProps: ToggleGridProps };
  /** Replaces the layout that the items define. */
  gridProps?: ToggleGridProps;
}

/**
 * In pixels, for a gap that is missing or 0.
 */
const LEAST_GAP = 8;

function toggleGrid({ columnGap, rowGap, columnSize, columnCount }: ToggleGridProps) {
  // With a count, the minimum of 0 lets columns become narrower than their content, so a long
  // label doesn't widen its column. Without one, as many columns as fit are made, and `min(100%,
  // …)` stops a column from outgrowing a narrow container.
  const columns = columnCount
    ? `repeat(${columnCount}, minmax(0, 1fr))`
    : `repeat(auto-fill, minmax(min(100%, ${columnSize}), 1fr))`;
  // The size "max" leaves the grid aside, even if a count is given: items are as wide as their
  // content and wrap.
  return css(
    { columnGap: `[${columnGap || LEAST_GAP}px]`, rowGap: `[${rowGap || LEAST_GAP}px]` },
    columnSize === 'max'
      ? { display: 'flex', flexWrap: 'wrap' }
      : { display: 'grid', gridTemplateColumns: columns },
  );
}

/**
 * Without `multiple`, the current value decides. A list that may start undefined needs the prop,
 * otherwise the first press would store a single value.
 */
export function ToggleGroupField({
  options,
  value,
  multiple = Array.isArray(value),
  onChange,
  itemComponent: Item = Toggle,
  gridProps = Item.gridProps,
  ...props
}: Bound<FieldGroupProps, ChoiceValue | readonly ChoiceValue[]> & ToggleGroupOptions) {
  const field = toFieldProps(props);
  // One shape for both modes: undefined or null gives [], "a" gives ["a"], and [1, 2] keeps its
  // entries. 0 and false count as chosen values.
  const chosen = [value ?? []].flat();
  // With [1, 2] chosen, pressing 1 gives [2] and pressing 3 gives [1, 2, 3], so the list is in the
  // order of choosing, not of the options.
  const toggled = (one: ChoiceValue) =>
    chosen.includes(one) ? chosen.filter((other) => other !== one) : [...chosen, one];
  return (
    <FieldGroup {...field}>
      <div className={toggleGrid(gridProps)}>
        {options.map(({ value: one, label, disabled, ...look }) => (
          <Item
            key={String(one)}
            {...look}
            value={String(one)}
            checked={chosen.includes(one)}
            isDisabled={field.disabled || disabled}
            onAction={() => onChange(multiple ? toggled(one) : one)}
          >
            {label}
          </Item>
        ))}
      </div>
    </FieldGroup>
  );
}

interface CheckboxGroupsOptions {
  values: readonly OptionGroup[];
  onSelectAllChange?: (isAllSelected: boolean) => void;
  /** The design system's rows align their boxes themselves. */
  valign?: string;
}

/**
 * While only a part is selected, the upper box is indeterminate, and pressing it selects
 * everything instead of clearing the selection.
 */
export function CheckBoxFieldArrayField({
  values: groups,
  value: selected = [],
  onChange,
  onSelectAllChange,
  ...props
}: Bound<FieldGroupProps, readonly string[]> & CheckboxGroupsOptions) {
  const all = valuesOf(groups);
  const isAll = holdsAll(selected, all);

  function choose(values: string[]) {
    onChange(values);
    // `isAll` still describes the selection before this change, so the callback runs only when the
    // selection becomes complete or stops being complete, and `!isAll` is the new state.
    if (holdsAll(values, all) !== isAll) onSelectAllChange?.(!isAll);
  }

  return (
    <FieldGroup {...toFieldProps(props)}>
      <Checkbox
        label={__('Select all')}
        isChecked={isAll}
        isIndeterminate={!isAll && selected.length > 0}
        onChange={() => choose(isAll ? [] : all)}
        css={{ paddingBlock: '150' }}
      />
      <GroupedCheckboxList name={props.name} groups={groups} value={selected} onChange={choose} />
    </FieldGroup>
  );
}
