/*
 * Renders a notice with an icon, its text, an optional action and a close button, and closes it
 * after a time unless it is `persistent`. `useTimeout` counts the time and asks `isHeld` at each
 * step, so a toast in use doesn't disappear. Both the timer and the close button end in `onClose`;
 * the toast doesn't hide itself, and its owner has to remove it.
 */
import './toasts.css';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, getQaId, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { DEFAULT_TOAST_DURATION, type GivenToastProps } from './ToastContext.ts';

const look = recipe({
  base: {
    display: 'flex',
    alignItems: 'flex-start',
    gap: '150',
    maxWidth: 'fullWidth',
    minHeight: '600',
    paddingBlock: '100',
    paddingInline: '[16px 8px]',
    borderRadius: 'l',
    boxShadow: 'elevated',
    textStyle: 'body.s.medium',
    pointerEvents: 'auto',
  },
  variants: {
    variant: {
      neutral: {
        '--action-ground': '[color-mix(in srgb, currentColor 16%, transparent)]',
        color: 'foreground.onPrimary',
        background: 'background.primary',
      },
      danger: {
        '--action-ground': '[color-mix(in srgb, {colors.static.black} 20%, transparent)]',
        color: 'foreground.onLoud',
        background: 'background.danger',
      },
    },
  },
});
const iconBox = css({ display: 'flex', flex: 'none', paddingBlock: '[6px]' });
// On a coloured background, every button is quiet.
const quietButtons = css({
  '& button': {
    color: 'inherit',
    background: 'transparent',
    borderColor: 'transparent',
    _hover: { background: '[var(--action-ground)]' },
  },
  '& button:not(:last-child)': { background: '[var(--action-ground)]' },
});

/**
 * The step of the countdown in ms. A shorter one notices sooner that the toast is held, at the
 * cost of more checks.
 */
const TICK = 250;

/** A timer that pauses while the person is reading. */
function useTimeout(isRunning: boolean, isHeld: () => boolean, onEnd: () => void) {
  // Returns the new total. A held tick adds nothing, so the count resumes where it stopped: with
  // 5000ms and steps of 250ms, `onEnd` runs on the 20th tick that isn't held, when 4750 + 250
  // reaches the limit. As an effect event it sees the latest `isHeld` and `onEnd` without
  // restarting the interval.
  const tick = useEffectEvent((spent: number) => {
    if (isHeld()) return spent;
    if (spent + TICK >= DEFAULT_TOAST_DURATION) onEnd();
    return spent + TICK;
  });
  // Reaching the end doesn't stop the interval; unmounting or a change of `isRunning` does.
  // `onEnd` must therefore tolerate a second call.
  useEffect(() => {
    if (!isRunning) return undefined;
    let spent = 0;
    const timer = setInterval(() => (spent = tick(spent)), TICK);
    return () => clearInterval(timer);
  }, [isRunning]);
}

interface ToastOptions extends GivenToastProps {
  variant?: 'neutral' | 'danger';
  /** Stays until it is closed or removed. */
  persistent?: boolean;
  /** A button. */
  primaryAction?: ReactNode;
  /**
   * Danger toasts have a warning icon by default. Null or false leaves it out, since the default
   * applies to undefined alone.
   */
  icon?: ReactNode;
}

/** A short notice. Pass it the properties that `addToast` gives to the content. */
export function Toast({
  onClose,
  isHeld,
  variant = 'neutral',
  persistent = false,
  primaryAction,
  icon = variant === 'danger' && <WarningCircleIcon />,
  children,
  ...rest
}: HtmlProps<'div', ToastOptions>) {
  const texts = useDSTexts();
  const { theme } = useTheme();
  // Its background is dark where the page is light, so the icon uses the colours of the other theme.
  const otherTheme = theme === 'dark' ? 'light' : 'dark';
  useTimeout(!persistent, isHeld, onClose);

  // `alert` makes screen readers announce a failure at once. The close button has to stay last in
  // its group: `quietButtons` gives a ground to each button that isn't the last child, which sets
  // the primary action apart.
  return (
    <div className="c-toast__container" role={variant === 'danger' ? 'alert' : undefined}>
      <div {...getHtmlProps(rest, look({ variant }))}>
        {icon && (
          <span className={iconBox} data-theme={variant === 'neutral' ? otherTheme : undefined}>
            {icon}
          </span>
        )}
        <div className="c-toast__content">{children}</div>
        <div className={`c-toast__button-group ${quietButtons}`}>
          {primaryAction}
          <Button
            size="s"
            icon={CloseIcon}
            isLabelHidden
            onAction={onClose}
            qaType={getQaId(`${rest.qaType}-close`, rest.qaType)}
          >
            {texts.Button.dismiss}
          </Button>
        </div>
      </div>
    </div>
  );
}
Toast.displayName = 'Quorvel.DesignSystem.Toast';
