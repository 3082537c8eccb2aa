/*
 * Renders checkbox rows with texts of their own inside the shared choice-list wrapper. Each row
 * gets its state from `useChoiceListItem` and feeds it to both the drawn `CheckboxParts.Content`
 * and the `ToggleInput`, so the two show the same selection. `Nested` hands its props straight to
 * `NestedChoices` for choices that belong under a row.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { CheckboxParts } from '#src/design-system/toggles/CheckboxParts.tsx';
import { ToggleInput } from '#src/design-system/toggles/ToggleInput.tsx';
import type { ToggleTextProps } from '#src/design-system/toggles/ToggleTexts.tsx';
import { type ChoiceGroupProps, ChoiceListWrapper, type ManyChoices } from './ChoiceListWrapper.tsx';
import { choiceRows, NestedChoices, type NestedChoicesProps } from './NestedChoices.tsx';
import { type ChoiceItemOptions, useChoiceListItem } from './useChoiceListItem.ts';

/** Rows of which any number can be selected. */
export function ChoiceListCheckbox<Value extends string = string>({
  children,
  ...rest
}: ChoiceGroupProps & ManyChoices<Value>) {
  // `choiceType` and `headerSize` follow the spread, so the caller can't change them.
  return (
    <ChoiceListWrapper<Value> {...rest} choiceType="multiple" headerSize="xs">
      <div className={choiceRows}>{children}</div>
    </ChoiceListWrapper>
  );
}
ChoiceListCheckbox.displayName = 'Quorvel.DesignSystem.ChoiceListCheckbox';

type ItemOptions = ChoiceItemOptions & ToggleTextProps & { isChecked?: boolean; isIndeterminate?: boolean };

function Item(props: Omit<HtmlProps<'div', ItemOptions>, 'children'>) {
  // The four underscored names are taken out only so that they don't travel in `rest` to the
  // wrapper div. The hook reads them from `props`.
  const {
    value: _value,
    id: _id,
    isDisabled: _isDisabled,
    'aria-label': _ariaLabel,
    isChecked,
    isIndeterminate,
    label,
    description,
    error,
    isLabelHidden,
    css,
    ...rest
  } = props;
  // `isChecked` enters the hook as `isSelected`; from here on `item.isSelected` is what gets
  // drawn.
  const item = useChoiceListItem({ ...props, isSelected: isChecked, inputType: 'checkbox' });
  const wrapper = CheckboxParts.getWrapperProps({ addWrapperClass: true, css });

  // The `className` of the second spread replaces the first one, so the hook's class is passed
  // into `getHtmlProps` as well. `error` is the row's message, whereas `item.error` decides
  // `hasError`.
  return (
    <div {...item.wrapperProps} {...getHtmlProps(rest, wrapper.className, item.wrapperProps.className)}>
      <CheckboxParts.Content
        label={label}
        description={description}
        error={error}
        isLabelHidden={isLabelHidden}
        isIndeterminate={isIndeterminate}
        id={item.id}
        isChecked={item.isSelected}
        isDisabled={item.isDisabled}
        hasError={Boolean(item.error)}
        focusRingCss={item.focusRingCss}
      />
      <ToggleInput {...item.inputProps} isIndeterminate={isIndeterminate} />
    </div>
  );
}
Item.displayName = 'Quorvel.DesignSystem.ChoiceListCheckbox.Item';
ChoiceListCheckbox.Item = Item;

const Nested = (props: NestedChoicesProps) => <NestedChoices {...props} />;
Nested.displayName = 'Quorvel.DesignSystem.ChoiceListCheckbox.Nested';
ChoiceListCheckbox.Nested = Nested;
