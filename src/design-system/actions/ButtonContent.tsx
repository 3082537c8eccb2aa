/*
 * Lays out the inside of a button: prefix, icon, label and suffix in a row, with a loader over it
 * while the button is pending. It also publishes the button's size and state through two contexts,
 * so that affixes and other nested parts can adapt without being passed these values. The
 * surrounding element brings the position, the gap and the fading of the row.
 */
import { type ReactNode, useMemo } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { ButtonIconAffix } from './ButtonAffix.tsx';
import { ButtonSizeContext, ButtonStateProvider } from './ButtonContexts.tsx';
import { ButtonLoader } from './ButtonLoader.tsx';
import { buttonIconSize, type ButtonSize } from './buttonSizes.ts';

export interface ButtonContentProps {
  /** The label. When hidden, it still names the button. */
  children?: ReactNode;
  isLabelHidden?: boolean;
  icon?: DesignIconComponent;
  /** An element instead of the icon. */
  customIcon?: ReactNode;
  iconPosition?: 'left' | 'right';
  /**
   * Prefix and suffix stay outermost: with the icon on the left, the order is prefix, icon, label,
   * suffix.
   */
  prefix?: ReactNode;
  suffix?: ReactNode;
  /** Shortens a label that is too long with dots; otherwise it wraps. */
  hasEllipsis?: boolean;
  /**
   * Applies to the row inside the button, not to the button element.
   */
  contentUnsafeClassName?: string;
  contentUnsafeStyle?: InlineStyle;
}

interface ButtonState {
  size: ResponsiveValue<ButtonSize>;
  isFull?: boolean;
  isPending: boolean;
}

/**
 * The gap is inherited from the button, whose look sets it by size. The minimum width of 0 lets
 * the row shrink below the width of its text, which a cut label depends on.
 */
const row = recipe({
  base: {
    display: 'inline-flex',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 'inherit',
    minWidth: '0',
    maxWidth: 'fullWidth',
  },
});

const label = recipe({
  base: { minWidth: '0' },
  variants: { isCut: { true: CUT_LINE } },
});

/** The content of a button, covered by dots while it is busy. */
export function ButtonContent({
  children,
  isLabelHidden = false,
  icon: ItsIcon,
  customIcon,
  iconPosition = 'right',
  prefix,
  suffix,
  hasEllipsis = false,
  contentUnsafeClassName,
  contentUnsafeStyle,
  size,
  isFull,
  isPending,
}: ButtonContentProps & ButtonState) {
  // Keeps the same context object while the size is unchanged, so that readers of the context
  // don't render again for nothing.
  const sizing = useMemo(() => ({ size }), [size]);
  // After a label, a chevron only hints at a menu, so it is equally small on every button.
  const isHint = !isLabelHidden && (ItsIcon === ChevronDownIcon || ItsIcon === ChevronUpIcon);
  // A custom icon wins unless it is null or undefined. Otherwise a chevron after a visible label
  // becomes an affix, and other icons follow the button: size "s" gives an "m" icon, size "l" an
  // "l" icon.
  const icon =
    customIcon ??
    (ItsIcon && (isHint ? <ButtonIconAffix icon={ItsIcon} /> : <ItsIcon size={buttonIconSize(size)} />));

  // The loader is a sibling of the row, so busyLook can hide the row and leave the loader visible.
  // A cut label takes its direction from its own text, which puts the dots at the end of that text
  // even on a page that runs the other way.
  return (
    <ButtonStateProvider isPending={isPending} isLabelHidden={isLabelHidden} isFull={isFull}>
      <ButtonSizeContext value={sizing}>
        <span className={cx(row(), contentUnsafeClassName)} style={contentUnsafeStyle}>
          {prefix}
          {iconPosition === 'left' && icon}
          {isLabelHidden ? (
            <VisuallyHidden>{children}</VisuallyHidden>
          ) : (
            <span dir={hasEllipsis ? 'auto' : undefined} className={label({ isCut: hasEllipsis })}>
              {children}
            </span>
          )}
          {iconPosition === 'right' && icon}
          {suffix}
        </span>
        {isPending && <ButtonLoader />}
      </ButtonSizeContext>
    </ButtonStateProvider>
  );
}
