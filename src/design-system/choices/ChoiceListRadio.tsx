/*
 * Renders a single-choice list as rows of radios with texts. `ChoiceListWrapper` draws the header
 * and provides the group's state through context. `Item` connects to that state with
 * `useChoiceListItem`, draws the visible control from the result and puts the real input after it.
 * A press travels from the input to the group and out through `onChange`; the row changes once a
 * new `value` comes back down.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { RadioParts } from '#src/design-system/toggles/RadioParts.tsx';
import { ToggleInput } from '#src/design-system/toggles/ToggleInput.tsx';
import type { ToggleTextProps } from '#src/design-system/toggles/ToggleTexts.tsx';
import { type ChoiceGroupProps, ChoiceListWrapper, type OneChoice } from './ChoiceListWrapper.tsx';
import { choiceRows, NestedChoices, type NestedChoicesProps } from './NestedChoices.tsx';
import { type ChoiceItemOptions, useChoiceListItem } from './useChoiceListItem.ts';

/** Rows of which one can be selected. */
export function ChoiceListRadio<Value extends string = string>({
  children,
  ...rest
}: ChoiceGroupProps & OneChoice<Value>) {
  // `choiceType` and `headerSize` follow the spread, so a caller's properties can't replace them.
  return (
    <ChoiceListWrapper {...rest} choiceType="single" headerSize="xs">
      <div className={choiceRows}>{children}</div>
    </ChoiceListWrapper>
  );
}
ChoiceListRadio.displayName = 'Quorvel.DesignSystem.ChoiceListRadio';

type ItemOptions = ChoiceItemOptions & ToggleTextProps & { isSelected?: boolean };

function Item(props: Omit<HtmlProps<'div', ItemOptions>, 'children'>) {
  // The underscored names are taken out only to keep them off the `div`; the hook below still
  // receives them through `props`.
  const {
    value: _value,
    id: _id,
    isDisabled: _isDisabled,
    isSelected: _isSelected,
    'aria-label': _ariaLabel,
    label,
    description,
    error,
    isLabelHidden,
    css,
    ...rest
  } = props;
  // The whole `props` go in, so the hook also sees the label, description and error.
  const item = useChoiceListItem({ ...props, inputType: 'radio' });
  const { id, isSelected, isDisabled, focusRingClasses } = item;
  const wrapper = RadioParts.getWrapperProps({ addWrapperClass: true, css });

  // `getHtmlProps` is spread second, so a `className` it returns replaces the one from
  // `wrapperProps`; that is why this class is passed to it as well. `error` is the row's own text,
  // while `hasError` also covers an error of the whole group.
  return (
    <div {...item.wrapperProps} {...getHtmlProps(rest, wrapper.className, item.wrapperProps.className)}>
      <RadioParts.Content
        id={id}
        label={label}
        description={description}
        error={error}
        isLabelHidden={isLabelHidden}
        isSelected={isSelected}
        isDisabled={isDisabled}
        focusRingClasses={focusRingClasses}
        hasError={Boolean(item.error)}
      />
      <ToggleInput {...item.inputProps} />
    </div>
  );
}
Item.displayName = 'Quorvel.DesignSystem.ChoiceListRadio.Item';
ChoiceListRadio.Item = Item;

const Nested = (props: NestedChoicesProps) => <NestedChoices {...props} />;
Nested.displayName = 'Quorvel.DesignSystem.ChoiceListRadio.Nested';
ChoiceListRadio.Nested = Nested;
