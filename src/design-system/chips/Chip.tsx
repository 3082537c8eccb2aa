import './Chip.css';
import { cloneElement, type ReactElement } from 'react';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { ButtonBehaviour, type ButtonBehaviourProps } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { buttonIconSize, type ButtonSize, pillTextStyle } from '#src/design-system/actions/buttonSizes.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';

export const chipText = (size: NonNullable<ButtonProps['size']>) =>
  responsiveStyle(pillTextStyle(size), (textStyle) => ({ textStyle }));

interface ChipProps extends ButtonProps {
  /** Whether the choice is on, for a chip that switches it. A chip that opens something has `isSelected` instead. */
  isPressed?: boolean;
}

/** A choice or a filter, as a small pill. */
export function Chip({ size = 'm', isPressed, css, ...rest }: ChipProps) {
  return (
    <Button
      variant="secondary"
      shape="pill"
      size={size}
      isSelected={isPressed}
      aria-pressed={isPressed}
      css={{ ...chipText(size), ...css }}
      {...rest}
    />
  );
}
Chip.displayName = 'Quorvel.DesignSystem.Chip';

interface ChipDismissProps extends Omit<ButtonBehaviourProps, 'children' | 'onAction'> {
  onDismiss: () => unknown;
  /** The background of the chip. */
  background?: 'default' | 'onPrimary' | 'onLoud';
  size?: ButtonSize;
  /** The chip: a pill-shaped button. */
  children: ReactElement<ButtonProps>;
}

/** A chip that can be removed. Its cross is a separate button on top of the chip's own. */
function ChipDismiss({
  id,
  onDismiss,
  background = 'default',
  size = 'm',
  className,
  children,
  ...rest
}: ChipDismissProps) {
  const { Button: texts } = useDSTexts();
  const iconSize = buttonIconSize(size);
  const cross = (
    <Button.Affix suffixType="compact">
      <CloseCompactIcon size={iconSize} />
    </Button.Affix>
  );
  return (
    <div className="c-bud__dismiss-wrapper" id={id && `dismiss-wrapper-${id}`}>
      {cloneElement(children, { size, suffix: cross })}
      <ButtonBehaviour
        aria-label={texts.dismiss}
        {...rest}
        id={id && `dismiss-${id}`}
        className={cx('c-bud__dismiss-button', `--size-${size}`, `--background-${background}`, className)}
        onAction={onDismiss}
      >
        <CloseCompactIcon size={iconSize} color="transparent" />
      </ButtonBehaviour>
    </div>
  );
}
ChipDismiss.displayName = 'Quorvel.DesignSystem.Chip.Dismiss';
Chip.Dismiss = ChipDismiss;
