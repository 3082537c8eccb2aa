/*
 * Leads through paying the team of one location: the location, the kinds of pay, the people, their
 * payment methods and the final step. The wizard component owns these choices and hands them down,
 * so they outlast a single step. Period and location sit in the shared filters, the rest in local
 * state. The loaded items are narrowed here to the people who will be paid, and the later steps
 * work from that one result.
 */
import { useRef, useState } from 'react';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { LocationChoice } from '#src/settings/shared/LocationChoice.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { COMPENSATION_TYPES, type CompensationType } from '#src/team/wire.ts';
import { FinalizeStep } from './FinalizeStep.tsx';
import { KindsStep } from './KindsStep.tsx';
import { NEW_PAY_RUN_PATH } from './paths.ts';
import { usePayRunPeriod } from './PayRunPeriodFilter.tsx';
import { PAYRUN_FILTER_PREFIX, usePayRunFilters } from './payRunFilters.tsx';
import { openTotalOf } from './payRunItems.ts';
import {
  buildDefaultPayMethods,
  getPayrunWizardSteps,
  type PayMethodChoice,
  type PayrunWizardStepId,
} from './payRunSteps.ts';
import { usePayRunItems } from './payRuns.ts';
import { ReviewStep } from './ReviewStep.tsx';
import { SummaryStep } from './SummaryStep.tsx';
import { ClosedLocationsMissing, usePayRunLocations } from './payRunLocations.tsx';

const KEPT_KEYS = [`${PAYRUN_FILTER_PREFIX}-`];

const close = () => navigateBack(TEAM_PATHS.PAY_RUNS_OVERVIEW);

/** Closes a pay period for the chosen people. The choices are kept until it is finished. */
export default function PayrunWizard() {
  const { filterValues, setFilterValue } = usePayRunFilters();
  // Loaded here, so that the last step needn't wait for it: its button would lose the focus.
  const periodChoice = usePayRunPeriod();
  const { period, periodId } = periodChoice;
  const owing = usePayRunLocations(periodId);
  const locations = owing.locations.map((location) => ({
    id: location.id,
    name: teamNameOf(location),
  }));
  const isOnlyOne = locations.length === 1;
  // A single location is taken straight away, whatever the filter holds, and its step is left out
  // below. Otherwise this is undefined until the filter names a location from the list.
  const location = isOnlyOne ? locations[0] : locations.find(({ id }) => id === filterValues.locationId);

  const [kinds, setKinds] = useState<readonly CompensationType[]>(COMPENSATION_TYPES);
  // Holds the employees taken out by hand. Because exclusions are stored, everyone with money owed
  // starts out selected, including people who first appear after a reload.
  const [leftOut, setLeftOut] = useState<readonly string[]>([]);
  // Contains just the choices made in this wizard. The defaults are merged in further down.
  const [payMethods, setPayMethods] = useState<Record<string, PayMethodChoice>>({});
  // A ref, because the change needs no new render and can be read at once by whoever holds it.
  const isDone = useRef(false);

  const { data, lastData, error, retry, reload } = usePayRunItems(
    location && { periodId, locationId: location.id },
  );
  // Falls back on the last data while there is none for the current request, so the steps don't
  // lose their people.
  const items = data ?? lastData;
  // Two conditions apply: an open total above zero for the selected kinds, and no exclusion. A
  // total of '12.50' stays in, while '0' and '-5' drop out even if nobody excluded them.
  const chosen = items?.filter(
    (item) => Number(openTotalOf(item, kinds)) > 0 && !leftOut.includes(item.employeeId),
  );
  // Missing periods are reported before missing items. The value is false once both are there.
  const waiting = periodChoice.waiting || (!items && { error, retry });
  // The later spread wins, so a choice made by hand replaces the default for the same employee.
  const methods = { ...buildDefaultPayMethods(items ?? []), ...payMethods };
  const shared = { items: items ?? [], chosen: chosen ?? [], kinds, waiting };

  // The satisfies clause makes the compiler ask for an entry for each step id.
  const content = {
    LOCATION: (
      <LocationStep
        locations={locations}
        onRetry={owing.onRetry}
        onChoose={(id) => setFilterValue('locationId', id)}
      />
    ),
    COMPENSATION_TYPES: <KindsStep {...periodChoice} kinds={kinds} onChange={setKinds} />,
    SUMMARY: <SummaryStep {...shared} leftOut={leftOut} onChange={setLeftOut} />,
    REVIEW_PAYRUN: (
      <ReviewStep
        {...shared}
        methods={methods}
        onChange={(choice) => setPayMethods({ ...payMethods, [choice.employeeId]: choice })}
      />
    ),
    FINALIZE_PAYRUN: location && (
      <FinalizeStep
        {...shared}
        period={period}
        location={location}
        methods={methods}
        onDone={() => {
          // Marks the navigation that follows as intended, for the prompt about unsaved changes.
          isDone.current = true;
        }}
        onRefused={reload}
      />
    ),
  } satisfies Record<PayrunWizardStepId, unknown>;

  // Steps other than LOCATION are ready only when a location is known, since they depend on its
  // items. The prompt about unsaved changes is switched on from the same moment.
  return (
    <WizardModal
      title={__('New pay run')}
      basePath={NEW_PAY_RUN_PATH}
      keptQueryKeys={KEPT_KEYS}
      onClose={close}
      steps={getPayrunWizardSteps(isOnlyOne ? ['LOCATION'] : []).map(({ id, url }) => ({
        id,
        url,
        content: content[id],
        isReady: id === 'LOCATION' || Boolean(location),
      }))}
    >
      {(step) => (
        <>
          {step}
          <UnsavedChangesPrompt
            promptWhen={Boolean(location)}
            basePath={NEW_PAY_RUN_PATH}
            intentionalNavigationRef={isDone}
          />
        </>
      )}
    </WizardModal>
  );
}

interface LocationStepProps {
  locations: readonly { id: string; name: string }[];
  /** Given if closed locations couldn't be loaded. */
  onRetry: (() => unknown) | undefined;
  onChoose: (id: string) => void;
}

function LocationStep({ locations, onRetry, onChoose }: LocationStepProps) {
  const { goToNext } = useWizardContext();
  return (
    <WizardStepFrame title={__('Which location’s team do you want to pay?')} nextButton={null}>
      {onRetry && <ClosedLocationsMissing onRetry={onRetry} />}
      <LocationChoice
        locations={locations}
        onChoose={(id) => {
          // The choice is stored before moving on, because the next step isn't ready without a
          // location.
          onChoose(id);
          goToNext();
        }}
      />
    </WizardStepFrame>
  );
}
