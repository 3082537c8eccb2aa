/*
 * Shows one stored note of a client with its files, and lets a person who may change it edit or
 * delete it in place. Choosing Edit takes a copy of the note's body and attachment ids, and while
 * that copy exists the card shows the editor instead of the plain content. On saving, the copy,
 * the typed content and a new reading of the note are joined before the patch is sent. If a save
 * finds the note gone, the card switches to a second way of saving, which creates a new note.
 */
import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CustomerNotesV2 } from '#src/clients/data/clientModels.ts';
import { framed, stack } from '#src/clients/drawer/drawerBlocks.tsx';
import { spreadRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { readRecord } from '#src/core/store/useRecord.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { useMayWriteNotes } from './AttachmentDropContext.tsx';
import { noteAttachmentPreviewItems } from './noteAttachments.ts';
import { NoteEditor } from './NoteEditor.tsx';
import { markNoteAsDeleted, noteSelectors } from './noteModels.ts';
import { customerNoteV2Body, handleNoteRequestError, type NoteContent, notesApi } from './notesApi.ts';
import { openFile, PictureViewer } from './PictureViewer.tsx';
import { useNoteImagePreviews } from './useNoteImagePreviews.ts';

const card = cx(framed, stack, css({ padding: '200' }));

interface NoteFrameProps {
  title: string;
  description?: string;
  menu?: ReactNode;
  children: ReactNode;
}

export const NoteFrame = ({ title, description, menu, children }: NoteFrameProps) => (
  <article className={card} data-qa="note">
    <div className={spreadRow}>
      <div>
        <Text font="body-s-semibold">{title}</Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {description}
        </Text>
      </div>
      {menu}
    </div>
    {children}
  </article>
);

/**
 * Files are reduced to their ids, as a note is sent, so the opened, typed and stored versions have
 * the same shape for the join in `save`.
 */
const contentOf = ({ body, noteAttachments }: CustomerNotesV2): NoteContent => ({
  body,
  attachments: noteAttachments.map(({ id }) => id),
});

/** Whether the person may change a note or file, depending on its author. */
export function useMayChange() {
  const mayWrite = useMayWriteNotes();
  const { manageAllNotes } = usePermissions();
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  // The right to write notes is needed in both cases; on top of it the person must manage all
  // notes or be the author. While the current employee is unknown, `me?.id` is undefined and
  // matches no author.
  return ({ employeeId }: { employeeId: string }) => mayWrite && (manageAllNotes || employeeId === me?.id);
}

export function NoteCard({
  note,
  author,
  onDeleted,
  onAddAgain,
}: {
  note: CustomerNotesV2;
  author?: string;
  onDeleted: () => void;
  /** Saves what was typed as a new note, if the edited note has been deleted. */
  onAddAgain: (content: NoteContent) => Promise<unknown>;
}) {
  const { id: noteId, displayAt } = note;
  const when = useBusinessFormats().dayAndTime(displayAt);
  const mayChange = useMayChange()(note);
  /** The note as it was when its editor was opened. */
  const [edited, setEdited] = useState<NoteContent>();
  const joinWithStored = useJoinWithStored<NoteContent>((name) => ({
    label: name === 'body' ? __('Note') : __('Files'),
  }));
  // Kept in the card and not in the store at first, because the list leaves out notes marked as
  // deleted.
  const [isGone, setGone] = useState(false);

  async function save(typed: NoteContent) {
    const { body, attachments } = typed;
    if (isGone) {
      // The deleted note's own files can't be attached again. If it had files 3 and 4 and the
      // editor now holds 4 and 8, only 8 goes into the new note.
      const deleted = new Set(note.noteAttachments.map(({ id }) => id));
      await onAddAgain({ body, attachments: attachments.filter((id) => !deleted.has(id)) });
      // Runs only after the new note is saved. If `onAddAgain` rejects, the card and its draft
      // stay for another try.
      return markNoteAsDeleted(noteId);
    }
    try {
      // The note is read again here so that changes made since the editor was opened take part in
      // the join.
      const stored = contentOf(await readRecord(CustomerNotesV2, noteId, notesApi.readCustomerNote));
      const joined = await joinWithStored({ before: edited!, mine: typed, stored });
      // Returning instead would look like a success to the editor, which would then clear its
      // files. The error leaves both the files and `edited` as they are.
      if (!joined) throw new Error('The person would rather look again.');
      // `displayAt` is passed on so the note keeps its time; `customerNoteV2Body` sends null when
      // it is left out.
      await notesApi.patchCustomerNote(
        noteId,
        customerNoteV2Body(joined.body, joined.attachments, displayAt),
      );
      setEdited(undefined);
    } catch (error) {
      // Removing the card would lose what was typed, so it stays until the editor is closed.
      if (refusalOf(error) === 'gone') setGone(true);
      // The editor's own `save` must see the failure, or it would go on to clear the attached
      // files.
      throw error;
    }
  }

  const remove = () =>
    confirm({
      title: __('Delete this note?'),
      content: __('Its files will be deleted too. This can’t be undone.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      // The failure handler is the second argument of `then`, so it handles a failed request but
      // not an error thrown by the success steps. A note that was already gone is also marked as
      // deleted there.
      onConfirm: () =>
        withOutcome(notesApi.deleteCustomerNote(noteId), { done: __('Note deleted') }).then(
          () => {
            markNoteAsDeleted(noteId);
            onDeleted();
          },
          (error: unknown) => handleNoteRequestError(error, { noteId }),
        ),
    }).catch(() => {});

  // The copy is made at the click. Later changes to `note` in the store therefore don't alter what
  // `save` passes as `before`.
  const actions = [
    { label: __('Edit'), onAction: () => setEdited(contentOf(note)) },
    { label: __('Delete'), onAction: remove, isDestructive: true },
  ];
  return (
    <NoteFrame
      title={author ?? __('Note')}
      description={when}
      menu={mayChange && <ActionsMenu label={__('Note from %{date}', { date: when })} actions={actions} />}
    >
      {edited ? (
        <NoteEditor
          customerId={note.customer}
          noteId={noteId}
          isGone={isGone}
          onSave={save}
          onCancel={() => (isGone ? markNoteAsDeleted(noteId) : setEdited(undefined))}
        />
      ) : (
        <Content note={note} />
      )}
    </NoteFrame>
  );
}

function Content({ note }: { note: CustomerNotesV2 }) {
  const [openId, setOpenId] = useState<string>();
  useNoteImagePreviews(note, note.displayAt, 'thumbnail');
  const previews = useSelector(noteSelectors.getCustomerNoteAttachmentPreviews);
  // A small version is matched by the attachment's id and replaces only the address that is shown.
  // Opening a file that isn't a picture still uses its own `url`.
  const fileList = noteAttachmentPreviewItems(note).map(({ id, title, url, isImage, fileType }) => ({
    title,
    isImage,
    fileType,
    url: previews.find((preview) => preview.id === id)?.url ?? url,
    onAction: () => (isImage ? setOpenId(id) : openFile(url)),
  }));
  return (
    <>
      {note.body && <FeedItem.Note>{note.body}</FeedItem.Note>}
      {fileList.length > 0 && <FeedItem.ExpandedFileList fileList={fileList} />}
      {openId && (
        <PictureViewer
          pictures={note.noteAttachments.filter(({ isImage, url }) => isImage && url)}
          openId={openId}
          onClose={() => setOpenId(undefined)}
        />
      )}
    </>
  );
}
