/*
 * Renders one segment as a toggle button with an optional icon, a label and optional children.
 * Size, type and the common disabled state come from the control's context, while the selection
 * comes from the caller's props. The segment then opens a second context with its selection and
 * type, from which a badge among its children picks a fitting colour.
 */
import { type ReactNode, use } from 'react';
import { ButtonBehaviour, type ButtonBehaviourProps } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { CountBadge, type CountBadgeProps } from '#src/design-system/badges/CountBadge.tsx';
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { SegmentedControlContext, SegmentedControlItemContext } from './segmentedControlContexts.ts';
import { segmentedControlItemStyle } from './segmentedControlItemStyle.ts';

/**
 * `position: 'relative'` anchors two pseudo-elements: `_before`, which extends the pressable area
 * above and below the visible segment, and the `_after` of `glassEdge`. The hover background is
 * limited to segments that are neither selected nor disabled, as it would otherwise replace the
 * selected background or suggest that a disabled one can be pressed.
 */
const look = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    flex: '1 1 auto',
    gap: '75',
    minWidth: '0',
    color: 'foreground.neutral',
    userSelect: 'none',
    transitionProperty: 'background-color, box-shadow',
    transitionDuration: 'short.s',
    // Touch targets are at least 40 px.
    _before: { content: '""', position: 'absolute', insetInline: '0', insetBlock: '-50' },
  },
  variants: {
    size: {
      m: { minHeight: '400', paddingInline: '150', textStyle: 'body.s.medium' },
      l: { minHeight: '500', paddingInline: '200', textStyle: 'body.m.medium' },
    },
    type: {
      square: { borderRadius: 'sm' },
      pill: { borderRadius: 'rounded' },
      glassClear: { borderRadius: 'rounded' },
    },
    isSelected: {
      true: {
        background: '[light-dark({colors.background.elevated}, {colors.background.neutralFadedActive})]',
        boxShadow: 'on-map',
      },
      false: {},
    },
    isDisabled: { true: segmentedControlItemStyle.disabled, false: {} },
  },
  compoundVariants: [
    { isSelected: false, isDisabled: false, css: { _hover: { background: 'background.shade-200' } } },
    { type: 'glassClear', isSelected: false, css: { color: 'foreground.onLoud' } },
    { type: 'glassClear', isSelected: true, css: segmentedControlItemStyle.glassEdge },
  ],
});

const text = css(CUT_LINE);

interface SegmentedControlItemProps extends ButtonBehaviourProps {
  label: ReactNode;
  /**
   * The label is still rendered, but only for assistive technology, so a segment with just an icon
   * keeps its name.
   */
  isLabelHidden?: boolean;
  icon?: DesignIconComponent;
  isSelected?: boolean;
  /** Shown after the label, such as a `SegmentedControl.Item.Badge`. */
  children?: ReactNode;
}

export function SegmentedControlItem({
  label,
  isLabelHidden,
  icon: ItsIcon,
  isSelected = false,
  className,
  children,
  ...rest
}: SegmentedControlItemProps) {
  const { size, type, isDisabled: areAllDisabled } = use(SegmentedControlContext);
  // Either side can disable the segment, but `isDisabled={false}` on a single item doesn't enable
  // it within a disabled control.
  const isDisabled = areAllDisabled || Boolean(rest.isDisabled);
  // An unselected segment has no background of its own, so on "glassClear" its icon lies on the
  // overlay and needs the colour for loud grounds, like its text in `look`. A selected one has a
  // background and keeps the usual colour.
  const iconColor = type === 'glassClear' && !isSelected ? 'onLoud' : segmentedControlItemStyle.iconColor;

  // The order of the props matters: `aria-pressed` precedes `rest`, so a caller can replace it,
  // whereas `isDisabled` follows it, so the combined value wins over the item's own.
  return (
    <ButtonBehaviour
      aria-pressed={isSelected}
      {...rest}
      isDisabled={isDisabled}
      className={cx(look({ size, type, isSelected, isDisabled }), className)}
    >
      {ItsIcon && <ItsIcon size={segmentedControlItemStyle.iconSize(size)} color={iconColor} />}
      {isLabelHidden ? <VisuallyHidden>{label}</VisuallyHidden> : <span className={text}>{label}</span>}
      <SegmentedControlItemContext value={{ isSelected, type }}>{children}</SegmentedControlItemContext>
    </ButtonBehaviour>
  );
}
SegmentedControlItem.displayName = 'Quorvel.DesignSystem.SegmentedControl.Item';

/**
 * A `color` from the caller wins. Otherwise the badge follows the same rule as the icon: "onLoud"
 * in an unselected "glassClear" segment, "neutral" elsewhere. Outside a segment the context's
 * defaults apply, which also give "neutral".
 */
function ItemBadge({ color, border = 'none', ...rest }: CountBadgeProps) {
  const { isSelected, type } = use(SegmentedControlItemContext);
  return (
    <CountBadge
      {...rest}
      border={border}
      color={color ?? (type === 'glassClear' && !isSelected ? 'onLoud' : 'neutral')}
    />
  );
}
ItemBadge.displayName = 'Quorvel.DesignSystem.SegmentedControl.Item.Badge';
SegmentedControlItem.Badge = ItemBadge;
