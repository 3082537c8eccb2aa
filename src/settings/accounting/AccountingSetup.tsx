/*
 * Runs the setup pages of one accounting service, from asking for access to the books, through the
 * answers, to later edits of a single step. Setup first deals with a return from the service's
 * page, then picks a screen by the connection's status: the connect step, the full wizard or one
 * editable step. Both wizards wait in WithBooks until the books are loaded, start their form from
 * the stored onboarding data and turn the form's values into settings when they send them. Leaving
 * the full wizard before it is finished goes through a prompt that saves the answers or
 * disconnects.
 */
import { useEffect, useRef, useState } from 'react';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { BenefitList } from '#src/settings/shared/addOnParts.tsx';
import { isAuthorisationReturn } from '#src/settings/shared/outsideAuthorisation.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardForm, WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import type { StepWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import {
  accountingPath,
  type AuthorisationEnd,
  finishAuthorisation,
  startAuthorisation,
} from './accountingAuthorisation.ts';
import { AccountingBooksProvider, useAccountingBooks, useBooks } from './AccountingBooks.tsx';
import { AccountingProvider, useAccounting } from './AccountingContext.tsx';
import { accountingErrorText } from './accountingErrors.ts';
import { type AccountingIntegration, readAccountingStatus } from './accountingIntegrations.ts';
import { type AccountingValues, readAccountingValues, toAccountingSettings } from './accountingSettings.ts';
import { LeaveSetupPrompt } from './LeaveSetupModal.tsx';
import { MAPPING_STEPS } from './mappingSteps.tsx';
import { MappingSummary } from './MappingSummary.tsx';
import { completeAccounting, type SentAccounting, updateAccounting } from './saveAccounting.ts';
import { SyncStartDateField } from './SyncStartDateField.tsx';
import { ALREADY_CONNECTED, RECONNECTION_REFUSAL } from './wire.ts';

const Fields = FormBinding.of<AccountingValues>();

/** What every part of the flow passes to its frame, such as the name of the service. */
function useFlow() {
  const { service, integration } = useAccounting();
  return {
    title: service.name + (integration ? DotCharacter + integration.organizationName : ''),
    basePath: accountingPath(service, 'setup'),
    onClose: () => navigateBack(accountingPath(service), { strict: true }),
  };
}

/**
 * A frame without steps, so the title and the way to close stay in place while something loads or
 * after it has failed.
 */
const Waiting = ({ waiting }: { waiting: StepWaiting }) => (
  <WizardModal {...useFlow()} steps={[]} waiting={waiting} />
);

/**
 * Stands outside a form, as there are no values to collect: its submit goes straight to
 * startAuthorisation. That function takes the service's authorisationPage as given, so the button
 * is set to null when the service has none.
 */
function ConnectStep() {
  const { service } = useAccounting();
  const { name, authorisationPage } = service;
  return (
    <WizardStepFrame
      title={__('Connect to %{name}', { name })}
      subtitle={
        authorisationPage
          ? __('%{name} will ask you to sign in and choose a business. Then you’ll come back here.', { name })
          : __('%{name} can’t be connected at the moment. Please try again later.', { name })
      }
      goToNextButtonLabel={__('Connect')}
      nextButton={authorisationPage ? undefined : null}
      onSubmit={() => startAuthorisation(service)}
    >
      <BenefitList
        benefits={[
          __('You choose the start date and which accounts everything goes to.'),
          __('Nothing is sent until you finish.'),
        ]}
      />
    </WizardStepFrame>
  );
}

const FirstDayStep = () => (
  <WizardFormStep
    title={__('Which day should we start from?')}
    subtitle={__(
      'We’ll send everything since that day right away. After that, we’ll send each day’s figures once the day is over.',
    )}
  >
    <SyncStartDateField />
  </WizardFormStep>
);

/**
 * Reads the values from the form around the wizard, so the summary shows answers that haven't been
 * sent yet. The id that MappingSummary passes to goTo is that of a mapping step, which SetupWizard
 * uses as the wizard's step id too.
 */
function SummaryStep() {
  const { values } = Fields.useFormContext();
  const { goTo } = useWizardContext();
  return (
    <WizardFormStep
      title={__('Does everything look right?')}
      subtitle={__('You can change these settings later.')}
      width="medium"
      goToNextButtonLabel={__('Finish')}
    >
      <MappingSummary values={values} onEdit={goTo} />
    </WizardFormStep>
  );
}

/** All steps, from the first day to the summary. Somebody who leaves can continue later. */
function SetupWizard({ integrationId }: { integrationId: string }) {
  const { service, disconnect } = useAccounting();
  const flow = useFlow();
  const { books, newAccounts } = useBooks();
  // A ref, not state: the leave prompt reads it during the navigation that starts right after it
  // is set, before a new render could deliver a changed state.
  const isFinished = useRef(false);
  // The check is true once the connection is ACTIVE or AWAITING_RECONNECTION. A connection still
  // in SETUP and a missing one both read as 'disabled', so neither counts as completed.
  const withKey = useIdempotencyKey<SentAccounting>(
    async () => (await readAccountingStatus(service.key)) !== 'disabled',
  );
  // Finishing and saving on the way out share this shape. The accounts added during the set-up
  // travel along, because the values alone are not enough for toAccountingSettings.
  const toSend = (values: AccountingValues) => ({
    integrationId,
    settings: toAccountingSettings(values, newAccounts),
  });

  // A failure becomes an error of the whole form and ends the function early, so the person stays
  // on the summary and isFinished stays false.
  async function finish(values: AccountingValues, form: FormHelpers<AccountingValues>) {
    try {
      await withKey(toSend(values), (idempotencyKey) =>
        completeAccounting(service, { ...toSend(values), idempotencyKey }),
      );
    } catch (error) {
      return form.setErrors({ _error: accountingErrorText(error, service.name) });
    }
    // Must come before the navigation. The 'done' page lies outside the setup path, so with false
    // here the prompt would ask whether to leave a set-up that has just been completed.
    isFinished.current = true;
    navigateTo(accountingPath(service, 'done'));
  }

  return (
    <WizardModal
      {...flow}
      stepsBefore={1}
      steps={[
        { id: 'first-day', content: <FirstDayStep /> },
        ...MAPPING_STEPS.map(({ id, title, subtitle, MappingFields }) => ({
          id,
          content: (
            <WizardFormStep title={title()} subtitle={subtitle()} width="medium">
              <MappingFields />
            </WizardFormStep>
          ),
        })),
        { id: 'summary', content: <SummaryStep /> },
      ]}
    >
      {(step) => (
        <WizardForm
          initialValues={readAccountingValues(books.onboardingData)}
          hasAnswers
          onSubmit={finish}
          leavePrompt={
            <KeptSetup
              isFinished={isFinished}
              onSave={(values) => updateAccounting(service, toSend(values))}
              onDiscard={() => disconnect(integrationId)}
            />
          }
        >
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

interface KeptSetupProps extends Pick<Parameters<typeof LeaveSetupPrompt>[0], 'isFinished' | 'onDiscard'> {
  onSave: (values: AccountingValues) => Promise<unknown>;
}

/**
 * Has to be rendered inside the WizardForm, because it takes the current values from the form's
 * context. It sends whatever the form holds at that moment, finished or not.
 */
function KeptSetup({ onSave, ...prompt }: KeptSetupProps) {
  const { service } = useAccounting();
  const { values } = Fields.useFormContext();
  // Turns the outcome into the boolean that LeaveSetupPrompt waits for. A rejection is shown as a
  // toast and becomes false, which keeps the person in the wizard.
  const save = () =>
    onSave(values).then(
      () => true,
      (error: unknown) => {
        reportAndToastError(error, accountingErrorText(error, service.name));
        return false;
      },
    );
  return <LeaveSetupPrompt {...prompt} onSave={save} />;
}

/** A single step, once everything is connected. */
function EditWizard({ integrationId }: { integrationId: string }) {
  const { service } = useAccounting();
  const flow = useFlow();
  const { books, newAccounts } = useBooks();
  const { step } = useRouteParams();
  // An absent or unknown step leads back to the service's page. The early return comes after the
  // hooks above, so their order is the same in each render.
  const open = MAPPING_STEPS.find(({ id }) => id === step);
  if (!open) return <Redirect to={accountingPath(service)} />;
  const { id, title, subtitle, MappingFields } = open;

  // The form starts from all the stored answers, and all of them are converted and sent, though
  // only one step is on screen. The success toast and the closing come after the request, so a
  // failure leaves the wizard open with its error.
  async function save(values: AccountingValues, form: FormHelpers<AccountingValues>) {
    try {
      await updateAccounting(service, { integrationId, settings: toAccountingSettings(values, newAccounts) });
    } catch (error) {
      return form.setErrors({ _error: accountingErrorText(error, service.name) });
    }
    toastService.addSuccessToast(__('Accounts saved'));
    flow.onClose();
  }

  return (
    <WizardModal
      {...flow}
      steps={[
        {
          id,
          content: (
            <WizardFormStep
              title={title()}
              subtitle={subtitle()}
              width="medium"
              goToNextButtonLabel={__('Save')}
            >
              <MappingFields />
            </WizardFormStep>
          ),
        },
      ]}
    >
      {(content) => (
        <WizardForm
          initialValues={readAccountingValues(books.onboardingData)}
          hasAnswers
          stored={{
            // Asks the server again instead of using the loaded books, and converts the answer
            // with the same function as initialValues, so both have the same form.
            read: async () =>
              readAccountingValues((await readOrThrow(service.books, { integrationId })).onboardingData),
            tables: ['accountingIntegrations'],
          }}
          onSubmit={save}
        >
          {content}
        </WizardForm>
      )}
    </WizardModal>
  );
}

/**
 * Holds the wizard back until the books are there: its initial values are computed from them, and
 * its steps call useBooks, which needs the provider below.
 */
function WithBooks({ integrationId, isSetup }: { integrationId: string; isSetup: boolean }) {
  const { service } = useAccounting();
  const { data, error, retry } = useAccountingBooks(service, integrationId);
  if (!data) return <Waiting waiting={{ error, retry }} />;
  const Steps = isSetup ? SetupWizard : EditWizard;
  return (
    <AccountingBooksProvider books={data}>
      <Steps integrationId={integrationId} />
    </AccountingBooksProvider>
  );
}

/** Takes what the service's page has sent back, once. */
function useAuthorisationReturn() {
  const { service, refetchIntegrationProfile } = useAccounting();
  // Read once, on the first render. The effect below removes the query from the address, so a
  // later look would say that this is no return, and isPending would turn false too early.
  const [isReturn] = useState(() => isAuthorisationReturn(currentHistory().location.search));
  const [end, setEnd] = useState<AuthorisationEnd>();
  // Keeps the answer from being used twice when the effect runs again, for example because a
  // dependency has changed or because React's Strict Mode repeats effects in development.
  const hasStarted = useRef(false);
  useEffect(() => {
    if (!isReturn || hasStarted.current) return;
    hasStarted.current = true;
    // Has to be copied before the redirect on the next lines replaces the address that holds it.
    const query = new URLSearchParams(currentHistory().location.search);
    // The code leaves the address before anything else happens.
    redirectTo(accountingPath(service, 'setup'));
    // The profile is read again before the result is set, so that Setup judges the result against
    // the connection as it is now, not as it was before the person left.
    void finishAuthorisation(service, query).then(async (result) => {
      await refetchIntegrationProfile();
      setEnd(result);
    });
  }, [isReturn, service, refetchIntegrationProfile]);
  // True from the very first render of a return, before the effect has run, so no other screen
  // flashes up in between.
  return { end, isPending: isReturn && !end };
}

/** Explains why the service's page has sent the person back without a connection. */
function FailedReturn({ end: { outcome, errorCode, integrationId } }: { end: AuthorisationEnd }) {
  const { service, integration } = useAccounting();
  const { name } = service;
  const company = integration?.organizationName ?? name;
  const isTaken = errorCode === ALREADY_CONNECTED;
  const isStale = outcome === 'not-started';
  // Trying again is offered unless the link was stale, the service is already connected or the
  // connection's status rules it out. A failure without any code, for instance, gives three times
  // true and so shows the button.
  const canTryAgain = !isStale && !isTaken && errorCode !== RECONNECTION_REFUSAL.INVALID_STATUS;

  function explain() {
    // The stale case comes first because it carries neither a code nor an id. Of the rest, only a
    // renewal has an integrationId, and the service words those refusals itself.
    if (isStale) return __('This link is no longer valid. Please start over.');
    if (isTaken)
      return __('It’s connected to %{company}’s accounts. To use different accounts, disconnect it first.', {
        company,
      });
    return integrationId
      ? service.reconnectErrorText(errorCode, { orgName: company })
      : __('Please try again.');
  }
  return (
    <Waiting
      waiting={{
        error: true,
        // Does nothing, because the way on is the action inside the failure content below.
        retry: () => {},
        failure: (
          <EmptyState
            about="failed"
            isWhole
            headerAs="h1"
            header={
              isTaken
                ? __('%{name} is already connected', { name })
                : __('%{name} couldn’t be connected', { name })
            }
            description={explain()}
            action={
              canTryAgain
                ? { text: __('Try again'), onAction: () => startAuthorisation(service, integrationId) }
                : {
                    text: __('Back to %{name}', { name }),
                    onAction: () => redirectTo(accountingPath(service)),
                  }
            }
          />
        ),
      }}
    />
  );
}

function Reconnected() {
  const { service } = useAccounting();
  // The toast is added in an effect, as rendering must stay free of side effects.
  useEffect(() => {
    toastService.addSuccessToast(__('%{name} is connected again', { name: service.name }));
  }, [service]);
  return <Redirect to={accountingPath(service)} />;
}

function Setup() {
  const { service, integration } = useAccounting();
  const flow = useFlow();
  // The order of the checks below matters: a pending return hides everything else, then its result
  // is judged, and only then does the state of the connection decide.
  const { end, isPending } = useAuthorisationReturn();
  // Keeps the wizard open until the person has left, whatever happens to the connection.
  const [begun, setBegun] = useState<AccountingIntegration>();
  // Setting state while rendering is allowed here because comparing the ids stops it after one
  // pass. When finishing turns the status from SETUP to ACTIVE, begun still holds the connection,
  // so SetupWizard stays mounted instead of giving way to EditWizard.
  if (!isPending && integration?.status === 'SETUP' && begun?.id !== integration.id) setBegun(integration);

  if (isPending) return <Waiting waiting={{ retry: () => {} }} />;
  // If only the answer was lost, the connection may exist.
  const isLost = end?.outcome === 'failed' && !end.errorCode;
  // An id in the result means that an existing connection was being renewed. A first connection
  // has none, so after 'connected' it falls through to the wizard as soon as its status is SETUP.
  if (end?.integrationId && (end.outcome === 'connected' || (isLost && integration?.status === 'ACTIVE')))
    return <Reconnected />;
  if (end?.integrationId && end.outcome === 'cancelled') return <Redirect to={accountingPath(service)} />;
  // A failed first attempt is not reported if a connection is there after all, unless the code
  // says that it was already connected. With 'failed', no id and a connection in SETUP, for
  // example, the wizard simply opens.
  const hasFailed =
    end?.outcome === 'not-started' ||
    (end?.outcome === 'failed' && (end.integrationId || !integration || end.errorCode === ALREADY_CONNECTED));
  if (end && hasFailed) return <FailedReturn end={end} />;
  // The key gives each connection a wizard of its own: another id mounts a new form instead of
  // keeping the answers of the previous one.
  if (begun) return <WithBooks key={begun.id} integrationId={begun.id} isSetup />;
  if (integration) return <WithBooks integrationId={integration.id} isSetup={false} />;
  // The two extra steps are the first day and the summary. With four mapping steps this makes 1 +
  // 6, which matches the stepsBefore of 1 and the six steps in SetupWizard; a step added there
  // must be counted here.
  return (
    <WizardModal
      {...flow}
      stepsAfter={MAPPING_STEPS.length + 2}
      steps={[{ id: 'connect', content: <ConnectStep /> }]}
    />
  );
}

/**
 * The provider has to sit above Setup, which itself reads the service and the connection from the
 * context.
 */
export default function AccountingSetup() {
  return (
    <AccountingProvider>
      <Setup />
    </AccountingProvider>
  );
}
