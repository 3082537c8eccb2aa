/*
 * Frames a choice of languages in a modal, while the caller supplies the choices and decides when
 * it is open.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/clients/texts.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

interface ChangeLanguageModalProps {
  isOpen: boolean;
  onClose: () => void;
  /** The languages to choose from. */
  children: ReactNode;
}

/**
 * `modal` holds `isOpen` and `onClose`, passed on unchanged, so no state is kept here.
 */
export const ChangeLanguageModal = ({ children, ...modal }: ChangeLanguageModalProps) => (
  <Modal size="wider" title={__('Change language')} {...modal}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <Text as="h3" font="header-xs-semibold" mb="150">
          {__('Available languages')}
        </Text>
        {children}
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);
