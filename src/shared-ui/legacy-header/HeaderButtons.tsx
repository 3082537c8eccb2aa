/*
 * Provides the buttons, rows and loader of the older headers on top of the older kit's box and
 * icon button. The buttons are layered: the close button presets the header button, which presets
 * the touchable icon, and props given by the caller pass down through these layers. The rows don't
 * wrap their children but clone them with extra props, so a child has to accept `className` or
 * `withPadding` for the row to have an effect on it.
 */
import { Children, cloneElement, Fragment, isValidElement, type ReactNode, useState } from 'react';
import { LoadingDots } from '#src/design-system/feedback/LoadingDots.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import {
  LegacyIconButton,
  type LegacyIconButtonProps,
} from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { LEGACY_ICON_COLOR_TO_DS } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { LegacyBox, type LegacyBoxProps } from '#src/shared-ui/legacy-layout/LegacyBox.tsx';
import { __ } from '#src/shared-ui/texts.ts';

type TouchableIconProps = LegacyIconButtonProps & {
  /** Has no effect: the design system's button is already larger than its icon. */
  touchOverlay?: boolean;
  /** Applied on hover and while pressed. */
  activeHoverClassName?: string;
};

export function LegacyTouchableIcon({
  touchOverlay: _overlay,
  activeHoverClassName,
  className,
  ...rest
}: TouchableIconProps) {
  // One flag covers hover and press: on a touch screen `pointerenter` comes with the finger's
  // contact and `pointerleave` after it is lifted.
  const [isTouched, setIsTouched] = useState(false);
  return (
    <LegacyIconButton
      onPointerEnter={() => setIsTouched(true)}
      onPointerLeave={() => setIsTouched(false)}
      {...rest}
      className={cx(isTouched && activeHoverClassName, className)}
    />
  );
}

type HeaderButtonProps = TouchableIconProps & { qaSuffix?: string; overwriteColor?: boolean };

/**
 * A given `color` counts only with `overwriteColor={false}`; otherwise the button is
 * "grey-dark-600". The suffix "back" gives the `qaType` "header-button-back", unless the caller
 * passes a complete `qaType`, which wins because `rest` comes last.
 */
export const HeaderButton = ({ qaSuffix = '', overwriteColor = true, color, ...rest }: HeaderButtonProps) => (
  <LegacyTouchableIcon
    qaType={`header-button-${qaSuffix}`}
    color={overwriteColor ? 'grey-dark-600' : color}
    css={{ minWidth: '500', minHeight: '500' }}
    {...rest}
  />
);

/**
 * The props are spread last, so a caller can replace the label, the icon or its size.
 */
export const HeaderCloseButton = (props: HeaderButtonProps) => (
  <HeaderButton aria-label={__('Close')} qaSuffix="close" name="icons-partners/close" size="20" {...props} />
);

interface ItemProps {
  className?: string;
  grow?: boolean | number;
  withPadding?: boolean;
  children?: ReactNode;
}

/** Returns the children that aren't empty, each with more properties. A single fragment counts as its children. */
export function withItemProps(children: ReactNode, propsOf: (own: ItemProps) => ItemProps): ReactNode {
  // Without this step the extra properties would land on the fragment instead of on the elements
  // inside it. The recursion also opens a fragment that is the sole child of another.
  if (isValidElement<ItemProps>(children) && children.type === Fragment)
    return withItemProps(children.props.children, propsOf);
  // `toArray` drops null, undefined and booleans and gives elements keys. Text has no props to
  // extend and passes through unchanged. What `propsOf` returns replaces the child's props of the
  // same name, so a caller that wants to keep a child's `className` must merge it, as
  // `HeaderButtonsRow` does.
  return Children.toArray(children).map((child) =>
    isValidElement<ItemProps>(child) ? cloneElement(child, propsOf(child.props)) : child,
  );
}

/**
 * The gap sits before an item, not after it, so the row has no margin at its outer ends.
 */
const rowItem = classOf({ '&:not(:first-child)': { marginInlineStart: '50' } });

export const HeaderButtonsRow = ({ children, ...rest }: LegacyBoxProps) => (
  <LegacyBox flex="row" alignItems="center" {...rest}>
    {withItemProps(children, ({ className }) => ({ className: cx(rowItem, className) }))}
  </LegacyBox>
);

const paddedItem = classOf({ display: 'flex', alignItems: 'center', paddingInline: '50' });
/**
 * Cancels the inline padding of `paddedItem` at both ends of the row, so that the content of the
 * outer items lines up with what surrounds the row.
 */
const flush = classOf({ marginInline: '-50' });

/** One element of a header; the `PaddedItemsRow` around it gives it its padding. */
export const HeaderElement = ({
  withPadding,
  styles: _styles,
  className,
  ...rest
}: LegacyBoxProps & { withPadding?: boolean; styles?: object }) => (
  <LegacyBox {...rest} className={cx(withPadding && paddedItem, className)} />
);

/** Its children are `HeaderElement`s, or others that take `withPadding`. */
export const PaddedItemsRow = ({
  neutralizeOutsidePadding,
  className,
  children,
  ...rest
}: LegacyBoxProps & { neutralizeOutsidePadding?: boolean }) => (
  <LegacyBox flex="row" grow={1} {...rest} className={cx(neutralizeOutsidePadding && flush, className)}>
    {withItemProps(children, () => ({ withPadding: true }))}
  </LegacyBox>
);

/** `color` is one of the older kit's names, or any CSS colour. */
export function ThreeDotsLoader({ color, ...rest }: LegacyBoxProps) {
  // A name found in the table becomes a `foreground` token; anything else is taken as a CSS colour
  // and set inline. The dots use the "inherit" variant, so they take their colour from this box.
  const token = entryFor(LEGACY_ICON_COLOR_TO_DS, color);
  return (
    <LegacyBox
      flex="row"
      {...rest}
      {...(token ? { css: { color: `foreground.${token}` } } : { style: { color } })}
    >
      <LoadingDots variant="inherit" />
    </LegacyBox>
  );
}

export const HeaderButtons = {
  HeaderButton,
  HeaderCloseButton,
  HeaderButtonsRow,
  HeaderElement,
  PaddedItemsRow,
  ThreeDotsLoader,
  LegacyTouchableIcon,
};
