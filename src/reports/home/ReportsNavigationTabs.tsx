/*
 * Draws a row of tabs that serves as navigation: it renders no panels and leaves the selection to
 * its caller.
 */
import type { ComponentProps } from 'react';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { __ } from '#src/reports/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface ReportsNavigationTabsProps extends Pick<
  ComponentProps<typeof TabRail>,
  'selectedKey' | 'onSelectionChange' | 'backgroundVariant'
> {
  /**
   * The id becomes the tab's key, so ids have to be unique, and selectedKey has to use the same
   * values.
   */
  tabs: readonly { id: string; name: string }[];
}

export const ReportsNavigationTabs = ({ tabs, ...rest }: ReportsNavigationTabsProps) => (
  <TabRail
    {...rest}
    overflow={useIsMobile() ? 'none' : 'chevron'}
    aria-label={__('Reports')}
    variant="pill"
    padding="responsive"
    renderPanel="none"
    css={{ flex: 'none', paddingBlockStart: '150' }}
  >
    {tabs.map(({ id, name }) => (
      <TabRail.Tab key={id} title={name} qaType={`tab-${id}`} />
    ))}
  </TabRail>
);
