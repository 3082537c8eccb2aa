/*
 * Guides a person through activating a card terminal, for the first time or at another location.
 * The page reads the terminal by the id in its address, and the wizard gets its steps only when
 * that has succeeded. The first step gives instructions, the second sends the name and location,
 * and the third confirms. The steps share no form state: the last one takes the name and the stage
 * from the store.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { hasApiErrorCode, mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SummaryList } from '#src/design-system/summary-list/SummaryList.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { terminalPath } from '#src/payment-processing/paths.ts';
import { TerminalModelImage } from '#src/payment-processing/shared/TerminalRow.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { TERMINAL_STAGE, TERMINAL_UNREACHABLE } from '#src/payment-processing/wire.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { LocationField } from '#src/shared-ui/pickers/pickerFields.tsx';
import type { Terminal } from './Terminal.ts';
import { TERMINAL_NAME_MAX_LENGTH } from './terminalModals.tsx';
import { activateTerminal, readTerminal, terminalSelectors } from './terminalsApi.ts';

const leave = () => navigateBack(SETTINGS_PATHS.CARD_TERMINALS, { strict: true });

export default function TerminalActivationPage() {
  const { terminalId = '' } = useRouteParams();
  // The key remounts everything below when the id changes. The terminal is read on mount only, and
  // the form takes its initial values then, so without the key another terminal would meet the old
  // one's data.
  return (
    <PermissionGate keys={['payments', 'edit_billing_info']} any withPlaceholder>
      <TerminalActivation key={terminalId} terminalId={terminalId} />
    </PermissionGate>
  );
}

function TerminalActivation({ terminalId }: { terminalId: string }) {
  // Only the progress of the read is used here. The terminal comes from the store on the next
  // line, so the wizard follows later changes to it as well.
  const { loading, error, retry } = useLoadOnMount(() => readTerminal(terminalId));
  const terminal = useSelector((state: StoreState) => terminalSelectors.getTerminal(state, terminalId));
  const isActive = terminal?.stage === TERMINAL_STAGE.ACTIVE;
  // The steps stay empty while the terminal is loading, after an error, or when the store doesn't
  // have it, so no step needs to handle a missing terminal. The result step is ready only while
  // the stored stage is ACTIVE. For a terminal that is being moved, that is the case from the
  // start.
  return (
    <WizardModal
      title={__('Activate a terminal')}
      basePath={terminalPath(terminalId)}
      onClose={leave}
      waiting={{ error, retry }}
      steps={
        loading || error || !terminal
          ? []
          : [
              { id: 'activate', content: <PrepareStep terminal={terminal} /> },
              { id: 'activation-flow', content: <NameStep terminal={terminal} /> },
              {
                id: 'activation-completed',
                isReady: isActive,
                isResult: true,
                content: (
                  <WizardStepFrame
                    isSuccess
                    title={__('%{name} can now take cards', { name: terminal.label })}
                    subtitle={__('The terminal appears at checkout under this name.')}
                    goToNextButtonLabel={__('Done')}
                  />
                ),
              },
            ]
      }
    />
  );
}

/**
 * Nothing is sent or checked in this step. Its button only leads on, and a terminal that is still
 * off shows up as an error when the next step activates it.
 */
function PrepareStep({ terminal: { model, serialNumber } }: { terminal: Terminal }) {
  const { goToNext } = useWizardContext();
  return (
    <WizardStepFrame
      title={__('Turn on the terminal')}
      subtitle={__('The terminal needs to be online while you activate it.')}
      onSubmit={goToNext}
    >
      <Flex alignItems="center" gap="200">
        <TerminalModelImage model={model} />
        <Text>
          {__('Serial number %{serialNumber}', { serialNumber: <bdi dir="ltr">{serialNumber}</bdi> })}
        </Text>
      </Flex>
      <SummaryList>
        <SummaryList.Item>{__('Plug the terminal in and press its power button.')}</SummaryList.Item>
        <SummaryList.Item>{__('Connect the terminal to your Wi-Fi when prompted.')}</SummaryList.Item>
        <SummaryList.Item>
          {__('Compare the serial number with the one on the back of the terminal.')}
        </SummaryList.Item>
      </SummaryList>
    </WizardStepFrame>
  );
}

/**
 * Both are plain strings because they are form values. An empty locationId means that none has
 * been chosen yet.
 */
interface ActivationValues {
  label: string;
  locationId: string;
}

const Fields = FormBinding.of<ActivationValues>();
/**
 * Ties the server's errors to the form's fields. The pointers use the names of the API, so
 * location-id there is locationId here, and a renamed field has to be changed in both places.
 */
const FIELDS = [
  { field: 'label', jsonPointer: '/data/attributes/label' },
  { field: 'locationId', jsonPointer: '/data/attributes/location-id' },
];

/**
 * The only step that changes anything on the server. It has its own form, with a prompt for
 * unsaved changes.
 */
function NameStep({ terminal }: { terminal: Terminal }) {
  const { goToNext } = useWizardContext();
  const locations = useReachableLocations();
  // Set only when there is exactly one location to choose. With none, or with two or more, it is
  // undefined and the location field is shown.
  const [only] = locations.length === 1 ? locations : [];

  // Runs when the form is submitted. It either puts errors into the form or moves on, never both.
  async function activate(values: ActivationValues, { setErrors }: FormHelpers<ActivationValues>) {
    try {
      // The name is trimmed only here, so " Desk 1 " is sent as "Desk 1" while the field keeps
      // what was typed.
      await activateTerminal(terminal.id, { ...values, label: values.label.trim() });
    } catch (error) {
      // The return keeps a failed activation from reaching goToNext. An unreachable terminal isn't
      // the fault of one field, so its message goes to the form as a whole. Other errors are
      // matched to the fields by their pointers.
      return setErrors(
        hasApiErrorCode(error, TERMINAL_UNREACHABLE)
          ? {
              _error: __(
                'The terminal isn’t responding. Check that it’s turned on and online, then try again.',
              ),
            }
          : mapApiErrorsToFormErrors(error, { fields: FIELDS }),
      );
    }
    goToNext();
  }

  // The terminal's own location comes first, then the only one there is, then an empty string. A
  // terminal without a location starts with the id of a sole location and shows no field. With two
  // locations it starts empty, and the validator asks for a choice.
  return (
    <FormBinding
      initialValues={{ label: terminal.label, locationId: terminal.locationId ?? only?.id ?? '' }}
      onSubmit={activate}
    >
      <UnsavedFormPrompt basePath={terminalPath(terminal.id)} />
      <WizardFormStep
        title={__('Name the terminal')}
        subtitle={__('Your team sees this name at checkout.')}
        goToNextButtonLabel={__('Activate')}
      >
        <Fields.TextField
          name="label"
          label={__('Name')}
          maxLength={TERMINAL_NAME_MAX_LENGTH}
          validate={formValidators.requiredText(__('Enter a name'))}
        />
        {!only && (
          <LocationField<ActivationValues>
            name="locationId"
            label={__('Location')}
            locations={locations}
            validate={formValidators.requiredText(__('Choose a location'))}
          />
        )}
      </WizardFormStep>
    </FormBinding>
  );
}
