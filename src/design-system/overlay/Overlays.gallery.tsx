/*
 * Shows how layers stack, using a drawer that holds a dialog, which in turn has a menu and raises
 * toasts. `Sale` owns the open state of both the drawer and the dialog, and `SendReceipt` only
 * asks for changes through `setOpen`. Sending always ends in an error toast whose button retries
 * and then reports success. A second example dims a plain box.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Toast } from '#src/design-system/toasts/Toast.tsx';
import { useToast } from '#src/design-system/toasts/ToastContext.ts';
import { Overlay } from './Overlay.tsx';

function SendReceipt({ isOpen, setOpen }: { isOpen: boolean; setOpen: (isOpen: boolean) => void }) {
  const { addToast } = useToast();
  // Counts presses of both Send and Retry. The dialog shows the number, which makes it visible
  // whether a press on the toast's button got through while the dialog was open.
  const [attempts, setAttempts] = useState(0);

  function send() {
    setAttempts((count) => count + 1);
    // `remove` is assigned only when `addToast` returns, so the callback may use it in `retry`,
    // which runs on a later press, but must not call it while drawing the toast.
    const remove = addToast((toast) => {
      const retry = () => {
        remove();
        // `retry` belongs to the render in which Send was pressed, where `attempts` may still be
        // 0. Updating from `count` makes Send and then Retry give 2, where `attempts + 1` would
        // give 1 again.
        setAttempts((count) => count + 1);
        addToast((next) => <Toast {...next}>Receipt sent</Toast>);
      };
      const action = (
        <Button size="s" onAction={retry}>
          Retry
        </Button>
      );
      // The props handed to the callback are spread first, so the settings after them win.
      return (
        <Toast {...toast} variant="danger" persistent primaryAction={action}>
          The receipt could not be sent.
        </Toast>
      );
    });
  }

  // The caller places it far above the drawer; its menu still has to be on top.
  return (
    <Modal title="Send receipt" isOpen={isOpen} setOpen={setOpen} unsafeStyle={{ zIndex: 10001 }}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <Flex direction="vertical" gap="200" alignItems="start">
            <Text as="output">Attempts: {attempts}</Text>
            <Dropdown
              triggerComponent={(ref, props) => (
                <Button ref={ref} {...props} variant="secondary">
                  Language
                </Button>
              )}
            >
              <Dropdown.Item key="en" textValue="English">
                <DropdownItems.Inline title="English" />
              </Dropdown.Item>
              <Dropdown.Item key="de" textValue="German">
                <DropdownItems.Inline title="German" />
              </Dropdown.Item>
            </Dropdown>
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button onAction={send}>Send</Button>
      </Modal.Footer>
    </Modal>
  );
}

function Sale() {
  const [isOpen, setOpen] = useState(false);
  // Kept apart from `isOpen`: closing the drawer doesn't reset it. It lives here because the
  // button that opens the dialog is in the drawer's body, outside `SendReceipt`.
  const [isSending, setIsSending] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Open sale
      </Button>
      <Drawer isOpen={isOpen} onClose={() => setOpen(false)}>
        <Drawer.View.Primary>
          <Drawer.HeaderFlow
            content={<Drawer.HeaderFlow.Title label="Sale 320" />}
            suffix={<Drawer.HeaderFlow.Close />}
          />
          <Drawer.Body isPadded>
            <Button variant="secondary" onAction={() => setIsSending(true)}>
              Send receipt
            </Button>
          </Drawer.Body>
        </Drawer.View.Primary>
        <SendReceipt isOpen={isSending} setOpen={setIsSending} />
      </Drawer>
    </>
  );
}

/**
 * Each entry pairs a name with a component. The dimmed box sets `position: 'relative'` so that the
 * overlay covers just that box and its text.
 */
export default {
  'Drawer, dialog, menu': Sale,
  'A dimmed box': () => (
    <Flex padding="400" css={{ position: 'relative' }}>
      Last month
      <Overlay />
    </Flex>
  ),
};
