import { __ } from '#src/checkout/saleTexts.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';

export interface RowAction {
  key: string;
  label: string;
  onAction: () => unknown;
}

export function RowActionsMenu({ actions }: { actions: readonly RowAction[] }) {
  if (!actions.length) return null;
  return (
    <Dropdown
      placement="bottom end"
      onAction={(key) => actions.find((action) => action.key === key)?.onAction()}
      triggerComponent={(ref, props) => (
        <Button {...props} ref={ref} variant="tertiary" isLabelHidden icon={DotsThreeIcon}>
          {__('Actions')}
        </Button>
      )}
    >
      {actions.map(({ key, label }) => (
        <Dropdown.Item key={key} textValue={label}>
          <DropdownItems.Inline title={label} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
