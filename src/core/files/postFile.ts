import { tellUploaded } from './tellUploaded.ts';

/** Sends a file to a storage that accepts form uploads. Reports how many bytes have been sent. */
export function postFile(
  url: string,
  fields: Readonly<Record<string, string | undefined>>,
  file: File,
  onProgress?: (bytes: number) => void,
): Promise<void> {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) if (value) form.append(name, value);
  // The storage ignores whatever follows the file.
  form.append('file', file, file.name);

  return new Promise((resolve, reject) => {
    // `fetch` can't report upload progress.
    const request = new XMLHttpRequest();
    const fail = () =>
      reject(new Error(`${file.name} couldn't be uploaded (${request.status || 'no answer'})`));
    // Listening for progress makes the browser send a preflight request, so it is done only when needed.
    if (onProgress) request.upload.onprogress = ({ loaded }) => onProgress(loaded);
    request.onload = () => {
      if (request.status < 200 || request.status >= 300) return fail();
      tellUploaded();
      resolve();
    };
    request.onerror = fail;
    request.open('POST', url);
    request.send(form);
  });
}
