// Pictures that a location shows on the marketplace go straight to the storage, with a signature from the server.
import { FileUploader, type UploadSignature } from '#src/core/files/FileUploader.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { legacyPostJson } from '#src/core/rest/legacyPostJson.ts';
import { serviceAt } from '#src/core/startup/settings.ts';

export async function getUploadSignature(file: File, locationId: string) {
  const { fields, url } = await legacyPostJson<{ fields: Record<string, string>; url: string }>(
    `${serviceAt('LEGACY_API_URL')}/api/upload_signatures`,
    { filename: file.name, locationId },
  );
  return { ...fields, url } as UploadSignature;
}

/** Where a stored picture can be seen, by its place in the storage. */
export const imageSource = (remotePath: string) => moduleRegistry.getUtils().imageSource({ remotePath });

interface UploadCallbacks {
  /** From 0 to 100. */
  onProgress?: (percentage: number) => void;
  onCompletion: (key: string) => void;
  onError: (error: unknown) => void;
}

export function uploadLocationImage(
  file: File,
  locationId: string,
  { onProgress, onCompletion, onError }: UploadCallbacks,
) {
  const uploader = new FileUploader([file], locationId, getUploadSignature);
  uploader.registerProgressCallback(({ totalProgress }) => onProgress?.(totalProgress));
  uploader.registerCompletionCallback((_, { key }) => onCompletion(key));
  uploader.registerErrorCallback(onError);
  return uploader.startUpload();
}

/** Returns the picture's path in the storage. */
export const sendLocationImage = (file: File, locationId: string) =>
  new Promise<string>((resolve, reject) => {
    void uploadLocationImage(file, locationId, { onCompletion: resolve, onError: reject });
  });
