import type { ComponentProps } from 'react';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export interface MenuAction {
  /** Identifies the action; by default the label does. */
  key?: string;
  label: string;
  icon?: DesignIconComponent;
  isDestructive?: boolean;
  onAction: () => unknown;
  /** Keeps the menu's button busy until the action is done. Don't set it for an action that asks first. */
  isAwaited?: boolean;
  qaType?: string;
}

/** Entries may be false or undefined, so that a condition can be written in place. */
export type MenuActions = readonly (MenuAction | false | undefined)[];

type ActionListDropdownProps = Pick<
  ComponentProps<typeof Dropdown>,
  'triggerComponent' | 'popoverHeader' | 'placement'
> & { actions: MenuActions };

const keyOf = ({ key, label }: MenuAction) => key ?? label;

/** A list of actions behind the caller's own button. `ActionsMenu` has the usual buttons. */
export function ActionListDropdown({
  actions,
  placement = 'bottom end',
  ...dropdown
}: ActionListDropdownProps) {
  const offered = actions.flatMap((action) => action || []);
  function run(key: unknown) {
    const chosen = offered.find((action) => keyOf(action) === key);
    const outcome = chosen?.onAction();
    return chosen?.isAwaited ? outcome : undefined;
  }
  return (
    <Dropdown {...dropdown} placement={placement} onAction={run}>
      {offered.map((action) => (
        <Dropdown.Item
          key={keyOf(action)}
          textValue={action.label}
          qaType={action.qaType}
          color={action.isDestructive ? 'danger' : undefined}
        >
          <DropdownItems.Inline title={action.label} prefixIcon={action.icon} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
