/*
 * Guides somebody through sending a text campaign again: choosing the recipients, paying, and a
 * closing confirmation. One form spans the steps and carries the selection, the costs and the
 * payment from one to the next. The payment step first completes the payment form, stores its
 * result and only then submits the wizard's form, whose handler places the order. An order that
 * gets no answer is repeated once with the same key, so both requests can be recognised as one.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { getInitialsFromName } from '#src/design-system/avatar/getInitialsFromName.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  type CampaignCosts,
  readBlastMarketingCampaign,
  readRecipients,
  readRetargetingCosts,
  sendAgain,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { SelectedCampaignCard } from '#src/marketing/blast-campaigns/SelectedCampaignCard.tsx';
import { DEFAULT_AUDIENCE_SELECTION } from '#src/marketing/campaign-wizard/audienceSelection.ts';
import { isAnswered, paymentProblem } from '#src/marketing/campaign-wizard/campaignCost.ts';
import { CampaignCost } from '#src/marketing/campaign-wizard/CampaignCost.tsx';
import { CampaignReviewNotice } from '#src/marketing/campaign-wizard/CampaignReviewNotice.tsx';
import { ClientSelection } from '#src/marketing/campaign-wizard/ClientSelection.tsx';
import { campaignOverviewPath, campaignWizardPath } from '#src/marketing/paths.ts';
import { TextMessagePreview } from '#src/marketing/text-campaign/TextMessagePreview.tsx';
import { __, n__ } from '#src/marketing/texts.ts';
import type { AudienceSelection } from '#src/marketing/wire.ts';
import { BillingAndPaymentForm } from '#src/payment-processing/shared/BillingAndPaymentForm.tsx';
import { getBalancePaymentSource } from '#src/payment-processing/shared/getBalancePaymentSource.ts';
import {
  BillingPaymentMethodProvider,
  usePaymentMethodSelection,
} from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import type { PlatformPayment } from '#src/payment-processing/shared/PlatformPaymentMethodForm.tsx';
import { PaymentFormError } from '#src/payment-processing/shared/usePaymentFormSubmit.ts';
import { usePlatformPaymentSubmit } from '#src/payment-processing/shared/usePlatformPaymentSubmit.ts';
import { usePurchaseBilling } from '#src/payment-processing/shared/usePurchaseBilling.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardForm, WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';

/**
 * Costs and payment start as null and are filled in by the payment step. The order relies on both
 * being there, so the form mustn't be submitted from an earlier step.
 */
interface Retargeting {
  selection: AudienceSelection;
  /** The costs that the person saw before paying. */
  costs: CampaignCosts | null;
  payment: PlatformPayment | null;
}
interface StepProps {
  campaign: BlastMarketingCampaign;
}

const Fields = FormBinding.of<Retargeting>();

const useRetargeting = () => Fields.useFormContext();

const fields = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
const centred = css({ display: 'flex', justifyContent: 'center' });

/**
 * Opened by navigation rather than by local state. The wizard mounts its route once with the
 * loaded campaign, so the buttons in the steps need no campaign of their own.
 */
const PreviewModal = createModalRoute<StepProps>(
  ({ campaign, closeModal }: StepProps & RoutedModalProps) => (
    <Modal isOpen title={__('Preview')} onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={centred}>
            <TextMessagePreview {...campaign} />
          </div>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  ),
  'preview',
);

const RetargetingPreviewButton = () => (
  <Button variant="secondary" size="l" onAction={() => PreviewModal.navigateTo()}>
    {__('Preview')}
  </Button>
);

/**
 * The list of clients needs all three permissions. If one is missing, the selection can't be
 * changed here and keeps the form's value, which starts as the default audience.
 */
function RetargetingAudienceStep({ campaign }: StepProps) {
  const { value = DEFAULT_AUDIENCE_SELECTION, setValue } = Fields.useFormField('selection');
  // The question is spread last, so its page, search or sorting takes precedence over the sorting
  // by name given here.
  async function readPage(question: object) {
    const { recipients, total } = await readRecipients({
      campaignId: campaign.id,
      sortBy: 'name',
      sortOrder: 'asc',
      ...question,
    });
    // Recipients without a customerId can't be selected by id and are left out. Three recipients
    // of whom one has none give two clients, while the total is passed on as the server counted
    // it.
    const clients = recipients.flatMap(({ customerId, ...rest }) =>
      customerId ? [{ ...rest, id: customerId }] : [],
    );
    return { clients, total };
  }
  return (
    <WizardFormStep
      title={__('Who should get the message again?')}
      subtitle={__('Clients who don’t accept text messages are left out.')}
      options={<RetargetingPreviewButton />}
    >
      <SelectedCampaignCard campaignId={campaign.id} />
      <PermissionGate
        keys={['can_see_customer_details', 'can_see_customer_full_name', 'can_see_customer_contact_details']}
      >
        {(held) =>
          Object.values(held).every(Boolean) ? (
            <ClientSelection
              value={value}
              onChange={setValue}
              readPage={readPage}
              renderClient={({ id, name, contact }) => (
                <PersonLine
                  avatar={<ClientAvatar customerId={id} size="m" initials={getInitialsFromName(name)} />}
                  name={name}
                  detail={contact}
                />
              )}
            />
          ) : (
            <Text>{__('Everyone who got this message will get it again.')}</Text>
          )
        }
      </PermissionGate>
    </WizardFormStep>
  );
}

function RetargetingPaymentStep({ campaign }: StepProps) {
  const { money } = useBusinessFormats();
  const { values, setFieldValue, submitForm } = useRetargeting();
  const { profile, isBillingInformationSetUp, billingWaiting } = usePurchaseBilling();
  const { submit, ...forms } = usePlatformPaymentSubmit<PlatformPayment>();
  const { isLoading: isReadingMethods } = usePaymentMethodSelection();
  // A changed selection asks for new costs, because the selection is part of what is read.
  const {
    data: costs,
    error,
    retry,
  } = useNewestRead({ campaignId: campaign.id, selection: values.selection }, readRetargetingCosts);
  // The costs go into the form because two others need them there: the order sends the total that
  // was shown, and the last step names the number of recipients.
  useEffect(() => {
    if (costs) void setFieldValue('costs', costs);
  }, [costs, setFieldValue]);
  // True only for a known count of 0. While the costs are still being read it stays false, so the
  // message about nobody being reachable doesn't appear too early.
  const hasNobody = costs?.recipients === 0;

  // Has the payment form deliver its payment first and submits the wizard's form afterwards, which
  // runs the handler that places the order.
  async function pay() {
    try {
      // Awaited so that the payment is in the form's values before submitForm hands them to the
      // handler, which reads it without checking for null.
      await setFieldValue('payment', await submit(isBillingInformationSetUp));
    } catch (failure) {
      // The payment form has failed, so no order is placed and the person stays on this step.
      // Other failures are passed on to whoever called.
      if (failure instanceof PaymentFormError) return;
      throw failure;
    }
    await submitForm();
  }
  // The step waits for the costs and the payment methods first, offering the costs' own error and
  // retry, and for the billing details after that. With nobody to reach, a sentence replaces the
  // costs and the payment form.
  return (
    <WizardStepFrame
      onSubmit={pay}
      title={__('Payment')}
      subtitle={__('Choose how you would like to pay for your campaign.')}
      options={<RetargetingPreviewButton />}
      waiting={((!costs || isReadingMethods) && { error, retry }) || billingWaiting}
      nextButton={hasNobody ? null : undefined}
      goToNextButtonLabel={costs && __('Pay %{amount}', { amount: money(costs.total) })}
    >
      {hasNobody ? (
        <Text>{__('None of these clients can be reached by text message')}</Text>
      ) : (
        costs && (
          <div className={fields}>
            <FormBinding.FormError />
            <CampaignCost costs={costs} />
            <BillingAndPaymentForm
              {...forms}
              amount={costs.total}
              profile={profile}
              onSuccess={(payment) => payment}
            />
          </div>
        )
      )}
    </WizardStepFrame>
  );
}

function RetargetingDoneStep() {
  // The number comes from the costs shown before paying, not from the order's answer. It falls
  // back to 0 if no costs were stored.
  const sentMessages = useRetargeting().values.costs?.recipients ?? 0;
  return (
    <WizardStepFrame
      isSuccess
      title={__('Your campaign is on its way')}
      subtitle={n__(
        '%{count} client will get your message',
        '%{count} clients will get your message',
        sentMessages,
      )}
    >
      <CampaignReviewNotice isCampaignScheduled={false} />
    </WizardStepFrame>
  );
}

/** Keeps the campaign fresh until it has been sent again. */
function RetargetingCampaignRefresher({ campaignId, children }: { campaignId: string; children: ReactNode }) {
  const { currentStepIndex, totalStepCount } = useWizardContext();
  // With three steps the indexes 0 and 1 are refreshed, and index 2 is the last, as 2 + 1 equals
  // 3. An unknown index is treated as the first step.
  const isLast = (currentStepIndex ?? 0) + 1 === totalStepCount;
  useEffect(() => {
    // Runs on entering each step but the last. Without a step count there is nothing to refresh
    // for yet. A failed read is reported and leaves the steps in place.
    if (!isLast && totalStepCount)
      readBlastMarketingCampaign(campaignId).catch((error: unknown) =>
        reportAndToastError(error, undefined, { area: 'blast-marketing' }),
      );
  }, [campaignId, currentStepIndex, isLast, totalStepCount]);
  return children;
}

/** Sends a text message once more, to those who got it or to some of them. */
export default function BlastCampaignRetargetingWizard() {
  const { campaignId = '' } = useRouteParams();
  const {
    data: campaign,
    error,
    retry,
  } = useRecord(BlastMarketingCampaign, campaignId, readBlastMarketingCampaign);
  // One visit sends one order, whatever was changed after an answer got lost.
  const [idempotencyKey] = useState(generateId);

  // Submitting the form ends here. The payment step must have stored both the costs and the
  // payment beforehand, which is why neither is checked for null.
  async function pay({ selection, costs, payment }: Retargeting) {
    const paymentType = getBalancePaymentSource(payment!.paymentMethod);
    // A function rather than a promise, so the very same order can be sent a second time. The
    // shared idempotencyKey marks both as one order.
    const order = () =>
      sendAgain(campaignId, {
        ...selection,
        total: costs!.total,
        // Only a card or a bank on file is a saved choice. A balance is named as such.
        paymentPreferenceId: paymentType === 'card' ? payment!.paymentPreferenceId : undefined,
        idempotencyKey,
        paymentType,
      });
    // A failure that the server has answered goes straight to the catch below. One without an
    // answer leads to a single repeat, and if that fails as well, its failure is the one reported.
    try {
      // The second request only reports how the first one ended.
      await order().catch((failure: unknown) => (isAnswered(failure) ? Promise.reject(failure) : order()));
    } catch (failure) {
      // Every failure is turned into a form error under _error, so that its message can appear in
      // the payment step. The original failure is handed along as the last argument.
      const message = paymentProblem(failure);
      throw new ApiRequestError(message, { status: 422, body: { _error: message } }, failure);
    }
  }

  // There are no steps until the campaign has been read. Until then the wizard has only the
  // waiting state to show, including a notice of its own for a campaign that is gone. The form
  // wraps whichever step is shown, so its values last from the audience to the confirmation.
  return (
    <WizardModal
      title={__('Send again')}
      basePath={campaignWizardPath('retargeting', campaignId)}
      steps={
        campaign
          ? [
              { id: 'audience', content: <RetargetingAudienceStep campaign={campaign} /> },
              {
                id: 'payment',
                content: (
                  <BillingPaymentMethodProvider>
                    <RetargetingPaymentStep campaign={campaign} />
                  </BillingPaymentMethodProvider>
                ),
              },
              { id: 'done', content: <RetargetingDoneStep />, isResult: true },
            ]
          : []
      }
      waiting={{
        error,
        retry,
        failure: (
          <LoadFailure
            isWhole
            error={error}
            headers={{ gone: __('This campaign no longer exists') }}
            onRetry={retry}
          />
        ),
      }}
      onClose={() => navigateBack(campaignOverviewPath(campaignId), { strict: true })}
    >
      {(step) => (
        <WizardForm<Retargeting>
          initialValues={{ selection: DEFAULT_AUDIENCE_SELECTION, costs: null, payment: null }}
          onSubmit={pay}
        >
          <RetargetingCampaignRefresher campaignId={campaignId}>{step}</RetargetingCampaignRefresher>
          {campaign && <PreviewModal.Route campaign={campaign} />}
        </WizardForm>
      )}
    </WizardModal>
  );
}
