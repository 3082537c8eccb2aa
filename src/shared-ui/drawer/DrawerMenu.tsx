/*
 * Renders a drawer's menu area in one of two shells, chosen by screen size, with a statistics
 * header attached as a static part. The header turns plain statistic records into items and hands
 * its own children on as the content below them, which is left out while `loading` is set.
 */
import type { ReactNode } from 'react';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { useIsMobile, useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';
import { type Statistic, StatisticsMobileHeader } from './drawerStatistics.tsx';

export function DrawerMenu({ qaType, children }: { qaType?: string; children?: ReactNode }) {
  // Both hooks run before the branch, so their order stays the same when the screen size changes.
  const isMobile = useIsMobile();
  const isNarrow = useIsNarrowScreen();
  if (isMobile) {
    return (
      <Item.Content padding={isNarrow ? '0-0-40-0' : undefined}>
        <div {...getQaProps(qaType)}>{children}</div>
      </Item.Content>
    );
  }
  return (
    <Card.Section qaType={qaType}>
      <Item.Content>{children}</Item.Content>
    </Card.Section>
  );
}
DrawerMenu.displayName = 'Quorvel.DrawerMenu';

const Header = ({
  statistics = [],
  loading,
  children,
}: {
  /**
   * The `qaType` of a statistic doubles as its list key, so it must differ between entries.
   * Without one, the index is used.
   */
  statistics?: readonly Statistic[];
  loading?: boolean;
  children?: ReactNode;
}) => (
  <Core grow padding="0-0-16-0">
    <StatisticsMobileHeader loading={loading} bottomContent={children}>
      {statistics.map((statistic, index) => (
        <StatisticsMobileHeader.Item key={statistic.qaType ?? index} {...statistic} />
      ))}
    </StatisticsMobileHeader>
  </Core>
);
Header.displayName = 'Quorvel.DrawerMenuHeader';
DrawerMenu.Header = Header;

/**
 * The prop is renamed because JSX reads a lowercase tag as an HTML element.
 */
export const DrawerMenuIcon = ({ icon: Icon }: { icon: DesignIconComponent }) => <Icon size="l" />;
DrawerMenuIcon.displayName = 'Quorvel.DrawerMenuIcon';
