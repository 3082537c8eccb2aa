import type { ComponentProps } from 'react';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export interface MenuAction {
  /** By default the label tells the actions apart. */
  key?: string;
  label: string;
  icon?: DesignIconComponent;
  isDestructive?: boolean;
  onAction: () => unknown;
  /** The menu's button is busy until the action is done. Not for one that asks first. */
  isAwaited?: boolean;
  qaType?: string;
}

/** What isn't offered may stand in the list as it falls out of its condition. */
export type MenuActions = readonly (MenuAction | false | undefined)[];

type ActionListDropdownProps = Pick<
  ComponentProps<typeof Dropdown>,
  'triggerComponent' | 'popoverHeader' | 'placement'
> & { actions: MenuActions };

const keyOf = ({ key, label }: MenuAction) => key ?? label;

/** A list of actions behind a button of the caller's own. `ActionsMenu` has the usual buttons. */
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
