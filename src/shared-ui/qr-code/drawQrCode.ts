import { writeBlobAndOpenFile } from '#src/core/phone/phoneFiles.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';

/** Large enough for a poster. */
const SAVED_WIDTH = 1200;

/** Black on white in both themes, and in whole pixels: cameras read that best. */
export async function drawQrCode(canvas: HTMLCanvasElement, link: string, signal?: AbortSignal) {
  const { encode } = await importWithRetry(() => import('uqr'));
  if (signal?.aborted) return;
  const { data, size } = encode(link, { border: 2 });
  const edge = (index: number) => Math.round((index * canvas.width) / size);
  const pen = canvas.getContext('2d')!;
  for (const [y, row] of data.entries())
    for (const [x, isDark] of row.entries()) {
      pen.fillStyle = isDark ? 'black' : 'white';
      pen.fillRect(edge(x), edge(y), edge(x + 1) - edge(x), edge(y + 1) - edge(y));
    }
  canvas.dataset.link = link;
}

/** Saves it as a picture for printing. Pass the name without a file extension. */
export async function saveQrCode(link: string, name: string) {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SAVED_WIDTH;
  await drawQrCode(canvas, link);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  if (!picture) throw new Error('The QR code could not be drawn.');
  await writeBlobAndOpenFile(`${name.replaceAll(/[/\\:]/g, '-')}.png`, picture, 'image/png');
}
