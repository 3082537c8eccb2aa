/*
 * Holds the receptionist dialogs that open through a route: the warning about a transfer loop, the
 * warning about the monthly allowance and the guide to call forwarding. Each is wrapped as a modal
 * route, and the default export mounts them together for people with access to the business
 * settings. The two warnings share a pattern: turning one down snoozes it and then closes it,
 * while confirming leads to the place where the matter can be settled.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { navigateToTopUpBehindModal } from '#src/communication/automated-messages/topUpNavigation.ts';
import { RECEPTIONIST_ADD_ON_PATH, RECEPTIONIST_MODALS } from '#src/communication/paths.ts';
import { ForwardingGuide } from '#src/communication/receptionist-settings/ForwardingGuide.tsx';
import { detectEscalationLoop } from '#src/communication/receptionist/agentRules.ts';
import { useReceptionists } from '#src/communication/receptionist/agents.ts';
import { __ } from '#src/communication/texts.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  AI_RECEPTIONIST_BALANCE_WARNING_SNOOZE_KEYS,
  type BalanceWarning,
  snoozeBalanceWarning,
} from './balanceWarning.ts';
import { ESCALATION_LOOP_MODAL_QA, snoozeEscalationLoopWarning } from './escalationLoop.ts';
import { loopTexts, openTransfers } from './TransferLoopBanner.tsx';

function TransferLoopWarning({ closeModal }: RoutedModalProps) {
  // The loop is worked out again from the current receptionists, not taken from the route. If
  // there is no transfer number, the dialog shows nothing, even when its route is open.
  const { transferNumber } = detectEscalationLoop(useReceptionists().data);
  const help = HELP_CENTER_LINKS.CALL_FORWARDING;
  const dismiss = () => {
    snoozeEscalationLoopWarning();
    closeModal();
  };
  // Closes first and navigates afterwards. Unlike dismissing, this doesn't snooze the warning.
  const update = () => {
    closeModal({ redirect: true });
    openTransfers();
  };
  if (!transferNumber) return null;
  return (
    <ConfirmationModal
      isOpen
      qaType={ESCALATION_LOOP_MODAL_QA}
      {...loopTexts(transferNumber)}
      confirmButtonText={__('Update transfer number')}
      confirmQaType={`${ESCALATION_LOOP_MODAL_QA}-update-transfer-number`}
      onConfirm={update}
      cancelButtonText={__('Not now')}
      cancelQaType={`${ESCALATION_LOOP_MODAL_QA}-dismiss`}
      onCancel={dismiss}
      onClose={dismiss}
    >
      {help && (
        <Link
          text={__('Learn more')}
          linkTo={help}
          isExternal
          target="_blank"
          qaType={`${ESCALATION_LOOP_MODAL_QA}-learn-more`}
        />
      )}
    </ConfirmationModal>
  );
}

/**
 * Functions, so that the titles are translated when shown. A new kind of warning doesn't compile
 * until it has a title here.
 */
const BALANCE_TITLES: Record<BalanceWarning, () => string> = {
  low_balance: () => __('DI Vezavoriz is running low on minutes'),
  no_balance: () => __('DI Vezavoriz has no minutes left'),
  low_messages: () => __('DI Vezavoriz is running low on messages'),
  no_messages: () => __('DI Vezavoriz has no messages left'),
  low_both: () => __('DI Vezavoriz has nearly used up this month’s allowance'),
  no_both: () => __('DI Vezavoriz has used up this month’s allowance'),
};
const BALANCE_QA = 'ai-receptionist-balance-warning-modal';

/**
 * The kind comes from the route and can be any text. Looking at own keys only keeps out inherited
 * names such as "toString", which the "in" operator would let through.
 */
const isWarning = (kind: string | undefined): kind is BalanceWarning =>
  kind !== undefined && Object.hasOwn(AI_RECEPTIONIST_BALANCE_WARNING_SNOOZE_KEYS, kind);

function ReceptionistBalanceWarning({ match, closeModal }: RoutedModalProps) {
  const { editBillingInfo } = usePermissions();
  const { kind } = match.params;
  // An unknown kind shows nothing. Past this line the type is narrowed, which the title lookup and
  // the snoozing rely on.
  if (!isWarning(kind)) return null;
  const dismiss = () => {
    snoozeBalanceWarning(kind);
    closeModal();
  };
  // Going on snoozes the warning as well, whichever way it leads. Those who may edit billing get
  // to the top-up; the others are taken to the add-on page, and the button says "View usage" for
  // them.
  const goOn = () => {
    snoozeBalanceWarning(kind);
    if (editBillingInfo) navigateToTopUpBehindModal('receptionist');
    else {
      closeModal({ redirect: true });
      navigateTo(RECEPTIONIST_ADD_ON_PATH);
    }
  };
  return (
    <ConfirmationModal
      isOpen
      qaType={BALANCE_QA}
      title={BALANCE_TITLES[kind]()}
      description={
        kind.startsWith('no_')
          ? __('Your team will answer instead until next month, or until you top up.')
          : __('After that, your team will answer instead. Top up to keep DI Vezavoriz answering.')
      }
      confirmButtonText={editBillingInfo ? __('Top up') : __('View usage')}
      confirmQaType={editBillingInfo ? `${BALANCE_QA}-top-up` : undefined}
      onConfirm={goOn}
      cancelButtonText={__('Not now')}
      cancelQaType={`${BALANCE_QA}-dismiss`}
      onCancel={dismiss}
      onClose={dismiss}
    />
  );
}

/**
 * Created at module level so that the route components keep their identity between renders. The
 * balance route also names a parameter, "kind", which its dialog reads from the match to choose
 * the texts.
 */
const TransferLoopModal = createModalRoute(TransferLoopWarning, RECEPTIONIST_MODALS.TRANSFER_LOOP);
const BalanceModal = createModalRoute(ReceptionistBalanceWarning, RECEPTIONIST_MODALS.BALANCE, 'kind');
const ForwardingGuideModal = createModalRoute(ForwardingGuide, RECEPTIONIST_MODALS.FORWARDING);

/** They may open over any page. */
export default function ReceptionistModals() {
  // Without this permission not even the routes are mounted, so opening one of their addresses
  // shows no dialog.
  const { businessSettings } = usePermissions();
  if (!businessSettings) return null;
  return (
    <>
      <TransferLoopModal.Route />
      <BalanceModal.Route />
      <ForwardingGuideModal.Route />
    </>
  );
}
