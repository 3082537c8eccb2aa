/*
 * Lets the user pick the terminal on which the client is asked for a tip. The terminals come from
 * the metadata of the order's terminal payment method, reduced to the active ones, and the request
 * names both the chosen terminal and that method. Without an active terminal the modal closes
 * itself and shows nothing. The tips step uses the same list to decide whether to offer this
 * dialog.
 */
import { useEffect } from 'react';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { type ChoosableTerminal, TerminalRow } from '#src/payment-processing/shared/TerminalRow.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/**
 * Takes the first method of this type; undefined if the order has none.
 */
const terminalMethodOf = (order: CheckoutOrder) =>
  order.paymentMethods.find(({ type }) => type === 'TERMINAL');

export function activeTerminalsOf(order: CheckoutOrder) {
  const metadata = terminalMethodOf(order)?.metadata;
  // Not all metadata has a `terminals` key, so the `in` check comes first. A missing method,
  // missing metadata or a missing key all give an empty list, and callers can filter or count
  // without a check of their own.
  return (metadata && 'terminals' in metadata ? metadata.terminals : []).filter(
    ({ stage }) => stage === 'ACTIVE',
  );
}

interface ChooseProps {
  terminals: readonly ChoosableTerminal[];
  onSelect: (terminal: ChoosableTerminal) => unknown;
  closeModal: () => void;
}

const ChooseTerminalModal = ({ terminals, onSelect, closeModal }: ChooseProps) => (
  <Modal isOpen title={__('Choose a terminal')} mobileHeight="hug" onClose={() => closeModal()}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <Flex direction="vertical" gap="150">
          {terminals.map((terminal) => (
            <TerminalRow key={terminal.id} terminal={terminal} onSelect={onSelect} />
          ))}
        </Flex>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

function SelectTerminalForTip({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { requestTerminalTip } = useCheckoutCartActions();
  const method = terminalMethodOf(order);
  const terminals = activeTerminalsOf(order);
  const hasNone = !terminals.length;
  // Closing changes state outside this component, so it waits for an effect and does not happen
  // during render. It also covers the case where the last active terminal disappears while the
  // dialog is open.
  useEffect(() => {
    if (hasNone) closeModal({ redirect: true });
  }, [hasNone, closeModal]);

  // Must stay below the hooks, which have to run on each render. The check on `method` also lets
  // `ask` read its id.
  if (!method || hasNone) return null;
  // Closes once the request has gone through. A rejection ends in `alreadyShown`, so the dialog
  // stays open and another terminal can be tried.
  const ask = (terminal: ChoosableTerminal) =>
    requestTerminalTip(terminal, method.id).then(() => closeModal(), alreadyShown);
  return <ChooseTerminalModal terminals={terminals} onSelect={ask} closeModal={closeModal} />;
}

export const SelectTerminalForTipModal = createModalRoute(SelectTerminalForTip, 'select-terminal-for-tip');
