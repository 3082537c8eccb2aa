/*
 * Lets someone edit the text of a note in a dialog that has its own route. The route carries only
 * the note's id, and the text comes from the notes that the parent passes in. Saving sends the
 * trimmed text, then tells the parent and closes the dialog.
 */
import { useState } from 'react';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import {
  buildSaleActivityNoteUpdateBody,
  pointOfSalesApi,
} from '#src/checkout/sale-drawer/pointOfSalesApi.ts';
import { requiredValidator } from '#src/checkout/sale-drawer/saleFormParts.tsx';
import { __ } from '#src/checkout/texts.ts';
import { SALE_NOTE_LIMIT } from '#src/checkout/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface Note {
  id: string;
  text: string | null;
}

interface EditNoteProps {
  /** The notes by their ids. */
  notes: Partial<Record<string, Note>>;
  onSaved: () => void;
}

function EditNote({ notes, onSaved, match, closeModal }: EditNoteProps & RoutedModalProps) {
  // The name has to match the parameter given to `createModalRoute` below.
  const id = match.params.noteId!;
  // Stays undefined until the first change or save, so the field follows the stored note even if
  // the notes arrive after the dialog opens.
  const [typed, setTyped] = useState<string>();
  const text = typed ?? notes[id]?.text ?? '';
  const error = requiredValidator(__('Note'))(text);

  async function save() {
    // Marks the field as touched, so that saving an untouched empty note reveals the error that
    // was held back.
    setTyped(text);
    if (error) return;
    await withOutcome(
      pointOfSalesApi.patchSaleActivityNote(id, buildSaleActivityNoteUpdateBody({ text: text.trim() })),
      {
        done: __('Note updated'),
        failed: __('The note couldn’t be saved. Please try again.'),
      },
    );
    onSaved();
    closeModal();
  }

  return (
    <CheckoutDialog title={__('Edit note')} submitLabel={__('Save')} onSubmit={save} onClose={closeModal}>
      <TextArea
        label={__('Note')}
        isLabelHidden
        maxLength={SALE_NOTE_LIMIT}
        value={text}
        error={typed === undefined ? undefined : error}
        onChange={({ target }) => setTyped(target.value)}
      />
    </CheckoutDialog>
  );
}

export const EditNoteModal = createModalRoute(EditNote, 'edit-note', 'noteId');

export function useEditNoteModal() {
  const [selectedNote, setSelectedNote] = useState<Note | null>(null);
  function goToEditNoteModal(note?: Note | null) {
    // Calling this without a note clears the selection and doesn't navigate.
    setSelectedNote(note ?? null);
    if (note) EditNoteModal.navigateTo([note.id]);
  }
  return { goToEditNoteModal, selectedNote };
}
