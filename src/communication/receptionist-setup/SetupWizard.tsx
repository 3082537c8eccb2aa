/*
 * Runs the wizard that creates receptionists for the locations still without one. The default
 * export loads receptionists and voices, fixes the list of open locations once, and hands over to
 * `Setup` when both are there. `Setup` builds the first form values, decides which steps apply and
 * sends the answers. The steps read and write one shared form; only the choice of channels is also
 * kept outside it, because the list of steps depends on it. On success the user is taken to the
 * success page.
 */
import { useState } from 'react';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { formatStreetAddress } from '#src/communication/receptionist/agentRules.ts';
import {
  type ReceptionistVoice,
  setUpReceptionists,
  useReceptionists,
  useVoices,
} from '#src/communication/receptionist/agents.ts';
import { RECEPTIONIST_FLAGS } from '#src/communication/receptionist/flags.ts';
import { GreetingField } from '#src/communication/receptionist/GreetingField.tsx';
import { openLocationsFor } from '#src/communication/receptionist/openLocations.ts';
import { CapabilitiesSection } from '#src/communication/receptionist/skills.tsx';
import { VoiceFields } from '#src/communication/receptionist/VoiceFields.tsx';
import { AgentWidgetSkeleton } from '#src/communication/receptionist-talk/AgentWidgetSkeleton.tsx';
import {
  RECEPTIONIST_ADD_ON_PATH,
  RECEPTIONIST_FLOW_PARAM,
  RECEPTIONIST_PATHS,
  RECEPTIONIST_SETUP_PATH,
} from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { answersCalls, RECEPTIONIST_MODE, type ReceptionistMode } from '#src/communication/wire.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardForm, WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal, type WizardModalStep } from '#src/shared-ui/wizard/WizardModal.tsx';
import { LocationsField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { AgentForms } from './AgentForms.tsx';
import {
  getSetupVariant,
  LOCATION_MODE,
  newSetup,
  type SetupLocation,
  type SetupValues,
  type SetupVariant,
  toSetUpInput,
} from './setupValues.ts';
import { TransfersStep } from './TransfersStep.tsx';

const Fields = FormBinding.of<SetupValues>();

/**
 * Loaded on demand, so that the code for talking is fetched only when the demo step is drawn. The
 * skeleton has the same default orb size and holds the place meanwhile.
 */
const AgentWidget = loadableWithRetry(() => import('#src/communication/receptionist-talk/AgentWidget.tsx'), {
  fallback: <AgentWidgetSkeleton />,
});

const close = () => navigateBack(RECEPTIONIST_ADD_ON_PATH, { strict: true });

/**
 * Passes no `agentId`, which makes the widget run the demo. This step has no form fields, so
 * nothing from it is sent.
 */
const DemoStep = () => (
  <WizardFormStep
    title={__('Talk to Jenny first')}
    subtitle={__(
      'DI Vezavoriz already knows your services, prices and availability. This is only a test, so nothing will be booked.',
    )}
    goToNextButtonLabel={__('Set up your own')}
  >
    <AgentWidget agentName="Jenny" avatar="dawn" />
  </WizardFormStep>
);

/**
 * The choice goes to the form and, through `onChange`, to `Setup`. Both are needed: the form value
 * is what is sent and what the voice step reads, while `Setup` uses its own copy to add or drop
 * the transfers step.
 */
const ChannelsStep = ({ onChange }: { onChange: (channels: ReceptionistMode) => void }) => (
  <WizardFormStep title={__('What should DI Vezavoriz answer?')}>
    <Fields.RadioMultipleField
      name="enabledChannels"
      label={__('Channels')}
      isLabelHidden
      onChange={onChange}
      options={[
        {
          value: RECEPTIONIST_MODE.VOICE_AND_CHAT,
          label: __('Calls and messages'),
          description: __('Clients don’t have to wait, however they get in touch.'),
        },
        {
          value: RECEPTIONIST_MODE.VOICE,
          label: __('Calls'),
          description: __('When no one can come to the phone.'),
        },
        {
          value: RECEPTIONIST_MODE.CHAT,
          label: __('Messages'),
          description: __('In your conversations with clients.'),
        },
      ]}
    />
  </WizardFormStep>
);

/**
 * The picker appears only for `INDIVIDUAL`. `newSetup` fills `locationIds` with every location, so
 * it opens with all of them chosen. Going back to `SHARED` needs no clean-up, since `agentsOf`
 * ignores the ids in that mode.
 */
function LocationsStep({ locations }: { locations: readonly SetupLocation[] }) {
  const { values } = Fields.useFormContext();
  return (
    <WizardFormStep title={__('One receptionist for all locations, or one for each?')}>
      <Fields.RadioMultipleField
        name="locationMode"
        label={__('Locations')}
        isLabelHidden
        options={[
          {
            value: LOCATION_MODE.SHARED,
            label: __('One for all locations'),
            description: __('The same voice and the same number everywhere.'),
          },
          {
            value: LOCATION_MODE.INDIVIDUAL,
            label: __('One for each location'),
            description: __('Each with its own voice, greeting and number.'),
          },
        ]}
      />
      {values.locationMode === LOCATION_MODE.INDIVIDUAL && (
        <LocationsField<SetupValues>
          name="locationIds"
          label={__('Which locations should have their own receptionist?')}
          locations={locations}
          validate={formValidators.requiredText(__('Choose at least one location'))}
        />
      )}
    </WizardFormStep>
  );
}

/**
 * Serves receptionists with and without calls: `hasVoice` changes the title here and is passed on
 * to the fields. `AgentForms` supplies the path of each receptionist, so that a path of
 * `individual.1` gives the prefix `individual.1.` and each set of fields writes to its own entry.
 */
function VoiceStep({ voices }: { voices: readonly ReceptionistVoice[] }) {
  const { values } = Fields.useFormContext();
  const hasVoice = answersCalls(values.enabledChannels);
  return (
    <WizardFormStep
      title={hasVoice ? __('Choose a voice and a name') : __('Choose a name and a picture')}
      subtitle={__('This is how your receptionist will introduce itself to clients.')}
    >
      <AgentForms>
        {(_agent, path) => (
          <VoiceFields<SetupValues> prefix={`${path}.`} voices={voices} hasVoice={hasVoice} />
        )}
      </AgentForms>
    </WizardFormStep>
  );
}

/**
 * Uses the receptionist as well as its path, because the greeting field also needs the name; the
 * voice step needs the path alone.
 */
const GreetingStep = () => (
  <WizardFormStep
    title={__('How should DI Vezavoriz greet your clients?')}
    subtitle={__('Variables, such as the client’s name, are filled in automatically for each client.')}
  >
    <AgentForms>
      {(agent, path) => <GreetingField<SetupValues> name={`${path}.greetingText`} agentName={agent.name} />}
    </AgentForms>
  </WizardFormStep>
);

const FinishSetupStep = () => (
  <WizardFormStep
    title={__('Let’s finish setting up your DI Vezavoriz')}
    subtitle={__('Select what your DI Vezavoriz can handle and get started')}
    goToNextButtonLabel={__('Get started')}
  >
    <CapabilitiesSection />
  </WizardFormStep>
);

/**
 * The variants that begin with the demo step. `getSetupVariant` returns one of them when the
 * address asks for a demo flow, whether there is one location or several.
 */
const IS_DEMO: readonly SetupVariant[] = ['demo', 'demo_multi_location'];

interface StepsProps {
  locations: readonly SetupLocation[];
  voices: readonly ReceptionistVoice[];
}

/**
 * Mounted only once locations and voices are known, because the first form values are built from
 * them and not rebuilt later.
 */
function Setup({ locations, voices }: StepsProps) {
  const isChatEnabled = useFlag(RECEPTIONIST_FLAGS.CHAT);
  // The initialiser runs on the first render only, so a later change of the voices or the flag
  // doesn't reset what the user has entered.
  const [initialValues] = useState(() => newSetup({ locations, voices, isChatEnabled }));
  // The steps stand outside the form, and depend on this answer.
  const [enabledChannels, setEnabledChannels] = useState(initialValues.enabledChannels);
  const hasSeveral = locations.length > 1;
  // Depends on the address and the number of locations, not on any answer, so `qaType` stays the
  // same as the user moves through the steps.
  const variant = getSetupVariant(useAddressParam(RECEPTIONIST_FLOW_PARAM), hasSeveral);
  const withKey = useIdempotencyKey<object>(() => false);

  // The key travels with the input so that a repeated request can be recognised as the same one.
  // The redirect waits for the call to succeed; if it rejects, the wizard stays where it is.
  async function send(values: SetupValues) {
    const input = toSetUpInput(values);
    await withKey(input, (idempotencyKey) => setUpReceptionists({ ...input, idempotencyKey }));
    redirectTo(RECEPTIONIST_PATHS.SETUP_SUCCESS);
  }
  // Steps that don't apply are `false` here and filtered out below. With one location, the chat
  // flag off and no demo flow, the wizard starts at `voice`. The transfers step comes and goes
  // with the answer about channels, which is asked before it.
  const steps: (WizardModalStep | false)[] = [
    IS_DEMO.includes(variant) && { id: 'demo', content: <DemoStep /> },
    isChatEnabled && { id: 'channels', content: <ChannelsStep onChange={setEnabledChannels} /> },
    hasSeveral && { id: 'locations', content: <LocationsStep locations={locations} /> },
    { id: 'voice', content: <VoiceStep voices={voices} /> },
    { id: 'greeting', content: <GreetingStep /> },
    answersCalls(enabledChannels) && { id: 'transfers', content: <TransfersStep /> },
    { id: 'finish', content: <FinishSetupStep /> },
  ];
  return (
    <WizardModal
      title={__('Set up DI Vezavoriz')}
      basePath={RECEPTIONIST_SETUP_PATH}
      qaType={`receptionist-setup-${variant}`}
      onClose={close}
      steps={steps.filter((step) => step !== false)}
    >
      {(step) => (
        <WizardForm initialValues={initialValues} onSubmit={send}>
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

/** Sets up receptionists for locations without one. Once all have one, there is nothing left to do. */
export default function SetupWizard() {
  const agents = useReceptionists();
  const voices = useVoices();
  const places = useReachableLocations();
  // Keeps the first list, so that the wizard stays open after the last location is set up.
  const [open, setOpen] = useState<SetupLocation[]>();
  // Waits for the receptionists, because without them it can't be told which locations are still
  // open. Setting state while rendering ends after one pass: even an empty list is truthy, so
  // `!open` no longer holds. The separate address fields are joined into one text for
  // `SetupLocation`.
  if (!open && agents.data)
    setOpen(
      openLocationsFor(places, agents.data).map(({ id, name, address, city, postcode }) => ({
        id,
        name,
        address: formatStreetAddress({ streetAddress: address, cityName: city, postalCode: postcode }),
      })),
    );
  // Undefined means that the list isn't known yet, an empty list that no location was open on
  // arrival. Only the second redirects.
  if (open && !open.length) return <Redirect to={RECEPTIONIST_ADD_ON_PATH} />;
  // Voices may arrive after the list was fixed; until then the waiting wizard below is shown.
  if (open && voices.data) return <Setup locations={open} voices={voices.data} />;
  const error = agents.error ?? voices.error;
  // Retries both loads, even if just one of them failed.
  const retry = () => void Promise.all([agents.retry(), voices.retry()]);
  return (
    <WizardModal
      title={__('Set up DI Vezavoriz')}
      basePath={RECEPTIONIST_SETUP_PATH}
      onClose={close}
      steps={[]}
      waiting={{ error, retry }}
    />
  );
}
