/*
 * Shows what will be sent and what it costs, then takes the payment and hands the campaign over.
 * Costs are read first, and the form waits until they are there. Paying goes from the payment form
 * to payCampaign with an idempotency key, and a failed attempt is checked against the campaign's
 * status before it is reported. Leaving the step saves nothing and pays nothing.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  type CampaignCosts,
  payCampaign,
  readBlastMarketingCampaign,
  readCampaignCosts,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { campaignTitle } from '#src/marketing/blast-campaigns/campaignWords.ts';
import { EmailContentPreview } from '#src/marketing/email-campaign/EmailContentPreview.tsx';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_CHANNEL, CAMPAIGN_STATUS } from '#src/marketing/wire.ts';
import { BillingAndPaymentForm } from '#src/payment-processing/shared/BillingAndPaymentForm.tsx';
import {
  BillingPaymentMethodProvider,
  usePaymentMethodSelection,
} from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import type { PlatformPayment } from '#src/payment-processing/shared/PlatformPaymentMethodForm.tsx';
import { PaymentFormError } from '#src/payment-processing/shared/usePaymentFormSubmit.ts';
import { usePlatformPaymentSubmit } from '#src/payment-processing/shared/usePlatformPaymentSubmit.ts';
import { usePurchaseBilling } from '#src/payment-processing/shared/usePurchaseBilling.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { fillVariablePreviews } from '#src/shared-ui/rich-text/textVariables.ts';
import { paymentProblem } from './campaignCost.ts';
import { CampaignCost } from './CampaignCost.tsx';
import { CampaignStepForm } from './CampaignStepForm.tsx';
import { useCampaignWizard } from './CampaignWizardContext.ts';
import { SmsBoostSuggestionRow } from './SmsBoostSuggestionRow.tsx';
import { usePersonalizationVariables } from './usePersonalizationVariables.ts';

/**
 * This step's form has no values of its own. One constant keeps the same object across renders.
 */
const NO_ANSWERS = {};

/**
 * Taken from payCampaign's second parameter, so a change to what it accepts shows up here as a
 * type error.
 */
type CampaignOrder = Parameters<typeof payCampaign>[1];

/**
 * The one part of the raw answer that isHandedOver reads.
 */
interface CampaignAnswer {
  data: { attributes: { status: string } };
}

const words = { display: 'grid', gap: '100' } as const;
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
/**
 * Two columns only from the laptop width on; below it the preview falls under the rest.
 */
const sides = css({ alignItems: 'start', laptop: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } });

const isMail = ({ channel }: BlastMarketingCampaign) => channel === CAMPAIGN_CHANNEL.EMAIL;

/** What is sent, when and to whom. A mail is shown beside it. */
function WhatGoesOut({ campaign }: { campaign: BlastMarketingCampaign }) {
  const { dayAndTime } = useBusinessFormats();
  const { personalizationVariables } = usePersonalizationVariables();
  const { smsBody, smsBoostConfiguration, scheduledAt, segmentName } = campaign;
  // A mail has a text to show only when its SMS boost is enabled; other campaigns show theirs
  // whenever it isn't empty.
  const hasText = (!isMail(campaign) || smsBoostConfiguration.enabled) && smsBody;
  const when = scheduledAt ? dayAndTime(scheduledAt) : __('Send now');
  return (
    <Card>
      <Card.Section css={words}>
        <Text font="body-s-semibold">{campaignTitle(campaign)}</Text>
        {hasText && (
          <Text dir="auto" preWrap overflow="break">
            {fillVariablePreviews(smsBody, personalizationVariables)}
          </Text>
        )}
        <Text color="neutralFaded">{[when, segmentName ?? __('Selected clients')].join(DotCharacter)}</Text>
      </Card.Section>
    </Card>
  );
}

/** The last question before a campaign is handed over. */
export const PaymentStep = () => (
  <BillingPaymentMethodProvider>
    <CheckAndPay />
  </BillingPaymentMethodProvider>
);

function CheckAndPay() {
  const { money } = useBusinessFormats();
  const { campaign, setFinishing } = useCampaignWizard();
  const { data: costs, error, reload, retry } = useNewestRead(campaign.id, readCampaignCosts);

  /** If the answer got lost, the campaign itself says whether it was handed over, so that nobody pays twice. */
  async function isHandedOver() {
    // Reads the campaign again, because the one in the context dates from before the payment.
    const { body } = await readBlastMarketingCampaign<CampaignAnswer>(campaign.id);
    // Whatever status follows the draft counts as handed over.
    return body.data.attributes.status !== CAMPAIGN_STATUS.DRAFT;
  }
  // The key lets a repeated request for the same order be recognised as a repeat instead of a
  // second purchase.
  const withKey = useIdempotencyKey<CampaignOrder>(isHandedOver);
  const { profile, isBillingInformationSetUp, billingWaiting } = usePurchaseBilling();
  const { submit, ...forms } = usePlatformPaymentSubmit<PlatformPayment>();
  const { isLoading: isReadingMethods } = usePaymentMethodSelection();

  // Until the costs are read this is Number(undefined), which is NaN, so an unknown price is never
  // taken for a free one. "0.00" does count as free.
  const isFree = Number(costs?.total) === 0;

  async function pay({ total }: CampaignCosts, { setErrors }: Pick<FormHelpers<object>, 'setErrors'>) {
    // Comes before any request: once the campaign is no longer a draft, the page would otherwise
    // close the wizard in the middle of paying. After a success it stays set.
    setFinishing(true);
    try {
      // A free campaign skips the payment form altogether. Otherwise submit has to finish first,
      // since the order needs the preference it returns.
      const { paymentPreferenceId } = isFree
        ? { paymentPreferenceId: '' }
        : await submit(isBillingInformationSetUp);
      // Sends along the total that the button showed.
      const order = { paymentPreferenceId, total };
      await withKey(order, (key) => payCampaign(campaign.id, order, key));
      return true;
    } catch (failure) {
      // A failure of the payment form ends here, with no message set on this step and no status
      // check.
      if (failure instanceof PaymentFormError) {
        setFinishing(false);
        return false;
      }
      // An error may hide a success, for example when the connection broke after the order
      // arrived. If the check fails as well, the campaign counts as not handed over and the error
      // is shown.
      if (await isHandedOver().catch(() => false)) return true;
      setFinishing(false);
      setErrors({ _error: paymentProblem(failure) });
      // Not awaited, so the message appears at once while the costs are read anew for the next
      // attempt.
      void reload();
      return false;
    }
  }

  return (
    <CampaignStepForm
      width={isMail(campaign) ? 'medium' : undefined}
      title={isFree ? __('Check and send') : __('Review and pay')}
      initialValues={NO_ANSWERS}
      waiting={((!costs || isReadingMethods) && { error, retry }) || (!isFree && billingWaiting)}
      goToNextButtonLabel={
        costs && (isFree ? __('Send') : __('Pay %{amount}', { amount: money(costs.total) }))
      }
      save={async (_, saving) => saving.isExiting || pay(costs!, saving)}
    >
      <div className={cx(column, isMail(campaign) && sides)}>
        <div className={column}>
          <WhatGoesOut campaign={campaign} />
          {costs && (
            <CampaignCost costs={costs}>
              <SmsBoostSuggestionRow {...costs} />
            </CampaignCost>
          )}
          {!isFree && (
            <BillingAndPaymentForm
              {...forms}
              amount={costs?.total}
              profile={profile}
              onSuccess={(payment) => payment}
            />
          )}
        </div>
        {isMail(campaign) && <EmailContentPreview campaignId={campaign.id} subject={campaign.emailSubject} />}
      </div>
    </CampaignStepForm>
  );
}
