import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';

// The same in every language.
const PRODUCT_NAME = 'Quorvel';

const HEIGHTS = { xl: '400', l: '350', m: '300', s: '250', xs: '200' } satisfies Record<string, SpacingToken>;

interface LogoOptions {
  size?: keyof typeof HEIGHTS;
  /** In px, for places where none of the sizes fits. */
  height?: number;
  /** "dark" uses the theme's text colour; "light" is always white, for strong background colours. */
  variant?: 'dark' | 'light';
}

type LogoProps = Omit<HtmlProps<'span', LogoOptions>, 'children'>;

// Everything is measured in em, so the font size is the height.
const lookOf = lookFrom(({ size = 'm', height, variant = 'dark' }: LogoOptions) => ({
  display: 'inline-flex',
  alignItems: 'center',
  flexShrink: 0,
  direction: 'ltr',
  verticalAlign: 'top',
  gap: '[0.2em]',
  height: '[1em]',
  fontSize: height ? `${height}px` : `[{sizes.${HEIGHTS[size]}}]`,
  color: variant === 'dark' ? 'foreground.neutral' : 'foreground.onLoud',
  colorVar: variant === 'dark' ? 'background.accent' : 'foreground.onLoud',
  '& > svg': { width: '[1em]', height: '[1em]' },
  '& > span': { font: '650 0.75em/1 var(--font-header)', letterSpacing: '-0.03em' },
}));

const mark = (
  <svg viewBox="0 0 32 32" fill="currentColor" aria-hidden="true">
    <rect x="3" y="3" width="12" height="26" rx="4" />
    <rect x="17" y="3" width="12" height="9" rx="4" fill="var(--color-var)" />
    <rect x="17" y="14" width="12" height="15" rx="4" />
  </svg>
);

/** The product's logo with its name beside it, in this order in every language. */
export function Logo({ size, height, variant, ...rest }: LogoProps) {
  return (
    <span {...getHtmlProps(rest, lookOf({ size, height, variant }))}>
      {mark}
      <span lang="en" translate="no">
        {PRODUCT_NAME}
      </span>
    </span>
  );
}
Logo.displayName = 'Quorvel.DesignSystem.Logo';

/** The logo without the name, for small spaces. */
function LogoMark({ size, height, variant, ...rest }: LogoProps) {
  return <span {...getHtmlProps(rest, lookOf({ size, height, variant }))}>{mark}</span>;
}
LogoMark.displayName = 'Quorvel.DesignSystem.Logo.Mark';
Logo.Mark = LogoMark;
