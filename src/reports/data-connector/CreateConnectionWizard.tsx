/*
 * Leads the user through creating a data connection: an introduction, the choice of a tool and,
 * for a custom tool, a further step for its name. The steps share one form, whose submission calls
 * the action that the data connector context provides. The progress of the request lives in that
 * context and not in the form, and it takes the place of the last step's content once sending has
 * begun. On success the wizard moves on to the connection's details.
 */
import { useEffect } from 'react';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { Number1Icon } from '#src/design-icons/Number1Icon.tsx';
import { Number2Icon } from '#src/design-icons/Number2Icon.tsx';
import { Number3Icon } from '#src/design-icons/Number3Icon.tsx';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ANALYTICS_PATHS, dataConnectionPath, NEW_DATA_CONNECTION_PATH } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { useDataConnectorContext } from './DataConnectorContext.tsx';
import { DATA_CONNECTOR_TOOLS, DataToolLogos, ToolLogo } from './dataTools.tsx';
import type { NewConnection } from './useCreateConnection.ts';
import { CUSTOM_TOOL } from './wire.ts';

const Fields = FormBinding.of<NewConnection>();

const DATA_CONNECTOR_WIZARD_STEP = { INTRO: 'intro', CONNECT: 'connect', CUSTOM: 'custom' } as const;

/**
 * The texts are functions because this array is built once, at import; calling them while
 * rendering looks up the wording at that moment.
 */
const DATA_CONNECTOR_INTRO_STEPS = [
  {
    icon: Number1Icon,
    title: () => __('Choose your analytics tool'),
    description: () => __('We support over 40+ data tools from Power BI to Tableau.'),
  },
  {
    icon: Number2Icon,
    title: () => __('Get access to your connection details'),
    description: () => __('Receive secure connection details for your workspace data'),
  },
  {
    icon: Number3Icon,
    title: () => __('Add the connection details to your data tool'),
    description: () => __('Input connection details into your analytics tool to access your Quorvel data'),
  },
];

const steps = css({
  display: 'grid',
  gap: '250',
  '& > li': { display: 'flex', gap: '150' },
  '& > li > :first-child': { flex: 'none' },
});

const IntroStep = () => (
  <WizardStepFrame title={__('Connect your analytics tool')}>
    <ol className={steps}>
      {DATA_CONNECTOR_INTRO_STEPS.map(({ icon: ItsIcon, title, description }) => (
        <li key={title()}>
          <ItsIcon color="accent" />
          <div>
            <Text font="body-m-medium">{title()}</Text>
            <Text color="neutralFaded">{description()}</Text>
          </div>
        </li>
      ))}
    </ol>
    <DataToolLogos />
  </WizardStepFrame>
);

const useTool = () => Fields.useFormField('tool');

function ConnectStep() {
  const { value: tool, setValue } = useTool();
  const { submitForm } = Fields.useFormContext();
  const { goToNext } = useWizardContext();
  // A known tool brings its label along as the name, so choosing "powerBi" stores { id: 'powerBi',
  // name: 'Power Bi' } and the form is ready to send. CUSTOM isn't in the list, so its name
  // becomes empty and is asked for in the next step. A new choice replaces both values, including
  // a name typed before.
  function choose(id: string) {
    const known = DATA_CONNECTOR_TOOLS.find((one) => one.id === id);
    setValue({ id, name: known?.label ?? '' });
  }
  // For a known tool this is the last step, so the button submits the form; for CUSTOM it only
  // moves on, as the name is still to come.
  return (
    <WizardStepFrame
      title={__('Which tool do you use?')}
      subtitle={__('Each tool gets its own sign-in, so you can disconnect one without affecting the others.')}
      width="medium"
      nextButton={{ isDisabled: !tool?.id }}
      onSubmit={tool?.id === CUSTOM_TOOL ? goToNext : submitForm}
    >
      <ChoiceListTile
        choiceType="single"
        label={__('Analytics tool')}
        isLabelHidden
        value={tool?.id}
        onChange={choose}
      >
        {[...DATA_CONNECTOR_TOOLS, { id: CUSTOM_TOOL, label: __('Another tool') }].map(({ id, label }) => (
          <ChoiceListTile.Item key={id} value={id}>
            <ToolLogo id={id} />
            <Text font="body-s-medium">{label}</Text>
          </ChoiceListTile.Item>
        ))}
      </ChoiceListTile>
    </WizardStepFrame>
  );
}

/**
 * Writes into tool.name, the same property that the choice of a known tool fills, so the action
 * needn't tell the two cases apart.
 */
const CustomConnectionNameStep = () => (
  <WizardFormStep title={__('Custom data connection name')} subtitle={__('Create data connection')}>
    <Fields.TextField
      name="tool.name"
      label={__('Connection name')}
      isLabelHidden
      placeholder={__('Enter your connection name here')}
      autoComplete="off"
      maxLength={100}
      validate={formValidators.requiredText(__('Enter a name'))}
    />
  </WizardFormStep>
);

// In milliseconds: long enough to read the message.
const SUCCESS_MS = 750;

/** The progress of creating a connection. Once it exists, its details open with a new password. */
function CreateConnectionStatus() {
  const { data, error, retry } = useDataConnectorContext().createConnection;
  const { connectionId } = data;
  // Starts the delay once the id is there. The cleanup cancels it if the wizard closes within
  // those 750 ms, otherwise the user would be pulled to the details after leaving.
  useEffect(() => {
    if (!connectionId) return undefined;
    // The flag goes along as navigation state and not in the address; useConnectionPassword looks
    // for resetPassword there and then requests the password.
    const openDetails = () =>
      redirectTo(dataConnectionPath(connectionId), { userState: { resetPassword: true } });
    const timer = setTimeout(openDetails, SUCCESS_MS);
    return () => clearTimeout(timer);
  }, [connectionId]);

  // An id and an error are never set together, because each step of the progress starts again from
  // the resting state. With neither of them the request is still running, which leaves the
  // spinner.
  if (connectionId)
    return <WizardStepFrame isSuccess title={__('Your connection is ready')} nextButton={null} />;
  if (error)
    return (
      <WizardStepFrame nextButton={null}>
        <EmptyState
          about="failed"
          isWhole
          headerAs="h1"
          header={__('Your connection couldn’t be created')}
          description={__('Your choices are still here. Please try again.')}
          action={{ text: __('Try again'), onAction: retry }}
        />
      </WizardStepFrame>
    );
  return (
    <WizardStepFrame title={__('Creating your connection')} nextButton={null}>
      <PageSpinner />
    </WizardStepFrame>
  );
}

function Steps() {
  const { createConnection } = useDataConnectorContext();
  const { fetching, error, data } = createConnection;
  const isCustom = Fields.useFormContext().values.tool.id === CUSTOM_TOOL;
  // Stays true after a failure as well, so the error with its retry button remains in view instead
  // of the form. The id is an empty string until the connection exists.
  const hasBegun = fetching || Boolean(error) || data.connectionId !== '';
  // Before sending, this is false, and spreading false into a step adds nothing. Afterwards it is
  // spread behind the step's own content and so overrides it.
  const status = hasBegun && { content: <CreateConnectionStatus />, isResult: true };

  // Before anything is sent, closing goes through navigateBack; from the first request on, it
  // redirects to the data connector page, whether the request is running, has failed or has
  // succeeded.
  const close = () =>
    hasBegun
      ? redirectTo(ANALYTICS_PATHS.DATA_CONNECTOR)
      : navigateBack(ANALYTICS_PATHS.DATA_CONNECTOR, { strict: true });
  // The result belongs to whichever step comes last: CONNECT for a known tool, CUSTOM for one that
  // the user names. The CUSTOM step is in the list only while that choice is selected.
  return (
    <WizardModal
      title={__('Data connector')}
      basePath={NEW_DATA_CONNECTION_PATH}
      onClose={close}
      steps={[
        { id: DATA_CONNECTOR_WIZARD_STEP.INTRO, content: <IntroStep /> },
        { id: DATA_CONNECTOR_WIZARD_STEP.CONNECT, content: <ConnectStep />, ...(!isCustom && status) },
        ...(isCustom
          ? [{ id: DATA_CONNECTOR_WIZARD_STEP.CUSTOM, content: <CustomConnectionNameStep />, ...status }]
          : []),
      ]}
    />
  );
}

/**
 * The empty id keeps the button of the tool step disabled, and the action ignores a submission
 * that still carries it.
 */
const NO_TOOL: NewConnection = { tool: { id: '', name: '' } };

/** The way to a new connection, from the choice of a tool to its first password. */
export function CreateConnectionWizard() {
  const { action, forget } = useDataConnectorContext().createConnection;
  // Does nothing on opening and runs forget on closing. The progress is kept by the provider,
  // which can outlive the wizard, so without this the next opening could begin with the old
  // result. It relies on forget keeping its identity between renders: a new function would trigger
  // the cleanup and wipe a request's progress midway.
  useEffect(() => forget, [forget]);
  return (
    <FormBinding initialValues={NO_TOOL} onSubmit={action}>
      <Steps />
    </FormBinding>
  );
}
