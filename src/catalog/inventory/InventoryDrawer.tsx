/*
 * Lays out a drawer with a menu on the left and the chosen tab on the right. A wide screen shows
 * both at once, while a phone shows one at a time, depending on whether the path names a tab. The
 * path comes from `DrawerContext`, and both the menu and the content are derived from it and from
 * the same `tabs`. The caller supplies the record's head, the tabs and the way back to the menu.
 */
import { type ReactNode, use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import {
  DrawerActions,
  DrawerActionsOuterContainer,
  DrawerBackButton,
  DrawerCloseButton,
} from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerFeedHeader } from '#src/shared-ui/drawer/drawerFeedBlocks.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { DrawerLeftSection, DrawerMiddleSection } from '#src/shared-ui/drawer/drawerSections.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { activeFeedItem, type DrawerFeedItem, DrawerFeedMenu } from './DrawerFeed.tsx';

const menu = css({ padding: '[24px 12px]' });
const content = css({ padding: '[8px 20px 32px]', tablet: { paddingInline: '300' } });

/**
 * Long names without spaces break anywhere, so they can't widen the drawer.
 */
export const drawerHead = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '150',
  paddingInline: '300',
  textAlign: 'center',
  overflowWrap: 'anywhere',
  tablet: { paddingBlockStart: '400' },
});

interface InventoryDrawerProps {
  name: string;
  /** The record and its actions, over the menu. */
  head: ReactNode;
  /**
   * Needs at least one entry, since the active tab is assumed to exist. The content comes from
   * `render` alone, so a tab that has only a `Component` would stay blank.
   */
  tabs: readonly DrawerFeedItem[];
  /** A phone shows the menu or a tab. */
  onBackToMenu: () => void;
  /** Its modals. */
  children?: ReactNode;
}

/** The frame shared by the drawers of products, suppliers and orders. */
export function InventoryDrawer({ name, head, tabs, onBackToMenu, children }: InventoryDrawerProps) {
  const { closeDrawer, drawerSuffixPath, navigateBackToPreviousDrawer, registerDrawerBackText } =
    use(DrawerContext);
  const isMobile = useIsMobile();
  // Without a match this is the default tab. A wide screen shows that one, so its right side isn't
  // empty when the drawer opens.
  const tab = activeFeedItem(tabs, drawerSuffixPath)!;
  // Tells a tab that the path really names from one that is only the default. On a phone at the
  // drawer's base address this is false, so the menu is shown; after a tab is chosen it is true,
  // and the tab replaces the menu.
  const isTabOpen = drawerSuffixPath.includes(tab.navigationPath);
  // Used in two places: over the menu on phones, and in the header of the tab on every screen.
  const close = <DrawerCloseButton onAction={closeDrawer} />;
  registerDrawerBackText(name);

  // The content is keyed by the tab's path, so changing tabs mounts it anew and drops the state of
  // the previous tab.
  return (
    <Drawer isOpen layout="menu" aria-label={name} onClose={closeDrawer}>
      <DrawerFeedLayout>
        {!(isMobile && isTabOpen) && (
          <DrawerLeftSection maxWidth="320" background="page-faded">
            {(isMobile || navigateBackToPreviousDrawer) && (
              <DrawerActionsOuterContainer>
                <DrawerActions>
                  {navigateBackToPreviousDrawer ? (
                    <DrawerBackButton onAction={navigateBackToPreviousDrawer} />
                  ) : (
                    <span />
                  )}
                  {isMobile && close}
                </DrawerActions>
              </DrawerActionsOuterContainer>
            )}
            {head}
            <div className={menu}>
              <DrawerFeedMenu feedItems={tabs} />
            </div>
          </DrawerLeftSection>
        )}
        {(!isMobile || isTabOpen) && (
          <DrawerMiddleSection maxWidth="none" qaType="feed">
            <DrawerFeedHeader feedTitle={tab.menuText}>
              {isMobile && <DrawerBackButton css={{ order: -1 }} onAction={onBackToMenu} />}
              {close}
            </DrawerFeedHeader>
            <div key={tab.path} className={content}>
              {tab.render?.()}
            </div>
          </DrawerMiddleSection>
        )}
      </DrawerFeedLayout>
      {children}
    </Drawer>
  );
}
