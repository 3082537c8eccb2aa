/*
 * Asks for cookie consent at the edge of the page. Two buttons answer at once through
 * chooseConsent, and a third opens the detailed settings, whose code is loaded on demand. The
 * banner has no closed state of its own: as soon as the cookie is written, Consent notices it and
 * stops rendering the banner, along with any open settings.
 */
import { useState } from 'react';
import { ALL_ACCEPTED, NECESSARY_ONLY } from '#src/core/consent/consentPreferences.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { keepToastsAbove } from '#src/design-system/toasts/toastFloor.ts';
import { __ } from '#src/shell/texts.ts';
import { chooseConsent } from './cookieConsent.ts';

/**
 * The loader expects a default export, but the component is a named one, so it is wrapped here.
 */
const CookieSettings = loadableWithRetry(async () => ({
  default: (await import('./CookieSettings.tsx')).CookieSettings,
}));

// On phones it is part of a scrolling page, so that it never hides the page's last button.
const banner = css({
  position: 'sticky',
  bottom: '0',
  zIndex: 100,
  display: 'grid',
  gap: '100',
  padding: '250',
  background: 'background.elevated',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  tablet: {
    position: 'fixed',
    bottom: '200',
    insetInlineEnd: '200',
    width: '[440px]',
    border: '1px solid var(--color-border-neutral-faded)',
    borderRadius: 'xl',
    boxShadow: 'elevated',
  },
});
const title = css({ textStyle: 'header.xs.semibold' });
const words = css({ textStyle: 'body.s.regular', color: 'foreground.neutralFaded' });
/**
 * The buttons share the width of a row, and one that wraps fills the next row.
 */
const answers = css({
  display: 'flex',
  flexWrap: 'wrap',
  gap: '100',
  marginBlockStart: '100',
  '& > *': { flexGrow: 1 },
});

/** Rejecting is as easy as accepting, and the page can be used without an answer. */
export default function ConsentBanner() {
  // The settings are mounted only while this is true, so each opening starts from the preferences
  // then in force. A failed load sets it back to false, which leaves the banner usable and lets
  // another press try again.
  const [isChoosing, setIsChoosing] = useState(false);
  // React calls keepToastsAbove with the section once it is mounted. The two direct answers share
  // a variant so that neither stands out; keep them alike.
  return (
    <section ref={keepToastsAbove} className={banner} aria-label={__('Cookies')} data-no-close-overlay>
      <h2 className={title}>{__('Your cookie preferences')}</h2>
      <p className={words}>
        {__(
          'Necessary cookies keep Quorvel working. If you agree, we also use cookies for analytics and advertising.',
        )}
      </p>
      <div className={answers}>
        <Button variant="secondary" onAction={() => chooseConsent(ALL_ACCEPTED)}>
          {__('Accept all')}
        </Button>
        <Button variant="secondary" onAction={() => chooseConsent(NECESSARY_ONLY)}>
          {__('Necessary only')}
        </Button>
        <Button variant="tertiary" onAction={() => setIsChoosing(true)}>
          {__('Choose')}
        </Button>
      </div>
      {isChoosing && (
        <AsideBoundary onFailure={() => setIsChoosing(false)}>
          <CookieSettings closeModal={() => setIsChoosing(false)} />
        </AsideBoundary>
      )}
    </section>
  );
}
