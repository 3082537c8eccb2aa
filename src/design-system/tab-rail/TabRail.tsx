/*
 * Builds a tab collection from the children, measures which tabs fit and renders the row with its
 * indicator, overflow controls and panel. The `react-stately` state holds the selection; a copy
 * with more disabled keys serves the keyboard, the tabs and the panel. Measurements from
 * `useRailMeasures` feed the folding, the indicator's position and the scrolling. Variant and
 * background reach the parts through `TabRailContext`.
 */
import { type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { useTabList } from 'react-aria/useTabList';
import type { Key } from 'react-stately';
import { type TabListProps, useTabListState } from 'react-stately/useTabListState';
import {
  getDomProps,
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { MoreTab } from './MoreTab.tsx';
import { Tab, TabItem } from './Tab.tsx';
import { TAB_GAPS, TabRailContext, type TabRailLook } from './TabRailContext.ts';
import {
  TabRailBadge,
  TabRailList,
  TabRailPanel,
  TabRailScrollControls,
  TabRailShadow,
  TabRailTrack,
  TabSelectionIndicator,
} from './TabRailParts.tsx';
import { useRailMeasures } from './useRailMeasures.ts';
import { useScrollEdgeDetector } from './useScrollEdgeDetector.tsx';
import { useScrollTabIntoView } from './useScrollTabIntoView.ts';
import { useTransitionAfterChange } from './useTransitionAfterChange.ts';

interface TabRailOptions extends Partial<TabRailLook> {
  /** "responsive" keeps the page's margins, for a rail that extends from edge to edge. */
  padding?: 'responsive';
  /**
   * With a key the caller controls the selection and must update it in `onSelectionChange`;
   * without one the rail keeps it itself.
   */
  selectedKey?: Key;
  onSelectionChange?: (key: Key) => void;
  /** "none" when the caller renders the content itself. */
  renderPanel?: 'single' | 'none';
  /** What to do with tabs that don't fit: scrolling with chevrons, a "more" menu, or scrolling alone. */
  overflow?: 'chevron' | 'more' | 'none';
  isSticky?: boolean;
  /** `TabRail.Tab` elements, each under its key. */
  children: ReactNode;
}

/** A row of tabs, with the panel of the selected one. */
export function TabRail({
  variant = 'default',
  backgroundVariant = 'onPage',
  padding,
  selectedKey,
  onSelectionChange,
  renderPanel = 'single',
  overflow = 'chevron',
  isSticky = false,
  'aria-label': label,
  children,
  ...rest
}: HtmlProps<'div', TabRailOptions>) {
  // Memoised because a new object on each render would make every reader of the context render
  // again.
  const look = useMemo(() => ({ variant, backgroundVariant }), [variant, backgroundVariant]);
  const rowRef = useRef<HTMLDivElement>(null);
  const railRef = useRef<HTMLDivElement>(null);
  const listRef = useRef<HTMLUListElement>(null);

  // The gap passed here must equal the one in `--tab-gap` below, or the measured widths wouldn't
  // match the layout. Both come from `TAB_GAPS`.
  const { fittingCount, isOverflowing, left, width } = useRailMeasures(rowRef, TAB_GAPS[variant]);
  const allTabs = useTabListState({
    selectedKey,
    onSelectionChange,
    children: children as TabListProps<object>['children'],
  });
  const items = [...allTabs.collection];
  // With nine tabs and a `fittingCount` of 6, the items at positions 6 to 8 are folded. They are
  // still rendered as `TabItem`s below, so that their widths can be measured.
  const folded = items.slice(fittingCount);
  // The arrow keys skip tabs in the "more" menu.
  const state = {
    ...allTabs,
    disabledKeys: new Set([...allTabs.disabledKeys, ...folded.map(({ key }) => key)]),
  };
  // Receives the copied state, whose larger `disabledKeys` steer the arrow keys. The folded keys
  // were added after `useTabListState` ran, so `setSelectedKey` still accepts them from the "more"
  // menu.
  const { tabListProps } = useTabList({ 'aria-label': label }, state, listRef);
  const shownKey = state.selectedKey;
  // True when the focused key isn't among the visible tabs, for example at position 4 while 3 fit.
  // No visible tab would then have a `tabIndex` of 0 and the Tab key would pass the rail by, so
  // the first tab becomes the entrance.
  const hasNoEntrance = !items
    .slice(0, fittingCount)
    .some(({ key }) => key === state.selectionManager.focusedKey);

  // Each detector gives an element for its end of the strip and tells whether that end is in view.
  // A visible end hides the shadow there and disables the chevron that leads to it.
  const start = useScrollEdgeDetector('start');
  const end = useScrollEdgeDetector('end');
  const transition = useTransitionAfterChange(shownKey, 'translate 200ms, width 200ms');
  const scrollIntoView = useScrollTabIntoView(railRef);
  // Runs before the browser paints, so the selected tab doesn't first appear out of view. Number
  // of tabs, overflow and indicator width are dependencies because each can move the tab without a
  // new selection. A "more" rail is left out, as its hidden tabs are in the menu.
  useLayoutEffect(() => {
    if (shownKey !== null && overflow !== 'more') scrollIntoView(shownKey);
  }, [shownKey, overflow, isOverflowing, items.length, width, scrollIntoView]);

  const attributes = getHtmlProps(
    rest,
    's-tab__wrapper',
    `--variant-${variant}`,
    `--background-${backgroundVariant}`,
    isSticky && '--is-sticky',
  );
  // Hands the gap to the stylesheet as a custom property, in pixels.
  const gap: InlineStyle = { '--tab-gap': `${TAB_GAPS[variant]}px` };

  // The key on `TabRailPanel` makes React mount a new panel for each selected tab, so state and
  // scroll position inside a panel don't carry over to the next. The "more" menu stands beside the
  // list and not in it, as it isn't a tab itself.
  return (
    <TabRailContext value={look}>
      <div {...attributes}>
        <div ref={rowRef} className="s-tab__row" style={gap}>
          <div className="s-tab__view">
            <TabRailTrack ref={railRef} padding={padding}>
              <div className="s-tab__strip">
                {start.edgeDetector}
                <TabSelectionIndicator style={{ width, translate: `${left}px`, transition }} />
                <TabRailList {...getDomProps(tabListProps)} ref={listRef}>
                  {items.map((item, index) => (
                    <TabItem
                      key={item.key}
                      item={item}
                      state={state}
                      isFolded={index >= fittingCount}
                      isEntrance={hasNoEntrance && index === 0}
                      hasPanel={renderPanel !== 'none'}
                    />
                  ))}
                </TabRailList>
                {overflow === 'more' && (
                  <MoreTab items={folded} selectedKey={shownKey} onSelect={state.setSelectedKey} />
                )}
                {end.edgeDetector}
              </div>
            </TabRailTrack>
            <TabRailShadow location="start" visible={isOverflowing && !start.visible} />
            <TabRailShadow location="end" visible={isOverflowing && !end.visible} />
          </div>
          {overflow === 'chevron' && isOverflowing && (
            <TabRailScrollControls
              railRef={railRef}
              isPrevDisabled={start.visible}
              isNextDisabled={end.visible}
            />
          )}
        </div>
      </div>
      {renderPanel !== 'none' && <TabRailPanel key={shownKey} state={state} />}
    </TabRailContext>
  );
}
TabRail.displayName = 'Quorvel.DesignSystem.TabRail';
// Renders nothing by itself: it must be a child of the rail, which reads its props and draws a
// `TabItem` for it.
TabRail.Tab = Tab;
// For callers that set `renderPanel` to "none" and place the panel themselves.
TabRail.Panel = TabRailPanel;
TabRail.Badge = TabRailBadge;
