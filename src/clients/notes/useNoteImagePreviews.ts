import { useEffect } from 'react';
import type { CustomerNotesV2 } from '#src/clients/data/clientModels.ts';
import { batchLoader } from '#src/core/rest/batchLoader.ts';
import { noop } from '#src/core/values/checks.ts';
import { notesApi } from './notesApi.ts';

const loaders = new Map<string, (id: string) => Promise<unknown>>();

function loaderFor(scope: string) {
  if (!loaders.has(scope))
    loaders.set(
      scope,
      batchLoader((ids) => notesApi.readNoteAttachmentPreviewList({ ids: ids.join(','), scope })),
    );
  return loaders.get(scope)!;
}

/** Requests the small versions of a note's pictures. The requests of all visible notes are sent together. */
export function useNoteImagePreviews(
  { noteAttachments }: CustomerNotesV2,
  reloadKey: unknown,
  scope: string | undefined,
) {
  useEffect(() => {
    if (!scope) return;
    // If this fails, the full-size pictures are used.
    for (const { id, isImage } of noteAttachments) if (isImage) loaderFor(scope)(id).catch(noop);
  }, [noteAttachments, reloadKey, scope]);
}
