import { writeBlobAndOpenFile } from '#src/core/phone/phoneFiles.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';

interface DownloadOptions {
  /** By default, the name that the server gives the file. */
  fileNameWithExtension?: string;
  /** The extension is added from the address. */
  fileName?: string;
  /** For files of our own services that need a signed-in person. */
  withCredentials?: boolean;
}

function nameFrom(url: string, fileName?: string): string {
  const last = new URL(url, location.href).pathname.split('/').at(-1) || 'download';
  return fileName ? fileName + (/\.\w+$/.exec(last)?.[0] ?? '') : last;
}

/** The file's name in the answer: "attachment; filename*=UTF-8''Sales%20today.csv". */
function nameIn({ headers }: Response): string | undefined {
  const [, encoded] = /filename\*=UTF-8''([^;]+)/i.exec(headers.get('Content-Disposition') ?? '') ?? [];
  return encoded && decodeURIComponent(encoded);
}

/** Settles once the file is among the browser's downloads, or open on the phone. */
export async function downloadFile(
  url: string,
  { fileNameWithExtension, fileName, withCredentials = false }: DownloadOptions = {},
): Promise<void> {
  const response = withCredentials
    ? await fetch(withCurrentWorkspace(url), {
        credentials: 'include',
        headers: { 'Accept-Language': getCurrentLanguage() },
      })
    : await fetch(url, { credentials: 'omit' });
  if (!response.ok) {
    throw new ApiRequestError(`The download answered ${response.status}.`, {
      status: response.status,
      body: undefined,
    });
  }
  const content = await response.blob();
  const name = fileNameWithExtension ?? (fileName ? undefined : nameIn(response)) ?? nameFrom(url, fileName);
  await writeBlobAndOpenFile(name, content, content.type);
}
