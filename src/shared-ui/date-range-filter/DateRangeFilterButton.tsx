/*
 * A full-width calendar button for opening a date filter. Callers may change its size and variant,
 * but the props set after `rest` win over anything passed in.
 */
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';

interface DateRangeFilterButtonProps extends Omit<ButtonProps, 'children' | 'onAction'> {
  label: string;
  handleOpen: () => void;
}

export const DateRangeFilterButton = ({
  label,
  handleOpen,
  size = 'm',
  variant = 'secondary',
  ...rest
}: DateRangeFilterButtonProps) => (
  <Button
    {...rest}
    size={size}
    variant={variant}
    isFull
    hasEllipsis
    icon={CalendarIcon}
    iconPosition="left"
    onAction={handleOpen}
  >
    {label}
  </Button>
);
