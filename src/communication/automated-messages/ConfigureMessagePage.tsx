import { type ReactNode, useState } from 'react';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { __ } from '#src/communication/texts.ts';
import {
  CHANNEL_AVAILABILITY,
  type ClientNotificationType,
  MESSAGE_CHANNEL,
  TEXT_MESSAGE_STRATEGY,
} from '#src/communication/wire.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { ChatFilledIcon } from '#src/design-icons/ChatFilledIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { LightningIcon } from '#src/design-icons/LightningIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { EditorFrame } from '#src/shared-ui/editor/EditorFrame.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { ChannelCard } from './ChannelCard.tsx';
import { type AutomatedMessageType, ClientNotificationTypesV3 } from './ClientNotificationTypesV3.ts';
import { EmailContentModal } from './EmailContentEditor.tsx';
import {
  BIRTHDAY_LABELS,
  CHANNELS,
  isReminder,
  MESSAGE_TYPES,
  REMINDER_OFFSET_LABELS,
  typeOfUrlKey,
} from './messageTypes.ts';
import {
  type ChannelValues,
  needsDisableConfirmation,
  saveNotificationTypeChannels,
} from './notificationTypeRequests.ts';
import { useChannelUnitPrices, useFormatTextPrice } from './useChannelUnitPrices.ts';

interface Values extends ChannelValues {
  reminderOffsetInSeconds: string;
  daysBeforeBirthday: string;
}

const close = () => navigateBack(AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT, { strict: true });

const stack = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
const { Option } = FormBinding.NextDSSelect;

const isThere = (availability: string) => availability !== CHANNEL_AVAILABILITY.UNAVAILABLE;

interface StepProps {
  icon: DesignIconComponent;
  title: string;
  description: string;
  isLast?: boolean;
  children?: ReactNode;
}

const Step = ({ icon: ItsIcon, title, description, isLast, children }: StepProps) => (
  <Timeline.Item
    isLast={isLast}
    hasTerminalLine={!isLast}
    head={<Timeline.Item.CustomHead head={<ItsIcon size="s" />} />}
  >
    <section className={stack} aria-label={title}>
      <div>
        <Text as="h2" font="body-m-semibold">
          {title}
        </Text>
        <Text font="body-s-regular" color="neutralFaded">
          {description}
        </Text>
      </div>
      {children}
    </section>
  </Timeline.Item>
);

/** What can be set of when a kind goes out. */
function triggerOf({ id }: AutomatedMessageType) {
  if (isReminder(id))
    return {
      field: 'reminderOffsetInSeconds',
      label: __('Reminder advance notice '),
      description: __('Choose how long before the appointment the reminder goes out.'),
      options: REMINDER_OFFSET_LABELS,
    } as const;
  return id === 'BIRTHDAY'
    ? ({
        field: 'daysBeforeBirthday',
        label: __('Send to clients'),
        description: __('Choose when clients get their greeting.'),
        options: BIRTHDAY_LABELS,
      } as const)
    : undefined;
}

function TriggerStep({ type }: { type: AutomatedMessageType }) {
  const trigger = triggerOf(type);
  if (!trigger)
    return (
      <Step
        icon={LightningIcon}
        title={__('Trigger')}
        description={MESSAGE_TYPES[type.id]!.description(type)}
      />
    );
  return (
    <Step icon={LightningIcon} title={__('Trigger')} description={trigger.description}>
      <FormBinding.NextDSSelect name={trigger.field} label={trigger.label}>
        {Object.entries(trigger.options).map(([seconds, label]) => (
          <Option key={seconds} value={seconds}>
            {label()}
          </Option>
        ))}
      </FormBinding.NextDSSelect>
    </Step>
  );
}

interface ChannelStepProps {
  type: AutomatedMessageType;
  values: Values;
  onChange: (field: keyof ChannelValues, isEnabled: boolean) => unknown;
}

const EmailStep = ({ values, onChange }: ChannelStepProps) => (
  <Step
    icon={MailIcon}
    title={__('Send an email')}
    description={__('To clients who have an email address and want to hear from you.')}
  >
    <ChannelCard
      icon={CHANNELS.EMAIL.icon}
      title={CHANNELS.EMAIL.label()}
      description={__('Free of charge')}
      isEnabled={values.emailEnabled}
      onChange={(isEnabled) => onChange('emailEnabled', isEnabled)}
    />
    <div>
      <Button variant="secondary" icon={EditIcon} onAction={() => EmailContentModal.navigateTo()}>
        {__('Edit email content')}
      </Button>
    </div>
  </Step>
);

const describeStrategy = (strategy: string) =>
  strategy === TEXT_MESSAGE_STRATEGY.AND
    ? __('Clients will be sent a WhatsApp and text message.')
    : __('Clients not using WhatsApp will be sent a text message instead.');

function MessageStep({ type, values, onChange }: ChannelStepProps) {
  const { sms, whatsapp, fetching } = useChannelUnitPrices(type.whatsappChannelPricing);
  const format = useFormatTextPrice();
  const priced = (unitPrice: string | null, describe: (price: string) => string) => {
    if (unitPrice) return describe(format(unitPrice));
    return fetching ? '…' : __('The price is unknown. Please contact support');
  };
  return (
    <Step
      isLast
      icon={ChatFilledIcon}
      title={__('Send a message')}
      description={__('To the phones of clients who want to hear from you.')}
    >
      {isThere(type.whatsappChannelAvailability) && (
        <ChannelCard
          icon={CHANNELS.WHATSAPP.icon}
          title={CHANNELS.WHATSAPP.label()}
          description={priced(whatsapp, (unitPrice) => __('%{unitPrice} per message', { unitPrice }))}
          isEnabled={values.whatsappEnabled}
          onChange={(isEnabled) => onChange('whatsappEnabled', isEnabled)}
        />
      )}
      {values.whatsappEnabled && values.smsEnabled && (
        <FormBinding.NextDSSelect
          name="textMessageStrategy"
          label={__('WhatsApp and text message')}
          helperText={describeStrategy(values.textMessageStrategy)}
        >
          <Option value={TEXT_MESSAGE_STRATEGY.OR}>{__('Or')}</Option>
          <Option value={TEXT_MESSAGE_STRATEGY.AND}>{__('And')}</Option>
        </FormBinding.NextDSSelect>
      )}
      {isThere(type.smsChannelAvailability) && (
        <ChannelCard
          icon={CHANNELS[MESSAGE_CHANNEL.SMS].icon}
          title={CHANNELS[MESSAGE_CHANNEL.SMS].label()}
          description={priced(sms, (unitPrice) => __('%{unitPrice} per text', { unitPrice }))}
          isEnabled={values.smsEnabled}
          onChange={(isEnabled) => onChange('smsEnabled', isEnabled)}
        />
      )}
    </Step>
  );
}

/** A question in the middle of saving: the form waits for the answer. */
function useQuestion() {
  const [answer, setAnswer] = useState<(isConfirmed: boolean) => void>();
  return {
    isAsking: answer !== undefined,
    ask: () => new Promise<boolean>((resolve) => setAnswer(() => resolve)),
    settle(isConfirmed: boolean) {
      answer?.(isConfirmed);
      setAnswer(undefined);
    },
  };
}

function MessageForm({ type }: { type: AutomatedMessageType }) {
  const { isAsking, ask, settle } = useQuestion();
  const isOn = (availability: string) => availability === CHANNEL_AVAILABILITY.ENABLED;
  const [before] = useState<Values>({
    emailEnabled: isOn(type.emailChannelAvailability),
    smsEnabled: isOn(type.smsChannelAvailability),
    whatsappEnabled: isOn(type.whatsappChannelAvailability),
    textMessageStrategy: type.textMessageStrategy,
    reminderOffsetInSeconds: type.reminderOffsetInSeconds ?? '',
    daysBeforeBirthday: type.daysBeforeBirthday ?? '',
  });

  async function save(values: Values, { setErrors }: FormHelpers<Values>) {
    if (needsDisableConfirmation(type, values) && !(await ask())) return;
    const field = triggerOf(type)?.field;
    const trigger = field && { [field]: values[field] };
    try {
      await withOutcome(saveNotificationTypeChannels(type, values, trigger), { done: __('Message saved') });
    } catch (error) {
      if (hasApiErrorCode(error, 'reminder-offset-conflict'))
        return setErrors({
          reminderOffsetInSeconds: __(
            'A reminder with the selected timeframe already exists. Change the time of the reminder.',
          ),
        });
      return setErrors({ _error: __('The message couldn’t be saved. Your changes are still here.') });
    }
    close();
  }

  return (
    <FormBinding initialValues={before} onSubmit={save}>
      {({ values, setFieldValue }) => {
        const step = { type, values, onChange: setFieldValue };
        return (
          <EditorFrame save={<FormSubmitButton size="l">{__('Save')}</FormSubmitButton>}>
            <FormBinding.Form className={stack}>
              <FormBinding.FormError />
              <Timeline itemsAlignment="card" itemsStructure="badge">
                <TriggerStep type={type} />
                <EmailStep {...step} />
                <MessageStep {...step} />
              </Timeline>
            </FormBinding.Form>
            <UnsavedFormPrompt />
            <ConfirmationModal
              isOpen={isAsking}
              qaType="automation-disable-confirmation-modal"
              title={__('Save without a channel?')}
              description={__('Every channel is disabled, so your clients won’t get this message anymore.')}
              confirmButtonText={__('Save anyway')}
              confirmButtonVariant="destructive"
              onConfirm={() => settle(true)}
              onClose={() => settle(false)}
            />
          </EditorFrame>
        );
      }}
    </FormBinding>
  );
}

function StoredMessage({ typeId }: { typeId: ClientNotificationType }) {
  const { data, error, retry } = useRecord(
    ClientNotificationTypesV3,
    typeId,
    clientNotificationsApi.readNotificationTypesV3ByType,
  );
  if (!data) return <Editor.Waiting error={error} onRetry={retry} />;
  return (
    <>
      <MessageForm type={data} />
      <EmailContentModal.Route type={data} />
    </>
  );
}

export default function ConfigureMessagePage() {
  const typeId = typeOfUrlKey(useRouteParams().type);
  return (
    <Editor title={typeId ? MESSAGE_TYPES[typeId]!.name() : __('Automated message')} onClose={close}>
      {typeId ? <StoredMessage typeId={typeId} /> : <Editor.Waiting error={GONE} onRetry={close} />}
    </Editor>
  );
}
