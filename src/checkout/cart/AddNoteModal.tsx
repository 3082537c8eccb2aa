/*
 * Edits the note of a sale in a dialog behind the 'add-note' route. The field starts from the note
 * on the order, and what is typed lives in local state until the dialog is submitted. Saving sends
 * the trimmed text through the join first, hands the joined note to the cart actions next, and
 * closes the dialog last.
 */
import { useState } from 'react';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { useJoinWithOrder } from '#src/checkout/new-sale/useJoinWithOrder.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

function AddNote({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { updateNote } = useCheckoutCartActions();
  const [note, setNote] = useState(order.note);
  const join = useJoinWithOrder({
    order,
    toValues: (newest) => newest.note,
    failed: __('The note couldn’t be saved. Please try again.'),
    describe: () => ({ label: __('Note') }),
  });
  async function save() {
    const joined = await join(note.trim());
    // An empty string is a valid result here, so the check is for undefined and not for a falsy
    // value. On undefined nothing is sent and the dialog stays open with its text.
    if (joined === undefined) return;
    await withOutcome(updateNote(joined), { done: __('Sale note successfully updated') });
    closeModal();
  }
  return (
    <CheckoutDialog title={__('Sale note')} submitLabel={__('Save')} onSubmit={save} onClose={closeModal}>
      <TextArea
        label={__('Note')}
        isLabelHidden
        value={note}
        onChange={({ target }) => setNote(target.value)}
      />
    </CheckoutDialog>
  );
}

export const AddNoteModal = createModalRoute(AddNote, 'add-note');
