/*
 * Shows whether a business takes card payments and lets a person change it. Enabling sends the
 * mutation straight from the card's button, while disabling first opens a routed modal that asks
 * for confirmation. Both ways go through one function that sends the new state and then reads the
 * provider again. No state is kept here: the card draws whatever isEnabled its parent passes, and
 * the result of a switch is told in toasts.
 */
import { providerApi } from '#src/core/entities/providerApi.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { reportAndToastError, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SummaryList } from '#src/design-system/summary-list/SummaryList.tsx';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { QUORVEL_PAY_MANUALLY_DISABLED } from '#src/payment-processing/wire.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { overview_switchCardPayments } from './overview.graphql.ts';
import { StatusHeadingBlock } from './overviewParts.tsx';

/** Afterwards the business's own record shows the new state. */
async function switchCardPayments(isEnabled: boolean) {
  await orFail(mainGraphqlClient.mutation(overview_switchCardPayments, { input: { isEnabled } }));
  // Waits for the mutation, so that the record read here is the one after the change. A rejection
  // above skips it.
  await providerApi.readProvider();
}

/**
 * Looks at the first GraphQL error only. An error without a graphQLErrors list, or with an empty
 * one, gives undefined, which matches no known code and so leads to the general message.
 */
const codeOf = (error: unknown) =>
  (error as { graphQLErrors?: { extensions: { code?: unknown } }[] }).graphQLErrors?.[0]?.extensions.code;

/**
 * Handles its own failures, so the button can call it without a catch. The success toast waits for
 * both the mutation and the new reading of the provider.
 */
async function switchOn() {
  try {
    await switchCardPayments(true);
    toastService.addSuccessToast(__('Card payments are on.'));
  } catch (error) {
    // The one code told apart is a block that another attempt won't lift, so its text sends the
    // person to support instead of asking them to try again.
    reportAndToastError(
      error,
      codeOf(error) === QUORVEL_PAY_MANUALLY_DISABLED
        ? __('Our team has disabled your card payments. Contact support to enable them again.')
        : __('Card payments couldn’t be enabled. Try again.'),
    );
  }
}

/**
 * Nothing is sent until Disable is pressed: Cancel and the modal's own closing just call
 * closeModal.
 */
function DisablePayments({ closeModal }: RoutedModalProps) {
  async function switchOff() {
    await withOutcome(switchCardPayments(false), {
      done: __('Card payments are off.'),
      failed: __('Card payments couldn’t be disabled. Try again.'),
    });
    // Reached only if the promise above resolves. If it rejects, the modal stays open and the
    // rejection ends in the empty catch at the button.
    closeModal();
  }
  return (
    <Modal isOpen title={__('Disable card payments?')} mobileHeight="hug" onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <SummaryList>
            <SummaryList.Item>
              {__('Clients won’t be able to pay by card in the salon or online.')}
            </SummaryList.Item>
            <SummaryList.Item>
              {__(
                'Clients won’t be asked for a deposit or a card when they book, even if your payment policy requires one.',
              )}
            </SummaryList.Item>
            <SummaryList.Item>{__('You can enable card payments again at any time.')}</SummaryList.Item>
          </SummaryList>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={closeModal}>
            {__('Cancel')}
          </Button>
          <Button variant="destructive" onAction={() => switchOff().catch(() => {})}>
            {__('Disable')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

// The part of the address after the page's own.
const [, words = ''] = CARD_PROCESSING_PATHS.DISABLE_PAYMENTS.split(`${CARD_PROCESSING_PATHS.ROOT}/`);
/**
 * With a root of /a and a path of /a/b, the second piece of the split is b, and that is what the
 * modal route is registered under. The root has to stay a prefix of the path.
 */
export const DisablePaymentsModal = createModalRoute(DisablePayments, words);

/**
 * In a vertical flex box a child would otherwise stretch to the full width.
 */
const START = { alignSelf: 'flex-start' } as const;

export const CardPaymentsSwitch = ({ isEnabled }: { isEnabled: boolean }) => (
  <Card>
    <Flex direction="vertical" gap="200" padding="200">
      <StatusHeadingBlock
        title={__('Take card payments')}
        tagVariant={isEnabled ? 'positive' : 'neutral'}
        tagText={isEnabled ? __('On') : __('Off')}
        content={
          isEnabled
            ? __('Clients can pay by card in the salon and online.')
            : __('Clients can’t pay by card until you enable card payments.')
        }
      />
      {isEnabled ? (
        <Button variant="secondary" css={START} onAction={() => DisablePaymentsModal.navigateTo()}>
          {__('Disable')}
        </Button>
      ) : (
        <Button css={START} onAction={switchOn}>
          {__('Enable')}
        </Button>
      )}
    </Flex>
  </Card>
);
