/*
 * Translates the properties of an older button into those of the design system's `Button`. Names
 * for variants and sizes are looked up in two tables, and an icon of either kind is drawn by
 * `LegacyIcon`. Properties that need no translation are spread last, so they win: a dropdown that
 * clones this button with `isDisabled` disables it even if `disabled` is false.
 */
import type { MouseEvent, Ref } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import type { ButtonVariant } from '#src/design-system/actions/buttonLook.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { LegacyIcon } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { type ClassKey, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';

export interface LegacyButtonProps extends Omit<ButtonProps, 'variant' | 'shape' | 'size' | 'icon'> {
  variant?: string;
  /** "square" and "circle" contain only an icon: name them with `aria-label`. */
  shape?: string;
  size?: string;
  /** The name of an older icon. */
  icon?: string;
  iconComponent?: DesignIconComponent;
  iconSize?: ClassKey;
  /** The size of the loading dots depends on the button's size. */
  progressDotsSize?: string;
  /** False allows further presses while its action is still running. */
  withPending?: boolean;
  fullWidth?: boolean;
  selfRef?: Ref<HTMLElement>;
}

/**
 * A button without a variant is primary, but a name that isn't found here gives a secondary one.
 */
const VARIANTS: Record<string, ButtonVariant> = {
  primary: 'primary',
  secondary: 'secondary',
  tertiary: 'tertiary',
  link: 'tertiary',
  danger: 'destructive',
  destructive: 'destructive',
};
/**
 * Long and short names mean the same: "medium" and "m" both give "m".
 */
const SIZES = { small: 's', s: 's', medium: 'm', m: 'm', large: 'l', l: 'l' } as const;

export function LegacyButton({
  variant = 'primary',
  shape,
  size,
  icon,
  iconComponent,
  iconSize = '20',
  progressDotsSize: _dots,
  withPending = true,
  fullWidth,
  disabled,
  selfRef,
  onAction,
  ...rest
}: LegacyButtonProps) {
  // Drops the action's promise, so that the button has nothing to wait for and remains pressable.
  const withoutWaiting = (event: MouseEvent<HTMLElement>) => void onAction?.(event);
  return (
    <Button
      ref={selfRef}
      variant={entryFor(VARIANTS, variant) ?? 'secondary'}
      size={entryFor(SIZES, size)}
      shape={shape === 'pill' || shape === 'rounded' ? 'pill' : 'circle'}
      isLabelHidden={shape === 'square' || shape === 'circle'}
      isFull={fullWidth}
      isDisabled={disabled}
      customIcon={
        (icon || iconComponent) && <LegacyIcon name={icon} iconComponent={iconComponent} size={iconSize} />
      }
      onAction={withPending ? onAction : withoutWaiting}
      {...rest}
    />
  );
}
