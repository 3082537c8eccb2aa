/*
 * Shows modals in their typical forms, each behind a button that opens it. The default export maps
 * a label to a function without props, which renders an `Opener` with one modal inside. The opener
 * owns the open state and hands it to a draw function. A press on its button sets the state to
 * true, and closing the modal or pressing a button in it sets it back to false through the same
 * setter.
 */
import { type ReactNode, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ConfirmationModal } from './ConfirmationModal.tsx';
import { Modal, type ModalProps } from './Modal.tsx';
import { SideSheet } from './SideSheet.tsx';

type Draw = (state: { isOpen: boolean; setOpen: (isOpen: boolean) => void }) => ReactNode;

/**
 * Calls `children` on each render, also while closed, instead of adding the modal only when it is
 * open. The modal thus stays mounted when `isOpen` turns false and can play its exit before it
 * renders nothing. Each opener has its own state, so opening one leaves the others closed.
 */
function Opener({ label, children }: { label: string; children: Draw }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        {label}
      </Button>
      {children({ isOpen, setOpen })}
    </>
  );
}

/**
 * Counts down to put the latest visit first: index 0 gives visit 24 and index 23 gives visit 1.
 * The number makes each text different, which is why the texts can serve as React keys below.
 */
const NOTES = Array.from(
  { length: 24 },
  (_, index) => `Visit ${24 - index}: toner 9.1 with 6 vol for 12 minutes.`,
);

/**
 * Takes `setOpen` out of the props because the footer's buttons need it as well as the modal. The
 * rest is spread last, so a `title` passed in would replace the one set here.
 */
function Visits({ setOpen, ...rest }: ModalProps & { setOpen: (isOpen: boolean) => void }) {
  return (
    <Modal title="Colour history of Chloé Dubois" setOpen={setOpen} {...rest}>
      <Modal.Header description="What was mixed at each visit, the latest first." />
      <Modal.Body>
        <Modal.Body.Section>
          {NOTES.map((note) => (
            <Text key={note} mb="150">
              {note}
            </Text>
          ))}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" onAction={() => setOpen(false)}>
          Cancel
        </Button>
        <Button onAction={() => setOpen(false)}>Add a note</Button>
      </Modal.Footer>
    </Modal>
  );
}

export default {
  Dialog: () => <Opener label="Colour history">{(state) => <Visits {...state} />}</Opener>,
  Wide: () => (
    <Opener label="Wide history">{(state) => <Visits size="wide" compactHeader {...state} />}</Opener>
  ),
  Wider: () => (
    <Opener label="Theme">
      {(state) => (
        <Modal size="wider" title="Choose a theme" mobileHeight="full" {...state}>
          <Modal.Preview preview={<Text font="header-l-semibold">Preview</Text>}>
            <Modal.Header />
            <Modal.Body>
              <Modal.Body.Section>
                <Text>The page takes the theme as soon as you save it.</Text>
              </Modal.Body.Section>
            </Modal.Body>
            <Modal.Footer>
              <Modal.Footer.Content>
                <Button onAction={() => state.setOpen(false)}>Save</Button>
              </Modal.Footer.Content>
            </Modal.Footer>
          </Modal.Preview>
        </Modal>
      )}
    </Opener>
  ),
  // Takes `setOpen` out of the state, so the spread passes on `isOpen` alone. Confirming and
  // closing are separate callbacks, and each has to set the state to false itself.
  Confirmation: () => (
    <Opener label="Delete template">
      {({ setOpen, ...state }) => (
        <ConfirmationModal
          title="Delete this template?"
          description="Messages that are already scheduled will still be sent."
          confirmButtonText="Delete"
          confirmButtonVariant="destructive"
          onConfirm={() => setOpen(false)}
          onClose={() => setOpen(false)}
          {...state}
        />
      )}
    </Opener>
  ),
  'Side sheet': () => (
    <Opener label="Preview voucher">
      {(state) => (
        <SideSheet title="Voucher preview" compactHeader {...state}>
          <SideSheet.Header />
          <SideSheet.Body>
            <Modal.Body.Section>
              <Text>£50.00 for any service at Fern & Fold.</Text>
            </Modal.Body.Section>
          </SideSheet.Body>
        </SideSheet>
      )}
    </Opener>
  ),
  'Full screen': () => (
    <Opener label="Set up payments">
      {({ isOpen, setOpen }) => (
        <Modal.FullScreen title="Set up payments" width="narrow" isOpen={isOpen} setOpen={setOpen}>
          <Modal.FullScreen.Header title="Set up payments" onClose={() => setOpen(false)} />
          <Modal.FullScreen.Container>
            {NOTES.map((note) => (
              <Text key={note} mb="300">
                {note}
              </Text>
            ))}
          </Modal.FullScreen.Container>
          <Modal.FullScreen.Footer>
            <Button onAction={() => setOpen(false)}>Continue</Button>
          </Modal.FullScreen.Footer>
        </Modal.FullScreen>
      )}
    </Opener>
  ),
};
