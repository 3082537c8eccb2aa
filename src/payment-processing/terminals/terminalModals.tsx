/*
 * Three modals, each opened by its own address: one renames a terminal, one turns on manual
 * charges, one introduces the request for a terminal. The first two look up their terminal by the
 * id in the route and render nothing without it. The third concerns no terminal yet and leads on
 * to the request wizard. Pricing is passed in from outside, and the fee is listed only once there
 * is one to show.
 */
import { useSelector } from 'react-redux';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SummaryList } from '#src/design-system/summary-list/SummaryList.tsx';
import type { WalletPricing } from '#src/payment-processing/fees/WalletPricing.ts';
import { formatOnlineTransactionFee } from '#src/payment-processing/shared/cardNotPresentPricing.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { CARD_TERMINAL_STEPS, cardTerminalsPath } from '#src/settings/paths.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { Terminal } from './Terminal.ts';
import { allowManualCharges, readTerminal, renameTerminal, terminalSelectors } from './terminalsApi.ts';

export const TERMINAL_NAME_MAX_LENGTH = 50;

/** The record that the modal's address names. If it is gone, the modal closes. */
function useOpenedTerminal({ match, closeModal }: RoutedModalProps) {
  const terminals = useSelector(terminalSelectors.getTerminals);
  // An id that matches no terminal gives undefined here, which is how useOpenedRecord learns that
  // the record is gone.
  return useOpenedRecord(
    terminals.find(({ id }) => id === match.params.terminalId),
    closeModal,
  );
}

interface TerminalName {
  label: string;
}

const Fields = FormBinding.of<TerminalName>();

/**
 * Refreshes the terminal, then takes its label from the store rather than from the answer. The
 * read must finish first, or the store would still give the old label. If the terminal is no
 * longer in the store, the label already known is used.
 */
async function readLabel({ id, label }: Terminal): Promise<TerminalName> {
  await readTerminal(id);
  return { label: terminalSelectors.getTerminal(store.getState(), id)?.label ?? label };
}

function RenameTerminal(modal: RoutedModalProps) {
  const terminal = useOpenedTerminal(modal);
  if (!terminal) return null;
  // The label is trimmed on saving, so “ Bar ” is stored as “Bar”.
  const save = saveAndClose<TerminalName>({
    save: ({ label }) => renameTerminal(terminal.id, label.trim()),
    done: __('Terminal renamed'),
    close: modal.closeModal,
  });
  // The form has the known label to start with, while stored tells it how to read the current one.
  return (
    <FormBinding
      initialValues={{ label: terminal.label }}
      stored={{ read: () => readLabel(terminal), tables: ['terminals'] }}
      onSubmit={save}
    >
      <SettingsModalForm title={__('Rename terminal')} width="medium" onClose={modal.closeModal}>
        <Fields.TextField
          name="label"
          label={__('Name')}
          description={__('The terminal appears at checkout under this name.')}
          maxLength={TERMINAL_NAME_MAX_LENGTH}
          validate={formValidators.requiredText(__('Enter a name'))}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

interface PricedModalProps extends RoutedModalProps {
  /** Undefined while it is loading. */
  pricing?: WalletPricing;
}

function EnableManualCharge({ pricing, ...modal }: PricedModalProps) {
  const terminal = useOpenedTerminal(modal);
  // Worked out before the early return below, because usePriceFormatter is a hook and has to run
  // on every render.
  const fee = formatOnlineTransactionFee(pricing, usePriceFormatter().formatPrice);
  if (!terminal) return null;

  // The check for a missing terminal above doesn't carry over into a hoisted function, hence the
  // assertion inside. The function is only reachable from a button that is rendered when the
  // terminal exists.
  async function enable() {
    try {
      await allowManualCharges(terminal!);
      toastService.addSuccessToast(__('Manual charges are on.'));
    } catch (error) {
      reportAndToastError(error);
    }
    // Runs after success and failure alike. Either way a toast tells the outcome, so the modal has
    // nothing left to show.
    modal.closeModal();
  }

  // While the pricing is loading, the line about the fee is simply absent and the other two stand
  // alone.
  return (
    <Modal isOpen title={__('Enable manual charges')} mobileHeight="hug" onClose={() => modal.closeModal()}>
      <Modal.Header description={terminal.label} />
      <Modal.Body>
        <Modal.Body.Section>
          <SummaryList>
            <SummaryList.Item>
              {__('Enter an amount on the terminal itself, without starting a sale at checkout.')}
            </SummaryList.Item>
            <SummaryList.Item>
              {__(
                'The charge is recorded as the location’s “Manual charge” service and appears in your reports.',
              )}
            </SummaryList.Item>
            {fee && <SummaryList.Item>{__('%{fee} for each manual charge', { fee })}</SummaryList.Item>}
          </SummaryList>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={modal.closeModal}>
            {__('Cancel')}
          </Button>
          <Button onAction={enable}>{__('Enable')}</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * Only informs: nothing is sent from here. Continue replaces the modal's address with the location
 * step of the request wizard, so Back doesn't reopen the modal.
 */
function RequestTerminalInfo({ pricing, closeModal }: PricedModalProps) {
  const fee = formatOnlineTransactionFee(pricing, usePriceFormatter().formatPrice);
  return (
    <Modal isOpen title={__('Request a terminal')} mobileHeight="hug" onClose={() => closeModal()}>
      <Modal.Header
        description={__('Tell us about your business, and we’ll find the right terminal for it.')}
      />
      <Modal.Body>
        <Modal.Body.Section>
          <SummaryList>
            <SummaryList.Item>
              {__('Takes cards (contactless or chip and PIN), phones and watches')}
            </SummaryList.Item>
            <SummaryList.Item>{__('Every payment is added to its sale automatically')}</SummaryList.Item>
            {fee && <SummaryList.Item>{__('%{fee} for each payment', { fee })}</SummaryList.Item>}
          </SummaryList>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={closeModal}>
            {__('Not now')}
          </Button>
          <Button onAction={() => redirectTo(cardTerminalsPath(CARD_TERMINAL_STEPS.LOCATION))}>
            {__('Continue')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The last argument names the route parameter that useOpenedTerminal reads as
 * match.params.terminalId, so the two have to change together.
 */
export const RenameTerminalModal = createModalRoute(RenameTerminal, 'edit', 'terminalId');
export const EnableManualChargeModal = createModalRoute(
  EnableManualCharge,
  'enable-manual-charge',
  'terminalId',
);
/**
 * Takes no parameter, as there is no terminal to look up.
 */
export const RequestTerminalInfoModal = createModalRoute(RequestTerminalInfo, 'request-terminal-modal-info');
