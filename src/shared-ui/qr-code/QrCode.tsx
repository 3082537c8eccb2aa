/*
 * Draws a link onto a canvas after rendering, or shows a failure with a retry button instead. The
 * drawing runs in an effect and can be aborted, and a failed one removes the canvas. Retrying
 * clears the failure, which mounts a new canvas and runs the effect again.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { drawQrCode } from './drawQrCode.ts';

const column = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  gap: '250',
  maxWidth: 'fullWidth',
});
const square = css({ maxWidth: 'fullWidth', aspectRatio: '1x1', borderRadius: 'l' });

interface QrCodeProps {
  link: string;
  /** In pixels; smaller if the window is low. */
  size?: number;
  /** Shown below it. */
  children?: ReactNode;
}

/** Shows a link as a QR code, for other people's cameras. */
export function QrCode({ link, size = 360, children }: QrCodeProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    // Depends on the failure as well as the link, since a retry has to draw the same link again.
    if (!canvas.current || !link || hasFailed) return undefined;
    const drawing = new AbortController();
    drawQrCode(canvas.current, link, drawing.signal).catch((error: unknown) => {
      reportError(error);
      // A drawing that was replaced is still reported, but mustn't hide the one that followed it.
      if (!drawing.signal.aborted) setHasFailed(true);
    });
    // The encoder loads asynchronously, so an older link could otherwise be painted over a newer
    // one.
    return () => drawing.abort();
  }, [link, hasFailed]);

  if (hasFailed) return <QrCodeFailure onRetry={() => setHasFailed(false)} />;
  // In a window 700 pixels high, 42dvh is 294 pixels, so a size of 360 is displayed at 294 while
  // the canvas keeps 360 pixels to draw on.
  return (
    <div className={column}>
      <canvas
        ref={canvas}
        id="lg-canvas"
        data-qa="qr-code"
        width={size}
        height={size}
        className={square}
        style={{ width: `min(${size}px, 42dvh)` }}
      >
        {__('QR code')}
      </canvas>
      {children}
    </div>
  );
}

export const QrCodeFailure = ({ onRetry }: { onRetry: () => unknown }) => (
  <EmptyState
    about="failed"
    isWhole
    header={__('The QR code couldn’t be shown')}
    description={__('Check this device’s connection and try again.')}
    action={{ text: __('Retry'), onAction: () => onRetry() }}
  />
);
