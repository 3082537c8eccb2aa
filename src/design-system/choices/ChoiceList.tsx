/*
 * Builds selectable list rows, each a `ListItem` with an optional drawn control on one side and an
 * input inside. `ChoiceList` supplies the group around the rows, and each row asks
 * `useChoiceListItem` for its selection, disabled state, error, ids and input props. From these
 * the row picks the control to draw and one of four row states. The control and the `ToggleInput`
 * are then rendered from the same item, so they stay in step.
 */
import { type ReactNode, use } from 'react';
import { css, cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import type { ColorToken, SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { ListItem, type ListItemProps } from '#src/design-system/list/ListItem.tsx';
import { ownFocusRingCss } from '#src/design-system/toggles/rowStates.ts';
import { ToggleInput } from '#src/design-system/toggles/ToggleInput.tsx';
import { ChoiceListWrapper, type ChoiceListWrapperProps } from './ChoiceListWrapper.tsx';
import {
  PRIMITIVE_TYPE_NONE,
  type PrimitiveType,
  resolveSelectionPrimitive,
  SelectionDisabledVariantContext,
} from './resolveSelectionPrimitive.tsx';
import { type ChoiceItemOptions, useChoiceListItem } from './useChoiceListItem.ts';

/** List rows to choose from, with any content that a `ListItem` can have. */
export function ChoiceList<Value extends string = string>({
  gap = '0',
  children,
  ...rest
}: ChoiceListWrapperProps<Value> & { gap?: SpacingToken }) {
  return (
    <ChoiceListWrapper {...rest}>
      <div className={css({ display: 'flex', flexDirection: 'column', gap })}>{children}</div>
    </ChoiceListWrapper>
  );
}
ChoiceList.displayName = 'Quorvel.DesignSystem.ChoiceList';

/**
 * Sets the variable for the row's ground; 'background.baseHover', for example, becomes
 * `[{colors.background.baseHover}]`.
 */
const ground = (color: ColorToken): StyleObject => ({
  ...tintedGround,
  '--list-item-ground': `[{colors.${color}}]`,
});

/**
 * 'faded' changes the foreground variables instead of a text color, so content from the caller
 * that reads them fades too. A row without a control takes the focus ring itself, since there's no
 * control to pass it to.
 */
const row = recipe({
  base: {
    // One extra column on each side for the control: the row's own prefix and suffix remain free for the caller.
    gridTemplate:
      "'before prefix main suffix after' '. . footer footer footer' / auto auto minmax(0, 1fr) auto auto",
  },
  variants: {
    state: {
      resting: { _hover: ground('background.baseHover'), _active: ground('background.baseActive') },
      marked: { ...ground('background.accentFaded'), '--list-item-border': '[{colors.border.accent}]' },
      faded: {
        '--color-foreground-neutral': '[{colors.foreground.disabled}]',
        '--color-foreground-neutral-faded': '[{colors.foreground.disabled}]',
      },
      plain: {},
    },
    hasControl: { false: { borderRadius: 'm', ...ownFocusRingCss }, true: {} },
  },
});

/**
 * The names 'before' and 'after' must match the areas in the row's grid template.
 */
const place = recipe({
  variants: {
    position: {
      prefix: { gridArea: 'before', marginInlineEnd: '150' },
      suffix: { gridArea: 'after', marginInlineStart: '150' },
    },
  },
});

/**
 * What a function child receives. It has to spread `labelProps` and `descriptionProps` on its own
 * elements, because the row then carries no label id and the input's `aria-describedby` points at
 * the description id.
 */
interface RowTexts {
  labelProps: { id?: string };
  descriptionProps: { id?: string };
  isSelected: boolean;
}

export interface ChoiceListItemProps
  extends
    ChoiceItemOptions,
    Pick<
      ListItemProps,
      'variant' | 'noBorder' | 'alignDividerToContent' | 'qaType' | 'css' | 'className' | 'style' | 'ref'
    > {
  isChecked?: boolean;
  isIndeterminate?: boolean;
  /** By default, the row shows its type of input: a checkbox or a radio. */
  primitiveType?: PrimitiveType;
  primitivePosition?: 'prefix' | 'suffix';
  /** Parts of a `ListItem`. A function decides which of its texts name the row; otherwise all of them do. */
  children: ReactNode | ((texts: RowTexts) => ReactNode);
}

function Item({
  value,
  id,
  isChecked,
  isIndeterminate,
  isDisabled: isOff,
  'aria-label': ariaLabel,
  primitiveType: askedType,
  primitivePosition = 'suffix',
  className,
  children,
  ...rest
}: ChoiceListItemProps) {
  const item = useChoiceListItem({
    value,
    id,
    isSelected: isChecked,
    isDisabled: isOff,
    'aria-label': ariaLabel,
  });
  const { isSelected, isDisabled, error, focusRingClasses } = item;
  // Such a row is handed to `ListItem` as disabled, so its own state is 'plain', which adds no
  // colors. Other disabled rows are faded here instead.
  const isWhollyFaded = use(SelectionDisabledVariantContext).disabledVariant === 'full' && isDisabled;
  // Changes only what is drawn: the input keeps the type from `item.inputProps`.
  const primitiveType = askedType ?? item.inputProps.type;
  const { wrapperClassName, Primitive } = resolveSelectionPrimitive({
    primitiveType,
    isSelected,
    isDisabled,
  });

  const hasControl = primitiveType !== PRIMITIVE_TYPE_NONE;
  const isBoxed = rest.variant === 'low' || rest.variant === 'medium';
  // A selected row with a control and no box, such as variant 'lower' with a checkbox, stays
  // 'resting' and leaves it to the control to show the choice. With variant 'low', or without a
  // control, it becomes 'marked'. Being disabled overrides both, so a selected but disabled row is
  // 'faded' or 'plain'.
  const enabledState = isSelected && (isBoxed || !hasControl) ? 'marked' : 'resting';
  const state = isWhollyFaded ? 'plain' : isDisabled ? 'faded' : enabledState;
  const isDrawnByCaller = typeof children === 'function';
  // This id goes either on the whole row or, with a function child, on the element that the
  // function chooses. On both it would be a duplicate.
  const labelProps = { id: labelId(item.id) };
  const descriptionProps = { id: descriptionId(item.id) };

  // `wrapperProps` comes after `rest`, so the hook's props win over the caller's. `className` is
  // set last and has to include the hook's class again, or it would be lost.
  return (
    <ListItem
      {...rest}
      {...item.wrapperProps}
      id={isDrawnByCaller ? undefined : labelProps.id}
      isDisabled={isWhollyFaded}
      className={cx(item.wrapperProps.className, wrapperClassName, row({ state, hasControl }), className)}
    >
      {Primitive && (
        <div className={place({ position: primitivePosition })}>
          <Primitive
            isSelected={isSelected}
            isIndeterminate={isIndeterminate}
            isDisabled={isDisabled}
            error={error}
            focusRingClasses={focusRingClasses}
          />
        </div>
      )}
      {isDrawnByCaller ? children({ labelProps, descriptionProps, isSelected }) : children}
      <ToggleInput
        {...item.inputProps}
        isIndeterminate={isIndeterminate}
        aria-describedby={isDrawnByCaller ? descriptionProps.id : undefined}
      />
    </ListItem>
  );
}
Item.displayName = 'Quorvel.DesignSystem.ChoiceList.Item';
ChoiceList.Item = Item;
