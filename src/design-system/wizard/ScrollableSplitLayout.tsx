/*
 * Adapts the page layout to a wizard, so that in full-height mode the sidebar and content are each
 * as high as the window without the header, and scroll by themselves. Both take their height from
 * `usePaneStyle` and put their children into a `Pane`. These two read the same flag and must
 * agree, since an area only scrolls when its height is limited. Without full height, the panes
 * grow with their content.
 */
import { type ReactNode, use } from 'react';
import type { HtmlProps, InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { ScrollArea } from '#src/design-system/layout/ScrollArea.tsx';
import { Layout, type LayoutProps, type LayoutSidebarProps } from '#src/design-system/page-layout/Layout.tsx';
import { WizardContainerContext } from './WizardContainerContext.ts';

/** A layout for a full-height wizard whose panes scroll separately. */
export const ScrollableSplitLayout = (props: LayoutProps) => <Layout {...props} />;
ScrollableSplitLayout.displayName = 'Quorvel.DesignSystem.Wizard.ScrollableSplitLayout';

/**
 * A header height of 64 gives `calc(100vh - 64px)`. In full-height mode the computed heights
 * follow the caller's style and win over it; otherwise that style is returned as it is.
 */
function usePaneStyle(own: InlineStyle | undefined) {
  const { isFullHeight, headerHeight } = use(WizardContainerContext);
  const height = `calc(100vh - ${headerHeight}px)`;
  return isFullHeight ? { ...own, height, maxHeight: height } : own;
}

function Pane({ children }: { children: ReactNode }) {
  const { isFullHeight } = use(WizardContainerContext);
  // A pane as high as its content doesn't need to scroll, and would only cut off focus rings.
  return (
    <ScrollArea style={{ height: '100%', overflow: isFullHeight ? undefined : 'visible' }}>
      {children}
    </ScrollArea>
  );
}

function Content({ unsafeStyle, children, ...rest }: HtmlProps<'div'>) {
  return (
    <Layout.Content {...rest} unsafeStyle={usePaneStyle(unsafeStyle)}>
      <Pane>{children}</Pane>
    </Layout.Content>
  );
}
Content.displayName = 'Quorvel.DesignSystem.Wizard.Container.ScrollableSplitLayout.Content';

function Sidebar({ unsafeStyle, children, ...rest }: LayoutSidebarProps) {
  return (
    <Layout.Sidebar {...rest} unsafeStyle={usePaneStyle(unsafeStyle)}>
      <Pane>{children}</Pane>
    </Layout.Sidebar>
  );
}
Sidebar.displayName = 'Quorvel.DesignSystem.Wizard.ScrollableSplitLayout.Sidebar';

ScrollableSplitLayout.Content = Content;
ScrollableSplitLayout.Sidebar = Sidebar;
