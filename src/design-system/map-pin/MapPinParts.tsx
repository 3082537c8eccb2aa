/*
 * Holds the building blocks of a map pin: its text, icon, dot, background shape and interactive
 * root. They share no state; size, variant and state come in as properties and select class names,
 * a font token and a picture. The shape is a background image that depends on the theme, so its
 * wrapper reads the theme before drawing.
 */
import { type ReactNode, useRef } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { useHover } from 'react-aria/useHover';
import { ButtonBehaviour, type ButtonBehaviourProps } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { pickThemedImage } from '#src/design-system/illustrations/themedIllustration.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import type { FontName } from '#src/design-system/text/textLook.ts';
import { MAP_PIN_TOKENS } from '#src/design-system/tokens/mapPinTokens.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';

export interface PinLook {
  size: 'm' | 'l';
  variant: 'default' | 'cluster';
  state: 'default' | 'visited' | 'selected';
}

/**
 * The font follows from size and variant, but one in `rest` wins. A `className` is added to the
 * part's own classes rather than replacing them.
 */
export function PinText({ size, variant, state, className, ...rest }: PinLook & Omit<TextProps, 'size'>) {
  const font = MAP_PIN_TOKENS.mapPin.size[size].variant[variant].typography.alias as FontName;
  return (
    <Text
      as="span"
      color="onPrimary"
      font={font}
      {...rest}
      className={cx('c-mp__text', `--state-${state}`, className)}
    />
  );
}
PinText.displayName = 'Quorvel.DesignSystem.MapPin.Text';

/**
 * The icon inherits its size, so the class decides it.
 */
export function PinIcon({ icon: ItsIcon, size }: { icon: DesignIconComponent; size: PinLook['size'] }) {
  return <ItsIcon size="inherit" className={`c-mp__icon --size-${size}`} />;
}
PinIcon.displayName = 'Quorvel.DesignSystem.MapPin.Icon';

export const CollapsedIndicator = () => <span className="c-mp__collapsed-indicator" />;
CollapsedIndicator.displayName = 'Quorvel.DesignSystem.MapPin.CollapsedIndicator';

/**
 * There is no separate picture for "visited": a visited cluster gets
 * "/map-pins/cluster-default-light.svg" or its dark counterpart.
 */
function shapeOf({ variant, state }: Omit<PinLook, 'size'>) {
  const file = `/map-pins/${variant === 'cluster' ? 'cluster' : 'pin'}-${state === 'selected' ? state : 'default'}`;
  return { light: `${file}-light.svg`, dark: `${file}-dark.svg` };
}

export function ContentWrapper({ variant, size, state, children }: PinLook & { children: ReactNode }) {
  const elementRef = useRef<HTMLSpanElement>(null);
  const { theme } = useTheme({ elementRef });
  return (
    <span
      ref={elementRef}
      className={`c-mp__wrapper__content --variant-${variant} --size-${size} --state-${state}`}
      style={{ backgroundImage: `url("${pickThemedImage(shapeOf({ variant, state }), theme)}")` }}
    >
      <span className="c-mp__wrapper__inner">{children}</span>
    </span>
  );
}
ContentWrapper.displayName = 'Quorvel.DesignSystem.MapPin.Content.Wrapper';

export interface PinHandlers {
  onAction?: () => unknown;
  /** Called when the pointer or the focus arrives. */
  onHover?: () => void;
  /** Called when the pointer or the focus leaves. */
  onBlur?: () => void;
}

/**
 * Joins pointer and focus into one pair of callbacks. `onHover` can run twice in a row, once for
 * the pointer and once for the focus, so it should bear repetition.
 */
export function Interaction({
  onHover,
  onBlur,
  ...rest
}: PinHandlers & Omit<ButtonBehaviourProps, keyof PinHandlers>) {
  const { hoverProps } = useHover({ onHoverStart: onHover, onHoverEnd: onBlur });
  // `mergeProps` chains handlers for the same event, where a plain spread would keep only the last
  // one. The button's own focus handler in `rest` therefore still runs.
  return <ButtonBehaviour {...mergeProps(rest, hoverProps, { onFocus: onHover, onBlur })} />;
}
Interaction.displayName = 'Quorvel.DesignSystem.MapPin.Interaction';
