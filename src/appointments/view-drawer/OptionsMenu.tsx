/*
 * Renders the drawer's menu of options from a list of items and runs the chosen one. The item's
 * key links the two: the dropdown reports it, and the handler finds the action by it.
 */
import type { ViewDrawerMenuItem } from '#src/appointments/actions/menuItems.ts';
import { __ } from '#src/appointments/texts.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';

export function OptionsMenu({ items }: { items: readonly ViewDrawerMenuItem[] }) {
  // The pending state is shown on the trigger, which remains visible when the menu has closed.
  const { onAction, isPending } = useAsyncAction({
    // Keys have to be unique, since the first match wins. A key that is no longer in the list does
    // nothing. The action's result is returned so that the hook can wait for a promise.
    onAction: (chosen: unknown) => items.find(({ key }) => key === chosen)?.onAction(),
  });
  return (
    <Dropdown
      placement="bottom end"
      popoverHeader={__('Options')}
      onAction={onAction}
      triggerComponent={(ref, props) => (
        <Drawer.DesktopAction ref={ref} {...props} icon={DotsThreeIcon} isPending={isPending}>
          {__('Options')}
        </Drawer.DesktopAction>
      )}
    >
      {items.map(({ key, title, prefixIcon: ItsIcon }) => (
        <Dropdown.Item key={key} qaType={key} textValue={title}>
          <DropdownItems.Inline title={title} prefix={ItsIcon && <ItsIcon />} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
