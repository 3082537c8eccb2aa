import { type ReactNode, useRef, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';

interface StoreEditorProps extends Pick<RoutedModalProps, 'closeModal'> {
  title: string;
  description: string;
  isDirty: boolean;
  /** Gives whether it is saved. What isn't stays open. */
  onSave: () => Promise<boolean>;
  /** Beside "Save". */
  summary?: string;
  children: ReactNode;
}

/** The dialog in which something about the store is changed. Every way out asks before changes are lost. */
export function StoreEditor({
  title,
  description,
  isDirty,
  onSave,
  summary,
  closeModal,
  children,
}: StoreEditorProps) {
  const [ownPath] = useState(() => currentHistory().location.pathname);
  const isSaved = useRef(false);
  async function save() {
    if (!(await onSave())) return;
    isSaved.current = true;
    closeModal();
  }
  return (
    <Modal isOpen size="wide" mobileHeight="full" title={title} onClose={closeModal}>
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>{children}</Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        {summary && (
          <Text as="output" color="neutralFaded" css={{ flex: '1' }}>
            {summary}
          </Text>
        )}
        <Button onAction={save}>{__('Save')}</Button>
      </Modal.Footer>
      <UnsavedChangesPrompt promptWhen={isDirty} basePath={ownPath} intentionalNavigationRef={isSaved} />
    </Modal>
  );
}
