/*
 * Runs the wizard that sets peak prices for one location or for several, depending on the id in
 * the route. The settings are read first, because they decide which locations are preselected and
 * whether the form starts from existing answers. On submit the form's values are converted for the
 * API and saved. Changes made meanwhile by others are handled in two ways: for one location
 * through the form's `stored` option, for several through a fresh read and a question before
 * saving.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { type Location, teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { DEAL_ROUTES, peakPricingConfigurationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { PEAK_PRICE_KIND, type PeakTimeRange } from '#src/marketing/wire.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { WizardForm } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { readPeakPricing, savePeakPricing } from './peakPricingApi.ts';
import {
  canJoinRanges,
  type PeakPricingValues,
  toPeakPricingSettings,
  toPeakPricingValues,
} from './peakPricingForm.ts';
import { getPeakPricingWizardSteps } from './peakPricingSteps.tsx';

const close = () => navigateBack(DEAL_ROUTES.PEAK_PRICING_DETAILS, { strict: true });

type Settings = Awaited<ReturnType<typeof readPeakPricing>>;

/** Another person may have set prices for one of these locations since this page was opened. */
async function mayReplace(
  values: PeakPricingValues,
  known: Settings | undefined,
  locations: readonly Location[],
) {
  const newest = await readPeakPricing();
  // A location counts when it has settings now, they differ from those known on opening, and they
  // also differ from what this form is about to save. The last test avoids a question when both
  // people chose the same.
  const isUnseen = (id: string) =>
    newest[id] !== undefined &&
    !deepEqual(newest[id], known?.[id]) &&
    !deepEqual(toPeakPricingValues(values.selectedLocations, newest[id]), values);
  const unseen = locations.filter(({ id }) => values.selectedLocations.includes(id) && isUnseen(id));
  if (!unseen.length) return true;
  return confirm({
    title: __('Replace these peak prices?'),
    content: __('Someone just changed the peak prices for %{locations}.', {
      locations: unseen.map(teamNameOf).join(comma()),
    }),
    ctaLabel: __('Replace'),
  }).then(
    () => true,
    () => false,
  );
}

/** "9:00 – 11:00 AM: -10%" */
function useRangeWords() {
  const is24Hours = useSelector(providerSelectors.isProviderTimeFormat24h);
  return ({ startTimeInSeconds, endTimeInSeconds, kind, value }: PeakTimeRange) => {
    const [start, end] = [startTimeInSeconds, endTimeInSeconds].map((time) => secondsToHms(Number(time)));
    // The direction is held in `kind`, apart from the number, so a DECREASE of 10 becomes -10.
    const sign = kind === PEAK_PRICE_KIND.DECREASE ? -1 : 1;
    const percentage = formatPercentage({ percentage: sign * Number(value.number) });
    return `${formatTimeRange(start!, end!, { timeFormat: is24Hours ? '24h' : '12h' })}: ${percentage}`;
  };
}

function Wizard({ id }: { id: string }) {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  const wordsOfRange = useRangeWords();
  const { data: newest, error, retry } = useNewestRead(id, () => readPeakPricing());

  const ids = locations.map((location) => location.id);
  const isForSeveral = id === 'new' || id === 'bulk';
  const isKnown = isForSeveral || ids.includes(id);
  const onlyId = ids.length === 1 ? ids[0] : undefined;
  // With a single location there is nothing to choose, so 'new' and 'bulk' edit that one as if its
  // id were in the route. With two or more this stays undefined, which marks the several-locations
  // case in the code below.
  const editedId = isForSeveral ? onlyId : id;
  // For several locations, a save asks about anything that has changed since the wizard opened.
  const [opened, setOpened] = useState(newest);
  // Setting state while rendering makes React render again at once; the `!opened` test keeps that
  // from repeating and pins the first answer, so later reads don't shift what `mayReplace`
  // compares with.
  if (newest && !opened) setOpened(newest);
  const settings = editedId === undefined ? opened : newest;
  const own = editedId === undefined ? undefined : settings?.[editedId];
  const configuredIds = ids.filter((one) => settings?.[one]);
  // For several locations, those without settings are preselected: of A, B and C with only B set
  // up, A and C.
  const chosen = editedId === undefined ? ids.filter((one) => !settings?.[one]) : [editedId];
  // An id can be judged unknown only after the locations are loaded. Once they and the settings
  // are there and the id still isn't among them, `waiting` carries an error of true together with
  // the notice that the location is gone.
  const isThere = settings !== undefined && locations.length > 0 && isKnown;

  return (
    <WizardModal
      title={__('Peak pricing')}
      basePath={peakPricingConfigurationPath(id)}
      onClose={close}
      waiting={
        !isThere && {
          error: error ?? (settings && locations.length > 0),
          retry,
          failure: isKnown ? undefined : (
            <EmptyState isWhole about="notFound" header={__('This location no longer exists')} />
          ),
        }
      }
      steps={
        isThere
          ? getPeakPricingWizardSteps({ locations, employees: team, editedLocationId: id }).map(
              ({ component: Step, ...step }) => ({
                ...step,
                isResult: step.id === 'FINAL_SCREEN',
                content: <Step isPaused={own?.active === false} configuredIds={configuredIds} />,
              }),
            )
          : []
      }
    >
      {(step) => (
        <WizardForm<PeakPricingValues>
          initialValues={toPeakPricingValues(chosen, own)}
          hasAnswers={own !== undefined}
          stored={
            editedId === undefined
              ? undefined
              : {
                  // Reads the settings afresh and converts them as `initialValues` was, with the
                  // same `chosen`, so both have the same shape.
                  read: async () => toPeakPricingValues(chosen, (await readPeakPricing())[editedId]),
                  tables: ['peakPricings'],
                  isWhole: (name, value) => name.endsWith('.ranges') && !canJoinRanges(value),
                  describe: (name, value) =>
                    name.endsWith('.ranges') && Array.isArray(value) && value.length > 0
                      ? { words: (value as PeakTimeRange[]).map(wordsOfRange).join(comma()) }
                      : undefined,
                }
          }
          onSubmit={async (values) => {
            // A declined question returns false before anything is saved. A single location skips
            // it, since its form has `stored`.
            if (editedId === undefined && !(await mayReplace(values, settings, locations))) return false;
            return savePeakPricing(toPeakPricingSettings(values));
          }}
        >
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

/** Lets the prices of a location, or of several, follow the hour. */
export default function PeakPricingWizard() {
  const { id = 'new' } = useRouteParams();
  // The key gives another id a fresh wizard; otherwise `opened` would keep the answer pinned for
  // the former one.
  return <Wizard key={id} id={id} />;
}
