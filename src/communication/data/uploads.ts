import type { CombinedError } from '@urql/core';
import { CONNECT_LIMITS, UPLOAD_REFUSAL } from '#src/communication/wire.ts';
import { __ } from '#src/communication/texts.ts';
import { uploadToPresignedUrl, type PresignedForm } from '#src/core/files/uploadWithPresign.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { generateId } from '#src/core/values/generateId.ts';
import type { ConnectAttachment } from './ConnectMessage.ts';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import { ConnectConfirmUpload, ConnectPrepareUpload } from './conversations.graphql.ts';

/** A file beside the text that is being written. */
export interface Upload {
  id: string;
  file: File;
  /** Shows the file until the server has it. */
  url: string;
  /** How much of it has been uploaded, from 0 to 1. */
  share: number;
  state: 'uploading' | 'done' | 'failed';
  /** Why it won't go, in words. Trying again doesn't help then. */
  refusal?: string;
}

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

export const newUpload = (file: File): Upload => ({
  id: generateId(),
  file,
  url: URL.createObjectURL(file),
  share: 0,
  state: 'uploading',
});

async function send(file: File, onProgress: (share: number) => void): Promise<ConnectAttachment> {
  const { name, type, size } = file;
  const prepared = await connectGraphqlClient.mutation(ConnectPrepareUpload, { input: { name, type, size } });
  const { id, form } = dataOf(prepared).upload;
  await uploadToPresignedUrl(file, form as PresignedForm, (bytes) => onProgress(Math.min(bytes / size, 1)));
  return dataOf(await connectGraphqlClient.mutation(ConnectConfirmUpload, { input: { uploadId: id } }))
    .confirmed.attachment;
}

const arriving = new WeakMap<File, Promise<ConnectAttachment>>();

/** Uploads a file only once, although two ask for it: the composer when it is chosen, the message when it is sent. */
export function attachmentOf({ file }: Upload, onProgress: (share: number) => void = () => {}) {
  const known = arriving.get(file);
  if (known) return known;
  const attachment = send(file, onProgress);
  arriving.set(file, attachment);
  // What failed may be tried again.
  attachment.catch(() => arriving.delete(file));
  return attachment;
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
