/*
 * Uploads files straight to a client's profile, from the file picker or dropped on the drawer.
 * Both ways lead to take, which validates the files and starts a separate upload for each accepted
 * one. The files under way are kept in state, both to show them as loading and to include them in
 * the next validation.
 */
import { useId, useState } from 'react';
import { stack } from '#src/clients/drawer/drawerBlocks.tsx';
import { __ } from '#src/clients/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { UploadIcon } from '#src/design-icons/UploadIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { AttachmentPreview } from '#src/shared-ui/files/AttachmentPreview.tsx';
import { FileInput } from '#src/shared-ui/files/FileInput.tsx';
import { DROP_PRIORITY, useAttachmentDropReceiver } from './AttachmentDropContext.tsx';
import { ACCEPTED_FILES, UPLOADING, validateFiles } from './noteAttachments.ts';
import { notesApi, presignNoteAttachments } from './notesApi.ts';

interface FileUploadProps {
  customerId: string;
  folderId: string | null;
  onUploaded: () => void;
}

/** Files without a note. Each is kept as soon as it has arrived, hidden from the client. */
export function FileUpload({ customerId, folderId, onUploaded }: FileUploadProps) {
  // Holds the File objects and not their names, so two files with the same name remain separate
  // entries.
  const [running, setRunning] = useState<readonly File[]>([]);

  async function upload(file: File) {
    // Uploads overlap, so the list is updated from its latest value. Using the value from this
    // render would lose files that were added meanwhile.
    setRunning((all) => [...all, file]);
    try {
      // Two steps: the first yields ids for the file, the second attaches those ids to the client.
      // If the first fails, the second is never sent.
      const ids = (
        await presignNoteAttachments([file], customerId, undefined, undefined, false, folderId)
      ).map(({ id }) => id);
      await notesApi.createCustomerFiles(
        {
          data: { type: 'customer-files', attributes: { ids } },
        },
        customerId,
      );
    } catch {
      toastService.addErrorToast(__('%{name} couldn’t be uploaded. Please try again.', { name: file.name }));
    }
    // Also after a failure, since the request may have worked without an answer.
    onUploaded();
    setRunning((all) => all.filter((other) => other !== file));
  }

  // The function has to stay the same between renders, because the drop receiver registers again
  // whenever it changes. Registering renders this component again, so a new function each time
  // would never settle.
  const take = useStableCallback((files: Iterable<File>) => {
    const current = running.map(({ name }) => ({ id: UPLOADING, fileName: name }));
    // The uploads aren't awaited, so they run side by side and a failed one doesn't hold up the
    // others.
    for (const file of validateFiles([...files], current)) void upload(file);
  });

  return (
    <div className={stack}>
      <FileInput
        multiple
        className={css({ '&&': { minHeight: '800' } })}
        label={__('Upload files')}
        dropOverLabel={__('Drop files here')}
        iconCustom={<UploadIcon color="accent" />}
        accept={ACCEPTED_FILES}
        isDragOver={useAttachmentDropReceiver(take, DROP_PRIORITY.TAB, useId())}
        onChange={take}
      />
      {running.length > 0 && (
        <AttachmentPreview>
          {running.map(({ name }, index) => (
            <AttachmentPreview.File key={index} fileName={name} loading />
          ))}
        </AttachmentPreview>
      )}
    </div>
  );
}
