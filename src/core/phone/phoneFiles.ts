import { registerPlugin } from '@capacitor/core';
import { saveFile } from '#src/core/files/saveFile.ts';
import { isPhoneApp } from './bridge.ts';

type Directory = 'DATA' | 'CACHE' | 'DOCUMENTS';

interface FilesystemPlugin {
  writeFile(file: { path: string; data: string; directory: Directory }): Promise<{ uri: string }>;
}

interface FileOpenerPlugin {
  open(file: { filePath: string; contentType: string; openWithDefault: boolean }): Promise<void>;
}

const Filesystem = registerPlugin<FilesystemPlugin>('Filesystem');
const FileOpener = registerPlugin<FileOpenerPlugin>('FileOpener');

/** Returns the address of the written file. */
export async function writeFileToDirectory(
  path: string,
  data: string,
  directory: Directory = 'CACHE',
): Promise<string> {
  const { uri } = await Filesystem.writeFile({ path, data, directory });
  return uri;
}

/** Stores a file with the app's own files and lets the person choose what opens it. */
export async function writeAndOpenFile(path: string, data: string, contentType: string) {
  const filePath = await writeFileToDirectory(path, data, 'DATA');
  await FileOpener.open({ filePath, contentType, openWithDefault: false });
}

/** The whole content as a text; null when it can't be read. */
export const blobToDataUrl = (blob: Blob) =>
  new Promise<string | null>((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => resolve(null);
    reader.readAsDataURL(blob);
  });

/** Opens the file on a phone; in a browser, downloads it. */
export async function writeBlobAndOpenFile(path: string, content: BlobPart, contentType: string) {
  const blob = new Blob([content], { type: contentType });
  if (!isPhoneApp()) return saveFile(blob, path);
  const data = await blobToDataUrl(blob);
  if (data === null) throw new Error(`${path} can't be read`);
  return writeAndOpenFile(path, data, contentType);
}
