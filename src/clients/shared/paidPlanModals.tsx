/*
 * Shows the dialogs that pause, resume or cancel one client's membership, with a note to the
 * client. The three exported modals differ only in their texts and their action, and hand both to
 * StatusModal. That one holds the note, calls the method of membershipsApi named like the action,
 * then updates the membership's status on this side where the action changes it at once, and
 * leaves.
 */
import { useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { fieldColumn } from './clientLayout.ts';
import { updateCustomerPaidPlanStatus } from './CustomerPaidPlanEntry.ts';
import { membershipsApi } from './membershipsApi.ts';

interface PaidPlanModalProps {
  /**
   * Used twice on confirming: in the address of the request and to find the membership whose
   * status is updated on this side.
   */
  paidPlanId: string;
  paidPlanName: string;
  customerName: string;
  /** The address to return to. */
  paidPlanDetailsUrl?: string;
  /**
   * Runs on closing, on going back and after a confirmed change, so it doesn't tell the host
   * whether anything was changed.
   */
  onExit?: () => void;
}

/**
 * `done` and `failed` don't appear in the dialog itself. They reach withOutcome together with the
 * request.
 */
type Words = Record<'title' | 'description' | 'noteDescription' | 'confirm' | 'done' | 'failed', string>;

export function PausePaidPlanModal(props: PaidPlanModalProps) {
  const { customerName, paidPlanName } = props;
  // Built while rendering, because the texts contain the names of the client and the membership.
  const words = {
    title: __('Pause membership'),
    description: __(
      'When you pause %{customerName}’s %{paidPlanName} membership, they won’t be able to redeem it in the salon or marketplace.',
      { customerName, paidPlanName },
    ),
    noteDescription: __('Your note will be sent to %{customerName} when you pause their membership.', {
      customerName,
    }),
    confirm: __('Pause'),
    done: __('Subscription paused'),
    failed: __('Membership couldn’t be paused, please try again later'),
  };
  return <StatusModal {...props} action="pause" words={words} />;
}

export function ResumePaidPlanModal(props: PaidPlanModalProps) {
  const { customerName, paidPlanName } = props;
  const words = {
    title: __('Resume membership'),
    description: __('Resume %{customerName}’s %{paidPlanName} membership to activate it now.', {
      customerName,
      paidPlanName,
    }),
    noteDescription: __('Your note will be sent to %{customerName} when you resume their membership.', {
      customerName,
    }),
    confirm: __('Resume'),
    done: __('Subscription resumed'),
    failed: __('Membership couldn’t be resumed, please try again later'),
  };
  return <StatusModal {...props} action="resume" words={words} />;
}

export function CancelPaidPlanModal(props: PaidPlanModalProps) {
  const { customerName, paidPlanName } = props;
  const words = {
    title: __('Cancel membership'),
    description: __(
      '%{customerName} can use their %{paidPlanName} membership until the last day they’ve paid for. It won’t be renewed after that.',
      { customerName, paidPlanName },
    ),
    noteDescription: __('Your note will be sent to %{customerName} when you cancel their membership.', {
      customerName,
    }),
    confirm: __('Cancel membership'),
    done: __('Membership canceled'),
    failed: __('Membership couldn’t be canceled, please try again later'),
  };
  return <StatusModal {...props} action="cancel" words={words} />;
}

/** What the modals make of a membership. Canceled, it goes on until its end. */
const STATUS_AFTER = { pause: 'paused', resume: 'active', cancel: undefined } as const;

/**
 * The keys of STATUS_AFTER serve as method names of membershipsApi and as parts of the qaTypes. A
 * new action therefore needs a method of the same name there that takes an id and a reason.
 */
function StatusModal({
  action,
  words,
  paidPlanId,
  paidPlanDetailsUrl,
  onExit,
}: PaidPlanModalProps & { action: keyof typeof STATUS_AFTER; words: Words }) {
  const isMobile = useIsMobile();
  const [customerNote, setCustomerNote] = useState('');

  // The address and onExit are independent: with both, the navigation starts first and onExit
  // follows; with one, only that happens.
  function leave() {
    if (paidPlanDetailsUrl) navigateBack(paidPlanDetailsUrl, { strict: true });
    onExit?.();
  }

  async function confirm() {
    // The note is sent as `reason`, and an untouched field sends an empty text. If this await
    // rejects, the lines below are skipped, so the status stays as it was and the dialog stays
    // open with the note still in it.
    await withOutcome(membershipsApi[action](paidPlanId, { reason: customerNote }), words);
    const status = STATUS_AFTER[action];
    // Pausing writes 'paused' and resuming writes 'active'. Cancelling has no status in the table
    // and skips this, since the membership goes on until the last paid day.
    if (status) updateCustomerPaidPlanStatus(paidPlanId, status);
    leave();
  }

  // `isOpen` is fixed, so the dialog disappears only when the host or the route stops rendering
  // it, which leave() sets off.
  return (
    <Modal
      isOpen
      size="wide"
      mobileHeight="full"
      title={words.title}
      qaType={`${action}-paid-plan-modal`}
      onClose={leave}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={fieldColumn}>
            <Text qaType="modal-description">{words.description}</Text>
            <TextArea
              name="customerNote"
              label={__('Note for client')}
              placeholder={__('Leave a note for your client')}
              description={words.noteDescription}
              showRequiredHint
              maxLength={1000}
              qaType="note-for-client-field"
              value={customerNote}
              onChange={({ target }) => setCustomerNote(target.value)}
            />
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        {isMobile && (
          <Button variant="secondary" size="l" isFull qaType={`drop-${action}-button`} onAction={leave}>
            {__('Go back')}
          </Button>
        )}
        <Button size="l" isFull qaType={`confirm-${action}-button`} onAction={confirm}>
          {words.confirm}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}
