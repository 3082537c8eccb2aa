// The navigation between a client's tabs: a column beside the panel, or on a phone a menu inside it.
import { use, useEffect, useLayoutEffect, useRef } from 'react';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { ClientDrawerCompactHeader, MobileHeaderContent, stickyBar } from './drawerHeaders.tsx';
import { withoutGroups } from '#src/shared-ui/drawer/selectDrawerTabPath.ts';
import type { ClientTab } from './useClientTabs.ts';

const bar = css({ paddingInline: '[24px 12px]' });
/**
 * The negative margin cancels the 20px side padding of the client panel that holds this menu, so
 * the border above it runs across the full width.
 */
const phoneMenu = css({
  marginInline: '[-20px]',
  padding: '[8px 8px 0]',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
});
const body = cx(fieldColumn, css({ padding: '[0 20px 32px]', tablet: { padding: '[24px 24px 32px]' } }));

/**
 * The key ties the boundary to one tab. Opening another path mounts a fresh boundary and view, so
 * a failure in one tab doesn't stay on screen in the next, and state held inside a view ends with
 * it.
 */
const Content = ({ tab: { path, View } }: { tab: ClientTab }) => (
  <RetryBoundary
    key={path}
    renderFailure={(retry, error) => <LoadFailure isWhole error={error} onRetry={retry} />}
  >
    <View />
  </RetryBoundary>
);

/** Scrolls to the top when a tab opens. The element must be a direct child of the section that scrolls. */
function useTopOnChange(path: string) {
  const element = useRef<HTMLDivElement>(null);
  // A layout effect runs before the browser paints, so the new tab isn't seen for a moment at the
  // old scroll position. It depends on the path alone, so other renders leave the scroll position
  // as it is.
  useLayoutEffect(() => {
    element.current?.parentElement?.scrollTo({ top: 0 });
  }, [path]);
  return element;
}

/**
 * tabs holds the top-level entries, some of which group others under items, while tab is the
 * single view that is open and may sit inside such a group. onBack also picks the layout: without
 * it the tab bar is drawn and the body takes the tabpanel role.
 */
interface OpenTabProps {
  tabs: readonly ClientTab[];
  tab: ClientTab;
  /** On a phone, where the panel isn't beside the tab. */
  onBack?: () => void;
}

/** The open tab under its heads. Only these depend on the width, so the tab keeps what was typed. */
export function OpenTab({ tabs, tab, onBack }: OpenTabProps) {
  const { client, openTab } = useOpenedClient();
  // Finds the top-level entry that contains the open tab. If a group holds A and B and B is open,
  // top is the group; for an ungrouped tab it is the tab's own entry. includes compares by
  // identity, so tab has to be an object taken from this same tabs list, otherwise nothing matches
  // and top is undefined.
  const top = tabs.find((one) => withoutGroups([one]).includes(tab))!;
  // Both header variants fill the first slot of the fragment and the body is always the second.
  // React therefore keeps the body mounted when onBack comes or goes; moving the body into the
  // branches would remount the tab and lose its state.
  return (
    <>
      {onBack ? (
        <>
          <ClientDrawerCompactHeader
            onBack={onBack}
            customerId={client.id}
            customerName={clientName(client)}
          />
          <MobileHeaderContent title={tab.title} />
        </>
      ) : (
        <TabsBar tabs={tabs} top={top} />
      )}
      <div
        ref={useTopOnChange(tab.path)}
        className={body}
        role={onBack ? undefined : 'tabpanel'}
        aria-label={onBack ? undefined : tab.title}
      >
        {!onBack && top.items && (
          <SegmentedControl aria-label={top.title} css={{ alignSelf: 'flex-start' }}>
            {top.items.map((item) => (
              <SegmentedControl.Item
                key={item.path}
                label={item.title}
                isSelected={item === tab}
                onAction={() => openTab(item.navigationPath)}
              />
            ))}
          </SegmentedControl>
        )}
        <Content tab={tab} />
      </div>
    </>
  );
}

function TabsBar({ tabs, top }: { tabs: readonly ClientTab[]; top: ClientTab }) {
  const { closeDrawer } = use(DrawerContext);
  const { openTab } = useOpenedClient();
  // The rail knows top-level entries only, so with B of a group open the group is the selected
  // key. The comparison ignores a selection of that same key, which would otherwise leave B for
  // the group's own navigationPath.
  return (
    <div className={cx(stickyBar, bar)}>
      <TabRail
        aria-label={__('Client sections')}
        renderPanel="none"
        overflow="more"
        css={{ flex: '1', alignSelf: 'flex-end', minWidth: '0', marginBlockEnd: '[-1px]' }}
        selectedKey={top.navigationPath}
        onSelectionChange={(key) => key !== top.navigationPath && openTab(String(key))}
      >
        {tabs.map(({ navigationPath, title }) => (
          <TabRail.Tab key={navigationPath} title={title} />
        ))}
      </TabRail>
      <DrawerCloseButton css={{ alignSelf: 'flex-end', marginBlockEnd: '[1px]' }} onAction={closeDrawer} />
    </div>
  );
}

/** When somebody returns from a tab, its entry gets the focus. */
export function TabMenu({ tabs, lastSeen }: { tabs: readonly ClientTab[]; lastSeen?: string }) {
  const { openTab } = useOpenedClient();
  const menu = useRef<HTMLUListElement>(null);
  // Stays -1 when no tab was seen yet or the last one is no longer listed; the lookup in the
  // effect then finds no button and the focus stays where it is.
  const index = withoutGroups(tabs).findIndex(({ path }) => path === lastSeen);
  // Relies on each entry rendering exactly one button, in the order of the list: index 2 focuses
  // the third button. A further button inside an entry would shift the focus to the wrong one.
  useEffect(() => menu.current?.querySelectorAll('button')[index]?.focus(), [index]);
  return (
    <DrawerFeedLayout.Menu ref={menu} className={phoneMenu} aria-label={__('Client sections')}>
      {withoutGroups(tabs).map(({ navigationPath, title }) => (
        <DrawerFeedLayout.MenuItem
          key={navigationPath}
          suffix={<ChevronRightIcon />}
          onAction={() => openTab(navigationPath)}
        >
          {title}
        </DrawerFeedLayout.MenuItem>
      ))}
    </DrawerFeedLayout.Menu>
  );
}
