/*
 * Shows the page layout with its sidebar before, after, enlarged and stacked, all through one
 * sample page that turns vertical on narrow windows.
 */
import { Card } from '#src/design-system/card/Card.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Layout, type LayoutProps } from './Layout.tsx';

function Page(props: LayoutProps) {
  const isWide = useIsAboveBreakpoint('tablet');
  // The props are spread last, so the stacked example stays vertical on a wide window, too. The
  // title appears only for types that end in "WithTitle"; "sidebarAfter" has none.
  return (
    <Layout direction={isWide ? 'horizontal' : 'vertical'} rowGap="s" {...props}>
      {props.type?.endsWith('WithTitle') && (
        <Layout.Title>
          <TitleBlock titleAs="h3" title="Scheduling" description="How your day is booked." />
        </Layout.Title>
      )}
      <Layout.Sidebar withBorder css={{ padding: '200' }}>
        Sidebar
      </Layout.Sidebar>
      <Layout.Content>
        <Card>
          <Card.Section>Content</Card.Section>
        </Card>
      </Layout.Content>
    </Layout>
  );
}

export default {
  'Sidebar before': () => <Page type="sidebarBeforeWithTitle" />,
  'Sidebar after': () => <Page type="sidebarAfter" sidebarWidth="ml" />,
  'Large sidebar': () => <Page type="sidebarBefore" sidebarWidth="l" />,
  Stacked: () => <Page type="sidebarAfterWithTitle" direction="vertical" />,
};
