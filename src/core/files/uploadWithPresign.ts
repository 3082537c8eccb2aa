import { kebabCase } from '#src/core/json-api/keyCase.ts';
import { postFile } from './postFile.ts';

/** Where a service accepts a file, and the form fields to send with it. */
export interface PresignedForm {
  url: string;
  /** Where the file can be seen afterwards. */
  cdnUrl?: string;
  [field: string]: string | undefined;
}

/** Returns an address at which the file can be shown immediately. */
export async function uploadToPresignedUrl(
  file: File,
  { url, cdnUrl, ...fields }: PresignedForm,
  onProgress?: (bytes: number) => void,
): Promise<{ url?: string }> {
  const named = Object.fromEntries(Object.entries(fields).map(([name, value]) => [kebabCase(name), value]));
  await postFile(url, named, file, onProgress);
  return { url: URL.createObjectURL(file) || cdnUrl };
}

interface PresignRequest<Payload> {
  payload: Payload;
  /** The REST action that prepares the upload. */
  action: (payload: Payload) => Promise<{ body: unknown }>;
}

export interface UploadedFile {
  file: File;
  /** The id by which the record refers to its file. */
  id: string;
  url?: string;
}

interface UploadCallbacks {
  /** From 0 to 1. */
  onProgress?: (file: File, share: number) => void;
  onUploaded?: (uploaded: UploadedFile) => void;
}

/** Uploads files in parallel, each to the place that its service prepares for it. Fails as soon as one upload fails. */
export function uploadWithPresign<Payload>(
  files: Iterable<File>,
  describe: (file: File) => PresignRequest<Payload>,
  { onProgress, onUploaded }: UploadCallbacks = {},
): Promise<UploadedFile[]> {
  async function upload(file: File) {
    const { payload, action } = describe(file);
    const { data } = (await action(payload)).body as { data: { id: string; attributes: PresignedForm } };
    const report = (bytes: number) => onProgress?.(file, Math.min(bytes / (file.size || 1), 1));
    const { url } = await uploadToPresignedUrl(file, data.attributes, onProgress && report);
    const uploaded = { file, id: data.id, url };
    onUploaded?.(uploaded);
    return uploaded;
  }
  return Promise.all(Array.from(files, upload));
}
