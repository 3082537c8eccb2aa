import type { ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { settings } from '#src/core/startup/settings.ts';
import { HelpQuestionIcon } from '#src/design-icons/HelpQuestionIcon.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { PageMain } from '#src/shared-ui/page/PageMain.tsx';
import { DayMosaic } from './DayMosaic.tsx';

const SupportLink = () => (
  <LinkButton
    size="s"
    icon={HelpQuestionIcon}
    iconPosition="left"
    linkTo={settings.HELP_CENTRE_URL}
    isExternal
    qaType="support-link"
  >
    {__('Support')}
  </LinkButton>
);

/** The visible part of the picture, as fractions of its box. */
const AUTH_SPLIT_LAYOUT_CURVE_PATH = 'M 0.167 0 C 0.138 0.336, 0.164 0.673, 0.246 1 L 1 1 L 1 0 Z';
/** The other part, which the page covers: if the picture were clipped along the curve, Safari would show it black. */
const COVER_PATH = AUTH_SPLIT_LAYOUT_CURVE_PATH.replace('L 1 1 L 1 0', 'L 0 1 L 0 0');

const MIRRORED = { _rtl: { transform: 'scaleX(-1)' } } as const;
const FILLING = { position: 'absolute', inset: '0' } as const;

const root = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  minHeight: '[100dvh]',
  background: 'background.page',
  laptop: { gridTemplateColumns: 'minmax(0, 4fr) minmax(0, 5fr)' },
});
const contentColumn = css({ display: 'flex', flexDirection: 'column', alignItems: 'center', gap: '200' });
const contentColumnMobile = css({
  paddingInline: '250',
  paddingBlock:
    '[calc(12px + var(--env-safe-area-inset-top)) calc(20px + var(--env-safe-area-inset-bottom))]',
  tablet: { padding: '400' },
  // The curve already leaves space at the end.
  laptop: { paddingInlineEnd: '0', paddingInlineStart: '[8vw]' },
});
const topRow = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'flex-end',
  gap: '250',
  width: 'fullWidth',
  minHeight: '400',
});
// Aligned to the top, not the middle, so that nothing moves when an error or the next step appears.
const contentInner = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  gap: '300',
  flexGrow: 1,
  width: 'fullWidth',
  maxWidth: '[400px]',
  tablet: { paddingBlockStart: '[max(0px, 50dvh - 390px)]' },
});
// Aligns the drawing, not its box, with the edge.
const logo = css({ justifySelf: 'start', marginInlineStart: '[-4px]' });
const imageSide = css({
  display: 'none',
  laptop: { display: 'block', position: 'sticky', top: '0', height: '[100dvh]' },
});
const imagePanel = css(FILLING);
const imagePanelRtl = css(MIRRORED);
// Mirrored a second time, so that only the curve is mirrored.
const image = css(FILLING, MIRRORED, { width: 'fullWidth', height: 'fullHeight', objectFit: 'cover' });
const gradient = css(FILLING, { background: '[linear-gradient(transparent 30%, rgb(0 0 0 / 0.85) 80%)]' });
const overlayPlace = css({ position: 'absolute', bottom: '600', insetInline: '[28% 6%]' });
const cover = css(FILLING, { width: 'fullWidth', height: 'fullHeight', fill: 'background.page' });

interface AuthSplitLayoutProps {
  /** Shown beside the support link. */
  header?: ReactNode;
  footer?: ReactNode;
  /** Replaces the drawn picture. */
  imageUrl?: string;
  /** Shown on top of the picture: a `WorkspaceOverlay`. */
  overlay?: ReactNode;
  children: ReactNode;
}

/** The pages before sign-in: a column for the forms and, on wide screens, a picture with a curved edge. */
export function AuthSplitLayout({ header, footer, imageUrl, overlay, children }: AuthSplitLayoutProps) {
  return (
    <PageMain className={root}>
      <div className={cx(contentColumn, contentColumnMobile)}>
        <div className={topRow}>
          {header}
          {settings.HELP_CENTRE_URL && <SupportLink />}
        </div>
        <div className={contentInner}>
          <Logo size="xl" className={logo} />
          {children}
        </div>
        {footer}
      </div>
      <div className={imageSide}>
        <div className={cx(imagePanel, imagePanelRtl)} data-qa="image-panel">
          {imageUrl ? <img src={imageUrl} alt="" className={image} /> : <DayMosaic className={image} />}
          {overlay && <div className={gradient} />}
          <svg viewBox="0 0 1 1" preserveAspectRatio="none" className={cover} aria-hidden>
            <path id="auth-split-layout-curve" d={COVER_PATH} />
          </svg>
        </div>
        {overlay && <div className={overlayPlace}>{overlay}</div>}
      </div>
    </PageMain>
  );
}
