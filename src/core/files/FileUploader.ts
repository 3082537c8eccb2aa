import { postFile } from './postFile.ts';

/** A storage's address and the form fields to send there, as the signing service returns them. */
export type UploadSignature = Readonly<Record<string, string>> & { url: string };

type SignFile = (file: File, locationId: string) => Promise<UploadSignature>;

/** Sends a location's pictures straight to the storage: register the callbacks, then start. */
export class FileUploader {
  readonly #files: readonly File[];
  readonly #locationId: string;
  readonly #sign: SignFile;
  #onCompletion: (file: File, result: { key: string }) => void = () => {};
  #onProgress: (progress: { totalProgress: number }) => void = () => {};
  #onError: (error: unknown, file: File) => void = () => {};

  constructor(files: readonly File[], locationId: string, sign: SignFile) {
    this.#files = files;
    this.#locationId = locationId;
    this.#sign = sign;
  }

  /** `key` is the file's name in the storage. */
  registerCompletionCallback(callback: (file: File, result: { key: string }) => void) {
    this.#onCompletion = callback;
  }

  /** `totalProgress` goes from 0 to 100 over all files. */
  registerProgressCallback(callback: (progress: { totalProgress: number }) => void) {
    this.#onProgress = callback;
  }

  registerErrorCallback(callback: (error: unknown, file: File) => void) {
    this.#onError = callback;
  }

  /** Settles when every file has arrived or failed. */
  async startUpload(): Promise<void> {
    const total = this.#files.reduce((sum, { size }) => sum + size, 0) || 1;
    const sent = new Map<File, number>();
    const note = (file: File, bytes: number) => {
      // With its other fields, a form is a little longer than its file.
      sent.set(file, Math.min(bytes, file.size));
      const all = [...sent.values()].reduce((sum, part) => sum + part, 0);
      this.#onProgress({ totalProgress: Math.round((all / total) * 100) });
    };

    const upload = async (file: File) => {
      try {
        const { url, ...fields } = await this.#sign(file, this.#locationId);
        await postFile(url, fields, file, (bytes) => note(file, bytes));
        this.#onCompletion(file, { key: fields.key ?? '' });
      } catch (error) {
        this.#onError(error, file);
      }
    };
    await Promise.all(this.#files.map(upload));
  }
}
