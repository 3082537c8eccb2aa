/*
 * Checks that the type follows from the leading bytes and not from the name, and that unknown or
 * cut-off content gives undefined.
 */
import { expect, test } from 'vitest';
import { detectUploadFileType } from './detectUploadFileType.ts';

test.each([
  ['a PDF called photo.png', '%PDF-1.7', 'application/pdf'],
  ['a PNG', '\x89PNG\r\n', 'image/png'],
  ['a JPEG', '\xff\xd8\xff\xe0', 'image/jpeg'],
  ['a text called scan.pdf', 'Dear bank', undefined],
  ['two bytes of a PDF', '%P', undefined],
])('%s', async (_, content, type) => {
  // One byte per letter: \xff becomes 255.
  const bytes = Uint8Array.from(content, (letter) => letter.charCodeAt(0));
  expect(await detectUploadFileType(new Blob([bytes]))).toBe(type);
});
