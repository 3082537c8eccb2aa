import { type ReactNode, useRef, useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';

const { Header, Container } = Modal.FullScreen;
const COLUMN = {
  maxWidth: '[720px]',
  width: 'fullWidth',
  marginInline: 'auto',
  paddingBlock: '[16px 48px]',
} as const;

interface OrderScreenProps {
  title: string;
  isDirty: boolean;
  /** A failure is told by whoever saves, and keeps the screen open. */
  onSave: () => Promise<unknown>;
  onClose: () => void;
  children: ReactNode;
}

/** The frame in which a list is put in order: nothing is stored before "Save". */
export function OrderScreen({ title, isDirty, onSave, onClose, children }: OrderScreenProps) {
  const isSaved = useRef(false);
  const [ownPath] = useState(location.pathname);
  async function save() {
    await onSave();
    isSaved.current = true;
    onClose();
  }
  return (
    <Modal.FullScreen isOpen title={title} onClose={onClose}>
      <Header title={title} onClose={onClose} suffix={<Button onAction={save}>{__('Save')}</Button>} />
      <Container>
        <Flex direction="vertical" gap="200" css={COLUMN}>
          {children}
        </Flex>
      </Container>
      <UnsavedChangesPrompt promptWhen={isDirty} basePath={ownPath} intentionalNavigationRef={isSaved} />
    </Modal.FullScreen>
  );
}
