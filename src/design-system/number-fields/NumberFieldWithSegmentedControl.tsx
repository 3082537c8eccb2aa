/*
 * Joins a number input with a segmented control that picks its unit. One list of options feeds
 * both halves: the selected option is drawn as the prefix, and the full list becomes the segments
 * in the field's suffix. Nothing about the number or the unit is stored here. Pressing a segment
 * only calls `onOptionChange`, and the new unit shows once the caller passes it back as
 * `selectedOption`.
 */
import { useId } from 'react';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { __ } from '#src/design-system/texts.ts';
import { NumberField } from './NumberField.tsx';
import type { UnitOption } from './useSegmentedDecimalInput.ts';

interface Units {
  options: readonly UnitOption[];
  selectedOption?: string;
}

function OptionPrefix({ options, selectedOption }: Units) {
  // Without a selection, or with one that isn't among the options, nothing is found and the field
  // gets no prefix.
  const unit = options.find(({ value }) => value === selectedOption);
  if (!unit) return null;
  if (!unit.icon) return <NumberField.TextPrefix>{unit.label}</NumberField.TextPrefix>;
  return <NumberField.IconPrefix icon={unit.icon} qaType={getQaId(`${unit.label}-icon`, unit.label)} />;
}
OptionPrefix.displayName = 'Quorvel.DesignSystem.NumberFieldWithSegmentedControl.OptionPrefix';

interface NumberFieldWithSegmentedControlProps extends Units, TextFieldProps {
  onOptionChange: (value: string) => void;
}

/** A number and its unit, such as money or per cent. Spread the result of `useSegmentedDecimalInput` onto it. */
export function NumberFieldWithSegmentedControl({
  options,
  selectedOption,
  onOptionChange,
  prefix,
  ...field
}: NumberFieldWithSegmentedControlProps) {
  const generatedId = useId();
  // The ids of the control and its segments are built from this one, so two fields with the same
  // units on one page don't clash.
  const id = field.id ?? generatedId;
  // A read-only field locks its unit too, because changing the unit can also change the number.
  // Within an item, `id`, `isSelected` and `onAction` come after the spread, so an option can't
  // override them.
  const units = (
    <SegmentedControl
      id={`${id}-segmented-control-wrapper`}
      aria-label={__('Unit')}
      size={field.size === 'small' ? 'm' : 'l'}
      isDisabled={field.disabled || field.readOnly}
      css={{ flex: 'none' }}
    >
      {options.map(({ value, ...look }) => (
        <SegmentedControl.Item
          key={value}
          {...look}
          id={`${id}-segmented-control-${value}`}
          isSelected={value === selectedOption}
          onAction={() => onOptionChange(value)}
        />
      ))}
    </SegmentedControl>
  );
  // `fieldSuffix` follows the spread, so the unit control replaces one from the caller. A caller's
  // prefix wins, but `null` or `undefined` falls back to the selected unit's.
  return (
    <NumberField
      {...field}
      id={id}
      prefix={prefix ?? <OptionPrefix options={options} selectedOption={selectedOption} />}
      fieldSuffix={units}
    />
  );
}
NumberFieldWithSegmentedControl.displayName = 'Quorvel.DesignSystem.NumberFieldWithSegmentedControl';
NumberFieldWithSegmentedControl.OptionPrefix = OptionPrefix;
NumberFieldWithSegmentedControl.TextPrefix = NumberField.TextPrefix;
NumberFieldWithSegmentedControl.IconPrefix = NumberField.IconPrefix;
