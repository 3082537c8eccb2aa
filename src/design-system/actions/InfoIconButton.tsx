import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { Button, type ButtonProps } from './Button.tsx';

interface InfoIconButtonProps extends Omit<ButtonProps, 'children' | 'icon' | 'variant'> {
  /** The subject of the explanation, for screen readers only. */
  text: string;
}

/** The quiet "i" behind a label that opens an explanation. */
export function InfoIconButton({ text, size = 's', ...rest }: InfoIconButtonProps) {
  const icon = <InfoIcon size={size === 's' ? 's' : 'm'} color="neutralFaded" />;
  return (
    <Button {...rest} variant="tertiary" size={size} isCompact isLabelHidden customIcon={icon}>
      {text}
    </Button>
  );
}
InfoIconButton.displayName = 'Quorvel.DesignSystem.InfoIconButton';
