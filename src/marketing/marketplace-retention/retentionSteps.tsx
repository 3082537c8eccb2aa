/*
 * Holds the pages of the retention wizard, apart from the animation. ReasonStep stores the reason
 * and rewrites the rest of the plan from it; the pages that follow inform, make an offer or ask
 * for contact details. Moving between pages goes through the wizard, while every choice that ends
 * it goes through useFinish, with an outcome that says whether the business leaves or stays.
 * SuccessStep then turns that outcome into words. The pages share the answers, the locations and
 * the offer through useRetention.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { readMarketplaceFigures } from '#src/marketing/online-booking/marketplaceProfile.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import {
  RETENTION_OUTCOME as OUTCOME,
  RETENTION_REASONS,
  type RetentionReason,
} from '#src/marketing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ReasonSelection } from '#src/shared-ui/wizard/ReasonSelection.tsx';
import { AcceptDeclineList, StatisticsTiles } from '#src/shared-ui/wizard/stepBlocks.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { MarketplaceRetentionServiceFeeRate } from './retention.graphql.ts';
import { useRetention, useRetentionFlowPlan } from './RetentionContext.ts';
import { RetentionAnimationStep } from './RetentionAnimationStep.tsx';
import { stepsAfterReason } from './retentionPlan.ts';

const column = css({ display: 'grid', gap: '200' });

/**
 * Functions, so that a text is looked up when it is shown and not when the module loads. The
 * Record type asks for a label for every reason.
 */
const REASONS: Record<RetentionReason, () => string> = {
  fees: () => __('It costs too much'),
  few_clients: () => __('It doesn’t bring in enough clients'),
  wrong_clients: () => __('It doesn’t bring in the clients I want'),
  too_busy: () => __('I have enough clients'),
  closing: () => __('The location is closing'),
  other: () => __('Something else'),
};

const namesOf = (locations: ReturnType<typeof useRetention>['locations']) =>
  locations.map(teamNameOf).join(comma());

/** Ends the wizard; a failure is told, and the person stays. */
function useFinish() {
  const { finish } = useRetention();
  // The promise resolves after a failure too, so callers can't tell from it how things went. They
  // don't need to: on success, finish itself opens the last step.
  return (...end: Parameters<typeof finish>) =>
    finish(...end).catch((error: unknown) =>
      reportAndToastError(error, __('We couldn’t save your choice. Please try again.')),
    );
}

/** The button to go offline anyway, on every step before the end. */
function TakeOffline({ children = __('Take offline anyway') }: { children?: ReactNode }) {
  // Sends only the outcome and the answers already stored. What was typed into the form around it
  // is neither checked nor sent.
  const finish = useFinish();
  return (
    <div>
      <Button variant="secondary" onAction={() => finish(OUTCOME.OFFLINE)}>
        {children}
      </Button>
    </div>
  );
}

interface ReasonValues {
  /**
   * Null until something is picked; the form's check lets no null through to goOn.
   */
  reason: RetentionReason | null;
  note: string;
}

const ReasonForm = FormBinding.of<ReasonValues>();

export function ReasonStep() {
  const { wizardStore, setWizardStore, goTo, offer, locations } = useRetention();
  const { replaceFuture } = useRetentionFlowPlan();
  const { theme } = useTheme();
  // Kept from the first render. goOn changes the store while this form is still shown, and the
  // form shouldn't get new initial values from that. Someone who comes back finds the earlier
  // answer.
  const [initialValues] = useState<ReasonValues>({
    reason: wizardStore.reason ?? null,
    note: wizardStore.note,
  });
  // The animation lasts under two seconds, so its picture is fetched here, steps ahead, whether or
  // not the plan will include it.
  useEffect(() => RetentionAnimationStep.preloadImages(theme), [theme]);

  // The plan has to be changed before the move, as the next address must belong to a step in it.
  // With "fees" and an offer, the plan becomes REASON, MARKETPLACE_FEES_EXPLAINED, STATISTICS,
  // ANIMATION, DISCOUNT_OFFER, SUCCESS. Coming back to choose "too_busy" cuts it to REASON,
  // STATISTICS, SUCCESS.
  function goOn({ reason, note }: ReasonValues) {
    const future = stepsAfterReason(reason!, offer !== null);
    // A note written for "other" is dropped when another reason is chosen in the end.
    setWizardStore({ reason: reason!, note: reason === 'other' ? note : '' });
    replaceFuture('REASON', future);
    // There is a first step for every reason, since each of these lists ends with SUCCESS.
    goTo(future[0]!);
  }
  return (
    <FormBinding
      initialValues={initialValues}
      validate={({ reason }: ReasonValues) => (reason ? undefined : { reason: __('Choose a reason') })}
      onSubmit={goOn}
    >
      <WizardFormStep
        title={__('Why do you want to leave?')}
        subtitle={__('You’re about to take %{locations} offline. Nothing changes until the last step.', {
          locations: namesOf(locations),
        })}
      >
        <ReasonField />
      </WizardFormStep>
    </FormBinding>
  );
}

/**
 * Apart from ReasonStep because the form's context can only be read below FormBinding. The error
 * stays hidden until the field has been touched.
 */
function ReasonField() {
  const { values, errors, touched, setFieldValue } = ReasonForm.useFormContext();
  return (
    <ReasonSelection
      name="reason"
      label={__('Reason')}
      value={values.reason}
      onChange={(reason) => void setFieldValue('reason', reason)}
      error={touched.reason ? (errors.reason as ReactNode) : undefined}
      noteFieldName="note"
      noteMaxLength={500}
      reasons={RETENTION_REASONS.map((id) => ({
        id,
        label: REASONS[id](),
        hasNote: id === 'other',
        notePlaceholder: __('Tell us more'),
      }))}
    />
  );
}

export function FeesExplainedStep() {
  const { data, error, retry } = useNewestQuery(MarketplaceRetentionServiceFeeRate, {
    feeType: 'NEW_CLIENT',
  });
  const { money } = useBusinessFormats();
  // Undefined until the query has answered, and the frame waits that long. The lines for the
  // lowest and the highest fee appear only if the rate has them.
  const rate = data?.serviceFeeRate;
  const { goToNext } = useWizardContext();
  return (
    <WizardStepFrame title={__('What you pay')} waiting={!rate && { error, retry }} onSubmit={goToNext}>
      {rate && (
        <div className={column}>
          <Text>
            {__('%{rate} of a new client’s first visit. Later visits cost you nothing.', {
              rate: formatPercentage({ percentage: rate.percentageFee }),
            })}
          </Text>
          {rate.minFeeValue && <Text>{__('At least %{amount}.', { amount: money(rate.minFeeValue) })}</Text>}
          {rate.maxFeeValue && (
            <Text>{__('No more than %{amount}.', { amount: money(rate.maxFeeValue) })}</Text>
          )}
          <Text color="neutralFaded">{__('You never pay this fee for existing clients.')}</Text>
        </div>
      )}
    </WizardStepFrame>
  );
}

/**
 * Adds up the figures of several locations. They are read at the same time, and if one read fails,
 * all fail: a total without one location would look complete.
 */
async function readAll(ids: readonly string[]) {
  const all = await Promise.all(ids.map(readMarketplaceFigures));
  // Starts at 0, so an empty list gives zeros.
  const sum = (pick: (one: (typeof all)[number]) => number) =>
    all.reduce((total, one) => total + pick(one), 0);
  // Sales are turned into numbers before adding, as strings would be joined: "10.50" and "4.25"
  // give "14.75". The total is a string with two decimals again.
  return {
    views: sum(({ views }) => views),
    bookings: sum(({ bookings }) => bookings),
    newClients: sum(({ newClients }) => newClients),
    sales: sum(({ sales }) => Number(sales)).toFixed(2),
  };
}

export function StatisticsStep() {
  const { locations } = useRetention();
  const { flowPlan } = useRetentionFlowPlan();
  const { goToNext } = useWizardContext();
  const { money } = useBusinessFormats();
  const finish = useFinish();
  const { data, error, retry } = useNewestRead(
    locations.map(({ id }) => id),
    readAll,
  );
  // True for "too_busy" and "closing", whose plan ends right after the figures. The main button
  // then has to finish instead of moving on, because SUCCESS isn't ready until there is an
  // outcome. For the other reasons it opens the next step.
  const isLast = flowPlan[flowPlan.indexOf('STATISTICS') + 1] === 'SUCCESS';
  return (
    <WizardStepFrame
      title={__('What the marketplace has brought you')}
      subtitle={__('The last 30 days')}
      waiting={!data && { error, retry }}
      onSubmit={isLast ? () => finish(OUTCOME.OFFLINE) : goToNext}
      goToNextButtonLabel={isLast ? __('Take offline') : undefined}
    >
      {data && (
        <StatisticsTiles
          statistics={[
            { title: __('Profile views'), value: formatNumber(data.views) },
            { title: __('Online bookings'), value: formatNumber(data.bookings) },
            { title: __('New clients'), value: formatNumber(data.newClients) },
            { title: __('Booked online'), value: money(data.sales) },
          ]}
        />
      )}
    </WizardStepFrame>
  );
}

/**
 * Has no button to move on: accepting and declining both finish the wizard, with different
 * outcomes.
 */
export function DiscountOfferStep() {
  const { offer } = useRetention();
  const finish = useFinish();
  // The animation before it isn't shown again.
  const { goTo } = useWizardContext();
  // The step is only planned when there is an offer, so the zeros here and in the subtitle merely
  // satisfy the types.
  const percentage = formatPercentage({ percentage: offer?.newClientFeePercentage ?? 0 });
  return (
    <WizardStepFrame
      title={__('Stay and pay less')}
      subtitle={n__(
        'For the next month, you’ll pay only %{percentage} of a new client’s first visit.',
        'For the next %{count} months, you’ll pay only %{percentage} of a new client’s first visit.',
        offer?.durationInMonths ?? 0,
        { percentage },
      )}
      nextButton={null}
      onBack={() => goTo('STATISTICS')}
    >
      <AcceptDeclineList
        qaType="discount-offer"
        acceptLabel={__('Stay online and pay %{percentage}', { percentage })}
        declineLabel={__('No, take my profile offline')}
        onAccept={() => finish(OUTCOME.OFFER_ACCEPTED)}
        onDecline={() => finish(OUTCOME.OFFLINE)}
      />
    </WizardStepFrame>
  );
}

interface CallValues {
  phoneNumber: string;
}

const CallForm = FormBinding.of<CallValues>();

/**
 * Submitting ends the wizard with a call, and the number travels with the answers without being
 * stored in the wizard. The country of the business is the default for the number.
 */
export function ScheduleCallStep() {
  const finish = useFinish();
  return (
    <FormBinding
      initialValues={{ phoneNumber: '' }}
      onSubmit={({ phoneNumber }: CallValues) => finish(OUTCOME.CALL, { phoneNumber })}
    >
      <WizardFormStep
        title={__('Let’s talk it over')}
        subtitle={__(
          'A marketplace specialist will call you on the next business day. You’ll stay online until then.',
        )}
        goToNextButtonLabel={__('Call me')}
      >
        <CallForm.PhoneNumberField
          name="phoneNumber"
          label={__('Phone number')}
          defaultCountry={useSelector(providerSelectors.getProviderCountryCode)}
          validate={formValidators.required()}
        />
        <TakeOffline />
      </WizardFormStep>
    </FormBinding>
  );
}

interface ContactValues {
  note: string;
}

const ContactForm = FormBinding.of<ContactValues>();

export function ContactFormStep() {
  const { wizardStore } = useRetention();
  const finish = useFinish();
  // Starts with the note given along with the reason, so nobody has to write it twice. It may grow
  // here from 500 to 1000 characters, and the edited text is sent in place of the stored one.
  return (
    <FormBinding
      initialValues={{ note: wizardStore.note }}
      onSubmit={({ note }: ContactValues) => finish(OUTCOME.MESSAGE, { note })}
    >
      <WizardFormStep
        title={__('Tell us what’s wrong')}
        subtitle={__('We’ll reply by email. You’ll stay online until then.')}
        goToNextButtonLabel={__('Send')}
      >
        <ContactForm.TextArea
          name="note"
          label={__('Message')}
          rows={5}
          maxLength={1000}
          validate={formValidators.required()}
        />
        <TakeOffline />
      </WizardFormStep>
    </FormBinding>
  );
}

export function SuccessStep() {
  const { wizardStore, locations } = useRetention();
  // Still complete after going offline, because the wizard keeps the ids it has sent.
  const names = namesOf(locations);
  // Title and subtitle for each outcome. Built while rendering, since one of the texts contains
  // the names.
  const ENDS = {
    [OUTCOME.OFFLINE]: [
      __('You’re offline'),
      __('Clients can no longer find %{names} on the marketplace. You can go back online at any time.', {
        names,
      }),
    ],
    [OUTCOME.OFFER_ACCEPTED]: [
      __('We’re glad you’re staying'),
      __('You’ll stay online and pay less for new clients.'),
    ],
    [OUTCOME.CALL]: [__('We’ll call you'), __('You’ll stay online until we’ve talked.')],
    [OUTCOME.MESSAGE]: [__('Thank you for your message'), __('You’ll stay online until you hear from us.')],
  } as const;
  // finish stores the outcome before it opens this step; the fallback covers the type, in which it
  // is optional.
  const [title, subtitle] = ENDS[wizardStore.outcome ?? OUTCOME.OFFLINE];
  return <WizardStepFrame isSuccess title={title} subtitle={subtitle} />;
}
