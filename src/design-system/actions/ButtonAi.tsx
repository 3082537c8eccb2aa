/*
 * Renders a pill button that swaps its label for progress texts while it is pending and moves
 * smoothly to the width of the new text. usePressable reports the pending state, which selects the
 * label, the look and either the spinner or the icon. A hidden copy of the label is measured, and
 * its width plus a fixed allowance becomes the inline size, which buttonAiLook lists among its
 * transitions. The same gradient image reaches the look through a CSS variable and the icon
 * through an SVG pattern.
 */
import { type ReactNode, useCallback, useState } from 'react';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { buttonAiLook } from './buttonAiLook.ts';
import { useFocusRingStyles } from './useFocusRingStyles.ts';
import { type PressableOptions, usePressable } from './usePressable.ts';

const GRADIENT = GRADIENT_IMAGES.light.orchidMist;
/** Two paddings, the icon, the gap after it, and the fine line around the button. */
const WIDTH_BESIDE_LABEL = 62;

const iconBox = css({
  position: 'relative',
  display: 'inline-flex',
  flexShrink: 0,
  width: '250',
  height: '250',
});
/**
 * The id must match the pattern that GradientPattern renders, or the icon finds no gradient to
 * fill itself with.
 */
const colourfulIcon = css({ '--icon-fill': 'url(#gradient-orchidMist)' });
/**
 * Lies exactly over the colourful icon. The class "white-svg" next to it is the hook by which
 * buttonAiLook fades this copy in on hover and press.
 */
const whiteIcon = css({ position: 'absolute', inset: '0', color: 'foreground.onLoud' });
const labelText = css({ textStyle: 'body.s.medium', overflow: 'hidden' });
/**
 * Uses visibility rather than display, because an element without a box would report a width of 0.
 * The text style must equal that of labelText, or the measured width would not fit the visible
 * label.
 */
const measured = css({
  position: 'absolute',
  visibility: 'hidden',
  whiteSpace: 'nowrap',
  textStyle: 'body.s.medium',
});

/** The current width of an element; 0 until it is measured. */
function useMeasuredWidth() {
  const [width, setWidth] = useState(0);
  // The empty dependency list keeps the ref stable; a new function on each render would make React
  // detach it and start another observer. React runs the returned function when the element goes
  // away.
  const ref = useCallback((element: HTMLElement) => {
    const observer = new ResizeObserver(() => setWidth(element.offsetWidth));
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return [ref, width] as const;
}

interface ButtonAiOptions extends PressableOptions {
  /** Texts that describe the running action, step by step. */
  loadingText?: readonly string[];
  /** The index of the text to show now. */
  loadingTextIndex?: number;
  children: ReactNode;
}

/** Starts an action of the assistant. Its width follows the text that reports the progress. */
export function ButtonAi({
  loadingText = [],
  loadingTextIndex = 0,
  isDisabled = false,
  isPending: isSaidToBePending,
  onAction,
  onClick,
  type,
  disableStopPropagation,
  children,
  ...rest
}: HtmlProps<'button', ButtonAiOptions>) {
  const focusRing = useFocusRingStyles();
  const { isPending, pressableProps } = usePressable({
    isDisabled,
    isPending: isSaidToBePending,
    onAction,
    onClick,
    type,
    disableStopPropagation,
  });
  const [labelRef, labelWidth] = useMeasuredWidth();
  // An index outside the list, or an empty list, falls back to the children, so the label doesn't
  // vanish during an action.
  const label = isPending ? (loadingText[loadingTextIndex] ?? children) : children;
  // Disabled wins over pending for the look, while the icon and the label still follow isPending.
  const state = isDisabled ? 'disabled' : isPending ? 'loading' : 'ready';
  const { style, ...attributes } = getHtmlProps(rest, focusRing, buttonAiLook({ state }));
  // Before the first measurement the width is 0 and the button sizes itself. After that, a label
  // of 100 px gives 162 px. The allowance has to change along with the inline padding and gap in
  // buttonAiLook or the size of iconBox.
  const ownStyle: InlineStyle = {
    inlineSize: labelWidth ? labelWidth + WIDTH_BESIDE_LABEL : 'auto',
    '--gradient-background-url': `url("${GRADIENT}")`,
  };

  return (
    <button {...attributes} {...pressableProps} style={{ ...ownStyle, ...style }}>
      <GradientPattern />
      <span className={iconBox}>
        {isPending ? (
          <Spinner variant="accent" />
        ) : (
          <>
            <SparkleIcon className={colourfulIcon} />
            <SparkleIcon className={cx('white-svg', whiteIcon)} />
          </>
        )}
      </span>
      <span className={labelText}>{label}</span>
      <span ref={labelRef} aria-hidden className={measured}>
        {label}
      </span>
    </button>
  );
}
ButtonAi.displayName = 'Quorvel.DesignSystem.ButtonAi';

/** Lets the icon be filled with the gradient. */
function GradientPattern() {
  // Taken out of the flow, the drawing is not a flex item, so it adds no gap before the icon.
  return (
    <svg aria-hidden width="0" height="0" className={css({ position: 'absolute' })}>
      <title>background gradient orchidMist</title>
      <pattern id="gradient-orchidMist" patternUnits="userSpaceOnUse" width="32" height="32">
        <image href={GRADIENT} width="32" height="32" preserveAspectRatio="none" />
      </pattern>
    </svg>
  );
}
