import { useEffect, useRef, useState } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const WIDTH = 360;

const column = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  gap: '250',
  maxWidth: 'fullWidth',
});
const square = css({
  width: '[min(360px, 42dvh)]',
  maxWidth: 'fullWidth',
  aspectRatio: '1x1',
  borderRadius: 'l',
});

/** Black on white in both themes, and in whole pixels: cameras read nothing better. */
async function draw(canvas: HTMLCanvasElement, link: string, signal: AbortSignal) {
  const { encode } = await importWithRetry(() => import('uqr'));
  if (signal.aborted) return;
  const { data, size } = encode(link, { border: 2 });
  const edge = (index: number) => Math.round((index * WIDTH) / size);
  const pen = canvas.getContext('2d')!;
  for (const [y, row] of data.entries())
    for (const [x, isDark] of row.entries()) {
      pen.fillStyle = isDark ? 'black' : 'white';
      pen.fillRect(edge(x), edge(y), edge(x + 1) - edge(x), edge(y + 1) - edge(y));
    }
  canvas.dataset.link = link;
}

export function PayByQrCode({ qrCodeLink }: { qrCodeLink: string }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    if (!canvas.current || !qrCodeLink || hasFailed) return undefined;
    const drawing = new AbortController();
    draw(canvas.current, qrCodeLink, drawing.signal).catch((error: unknown) => {
      reportError(error, {}, { area: 'checkout' });
      if (!drawing.signal.aborted) setHasFailed(true);
    });
    return () => drawing.abort();
  }, [qrCodeLink, hasFailed]);

  if (hasFailed) return <QrCodeFailure onRetry={() => setHasFailed(false)} />;
  return (
    <div className={column}>
      <canvas ref={canvas} id="lg-canvas" data-qa="qr-code" width={WIDTH} height={WIDTH} className={square} />
      <Text as="h2" font="header-l-semibold" align="center" qaType="step-title">
        {__('Scan to pay')}
      </Text>
    </div>
  );
}

export const QrCodeFailure = ({ onRetry }: { onRetry: () => unknown }) => (
  <EmptyState
    about="failed"
    isWhole
    header={__("The QR code couldn't be shown")}
    description={__('Check the connection of this device and try again.')}
    action={{ text: __('Retry'), onAction: () => onRetry() }}
  />
);
