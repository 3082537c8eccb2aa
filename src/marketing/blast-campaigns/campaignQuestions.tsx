/*
 * Builds the three dialogs that ask before a campaign is deleted or canceled or its offer is
 * ended. The dialogs share one component, made by questionAbout from a Question that holds the
 * texts and the server call; createModalRoute then ties it to a route whose campaignId names the
 * campaign. Confirming runs the call first and closes the dialog afterwards, so the caller's
 * onDone sees the server's new state. An ordinary failure keeps the dialog open for another try,
 * while a campaign that has moved on in the meantime closes it with a warning.
 */
import { useState } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/marketing/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { cancelCampaign, deleteCampaign, endOffer } from './blastMarketingApi.ts';

interface Question {
  qaType: string;
  title: string;
  description: string;
  confirmLabel: string;
  keepLabel: string;
  /**
   * Gets the campaignId from the route. A rejected promise is the sign of failure here; the
   * resolved value is ignored.
   */
  act: (campaignId: string) => Promise<unknown>;
  done: string;
  failed: string;
  /** Shown when somebody else, or the clock, was faster. */
  tooLate: string;
}

interface QuestionProps extends RoutedModalProps {
  onDone: () => unknown;
}

/**
 * Two answers count as too late: a refusal read as 'gone', and HTTP status 409, a conflict with
 * the current state. Trying again would not help in either case, so they are kept apart from
 * ordinary failures.
 */
const isTooLate = (error: unknown) =>
  refusalOf(error) === 'gone' || (error instanceof ApiRequestError && error.status === 409);

/** The dialog stays open, and shows a failure, until the server has done it. */
function questionAbout(describe: () => Question) {
  // describe runs at each render and not when the module loads, so the texts are looked up when
  // they are needed.
  return function CampaignQuestion({ match, closeModal, onDone }: QuestionProps) {
    const { qaType, title, description, confirmLabel, keepLabel, act, done, failed, tooLate } = describe();
    const [problem, setProblem] = useState('');

    async function confirm() {
      // Clears the message of an earlier attempt, so that an old failure is not shown while the
      // new call runs.
      setProblem('');
      try {
        await act(match.params.campaignId!);
        toastService.addSuccessToast(done);
      } catch (error) {
        if (!isTooLate(error)) {
          // An ApiRequestError is an answer that the dialog can show, so it is not reported from
          // here. Anything else is unexpected and goes to monitoring as well.
          if (!(error instanceof ApiRequestError)) reportError(error, {}, { area: 'blast-marketing' });
          setProblem(failed);
          return;
        }
        toastService.addWarningToast(tooLate);
      }
      // Reached after success and after a too-late answer, since in both cases the caller's list
      // may be out of date. The return above keeps an ordinary failure from getting here.
      closeModal();
      onDone();
    }

    return (
      <ConfirmationModal
        isOpen
        qaType={qaType}
        confirmQaType="confirm-confirmation-modal-dialog-button"
        title={title}
        description={description}
        confirmButtonText={confirmLabel}
        confirmButtonVariant="destructive"
        cancelButtonText={keepLabel}
        onConfirm={confirm}
        onClose={closeModal}
      >
        {problem && <Banner variant="error" description={problem} />}
      </ConfirmationModal>
    );
  };
}

export const DeleteCampaignModal = createModalRoute<Pick<QuestionProps, 'onDone'>>(
  questionAbout(() => ({
    qaType: 'delete-campaign-modal',
    title: __('Delete this campaign?'),
    description: __('The draft will be permanently deleted.'),
    confirmLabel: __('Delete'),
    keepLabel: __('Keep it'),
    act: deleteCampaign,
    done: __('Campaign deleted'),
    failed: __('The campaign couldn’t be deleted. Please try again.'),
    tooLate: __('This campaign is no longer a draft.'),
  })),
  'delete-campaign',
  'campaignId',
);

export const CancelCampaignModal = createModalRoute<Pick<QuestionProps, 'onDone'>>(
  questionAbout(() => ({
    qaType: 'cancel-scheduled-campaign-modal',
    title: __('Cancel this campaign?'),
    description: __(
      'It won’t be sent, and we’ll refund what you paid. You’ll find the campaign in your drafts.',
    ),
    confirmLabel: __('Cancel campaign'),
    keepLabel: __('Keep it'),
    act: cancelCampaign,
    done: __('Campaign canceled'),
    failed: __('The campaign couldn’t be canceled. It will still be sent. Please try again.'),
    tooLate: __('This campaign has already gone out.'),
  })),
  'cancel-campaign',
  'campaignId',
);

export const EndOfferModal = createModalRoute<Pick<QuestionProps, 'onDone'>>(
  questionAbout(() => ({
    qaType: 'end-offer-modal',
    title: __('End this offer?'),
    description: __('Clients can’t book with it any more. Appointments that are booked keep their price.'),
    confirmLabel: __('End offer'),
    keepLabel: __('Keep it'),
    act: endOffer,
    done: __('Offer ended'),
    failed: __('The offer couldn’t be ended. Please try again.'),
    tooLate: __('This offer has already ended.'),
  })),
  'end-offer',
  'campaignId',
);
