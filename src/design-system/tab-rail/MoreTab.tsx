/*
 * Puts the tabs that overflow the rail into a dropdown behind a "More" button. `TabRail` passes in
 * the folded items with the selected key, and a choice goes back through `onSelect` before the
 * tab's own action runs. The item's label, text value and disabled flag come from the same
 * collection nodes as the tabs in the rail.
 */
import { use } from 'react';
import type { Key, Node } from 'react-stately';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/design-system/texts.ts';
import type { TabProps } from './Tab.tsx';
import { TabRailContext } from './TabRailContext.ts';

interface MoreTabProps {
  items: Node<object>[];
  selectedKey: Key | null;
  onSelect: (key: Key) => void;
}

/** Contains the tabs that don't fit. If all fit, it is invisible but still rendered, so that it can be measured. */
export function MoreTab({ items, selectedKey, onSelect }: MoreTabProps) {
  const { variant } = use(TabRailContext);
  // Undefined when the selected tab is in the rail itself; the menu then marks no item.
  const selected = items.find(({ key }) => key === selectedKey);

  // Does what a press on a visible tab does: it selects the tab and calls its `tabAction`, if it
  // has one. The cast is needed because the nodes don't carry the type of their props.
  function choose(key: Key) {
    onSelect(key);
    (items.find((item) => item.key === key)?.props as TabProps | undefined)?.tabAction?.();
  }

  // `data-marked` is an empty attribute when the selected tab is in here and is absent otherwise,
  // the same marking that `TabItem` uses for a selected tab in the rail.
  return (
    <div className={cx('s-tab__tab-more', !items.length && '--is-folded')} data-marked={selected && ''}>
      <Dropdown
        placement="bottom end"
        selectionMode="single"
        selectedKeys={selected ? [selected.key] : []}
        onAction={choose}
        triggerComponent={(ref, props) => (
          <ButtonBehaviour ref={ref} {...props} className={`s-tab__tab-more-button --variant-${variant}`}>
            {__('More')}
            <ChevronDownIcon size="s" />
          </ButtonBehaviour>
        )}
      >
        {items.map(({ key, textValue, rendered, props }) => (
          <Dropdown.Item key={key} textValue={textValue} isDisabled={(props as TabProps).isDisabled}>
            <DropdownItems.Inline title={rendered} />
          </Dropdown.Item>
        ))}
      </Dropdown>
    </div>
  );
}
