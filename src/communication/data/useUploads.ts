/*
 * Keeps the files of one draft and their upload progress. The records live in the drafts store
 * under `key`, so an upload can report its progress there even after the component is gone. Each
 * goes from uploading to done or failed, and a failed one can be started again from the same
 * record.
 */
import { n__ } from '#src/communication/texts.ts';
import { CONNECT_LIMITS } from '#src/communication/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { useConnectDrafts } from './drafts.tsx';
import { refusalByServer, refusalOfFile } from './fileRules.ts';
import { attachmentOf, newUpload, type Upload } from './uploads.ts';

type Arrive = (upload: Upload, onProgress: (share: number) => void) => Promise<unknown>;

/** The files of one draft. Each leaves for the server as soon as it is chosen: by `arrive`, for the team's chat. */
export function useUploads(key: string, arrive: Arrive = attachmentOf) {
  const { setUploads } = useConnectDrafts()!.getState();

  // Looks the upload up in the current list, so progress for a file removed meanwhile changes
  // nothing.
  const change = (id: string, changes: Partial<Upload>) =>
    setUploads(key, (uploads) =>
      uploads.map((upload) => (upload.id === id ? { ...upload, ...changes } : upload)),
    );

  async function start(upload: Upload) {
    change(upload.id, { state: 'uploading', share: 0 });
    try {
      await arrive(upload, (share) => change(upload.id, { share }));
      change(upload.id, { state: 'done', share: 1 });
    } catch (error) {
      change(upload.id, { state: 'failed', refusal: refusalByServer(error, upload.file) });
    }
  }

  function addFiles(files: Iterable<File>) {
    // A set, so several files refused for the same reason give one toast.
    const refusals = new Set<string>();
    const chosen = Array.from(files).filter((file) => {
      const refusal = refusalOfFile(file);
      if (refusal) refusals.add(refusal);
      return !refusal;
    });
    const most = CONNECT_LIMITS.ATTACHMENTS;
    const added: Upload[] = [];
    // The room left is counted on the current list: with a limit of 10 and 8 files present, 5
    // chosen files add 2. The updater must run synchronously, as `added` is read right after.
    setUploads(key, (uploads) => {
      added.push(...chosen.slice(0, most - uploads.length).map(newUpload));
      return [...uploads, ...added];
    });
    if (added.length < chosen.length)
      refusals.add(
        n__('A message can have up to %{count} file.', 'A message can have up to %{count} files.', most),
      );
    for (const refusal of refusals) toastService.addErrorToast(refusal);
    for (const upload of added) void start(upload);
  }

  return {
    addFiles,
    retryUpload: (upload: Upload) => void start(upload),
    removeUpload: (id: string) => setUploads(key, (uploads) => uploads.filter((upload) => upload.id !== id)),
  };
}
