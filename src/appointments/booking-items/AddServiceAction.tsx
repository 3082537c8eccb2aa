/*
 * A pill-shaped secondary button that reads "Add service": the caller's props are spread last, so
 * they replace any default except the label, and `id` doubles as `qaType` unless one is passed.
 */
import { __ } from '#src/appointments/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';

export function AddServiceAction({ id = 'add-service', ...button }: ButtonProps) {
  return (
    <Button
      id={id}
      qaType={id}
      variant="secondary"
      shape="pill"
      icon={PlusIcon}
      iconPosition="left"
      css={{ alignSelf: 'start' }}
      {...button}
    >
      {__('Add service')}
    </Button>
  );
}
AddServiceAction.displayName = 'Appointments.Drawers.AddServiceAction';
