import { type KeyboardEvent, type ReactNode, use, useMemo, useRef } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { useTab } from 'react-aria/useTabList';
import type { Node } from 'react-stately';
import { Item } from 'react-stately/Item';
import type { TabListState } from 'react-stately/useTabListState';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { TabItemContext, TabRailContext } from './TabRailContext.ts';
import { TabStructure } from './TabStructure.tsx';

export interface TabProps extends Pick<CommonProps, 'qaType' | 'css'> {
  title?: ReactNode;
  /** The panel or, if there is no title, the label. */
  children?: ReactNode;
  /** The label as plain text, if it is an element. */
  textValue?: string;
  /** Shown after the label, such as a badge. */
  suffix?: ReactNode;
  /** Called on every press, even on the selected tab: for tabs that lead somewhere. */
  tabAction?: () => unknown;
  isDisabled?: boolean;
}

/** Only describes a tab, under its `key`: the rail reads it and renders `TabItem`. */
export const Tab: (props: TabProps) => null = Object.assign(() => null, Item, {
  displayName: 'Quorvel.DesignSystem.TabRail.Tab',
});

interface TabItemProps {
  item: Node<object>;
  state: TabListState<object>;
  /** The tab has moved into the "more" menu, and is rendered only to be measured. */
  isFolded: boolean;
  /** Reached by Tab, because the selected tab is in the "more" menu. */
  isEntrance: boolean;
  hasPanel: boolean;
}

export function TabItem({ item, state, isFolded, isEntrance, hasPanel }: TabItemProps) {
  const { qaType, css, suffix, tabAction } = item.props as TabProps;
  const ref = useRef<HTMLLIElement>(null);
  const { variant } = use(TabRailContext);
  const { tabProps, isSelected, isDisabled } = useTab({ key: item.key }, state, ref);
  const context = useMemo(() => ({ isSelected, variant }), [isSelected, variant]);

  function onKeyDown(event: KeyboardEvent) {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    if (event.repeat) return;
    if (!isSelected) state.setSelectedKey(item.key);
    tabAction?.();
  }
  const press = isDisabled ? {} : { onClick: () => tabAction?.(), onKeyDown };
  const attributes: object = mergeProps({ ...tabProps, onKeyDown: undefined }, press);

  return (
    <TabStructure.Item
      {...attributes}
      tabIndex={isEntrance ? 0 : tabProps.tabIndex}
      ref={ref}
      qaType={qaType}
      css={css}
      className={isFolded ? '--is-folded' : undefined}
      aria-controls={hasPanel ? tabProps['aria-controls'] : undefined}
      data-marked={isSelected && !isFolded ? '' : undefined}
    >
      <span className="s-tab__item-text">{item.rendered}</span>
      <TabItemContext value={context}>{suffix}</TabItemContext>
    </TabStructure.Item>
  );
}
