/*
 * Renders two drawings whose SVG source is loaded on demand and put into the page as markup. Each
 * drawing sits in a span that sets its dimensions. Inlining matters for the completed icon, as its
 * animation styles select the `svg` and `path` elements inside that span.
 */
import { InlineSvg } from '#src/core/components/InlineSvg.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { classOf, classTable, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { loadDesignSystemIconAsset } from './loadDesignSystemIconAsset.tsx';

import apple from './providers/apple.svg';
import facebook from './providers/facebook.svg';
import google from './providers/google.svg';

/**
 * Undefined if there is no such file, which is why both icons check before rendering.
 */
const AccountMerge = loadDesignSystemIconAsset('icons-design-system/account-merge');
const ProcessCompleted = loadDesignSystemIconAsset('icons-design-system/process-completed');

const LOGOS = { apple, facebook, google };

/**
 * The logo is positioned against this frame, hence `relative`.
 */
const mergeFrame = classOf({ position: 'relative', display: 'inline-block', width: '2500', height: '1000' });
// The drawing isn't mirrored, so the logo's position on it is the same in every language.
const logo = classOf({ position: 'absolute', top: '300', right: '300', width: '400', height: '400' });

/** Two accounts that are being merged. */
export const AccountMergeIcon = ({
  identityProvider,
  ...rest
}: HtmlProps<'span', { identityProvider: keyof typeof LOGOS }>) => (
  <span {...getHtmlProps(rest, mergeFrame)}>
    {AccountMerge && (
      <AccountMerge>{({ content }) => <InlineSvg element="span" src={content} />}</AccountMerge>
    )}
    <Image src={LOGOS[identityProvider]} alt={identityProvider} className={logo} />
  </span>
);

const sizes = pixelTable([100], (side) => ({ display: 'inline-block', width: side, height: side }));
const margins = classTable({ 16: { margin: '200' } });
/**
 * Without a `to`, the animation ends at the element's own style.
 */
const grow = keyframes({ from: { scale: '0.6', opacity: 'transparent' } });
const draw = keyframes({ from: { strokeDashoffset: 1 } });
/**
 * A dash of 1 spans a whole path only if the path sets `pathLength` to 1. `backwards` applies the
 * starting offset during the 250 ms delay, so the stroke doesn't show before it is drawn.
 */
const animated = classOf({
  '& svg': { animation: `${grow} 400ms var(--motion-easing-gentle)` },
  '& path': { strokeDasharray: 1, animation: `${draw} 300ms 250ms ease-out backwards` },
});

export const ProcessCompletedIcon = ({
  size = '100',
  margin = '0',
  animate,
  ...rest
}: HtmlProps<'span', { size?: string; margin?: string; animate?: boolean }>) => (
  <span {...getHtmlProps(rest, entryFor(sizes, size), entryFor(margins, margin), animate && animated)}>
    {ProcessCompleted && (
      <ProcessCompleted>{({ content }) => <InlineSvg element="span" src={content} />}</ProcessCompleted>
    )}
  </span>
);
