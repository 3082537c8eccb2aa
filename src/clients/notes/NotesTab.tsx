/*
 * Lists a client's notes page by page, with an editor for new ones above the list if the person
 * may write. The pages give the order and the ids, while the content of each card comes from the
 * store, so an update there shows without another request. Creating a note, whether from the top
 * editor or from a card whose note was deleted, goes through `add`, which reloads the pages
 * afterwards.
 */
import { useSelector } from 'react-redux';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import { useAuthorNames } from '#src/clients/drawer/useEmployeesForItems.ts';
import { usePages } from '#src/clients/drawer/usePages.ts';
import { __ } from '#src/clients/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { byId } from '#src/core/store/byId.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { useMayWriteNotes } from './AttachmentDropContext.tsx';
import { NoteCard } from './NoteCard.tsx';
import { NoteEditor } from './NoteEditor.tsx';
import { noteSelectors } from './noteModels.ts';
import { createNote, type NoteContent, readNotePage } from './notesApi.ts';

export function NotesTab() {
  const customerId = useOpenedClient().client.id;
  const mayWrite = useMayWriteNotes();
  // Leaves out notes marked as deleted. A row without an entry here gets no card, so a deleted
  // note disappears before the pages are reloaded.
  const known = byId(
    useSelector((state: StoreState) => noteSelectors.getNotesForCustomerID(state, customerId)),
  );
  const pages = usePages((after) => readNotePage(customerId, after), [customerId]);
  const nameOf = useAuthorNames(pages.rows);

  // Looks for the lost note on the first page by its text. Ids already listed are excluded, so an
  // older listed note with the same words isn't taken for it.
  const withKey = useIdempotencyKey<NoteContent>(async (lost) => {
    const shown = new Set(pages.rows?.map(({ id }) => id));
    const { rows } = await readNotePage(customerId);
    pages.reload();
    return rows.some(({ id, body }) => !shown.has(id) && body === lost.body);
  });
  async function add(content: NoteContent) {
    // A rejection skips the reload and reaches the editor, which keeps its files.
    await withKey(content, (key) => createNote(customerId, content, key));
    pages.reload();
  }

  return (
    <>
      {mayWrite && <NoteEditor customerId={customerId} onSave={add} />}
      <PagedList pages={pages} empty={<EmptyState about="documents" isWhole header={__('No notes')} />}>
        {(rows) =>
          rows
            .flatMap(({ id }) => known[id] ?? [])
            .map((note) => (
              <NoteCard
                key={note.id}
                note={note}
                author={nameOf(note.employeeId)}
                onDeleted={pages.reload}
                onAddAgain={add}
              />
            ))
        }
      </PagedList>
    </>
  );
}
