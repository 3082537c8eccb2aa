// Which files can be sent.
import type { CombinedError } from '@urql/core';
import { __ } from '#src/communication/texts.ts';
import { CONNECT_LIMITS, UPLOAD_REFUSAL } from '#src/communication/wire.ts';

const { IMAGE_TYPES, DOCUMENT_TYPES, IMAGE_SIZE, DOCUMENT_SIZE } = CONNECT_LIMITS;
const has = (types: readonly string[], type: string) => types.includes(type);

export const isImage = ({ type }: { type: string }) => has(IMAGE_TYPES, type);

/** For a file field: everything that can be sent. */
export const ACCEPTED_FILES = [...IMAGE_TYPES, ...DOCUMENT_TYPES].join(',');
export const ACCEPTED_IMAGES = IMAGE_TYPES.join(',');

const wrongType = () =>
  __('This kind of file can’t be sent. Choose a picture, a PDF, a Word document or a text file.');
const tooLarge = (file: { type: string }) =>
  isImage(file)
    ? __('A picture can be up to %{size} MB.', { size: IMAGE_SIZE / 2 ** 20 })
    : __('A file can be up to %{size} MB.', { size: DOCUMENT_SIZE / 2 ** 20 });

/** Why this file can't be sent, in words. The server looks again, at what is in it. */
export function refusalOfFile(file: Pick<File, 'type' | 'size'>): string | undefined {
  if (!isImage(file) && !has(DOCUMENT_TYPES, file.type)) return wrongType();
  return file.size > (isImage(file) ? IMAGE_SIZE : DOCUMENT_SIZE) ? tooLarge(file) : undefined;
}

/** Why the server refuses the file after checking its content, in words. */
export function refusalByServer(error: unknown, file: File): string | undefined {
  const { graphQLErrors, code = graphQLErrors?.[0]?.extensions.code } = error as Partial<CombinedError> & {
    code?: string;
  };
  // Its name promised a kind that can be sent.
  if (code === UPLOAD_REFUSAL.TYPE)
    return __('This file can’t be read. It may be damaged or have the wrong extension.');
  return code === UPLOAD_REFUSAL.SIZE ? tooLarge(file) : undefined;
}
