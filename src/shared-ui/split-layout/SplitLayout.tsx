/*
 * Builds a full-height page with a scrolling column of header, content and footer, next to a
 * picture on wide screens. SplitLayout sets up two contexts around everything: one tells the parts
 * whether the screen is mobile, the other shares the scroll listeners. The scrolling panel sits
 * inside both and publishes the listener functions of its scroll container upward after it has
 * rendered. Parts elsewhere in the layout can then follow the scrolling without access to the
 * container.
 */
import { type ReactNode, use, useEffect } from 'react';
import { OUTSIDE_LINKS } from '#src/core/paths/helpLinks.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { ScrollableContentContext } from '#src/shared-ui/scrolling/ScrollableContentContext.ts';
import { ScrollableContentView } from '#src/shared-ui/scrolling/ScrollableContentView.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import {
  SplitLayoutContextProvider,
  SplitLayoutScrollContext,
  SplitLayoutScrollContextProvider,
} from './SplitLayoutContexts.tsx';
import { SplitLayoutFooterLinks } from './SplitLayoutFooter.tsx';
import { SplitLayoutHeaderCircular, SplitLayoutHeaderContent } from './SplitLayoutHeader.tsx';
import {
  SplitLayoutPanel,
  SplitLayoutPanelContent,
  type SplitLayoutPanelProps,
} from './SplitLayoutPanel.tsx';

const page = classOf({ display: 'flex', height: '[100dvh]', background: 'background.page' });
const scroller = classOf({ overflowY: 'auto', flexGrow: 1 });
/**
 * The minimum height lets short content spread over the whole scroller, which gives the auto
 * margins of SplitLayoutPanelContent room to center it; longer content grows past it and scrolls.
 * The block padding keeps content out of the device's inset areas.
 */
const column = classOf({
  display: 'flex',
  flexDirection: 'column',
  minHeight: 'fullHeight',
  paddingBlock: '[var(--env-safe-area-inset-top) var(--env-safe-area-inset-bottom)]',
});

/**
 * A component of its own because it reads contexts whose providers SplitLayout renders;
 * SplitLayout itself stands above them and would get the defaults.
 */
function ScrollingPanel({ children }: { children: ReactNode }) {
  const { containerRef, contentRef, addListener, removeListener } = use(ScrollableContentContext);
  const { setListeners } = use(SplitLayoutScrollContext);
  // Runs after rendering, since it sets state in a provider higher up. It depends on setListeners
  // and not on the whole context value: every call creates a new value, so depending on that would
  // run the effect again without end.
  useEffect(() => {
    setListeners({ addOnScrollListener: addListener, removeOnScrollListener: removeListener });
  }, [setListeners, addListener, removeListener]);
  return (
    <div ref={containerRef} className={scroller}>
      <div ref={contentRef} className={column}>
        {children}
      </div>
    </div>
  );
}

/**
 * Skips a link whose address is empty or missing. The address is also the React key, so the two
 * must differ.
 */
function LegalLinks() {
  const links = [
    [OUTSIDE_LINKS.privacyPolicy, __('Privacy Policy')],
    [OUTSIDE_LINKS.termsOfService, __('Terms of Service')],
  ];
  return (
    <SplitLayoutFooterLinks>
      {links.map(
        ([address, text]) =>
          address && (
            <LegacyLink key={address} variant="footer" linkTo={address} isExternal>
              {text}
            </LegacyLink>
          ),
      )}
    </SplitLayoutFooterLinks>
  );
}

/**
 * Leaving out the footer gives the legal links, as the default applies to undefined; passing null
 * gives no footer at all.
 */
interface SplitLayoutProps extends SplitLayoutPanelProps {
  /** Header actions. */
  header?: ReactNode;
  /** Replaces the legal links. */
  footer?: ReactNode;
  className?: string;
}

/** A page outside the shell: a scrolling column of content beside a fixed picture. */
export function SplitLayout({
  background,
  header,
  footer = <LegalLinks />,
  className,
  children,
}: SplitLayoutProps) {
  // Measures isMobile once here and hands it down, so the panel, header and headline agree on the
  // layout in the same render.
  return (
    <SplitLayoutContextProvider isMobile={useIsMobile()}>
      <SplitLayoutScrollContextProvider>
        <div className={cx(page, className)}>
          <SplitLayoutPanel background={background}>
            <ScrollableContentView>
              {() => (
                <ScrollingPanel>
                  <SplitLayoutHeaderContent>{header}</SplitLayoutHeaderContent>
                  <SplitLayoutPanelContent>
                    <SplitLayoutHeaderCircular iconSize="40">
                      <Logo.Mark size="xl" qaType="round-logo" />
                    </SplitLayoutHeaderCircular>
                    {children}
                  </SplitLayoutPanelContent>
                  {footer}
                </ScrollingPanel>
              )}
            </ScrollableContentView>
          </SplitLayoutPanel>
        </div>
      </SplitLayoutScrollContextProvider>
    </SplitLayoutContextProvider>
  );
}
