/*
 * Turns a signature into SVG markup or a file, and hashes and uploads files. For a typed name,
 * `typedSignatureToFile` runs the whole path: convert the text to outlines, check that there are
 * any, set the `viewBox`, wrap the markup in a file. Drawn markup only gets its size attributes
 * adjusted here.
 */
import type { RefObject } from 'react';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { uploadToPresignedUrl } from '#src/core/files/uploadWithPresign.ts';

/**
 * Removes the first match of each attribute, so later elements keep theirs if the root has one.
 * The leading `\s` keeps `width` from matching inside `stroke-width`.
 */
const withoutFirst = (markup: string, ...names: string[]) =>
  names.reduce((rest, name) => rest.replace(new RegExp(`\\s${name}="[^"]*"`), ''), markup);

/**
 * A missing or non-numeric attribute gives 0.
 */
const sizeOf = (element: SVGSVGElement, name: string) =>
  Number.parseInt(element.getAttribute(name) ?? '', 10) || 0;

function failWith(message: string, markup: string): never {
  console.error(markup);
  throw new Error(message);
}

export const toSignatureFile = (markup: string) =>
  new File([markup], 'signature.svg', { type: 'image/svg+xml' });

/** Text is converted to paths, so that the picture looks the same without the fonts. */
export async function typedSignatureToSvg({ current: element }: RefObject<SVGSVGElement | null>) {
  if (!element) return '';
  // Imported on demand, so the font library loads only when a typed signature is converted.
  const { textToPaths } = await import('./textToPaths.ts');
  const paths = await textToPaths(
    element.textContent.trim(),
    sizeOf(element, 'width'),
    sizeOf(element, 'height'),
  );
  return `<svg xmlns="http://www.w3.org/2000/svg">${paths}</svg>`;
}

export function normaliseTypedSignatureSvg(
  { current: element }: RefObject<SVGSVGElement | null>,
  markup: string,
) {
  if (!markup) return '';
  const bare = withoutFirst(markup, 'width', 'height', 'viewBox');
  if (!element) return failWith('svg string missing viewBox attribute', bare);
  return bare.replace('<svg', `<svg viewBox="0 0 ${sizeOf(element, 'width')} ${sizeOf(element, 'height')}"`);
}

export function normaliseDrawnSignatureSvg(
  { current: canvas }: RefObject<HTMLCanvasElement | null>,
  markup: string,
) {
  if (!markup) throw new Error('SVG string is not provided');
  const bare = withoutFirst(markup, 'width', 'height');
  // The `viewBox` takes the canvas's own pixel size, such as `0 0 656 140` for the default pad.
  // Without a canvas the markup keeps the one it has.
  return canvas ? bare.replace(/viewBox="[^"]*"/, `viewBox="0 0 ${canvas.width} ${canvas.height}"`) : bare;
}

export async function typedSignatureToFile(element: RefObject<SVGSVGElement | null>) {
  const markup = await typedSignatureToSvg(element);
  // An empty name yields an empty `d`, and a missing element yields no markup; both stop here
  // instead of becoming a blank file.
  if (!/\sd=\\?"[\w. ]/.test(markup)) failWith('SVG text to path conversion failed', markup);
  return toSignatureFile(normaliseTypedSignatureSvg(element, markup));
}

export async function hashOfFile(file: File) {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', await file.arrayBuffer()));
  // Padding keeps two digits per byte (10 becomes `0a`), so the hash always has 64 characters.
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

export async function uploadSignatureFile(
  file: File,
  presign = () => consultationFormsApi.consultationFormPresignEsignatureCsv(),
) {
  const { body } = await presign();
  const { url = '' } = await uploadToPresignedUrl(file, body.data.attributes);
  return { presignId: body.data.id, url };
}
