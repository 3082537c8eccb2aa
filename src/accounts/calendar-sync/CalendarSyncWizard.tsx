/*
 * Leads through setting up a calendar sync, once the employees whose calendars can be synced are
 * loaded and there is at least one. A single form holds the answers for all steps, and the list of
 * steps is worked out from those answers, so it can change along the way. Submitting moves on to
 * the next step or, on the last one, passes the answers to the finishing hook. The address asks
 * for a step, but the answers decide how far it may go.
 */
import { useCallback, useState } from 'react';
import { __ } from '#src/accounts/texts.ts';
import {
  AccountWizardStep,
  useDueStep,
  WizardNextButton,
} from '#src/accounts/user-account/accountWizard.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepLayout } from '#src/shared-ui/wizard/WizardStepLayout.tsx';
import { readSyncableEmployees, type SyncableEmployee } from './calendarSyncService.ts';
import {
  CALENDAR_SYNC_STEPS,
  hasSyncDetails,
  type SyncAnswers,
  useSyncAnswers,
} from './calendarSyncSteps.tsx';
import { isCalendarAddress } from './syncFields.tsx';
import { useFinishSync } from './useFinishSync.ts';

const { setUp, syncDetails, employeeSelection } = CALENDAR_SYNC_STEPS;
/**
 * Includes the details step even though some answers leave it out, so the order given to the
 * wizard doesn't depend on the answers.
 */
const ORDER = [...setUp, syncDetails, employeeSelection].map(({ id }) => id);

const stepsFor = (answers: SyncAnswers) => [
  ...setUp,
  ...(hasSyncDetails(answers) ? [syncDetails] : []),
  employeeSelection,
];

/** The last step that the answers make available. */
function furthestStep({ calendarType, syncType, externalUrl }: SyncAnswers) {
  // The results are places in the list of steps. For a custom import whose address isn't accepted
  // the result is 1, and once nothing is lacking it is Infinity, which puts no limit on the
  // caller's Math.min.
  if (!calendarType) return 0;
  const lacksAddress = calendarType === 'custom' && syncType === 'import' && !isCalendarAddress(externalUrl);
  return !syncType || lacksAddress ? 1 : Infinity;
}

interface CalendarSyncWizardProps {
  providerId: string;
  basePath: string;
  successPath: string;
  onClose: () => void;
}

type LoadedProps = CalendarSyncWizardProps & { employees: readonly SyncableEmployee[] };

export default function CalendarSyncWizard(props: CalendarSyncWizardProps) {
  const { providerId, basePath, onClose } = props;
  const [employees, setEmployees] = useState<SyncableEmployee[]>();
  const load = useCallback(() => readSyncableEmployees(providerId).then(setEmployees), [providerId]);
  // Before loading the list is undefined, and it may also turn out empty. Both cases go on to the
  // loader below, whose content is the empty state.
  if (employees?.length) {
    return (
      <Wizard basePath={basePath} order={ORDER}>
        <SyncForm {...props} employees={employees} />
      </Wizard>
    );
  }
  return (
    <WizardStepLayout flowName={__('Calendar sync')} showProgressBar={false} onClose={onClose}>
      <PromiseLoaderWithRetry loadPromise={load}>
        <EmptyState
          about="calendar"
          isWhole
          header={__('There are no calendars you can sync')}
          description={__('Ask the owner of this workspace for access to your calendar.')}
        />
      </PromiseLoaderWithRetry>
    </WizardStepLayout>
  );
}

function SyncForm(props: LoadedProps) {
  const { providerId, employees, successPath } = props;
  const { currentStepId, goTo } = useWizardContext();
  const finish = useFinishSync(providerId, employees, successPath);
  // Kept in state so that the form gets the same object on each render. The employees marked as
  // the user's own are selected from the start.
  const [noAnswers] = useState<SyncAnswers>({
    calendarType: '',
    syncType: '',
    externalUrl: '',
    showsClientNames: false,
    employeeIds: employees.filter(({ isOwn }) => isOwn).map(({ id }) => id),
  });

  async function submit(answers: SyncAnswers, form: FormHelpers<SyncAnswers>) {
    // Worked out from the submitted answers, because the answer just given may add or remove the
    // details step.
    const steps = stepsFor(answers);
    // After the last step there is no entry, so next is undefined and the run is finished instead.
    const next = steps[steps.findIndex(({ id }) => id === currentStepId) + 1];
    if (!next) return finish(answers, form);
    // The answer may be left over from choosing Google first.
    if (answers.calendarType === 'custom' && answers.syncType === 'both')
      await form.setFieldValue('syncType', '', false);
    // Awaited before moving on, so that the next step's fields start out untouched.
    await form.setTouched({}, false);
    goTo(next.id);
  }

  return (
    <FormBinding initialValues={noAnswers} onSubmit={submit}>
      <SyncStep {...props} />
    </FormBinding>
  );
}

function SyncStep({ basePath, employees, onClose }: LoadedProps) {
  const { currentStepId, goTo } = useWizardContext();
  const answers = useSyncAnswers();
  const steps = stepsFor(answers);
  const asked = steps.findIndex(({ id }) => id === currentStepId);
  // A step that isn't in the list gives -1, which is raised to 0, and one too far ahead is pulled
  // back. If the address asks for 3 while the answers allow 1, the result is 1.
  const index = Math.min(Math.max(asked, 0), furthestStep(answers));
  // Always an existing step: the list is never empty, and the limit can only lower the index.
  const step = steps[index]!;
  const isLast = step === employeeSelection;
  // If the address names another step than the one shown, the path of the shown step is passed on.
  // An address without a step is left alone.
  useDueStep(currentStepId === null || currentStepId === step.id ? undefined : `${basePath}/${step.url}`);

  const finishLabel = answers.calendarType === 'google' ? __('Connect Google') : __('Start sync');
  const buttons = <WizardNextButton>{isLast ? finishLabel : __('Continue')}</WizardNextButton>;
  return (
    <AccountWizardStep
      title={step.title()}
      subtitle={step === syncDetails ? syncDetails.subtitle() : undefined}
      progress={{ currentStep: index + 1, totalSteps: steps.length }}
      onBack={index > 0 ? () => goTo(steps[index - 1]!.id) : undefined}
      flowName={__('Calendar sync')}
      buttons={buttons}
      onClose={onClose}
    >
      <step.component employees={employees} />
    </AccountWizardStep>
  );
}
