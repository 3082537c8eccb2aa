/*
 * Builds a small rename dialog and makes two modal routes from it. The dialog keeps no open state
 * of its own: closing it and pressing Done both call the closeModal it is given.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

function Rename({ closeModal }: RoutedModalProps) {
  return (
    <Modal isOpen title="Rename" onClose={closeModal} mobileHeight="hug">
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <TextField label="Name" />
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button onAction={closeModal}>Done</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

// The same modal, once for the page and once for a client.
export const RenamePageModal = createModalRoute(Rename, 'rename');
/**
 * A separate call gives this one a route component of its own, though the dialog and the name are
 * shared.
 */
export const RenameClientModal = createModalRoute(Rename, 'rename');
