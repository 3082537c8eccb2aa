/*
 * Renders the two ways to sign, a canvas to draw on and an SVG that shows a typed name in
 * handwriting, plus the labelled frame around them. The pad and the SVG hand their element to the
 * caller through `ref`; turning it into a file happens elsewhere. Pen strokes aren't handled here
 * either: the canvas gets only its size, ink style and cursor.
 */
import { type ReactNode, type Ref, useEffect } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useInkStyle } from '#src/clients/shared/SignatureDisplay.tsx';
import { fontsFor, offerSignatureFonts } from './signatureFonts.ts';

export const SIGNATURE_FRAME_HEIGHT = 130;
/**
 * The `viewBox` in `TypedSignature` repeats these two numbers, so change them together.
 */
const PAD_SIZE = { width: 656, height: 140 };

const labelRow = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  height: '[36px]',
});
const frame = css({
  height: `[${SIGNATURE_FRAME_HEIGHT}px]`,
  border: '1px solid var(--color-border-neutral)',
  borderRadius: '[8px]',
  background: 'background.base',
  overflow: 'clip',
  userSelect: 'none',
});

interface FrameProps {
  label: string;
  labelContent?: ReactNode;
  children: ReactNode;
}

export const SignatureFieldFrame = ({ label, labelContent, children }: FrameProps) => (
  <div>
    <div className={labelRow}>
      <Text font="body-s-semibold">{label}</Text>
      {labelContent}
    </div>
    <div className={frame} dir="ltr">
      {children}
    </div>
  </div>
);

interface PadProps {
  width?: number;
  height?: number;
  qaType?: string;
  ref: Ref<HTMLCanvasElement>;
}

/**
 * The pad keeps its size, and a narrow frame shows only its first part, so that the ink always appears under the
 * finger.
 */
export function SignaturePadField({
  width = PAD_SIZE.width,
  height = PAD_SIZE.height,
  qaType,
  ref,
}: PadProps) {
  const ink = useInkStyle();
  return (
    <div style={{ width }} onContextMenu={(event) => event.preventDefault()}>
      <canvas
        ref={ref}
        width={width}
        height={height}
        data-qa={qaType}
        style={{ ...ink, cursor: 'crosshair' }}
      />
    </div>
  );
}

/** The name in handwriting. */
export function TypedSignature({ name, ref }: { name: string; ref: Ref<SVGSVGElement> }) {
  // The effect returns the cleanup from `offerSignatureFonts`, so the fonts leave the page when
  // this unmounts.
  useEffect(() => offerSignatureFonts(), []);
  const fontFamily = fontsFor(name)
    .map((font) => `"${font.name}"`)
    .join(', ');
  // Up to 15 characters keep size 84, since 1300 / 15 is about 87; 26 characters get 50. An empty
  // name counts as one character, which avoids dividing by zero.
  const fontSize = Math.min(84, 1300 / (name.length || 1));
  return (
    <svg ref={ref} {...PAD_SIZE} viewBox="0 0 656 140" style={{ width: '100%', height: '100%' }} aria-hidden>
      <text x="50%" y="66%" textAnchor="middle" fill="currentColor" style={{ fontFamily, fontSize }}>
        {name}
      </text>
    </svg>
  );
}
