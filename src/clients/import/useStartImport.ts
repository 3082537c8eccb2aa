/*
 * Starts an import in two requests, the upload and then the order, and keeps what a retry needs:
 * the file's id and an idempotency key. If the start fails, it looks for an import with that file
 * id before it reports the error.
 */
import { useState } from 'react';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { __ } from '#src/clients/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { findImport, type ImportOrder, startImport, uploadImportFile } from './importApi.ts';
import { showProgress } from './importSteps.ts';

/** Uploads a file once, however often the start is tried, and goes on to the progress. */
export function useStartImport() {
  // Keyed by the File object itself. The weak keys let a file be freed once nothing else holds it.
  const [uploads] = useState(() => new WeakMap<File, string>());
  const withKey = useIdempotencyKey<ImportOrder>(async ({ fileId }) => Boolean(await findImport(fileId)));

  async function start(file: File, choices: Omit<ImportOrder, 'fileId'>) {
    const fileId = uploads.get(file) ?? (await uploadImportFile(file));
    // Stored before the order is sent, so that a failed start doesn't lose the upload.
    uploads.set(file, fileId);
    const order = { fileId, ...choices };
    try {
      return await withKey(order, (key) => startImport(order, key));
    } catch (error) {
      // The import may be running although no answer came.
      const running = await findImport(fileId).catch(() => undefined);
      // A failed lookup counts as no import, so the error that surfaces is the one from the start.
      if (running) return running;
      throw error;
    }
  }

  return (file: File, choices: Omit<ImportOrder, 'fileId'>) =>
    start(file, choices).then(showProgress, (error: unknown) =>
      reportCustomersError(
        error,
        __('The import couldn’t be started. Try again: no one will be imported twice.'),
      ),
    );
}
