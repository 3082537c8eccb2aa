// Which files a note takes, and how they are shown.
import type { CustomerNotesV2 } from '#src/clients/data/clientModels.ts';
import { __ } from '#src/clients/texts.ts';
import { isAcceptedAttachment, NOTE_ATTACHMENT_RULES } from '#src/clients/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { toAttachmentPreviewItem } from '#src/shared-ui/files/toAttachmentPreviewItem.ts';

/** The id of an attachment until the server has given it one. */
export const UPLOADING = 'uploading';

/** A name's stem, and its last extension with the point. */
export const FILE_NAME_PARTS_PATTERN = /(.+?)(\.[^.]*$|$)/;

/**
 * The accepted types joined with commas, the form that a file input's `accept` takes.
 */
export const ACCEPTED_FILES = NOTE_ATTACHMENT_RULES.acceptedTypes.join(',');

export const fileKindOf = (type: string) => NOTE_ATTACHMENT_RULES.fileKinds[type] ?? '';

type Chosen = Pick<File, 'name' | 'type' | 'size'>;
type Attached = readonly { id: string; fileName: string }[];

/** The files that may be uploaded. Each reason for the others is told once. */
export function validateFiles<One extends Chosen>(files: readonly One[], current: Attached): One[] {
  // Reasons are collected in a set, so five files of a wrong format lead to one message.
  const problems = new Set<'format' | 'size'>();
  const accepted = files.filter((file) => {
    // The first reason that applies decides, so a file with a wrong format that is also too large
    // is reported only for its format. The name is compared only with entries still uploading; a
    // finished file doesn't block another of the same name.
    if (!isAcceptedAttachment(file)) problems.add('format');
    else if (current.some(({ id, fileName }) => id === UPLOADING && fileName === file.name))
      toastService.addWarningToast(__('A file is currently uploading.'));
    else if (file.size > NOTE_ATTACHMENT_RULES.maxBytes) problems.add('size');
    else return true;
    return false;
  });
  if (problems.has('format'))
    toastService.addWarningToast(__('Please use only JPG, JPEG, PNG, PDF or CSV file formats.'));
  // The size in this text is fixed, so it has to be changed together with `maxBytes`.
  if (problems.has('size')) toastService.addWarningToast(__('Please upload files below 10 MB.'));
  return accepted;
}

export function validateNoteAttachments<One extends Chosen>(files: readonly One[], current: Attached): One[] {
  if (!files.length) return [];
  // The limit applies to the whole choice, and files still uploading count too. If the limit is
  // 10, with 8 attached and 3 chosen, none of the 3 is taken.
  if (files.length + current.length <= NOTE_ATTACHMENT_RULES.maxFiles) return validateFiles(files, current);
  toastService.addWarningToast(__('You cannot upload more than 10 files for this note.'));
  return [];
}

/**
 * Pictures without an address are left out, while other files stay even without one. Without
 * `onRemove`, no remove handler is passed on.
 */
export const noteAttachmentPreviewItems = <Options extends object = object>(
  note: Pick<CustomerNotesV2, 'id'> & Partial<Pick<CustomerNotesV2, 'noteAttachments'>>,
  onRemove?: (attachmentId: string) => unknown,
  options?: Options,
) =>
  (note.noteAttachments ?? [])
    .map((attachment) => ({
      id: attachment.id,
      ...toAttachmentPreviewItem(
        attachment,
        note.id,
        onRemove && (({ id }) => onRemove(String(id))),
        options,
      ),
    }))
    .filter(({ isImage, url }) => !isImage || url);
