/** Sends a file to a storage that takes it from a form. Tells how many bytes have gone. */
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
    // `fetch` can't say how far it has come.
    const request = new XMLHttpRequest();
    const fail = () =>
      reject(new Error(`${file.name} couldn't be uploaded (${request.status || 'no answer'})`));
    // Who listens makes the browser ask the storage for leave first, so nobody does without a need.
    if (onProgress) request.upload.onprogress = ({ loaded }) => onProgress(loaded);
    request.onload = () => (request.status >= 200 && request.status < 300 ? resolve() : fail());
    request.onerror = fail;
    request.open('POST', url);
    request.send(form);
  });
}
