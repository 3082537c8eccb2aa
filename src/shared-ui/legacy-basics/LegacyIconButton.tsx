import type { ElementType } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { LegacyIcon, type LegacyIconProps } from './LegacyIcon.tsx';

export interface LegacyIconButtonProps
  extends
    Omit<ButtonProps, 'variant' | 'size' | 'color' | 'name' | 'children'>,
    Pick<LegacyIconProps, 'name' | 'iconComponent' | 'size' | 'color'> {
  /** "button" has a background. */
  variant?: 'button';
  /** The design system's background is translucent and visible on both white and grey. */
  buttonColor?: string;
  /** Has no effect: it is always a button, or a link when it has `linkTo`. */
  as?: ElementType;
}

/** A button with only an icon. Name it with `aria-label`. */
export function LegacyIconButton({
  name,
  iconComponent,
  size = '24',
  color,
  variant,
  buttonColor,
  as: _as,
  ...rest
}: LegacyIconButtonProps) {
  return (
    <Button
      variant={variant || buttonColor ? 'tertiaryFilled' : 'tertiary'}
      size={Number(size) < 24 ? 's' : 'm'}
      isLabelHidden
      customIcon={<LegacyIcon name={name} iconComponent={iconComponent} size={size} color={color} />}
      {...rest}
    />
  );
}

export type CloseIconButtonProps = LegacyIconButtonProps & { onGrayBackground?: boolean };

export const CloseIconButton = ({ onGrayBackground, ...rest }: CloseIconButtonProps) => (
  <LegacyIconButton
    aria-label={__('Close')}
    iconComponent={CloseIcon}
    variant="button"
    buttonColor={onGrayBackground ? 'grey-light-300' : 'grey-light-200'}
    {...rest}
  />
);
