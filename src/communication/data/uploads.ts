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
