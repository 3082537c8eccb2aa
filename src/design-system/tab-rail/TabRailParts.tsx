/*
 * Draws the pieces of a tab rail, which take their looks from context rather than from props: the
 * list, the shadows and the selection indicator read TabRailContext, the badge reads
 * TabItemContext. The scroll controls move the rail through its ref, and the panel follows the tab
 * list state. Without a provider, the contexts' defaults apply, so a badge looks as it does in an
 * unselected tab.
 */
import { type ComponentProps, type RefObject, use, useRef } from 'react';
import { useTabPanel } from 'react-aria/useTabList';
import type { TabListState } from 'react-stately/useTabListState';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';
import { TabItemContext, TabRailContext } from './TabRailContext.ts';
import { TabStructure } from './TabStructure.tsx';

export function TabRailList(props: HtmlProps<'ul'>) {
  const { variant } = use(TabRailContext);
  return <ul {...getHtmlProps(props, 's-tab__list', `--variant-${variant}`)} role="tablist" />;
}

export const TabRailTrack = ({ padding, ...rest }: HtmlProps<'div', { padding?: 'responsive' }>) => (
  <div {...getHtmlProps(rest, 's-tab__rail', padding && `--padding-${padding}`)} />
);

export function TabRailShadow({
  visible,
  location,
  ...rest
}: HtmlProps<'div', { visible: boolean; location: 'start' | 'end' }>) {
  const { backgroundVariant } = use(TabRailContext);
  const modifiers = [`--variant-${backgroundVariant}`, visible && '--is-visible', `--location-${location}`];
  return <div aria-hidden {...getHtmlProps(rest, 's-tab__shadow', ...modifiers)} />;
}

export function TabSelectionIndicator(props: HtmlProps<'div'>) {
  const { variant } = use(TabRailContext);
  // useRailMeasures gives a width of 0 when no element is marked, and nothing is drawn then. A
  // missing style or width still draws the indicator.
  if (props.style?.width === 0) return null;
  return (
    <div
      aria-hidden
      {...getHtmlProps(props, '--position', 's-tab__selection-indicator', `--variant-${variant}`)}
    />
  );
}

interface ScrollControlsProps {
  railRef: RefObject<HTMLElement | null>;
  isPrevDisabled: boolean;
  isNextDisabled: boolean;
}

export function TabRailScrollControls({ railRef, ...disabled }: ScrollControlsProps) {
  const { direction } = useDirection({ elementRef: railRef });
  const scroll = async (way: 1 | -1) => {
    const rail = railRef.current;
    // In right-to-left text scrollLeft falls towards the end, so the sign flips. In a rail 400 px
    // wide, "next" adds 200 from left to right and subtracts 200 from right to left.
    const sign = direction === 'rtl' ? -way : way;
    rail?.scrollTo({ left: rail.scrollLeft + (sign * rail.clientWidth) / 2, behavior: 'smooth' });
  };
  return (
    <TabStructure.ChevronControls prevAction={() => scroll(-1)} nextAction={() => scroll(1)} {...disabled} />
  );
}

/**
 * Draws only the children of the selected item, so the content of the other tabs isn't mounted.
 * With no selected item the panel stays, but empty.
 */
export function TabRailPanel({ state }: { state: TabListState<object> }) {
  const ref = useRef<HTMLDivElement>(null);
  const { tabPanelProps } = useTabPanel({}, state, ref);
  return (
    <div {...tabPanelProps} ref={ref} className="s-tab__panel">
      {state.selectedItem?.props.children}
    </div>
  );
}
TabRailPanel.displayName = 'Quorvel.DesignSystem.TabRail.Panel';

/**
 * Exclude drops whole members of the union of Badge props, those with a required variant. It
 * doesn't remove the key from a single object type.
 */
type CountProps = Exclude<ComponentProps<typeof Badge>, { variant: unknown }>;

/** A count whose colours follow its tab. */
export function TabRailBadge({ style, ...rest }: CountProps) {
  const { isSelected, variant } = use(TabItemContext);
  // Both conditions count: a selected tab of the default variant keeps the neutral badge.
  const isOnInk = isSelected && variant === 'pill';
  return (
    <Badge
      color={isOnInk ? 'onPrimary' : 'neutral'}
      border={isOnInk ? 'onPrimary' : 'page'}
      style={{ transition: 'background-color 150ms, color 150ms', ...style }}
      {...rest}
    />
  );
}
TabRailBadge.displayName = 'Quorvel.DesignSystem.TabRail.Badge';
