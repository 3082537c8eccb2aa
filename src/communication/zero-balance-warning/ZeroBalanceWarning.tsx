/*
 * Shows a confirmation dialog on its own modal route and turns each way out of it into one answer
 * to the server. Topping up and closing acknowledge the warning, while the cancel button snoozes
 * it. Both kinds of answer go through `tell`, which leaves its promise in the shared
 * `answering.last`.
 */
import { navigateToTopUpBehindModal } from '#src/communication/automated-messages/topUpNavigation.ts';
import { ZERO_BALANCE_WARNING } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { answering, snoozeHere } from './snooze.ts';
import {
  automatedMessages_acknowledgeZeroBalanceWarning as Acknowledge,
  automatedMessages_snoozeZeroBalanceWarning as Snooze,
} from './zeroBalanceWarning.graphql.ts';

const QA = 'zero-balance-warning-modal';

/** A failure needs no message: the warning simply comes again. */
function tell(document: typeof Acknowledge | typeof Snooze) {
  // The catch is part of what is stored, so a failed mutation is reported here and doesn't reject
  // for whoever awaits `answering.last`. A newer answer replaces an older one, even one still on
  // its way.
  answering.last = orFail(mainGraphqlClient.mutation(document, {})).catch((error: unknown) =>
    reportError(error, {}, { area: 'automated-messages' }),
  );
  return answering.last;
}

function ZeroBalanceWarning({ closeModal }: RoutedModalProps) {
  function topUp() {
    navigateToTopUpBehindModal();
    void tell(Acknowledge);
  }
  async function snooze() {
    // Written before the request, so `isSnoozed` already holds while the answer is on its way, and
    // also if it fails. The dialog then stays open until the attempt has ended, well or badly.
    snoozeHere();
    await tell(Snooze);
    closeModal();
  }
  function close() {
    // Closing counts as having seen the warning, so nothing is snoozed in this browser. The dialog
    // doesn't wait for the server.
    closeModal();
    void tell(Acknowledge);
  }
  return (
    <ConfirmationModal
      isOpen
      qaType={QA}
      title={__('Your messages aren’t being sent')}
      description={__(
        'Your communication balance has run out. Top up to send text and WhatsApp messages again.',
      )}
      confirmButtonText={__('Top up')}
      confirmQaType={`${QA}-submit`}
      onConfirm={topUp}
      cancelButtonText={__('Remind me later')}
      cancelQaType={`${QA}-snooze`}
      onCancel={snooze}
      onClose={close}
    />
  );
}

const { Route } = createModalRoute(ZeroBalanceWarning, ZERO_BALANCE_WARNING);
export default Route;
