/*
 * Draws choices that look like chips and are selected through an input inside each one.
 * `ChoiceListWrapper` forms the group, and each item takes its selection, disabled state and error
 * from `useChoiceListItem`, turns them into a button look and adds the `ToggleInput`. Nothing here
 * fixes `choiceType`, so the caller decides it through the wrapper's props.
 */
import { ButtonContent, type ButtonContentProps } from '#src/design-system/actions/ButtonContent.tsx';
import { buttonLook, type ButtonLook } from '#src/design-system/actions/buttonLook.ts';
import { chipText } from '#src/design-system/chips/Chip.tsx';
import { type CommonProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, mergeStyles } from '#src/design-system/foundations/css.ts';
import { labelId } from '#src/design-system/foundations/elementIds.ts';
import { ownFocusRingCss } from '#src/design-system/toggles/rowStates.ts';
import { ToggleInput } from '#src/design-system/toggles/ToggleInput.tsx';
import { ChoiceListWrapper, type ChoiceListWrapperProps } from './ChoiceListWrapper.tsx';
import { type ChoiceItemOptions, useChoiceListItem } from './useChoiceListItem.ts';

/**
 * `as const` keeps the exact strings as types; without it they would widen to `string` and no
 * longer fit a union of variant names.
 */
export const CHOICE_LIST_CHIP_ITEM_DEFAULTS = {
  variant: 'secondary',
  shape: 'pill',
  selectedVariant: 'accentFilled',
} as const;

const chips = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

/** Short choices as chips in a row that wraps. */
export function ChoiceListChip<Value extends string = string>({
  children,
  ...rest
}: ChoiceListWrapperProps<Value>) {
  // `headerSize` follows the spread, so the header keeps the size 'xs' whatever the caller passes.
  return (
    <ChoiceListWrapper {...rest} headerSize="xs">
      <div className={chips}>{children}</div>
    </ChoiceListWrapper>
  );
}
ChoiceListChip.displayName = 'Quorvel.DesignSystem.ChoiceListChip';

type ItemProps = ChoiceItemOptions &
  CommonProps &
  Pick<ButtonLook, 'size' | 'variant' | 'shape' | 'selectedVariant' | 'isSelected'> &
  Pick<ButtonContentProps, 'children' | 'icon' | 'iconPosition' | 'prefix' | 'suffix'>;

// It has the look and content of a chip but isn't a button, because a button can't contain an input.
function Item({
  value,
  id,
  isSelected,
  isDisabled,
  'aria-label': ariaLabel,
  size = 'm',
  variant = CHOICE_LIST_CHIP_ITEM_DEFAULTS.variant,
  shape = CHOICE_LIST_CHIP_ITEM_DEFAULTS.shape,
  selectedVariant = CHOICE_LIST_CHIP_ITEM_DEFAULTS.selectedVariant,
  icon,
  iconPosition = 'left',
  prefix,
  suffix,
  css: style,
  children,
  ...rest
}: ItemProps) {
  // From here on the look depends on `item.isSelected` and `item.isDisabled`, not on the props of
  // the same names, which only go into the hook.
  const item = useChoiceListItem({ value, id, isSelected, isDisabled, 'aria-label': ariaLabel });
  const look = buttonLook({
    size,
    variant,
    shape,
    selectedVariant,
    isSelected: item.isSelected,
    isDisabled: item.isDisabled,
  });
  // A disabled chip gets no red border even when its item has an error.
  const isRed = Boolean(item.error) && !item.isDisabled;
  // The caller's css comes last, after the red border. The focus ring goes on the chip itself,
  // because no separate control is drawn that could show it.
  const own = mergeStyles(chipText(size), ownFocusRingCss, isRed && { borderColor: 'border.danger' }, style);

  // `getHtmlProps` is given the hook's class because its `className` replaces the one spread
  // before it. The id follows both spreads, so the chip element ends up with the label id.
  return (
    <div
      {...item.wrapperProps}
      {...getHtmlProps({ ...rest, css: own }, item.wrapperProps.className, look)}
      id={labelId(item.id)}
    >
      <ButtonContent
        size={size}
        icon={icon}
        iconPosition={iconPosition}
        prefix={prefix}
        suffix={suffix}
        isPending={false}
      >
        {children}
      </ButtonContent>
      <ToggleInput {...item.inputProps} />
    </div>
  );
}
Item.displayName = 'Quorvel.DesignSystem.ChoiceListChip.Item';
ChoiceListChip.Item = Item;
