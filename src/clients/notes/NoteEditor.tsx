/*
 * Edits the words and files of a note, either a stored one or a new one. Files upload as soon as
 * they are chosen, each on its own, and are listed with a placeholder id until the server's id
 * arrives; submitting is disabled until then. The caller's `onSave` receives the text and the ids,
 * and the list is cleared only once that succeeds. A guard inside the input compares the draft
 * with the stored note and asks before it is abandoned.
 */
import { use, useEffect, useId, useState } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/clients/texts.ts';
import { NOTE_ATTACHMENT_RULES } from '#src/clients/wire.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { AttachmentIcon } from '#src/design-icons/AttachmentIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FeedInput } from '#src/shared-ui/feeds/FeedInput.tsx';
import { FeedInputContext } from '#src/shared-ui/feeds/FeedInputContext.tsx';
import {
  AttachmentPreview,
  type AttachmentPreviewData,
  AttachmentPreviewItem,
} from '#src/shared-ui/files/AttachmentPreview.tsx';
import { FileInput } from '#src/shared-ui/files/FileInput.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { DROP_PRIORITY, useAttachmentDropReceiver } from './AttachmentDropContext.tsx';
import { ACCEPTED_FILES, UPLOADING, validateNoteAttachments } from './noteAttachments.ts';
import { noteSelectors } from './noteModels.ts';
import { type NoteContent, presignNoteAttachments } from './notesApi.ts';

/**
 * `key` stays the same for as long as the entry is listed, while `id` changes when an upload
 * finishes. Several uploads can share the placeholder id at once, so entries are found and removed
 * by `key`.
 */
interface Attached extends AttachmentPreviewData {
  key: string;
  id: string;
  fileName: string;
}

interface NoteEditorProps {
  customerId: string;
  /** The note to change; without one the editor writes new ones. */
  noteId?: string;
  /** Somebody else has deleted the note, so what was typed can only be saved as a new one. */
  isGone?: boolean;
  onSave: (content: NoteContent) => Promise<unknown>;
  onCancel?: () => void;
}

/** Words and files. Whatever fails, the rest stays. */
export function NoteEditor({ customerId, noteId, isGone, onSave, onCancel }: NoteEditorProps) {
  const note = useSelector((state: StoreState) => noteSelectors.getCustomerNoteByID(state, noteId));
  const stored = useSelector((state: StoreState) => noteSelectors.getCustomerNotesAttachments(state, noteId));
  // Filled from the store only on the first render, so a later change to the stored note doesn't
  // overwrite the person's choice. A picture without an address yet is listed like any other file,
  // by its name.
  const [attached, setAttached] = useState<readonly Attached[]>(() =>
    stored.map(({ id, fileName, isImage, url }) => ({
      key: id,
      id,
      fileName,
      isImage: isImage && url !== null,
      payload: (isImage && url) || fileName,
    })),
  );
  const [failedNames, setFailedNames] = useState<readonly string[]>([]);
  // One array for the life of the editor. It is changed in place, since adding an address needs no
  // new render.
  const [localAddresses] = useState<string[]>([]);
  // Object URLs hold on to their file until they are revoked. This waits for the unmount because
  // the previews use them while the editor is open.
  useEffect(() => () => localAddresses.forEach((address) => URL.revokeObjectURL(address)), [localAddresses]);

  const remove = (...keys: string[]) => setAttached((all) => all.filter(({ key }) => !keys.includes(key)));

  function upload(file: File) {
    const key = generateId();
    const isImage = NOTE_ATTACHMENT_RULES.imageTypes.includes(file.type);
    const payload = isImage ? URL.createObjectURL(file) : file.name;
    if (isImage) localAddresses.push(payload);
    // Listed before the upload starts, so the file shows as loading and counts towards the limit
    // on files.
    setAttached((all) => [...all, { key, id: UPLOADING, fileName: file.name, isImage, payload }]);
    // Each file gets its own call, so one failure doesn't affect the others. If the entry was
    // removed in the meantime, no `key` matches and the new id is dropped.
    presignNoteAttachments([file], customerId, ({ id, url }) => {
      if (url) localAddresses.push(url);
      setAttached((all) => all.map((one) => (one.key === key ? { ...one, id } : one)));
    }).catch(() => {
      // The entry must go, since its placeholder id would keep submitting disabled.
      remove(key);
      setFailedNames((names) => [...names, file.name]);
    });
  }

  // A new choice of files clears the messages about earlier failures. Picked and dropped files
  // both come through here.
  const attach = useStableCallback((files: Iterable<File>) => {
    setFailedNames([]);
    validateNoteAttachments([...files], attached).forEach(upload);
  });
  // A stored note's editor can be open together with the one for new notes, so the two register
  // with different priorities for dropped files.
  const isDragOver = useAttachmentDropReceiver(
    attach,
    noteId ? DROP_PRIORITY.EDITED_NOTE : DROP_PRIORITY.TAB,
    useId(),
  );

  async function save(body: string) {
    // If this rejects, the lines below don't run and the files stay attached.
    await onSave({ body, attachments: attached.map(({ id }) => id) });
    // Only the files that were submitted are removed. One that was added while the request was
    // running stays in the list.
    remove(...attached.map(({ key }) => key));
    setFailedNames([]);
  }

  // Ids are compared as one string, in order. With files 7 and 9 stored, removing 9 gives "7"
  // against "7,9", which counts as a change; so does an upload that is still running.
  const idsOf = (files: readonly { id: string }[]) => files.map(({ id }) => id).join();
  return (
    <FeedInput
      qaType={noteId ? 'note-editor' : 'new-note'}
      placeholder={noteId ? __('Edit note') : __('Write a note')}
      defaultValue={note?.body}
      submitText={noteId && !isGone ? __('Save') : __('Add note')}
      failedText={
        isGone
          ? __('Someone has deleted this note. You can save what you wrote as a new note.')
          : __('The note couldn’t be saved. Please try again.')
      }
      onSubmit={save}
      hasAttachments={attached.length > 0}
      isSubmitDisabled={attached.some(({ id }) => id === UPLOADING)}
      actions={
        <>
          <FileInput
            multiple
            label={__('Attach files')}
            dropOverLabel={__('Drop files here')}
            iconCustom={<AttachmentIcon color="accent" />}
            accept={ACCEPTED_FILES}
            isDragOver={isDragOver}
            onChange={attach}
          />
          {onCancel && (
            <Button variant="tertiary" onAction={onCancel}>
              {__('Cancel')}
            </Button>
          )}
        </>
      }
    >
      {attached.length > 0 && (
        <AttachmentPreview>
          {attached.map((one) => (
            <AttachmentPreviewItem
              key={one.key}
              qaType="note-attachment"
              attachment={one}
              loading={one.id === UPLOADING}
              tooltipTitle={__('Remove %{name}', { name: one.fileName })}
              onRemove={() => remove(one.key)}
            />
          ))}
        </AttachmentPreview>
      )}
      {failedNames.map((name, index) => (
        <Text key={index} role="alert" font="body-xs-medium" color="danger">
          {__('%{name} couldn’t be uploaded. Please try again.', { name })}
        </Text>
      ))}
      <DraftGuard savedText={note?.body} hasOtherFiles={idsOf(attached) !== idsOf(stored)} />
    </FeedInput>
  );
}

/** Asks before a draft is left behind. The editor of a stored note also takes the focus. */
function DraftGuard({ savedText, hasOtherFiles }: { savedText?: string; hasOtherFiles: boolean }) {
  // The typed text is held by the input's context, so this component has to be rendered inside
  // `FeedInput`.
  const { value, inputRef } = use(FeedInputContext);
  const { drawerPrefixPath, drawerSuffixPath } = use(DrawerContext);
  // Compared with undefined because a stored note may have files and an empty body, and it still
  // counts as stored.
  const isStored = savedText !== undefined;
  useEffect(() => {
    if (isStored) inputRef.current?.focus();
  }, [isStored, inputRef]);
  // Spaces around the typed text are ignored, so a new note with only blanks and no files doesn't
  // bring up the question.
  return (
    <UnsavedChangesPrompt
      promptWhen={hasOtherFiles || value.trim() !== (savedText ?? '')}
      basePath={drawerPrefixPath + DRAWER_SEGMENT + drawerSuffixPath}
    />
  );
}
