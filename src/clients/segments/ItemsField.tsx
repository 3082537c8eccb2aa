/*
 * Shows a field with a text summary of the selection and keeps one open flag for the dialog behind
 * it. The field's action sets the flag, which mounts the dialog; closing it or a failure caught by
 * the boundary clears the flag and unmounts it.
 */
import { useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import type { ItemsDialogProps } from './ItemsDialog.tsx';

/**
 * The dialog's module comes in through a dynamic import, while its props are imported as a type
 * only, which leaves no trace at runtime.
 */
const ItemsDialog = loadableWithRetry(() => import('./ItemsDialog.tsx'));

interface ItemsFieldProps extends Omit<ItemsDialogProps, 'onClose'> {
  isLabelHidden?: boolean;
  summary: string;
  error?: string;
}

/** Shows what is selected in a list that is too long for a popover, and opens the list. */
export function ItemsField({ isLabelHidden, summary, error, ...dialog }: ItemsFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <TextFieldPreview
        isLabelHidden={isLabelHidden}
        error={error}
        label={dialog.label}
        placeholder={__('Value')}
        value={summary}
        onAction={() => setIsOpen(true)}
      />
      {isOpen && (
        <AsideBoundary onFailure={close}>
          <ItemsDialog {...dialog} onClose={close} />
        </AsideBoundary>
      )}
    </>
  );
}
