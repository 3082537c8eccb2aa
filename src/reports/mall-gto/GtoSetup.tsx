/*
 * A wizard in two steps that connects one location to a mall: first the location and the mall,
 * then the sign-in details for the server. It waits for both the connections and the locations,
 * because only the two together tell which locations are free. A single form spans both steps, so
 * submitting sends everything in one request, and the status in the answer decides where the user
 * goes next.
 */
import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { LocationField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { WizardForm, WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { GTO_PATH, GTO_SLUG, resolveGtoLocationStatus, useGtoConnectionList } from './gtoConnections.ts';
import {
  GTO_FORM_FIELDS,
  type GtoValues,
  MallField,
  newGtoValues,
  SftpFields,
  toGtoInput,
} from './gtoForm.tsx';
import { gtoEnableIntegration } from './mallGto.graphql.ts';
import { GTO_CONNECTION_STATUS } from './wire.ts';

/**
 * Adds the location itself, because `toGtoInput` leaves it out for the sake of editing. An error
 * isn't caught here, so it reaches the form through the rejected promise.
 */
async function connect(values: GtoValues) {
  const input = { locationId: values.location.locationId, ...toGtoInput(values) };
  // A request can succeed and still answer with a connection whose status is `FAILED`, so the
  // status has to be checked separately from errors.
  const { status } = (await writeReporting(gtoEnableIntegration, { input })).gtoEnableIntegration;
  // The page says what is wrong, and has the way to mend it.
  redirectTo(status === GTO_CONNECTION_STATUS.FAILED ? GTO_PATH : ADD_ONS_PATHS.afterWizard(GTO_SLUG));
}

/** Connects a location to its mall. */
export default function GtoSetup() {
  const { data, error, retry } = useGtoConnectionList();
  const locations = useLoadOnMount(readLocationList);
  const all = useSelector(locationSelectors.getExistingLocationList);
  // A location whose only connection has failed counts as free, since `resolveGtoLocationStatus`
  // gives `DISABLED` for it. Before the connections are read every location looks free, but the
  // check on `data` below keeps that list from being offered.
  const free = all.filter(
    ({ id }) =>
      resolveGtoLocationStatus({ locationId: id, connections: data?.gtoConnections }).status ===
      GTO_CONNECTION_STATUS.DISABLED,
  );
  // Shared by the waiting and the finished wizard, so the title and the way out stay the same when
  // the data arrives.
  const flow = {
    title: __('Mall GTO'),
    basePath: ADD_ONS_PATHS.setup(GTO_SLUG),
    onClose: () => navigateBack(GTO_PATH, { strict: true }),
  };
  if (!data || !locations.data)
    return (
      <WizardModal
        {...flow}
        steps={[]}
        waiting={{
          error: error ?? locations.error,
          // Repeats only the reads that failed. The other entry is then just an empty value, which
          // `Promise.all` accepts alongside promises.
          retry: () => Promise.all([error && retry(), locations.error && locations.retry()]),
        }}
      />
    );
  // The form is first drawn once the free locations are known, so its initial values can depend on
  // them. If location 7 is the only free one, it is already chosen; with none or several, the
  // field starts empty and its `required` check applies.
  return (
    <WizardModal
      {...flow}
      steps={[
        {
          id: 'place',
          content: (
            <WizardFormStep
              title={__('Which location is in a mall?')}
              subtitle={__('Each location is connected separately.')}
            >
              <LocationField<GtoValues>
                name={GTO_FORM_FIELDS.LOCATION_ID}
                label={__('Location')}
                locations={free}
                validate={formValidators.required()}
              />
              <MallField malls={data.gtoMalls} />
            </WizardFormStep>
          ),
        },
        {
          id: 'server',
          content: (
            <WizardFormStep
              title={__('Enter the details from the mall')}
              subtitle={__('We use these details to send your sales to the mall’s server.')}
              goToNextButtonLabel={__('Connect')}
            >
              <SftpFields />
            </WizardFormStep>
          ),
        },
      ]}
    >
      {(step) => (
        <WizardForm initialValues={newGtoValues(free.length === 1 ? free[0]!.id : '')} onSubmit={connect}>
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}
