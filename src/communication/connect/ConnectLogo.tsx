/*
 * Draws the logo and the product's name as one unit that scales from a single number. Both visible
 * parts are hidden from screen readers, which read the translated hidden text instead.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/communication/texts.ts';

// The same in every language.
const PRODUCT_NAME = 'Connect';

/**
 * Pixels, used for the font size as well as the height, so that the em values below follow: size m
 * gives a gap of 8px and a name of 24px.
 */
const HEIGHTS = { s: 22, m: 32 } as const;

const name = css({
  display: 'inline-flex',
  alignItems: 'center',
  flexShrink: 0,
  direction: 'ltr',
  justifySelf: 'start',
  gap: '[0.25em]',
});
const product = css({
  font: '[500 0.75em/1 var(--font-header)]',
  letterSpacing: '[-0.03em]',
  color: 'foreground.onLoud',
});

/** White, for the dark bar and the gradients. */
export const ConnectLogo = ({ size }: { size: keyof typeof HEIGHTS }) => (
  <span className={name} style={{ fontSize: HEIGHTS[size], height: HEIGHTS[size] }}>
    <VisuallyHidden>{__('Quorvel Connect logo')}</VisuallyHidden>
    <Logo aria-hidden variant="light" height={HEIGHTS[size]} />
    <span aria-hidden lang="en" translate="no" className={product}>
      {PRODUCT_NAME}
    </span>
  </span>
);
