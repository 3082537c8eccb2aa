/*
 * Lets the user write a note and attach files to it. A file is checked, previewed and uploaded as
 * soon as it is chosen or dropped; sending passes the text and the ids of the uploads to sendEntry
 * and hands the new entry to onSent. The attached list ties this together: an item without an id
 * is still uploading, and the note cannot be submitted until each one has its id.
 */
import { useState } from 'react';
import { AttachmentIcon } from '#src/design-icons/AttachmentIcon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FeedInput } from '#src/shared-ui/feeds/FeedInput.tsx';
import {
  AttachmentPreview,
  type AttachmentPreviewData,
  AttachmentPreviewItem,
} from '#src/shared-ui/files/AttachmentPreview.tsx';
import { FileInput } from '#src/shared-ui/files/FileInput.tsx';
import { useFileDragOver } from '#src/shared-ui/files/useFileDragOver.ts';
import { FILE_NAME_PATTERNS, validateFile } from '#src/shared-ui/files/validateFile.ts';
import { type Answers, type Entry, sendEntry, uploadFile } from './demoFeed.ts';

/**
 * The key identifies an item before the upload has given it an id, and tells apart two files of
 * the same name. The payload is an object URL for images and the file name for the rest.
 */
interface Attached extends AttachmentPreviewData {
  name: string;
  /** Set once the upload has finished. */
  id?: string;
  key: string;
}

/**
 * The limit is 5 × 1,048,576 = 5,242,880 bytes. The refusal text below names it as 5 MB, so the
 * two must change together.
 */
const RULES = { regExpVariant: 'files', maxSize: 5 * 2 ** 20 } as const;
/**
 * The keys are the results of validateFile, and each text completes a sentence that begins with
 * the file name.
 */
const REFUSALS = { extension: 'is no JPG, PNG, CSV or PDF file.', size: 'is larger than 5 MB.' };

export function FeedComposer({ answers, onSent }: { answers: Answers; onSent: (entry: Entry) => void }) {
  const [attached, setAttached] = useState<Attached[]>([]);
  const [problems, setProblems] = useState<string[]>([]);

  const tell = (problem: string) => setProblems((told) => [...told, problem]);
  // An object URL keeps its file in memory until it is revoked, so images need this step; other
  // files have no URL to release.
  function remove({ key, isImage, payload }: Attached) {
    // An upload may fail while its preview is still being read.
    if (isImage) setTimeout(() => URL.revokeObjectURL(payload), 5000);
    setAttached((all) => all.filter((one) => one.key !== key));
  }

  async function attach(file: File) {
    const { name } = file;
    const refusal = validateFile(file, RULES);
    // A refused file stops here, before it gets a preview or an upload.
    if (refusal) return tell(`${name} ${REFUSALS[refusal]}`);
    const isImage = FILE_NAME_PATTERNS.images.test(name);
    const added = {
      key: crypto.randomUUID(),
      name,
      isImage,
      payload: isImage ? URL.createObjectURL(file) : name,
    };
    // The item is added before the upload starts so that its preview can show as loading. Several
    // files may be attached at once, hence the updater form, which keeps one from overwriting
    // another.
    setAttached((all) => [...all, added]);
    try {
      const id = await uploadFile(answers, file);
      // If the item was removed during the upload, no key matches and the id is dropped, so a
      // removed file does not come back.
      return setAttached((all) => all.map((one) => (one.key === added.key ? { ...one, id } : one)));
    } catch {
      // Taking the failed item out also unblocks submitting, which would otherwise wait for an id
      // that never comes.
      remove(added);
      return tell(`${name} couldn’t be uploaded.`);
    }
  }

  // Old problems are cleared once for the whole batch, so that the files of one batch can each add
  // their own. The uploads run side by side, and the empty default covers a drop without files.
  function attachAll(files: Iterable<File> = []) {
    setProblems([]);
    for (const file of files) void attach(file);
  }
  const { highlight } = useFileDragOver((event) => attachAll(event.dataTransfer?.files));

  // If sendEntry fails, the lines after it are not reached and the attachments stay in place for
  // another try. The flatMap drops missing ids, which also narrows the type to plain strings.
  async function send(text: string) {
    onSent(
      await sendEntry(
        answers,
        text,
        attached.flatMap(({ id }) => id ?? []),
      ),
    );
    attached.forEach(remove);
    setProblems([]);
  }

  return (
    <FeedInput
      placeholder="Write a note"
      onSubmit={send}
      hasAttachments={attached.length > 0}
      isSubmitDisabled={attached.some(({ id }) => !id)}
      actions={
        <FileInput
          multiple
          label="Attach files"
          dropOverLabel="Drop files here"
          iconCustom={<AttachmentIcon color="accent" />}
          accept=".jpg,.jpeg,.png,.csv,.pdf"
          isDragOver={highlight}
          onChange={attachAll}
        />
      }
    >
      {attached.length > 0 && (
        <AttachmentPreview qaType="previews">
          {attached.map((one) => (
            <AttachmentPreviewItem
              key={one.key}
              attachment={one}
              loading={!one.id}
              tooltipTitle={`Remove ${one.name}`}
              onRemove={() => remove(one)}
              qaType="preview"
            />
          ))}
        </AttachmentPreview>
      )}
      {problems.map((problem, index) => (
        <Text key={index} role="alert" font="body-xs-medium" color="danger">
          {problem}
        </Text>
      ))}
    </FeedInput>
  );
}
