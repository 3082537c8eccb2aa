import { inputAffixes } from '#src/design-system/fields/inputAffixes.tsx';
import { SelectCustom, type SelectCustomProps } from './SelectCustom.tsx';
import { SelectNative, SelectNativeOption, type SelectNativeProps } from './SelectNative.tsx';

type SelectProps = SelectCustomProps | (SelectNativeProps & { onSelectionChange?: undefined });

/**
 * Selects one of several options. With `onChange` and `Select.Option`s, the list is the browser's own; with
 * `onSelectionChange` and `Select.Item`s it is ours, with descriptions, pictures and groups (`Select.List`).
 */
export function Select(props: SelectProps) {
  return props.onSelectionChange ? <SelectCustom {...props} /> : <SelectNative {...props} />;
}
Select.displayName = 'Quorvel.DesignSystem.Select';
Select.Option = SelectNativeOption;
Select.Item = SelectCustom.Item;
Select.List = SelectCustom.List;
Select.Prefix = inputAffixes.Prefix;
Select.TextPrefix = inputAffixes.TextPrefix;
Select.IconPrefix = inputAffixes.IconPrefix;
