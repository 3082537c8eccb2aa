/*
 * Renders one component as either a native button or a link, depending on linkTo. Press handling
 * comes from usePressable and the styling from buttonLook; getHtmlProps merges that with the
 * caller's remaining props, and ButtonContent lays out icon, label and affixes. Pending state
 * comes out of usePressable and feeds the look, the content and, for links, the disabled flag.
 */
import type { ElementType, Ref } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { AnchorBehaviour } from '#src/design-system/links/AnchorBehaviour.tsx';
import type { LinkTarget } from '#src/design-system/navigation/buildAnchorHref.ts';
import { busyLook } from './busyLook.ts';
import { ButtonAffix, ButtonIconAffix, ButtonImageAffix } from './ButtonAffix.tsx';
import { ButtonContent, type ButtonContentProps } from './ButtonContent.tsx';
import { buttonLook, type ButtonLook } from './buttonLook.ts';
import { useFocusRingStyles } from './useFocusRingStyles.ts';
import { type PressableOptions, usePressable } from './usePressable.ts';

interface ButtonOptions extends ButtonLook, ButtonContentProps, PressableOptions {
  /** Turns it into a link that looks like a button. */
  linkTo?: string | LinkTarget;
  /**
   * This and the next two options are read only when linkTo is set; a plain button ignores them.
   */
  isExternal?: boolean;
  target?: string;
  replace?: boolean;
  /**
   * Typed broadly because the element may be a button or an anchor. It is not picked out below, so
   * it travels with the rest props.
   */
  ref?: Ref<HTMLElement>;
}

export type ButtonProps = HtmlProps<'button', ButtonOptions>;

export function Button({
  variant,
  selectedVariant,
  isSelected,
  size = 'm',
  shape,
  isFull,
  isCompact,
  isCollapsed,
  disableScaling,
  isLabelHidden,
  icon,
  customIcon,
  iconPosition,
  prefix,
  suffix,
  hasEllipsis,
  contentUnsafeClassName,
  contentUnsafeStyle,
  children,
  onAction,
  onClick,
  isDisabled,
  isPending: isSaidToBePending,
  type,
  disableStopPropagation,
  linkTo,
  isExternal,
  target,
  replace,
  ...rest
}: ButtonProps) {
  // Only undefined means a button; an empty string still makes a link.
  const isLink = linkTo !== undefined;
  const focusRing = useFocusRingStyles();
  // Called for links too, since hooks must run in the same order on every render. A link uses only
  // isPending from it, so type and disableStopPropagation have no effect there.
  const { isPending, pressableProps } = usePressable({
    onAction,
    onClick,
    isDisabled,
    isPending: isSaidToBePending,
    type,
    disableStopPropagation,
  });
  const look = buttonLook({
    variant,
    selectedVariant,
    isSelected,
    size,
    shape,
    isLabelHidden,
    isFull,
    isDisabled,
    isCompact,
    isCollapsed,
    disableScaling,
  });
  // The focus ring is added for buttons only; for a link that argument is false.
  const attributes = getHtmlProps(rest, look, !isLink && focusRing, isPending && busyLook());
  // The cast is needed because the two elements accept different props, so the compiler does not
  // check the spreads below.
  const Element = (isLink ? AnchorBehaviour : 'button') as ElementType;
  // A link does not receive pressableProps, so its pending state has to be passed on as disabled.
  // Spread after the attributes, these props win over any of the same name.
  const behaviour = isLink
    ? { linkTo, isExternal, target, replace, onAction, onClick, isDisabled: isDisabled || isPending }
    : pressableProps;

  return (
    <Element {...attributes} {...behaviour}>
      <ButtonContent
        icon={icon}
        customIcon={customIcon}
        iconPosition={iconPosition}
        prefix={prefix}
        suffix={suffix}
        hasEllipsis={hasEllipsis}
        isLabelHidden={isLabelHidden}
        contentUnsafeClassName={contentUnsafeClassName}
        contentUnsafeStyle={contentUnsafeStyle}
        size={size}
        isFull={isFull}
        isPending={isPending}
      >
        {children}
      </ButtonContent>
    </Element>
  );
}
Button.displayName = 'Quorvel.DesignSystem.Button';
// Attached so that callers can write Button.IconAffix and the like with a single import.
Button.Affix = ButtonAffix;
Button.IconAffix = ButtonIconAffix;
Button.ImageAffix = ButtonImageAffix;
