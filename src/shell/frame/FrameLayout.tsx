import './frame.css';
import { type ReactNode, useRef } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { useIsMobileNavigationVisible } from '#src/shared-ui/navigation/MobileNavigationVisibility.tsx';
import { PageMain } from '#src/shared-ui/page/PageMain.tsx';
import { useIsPhoneLayout } from '#src/shared-ui/viewport/useIsPhoneLayout.ts';
import { usePage } from '#src/shell/pages/findPage.ts';
import { __ } from '#src/shell/texts.ts';

const frame = css({
  position: 'relative',
  display: 'grid',
  height: '[100dvh]',
  overflow: 'clip',
  // In landscape, a phone's camera is at one side.
  paddingTop: '[var(--env-safe-area-inset-top)]',
  paddingLeft: '[env(safe-area-inset-left)]',
  paddingRight: '[env(safe-area-inset-right)]',
  gridTemplate: '"page" minmax(0, 1fr) "below" auto / minmax(0, 1fr)',
  background: 'background.page',
  '&[data-wide]': {
    gridTemplate: '"mark bar" 56px "rail page" minmax(0, 1fr) / 80px minmax(0, 1fr)',
    background: 'background.pageFaded',
  },
});
// Its parts are placed in the frame's own rows and columns.
const top = css({ display: 'contents' });
const mark = css({ gridArea: 'mark', placeSelf: 'center', borderRadius: 's' });
const bar = css({
  gridArea: 'bar',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minWidth: '0',
  paddingInlineEnd: '200',
});
const rail = css({ gridArea: 'rail', minHeight: '0' });
const free = { '--env-safe-area-inset-top': '0px' };
const sheet = css({
  ...free,
  gridArea: 'page',
  position: 'relative',
  // Whatever lies on top within the page stays below the menu.
  isolation: 'isolate',
  display: 'flex',
  flexDirection: 'column',
  minWidth: '0',
  overflow: 'auto',
  background: 'background.page',
  '[data-wide] > &': {
    border: '1px solid var(--color-border-neutral-faded)',
    borderInlineEnd: 'none',
    borderBlockEnd: 'none',
    borderStartStartRadius: 'xl',
  },
});
const below = css({ gridArea: 'below' });
const menu = css({ ...free, gridArea: 'page', zIndex: 1, overflow: 'auto', background: 'background.page' });

// Visible only with keyboard focus: it skips the navigation.
const skip = css({
  position: 'absolute',
  insetInlineStart: '100',
  top: '[-48px]',
  zIndex: 2,
  paddingInline: '200',
  height: '500',
  borderRadius: 'm',
  background: 'background.primary',
  color: 'foreground.onPrimary',
  textStyle: 'body.s.semibold',
  _focus: { top: '100' },
});

interface FrameLayoutProps {
  /** At the top of wide screens, after the logo. */
  bar: ReactNode;
  /** At the side of wide screens. */
  rail: ReactNode;
  /** Below the page on a phone. */
  phoneBar: ReactNode;
  /** Covers the page on a phone. */
  phoneMenu?: ReactNode;
  /** The page, which stays mounted when the window changes its width. */
  children: ReactNode;
}

/** The frame, with the page as a white sheet inside it. */
export function FrameLayout(parts: FrameLayoutProps) {
  const page = useRef<HTMLElement>(null);
  const isPhone = useIsPhoneLayout();
  const { name, fillsWindow } = usePage()?.route ?? {};
  const isWide = !isPhone && !fillsWindow;
  const hasBar = useIsMobileNavigationVisible();
  const isCovered = isPhone && Boolean(parts.phoneMenu);
  return (
    <div className={frame} data-wide={isWide || undefined}>
      {!fillsWindow && (
        <button type="button" className={skip} onClick={() => page.current?.focus()}>
          {__('Skip to main content')}
        </button>
      )}
      {isWide && (
        <header className={top}>
          <BaseAnchor linkTo="/" className={mark} aria-label={__('Home')}>
            <Logo.Mark size="xl" />
          </BaseAnchor>
          <div className={bar}>{parts.bar}</div>
        </header>
      )}
      {isWide && (
        <nav className={cx('frame-rail', rail)} aria-label={__('Main navigation')}>
          {parts.rail}
        </nav>
      )}
      <PageMain name={name?.()} ref={page} className={sheet} inert={isCovered} tabIndex={-1}>
        {parts.children}
      </PageMain>
      {isCovered && (
        <section className={menu} aria-label={__('Menu')}>
          {parts.phoneMenu}
        </section>
      )}
      {isPhone && hasBar && (
        <nav className={below} aria-label={__('Main navigation')}>
          {parts.phoneBar}
        </nav>
      )}
    </div>
  );
}
