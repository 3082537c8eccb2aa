import type { Page } from '@playwright/test';

/** Red at its start, blue at its end. */
export async function picture(page: Page, name: string, width = 900, height = 600) {
  const mimeType = name.endsWith('png') ? 'image/png' : 'image/jpeg';
  const address = await page.evaluate(
    ([type, wide, high]) => {
      const canvas = Object.assign(document.createElement('canvas'), { width: wide, height: high });
      const pen = canvas.getContext('2d')!;
      for (const [index, colour] of ['#ff0000', '#0000ff'].entries()) {
        pen.fillStyle = colour;
        pen.fillRect((index * wide) / 2, 0, wide / 2, high);
      }
      return canvas.toDataURL(type);
    },
    [mimeType, width, height] as const,
  );
  return { name, mimeType, buffer: Buffer.from(address.split(',')[1]!, 'base64') };
}
