// The navigation between the sections about a person: a menu beside them, or tabs above them on a phone.
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { __ } from '#src/team/texts.ts';

export interface SectionFeedItem {
  path: string;
  /** The part of the drawer's path that marks the section as open. */
  navigationPath: string;
  menuText: string;
  icon?: DesignIconComponent;
  qaType?: string;
  /** Whether the section opens if the address doesn't name one. */
  desktopDefault?: boolean;
}

interface NavigationProps {
  items: readonly SectionFeedItem[];
  selected: SectionFeedItem;
  onSelect: (navigationPath: string) => void;
}

export const DrawerSectionMenu = ({ items, selected, onSelect }: NavigationProps) => (
  <nav aria-label={__('Sections')}>
    <DrawerFeedLayout.Menu>
      {items.map(({ path, navigationPath, menuText, icon, qaType }) => (
        <DrawerFeedLayout.MenuItem
          key={path}
          icon={icon}
          active={path === selected.path}
          qaType={qaType}
          onAction={() => onSelect(navigationPath)}
        >
          {menuText}
        </DrawerFeedLayout.MenuItem>
      ))}
    </DrawerFeedLayout.Menu>
  </nav>
);

export const DrawerSectionTabs = ({ items, selected, onSelect }: NavigationProps) => (
  <TabRail
    aria-label={__('Sections')}
    renderPanel="none"
    padding="responsive"
    overflow="none"
    css={{ background: 'background.page' }}
    selectedKey={selected.navigationPath}
    onSelectionChange={(key) => key !== selected.navigationPath && onSelect(String(key))}
  >
    {items.map(({ navigationPath, menuText, qaType }) => (
      <TabRail.Tab key={navigationPath} title={menuText} qaType={qaType} />
    ))}
  </TabRail>
);
