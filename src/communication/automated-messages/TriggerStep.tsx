/*
 * Builds the trigger step of an automated message's form, along with the values and errors that
 * belong to it. The message's record decides what appears: fieldsOf picks the trigger fields it
 * has, and both TriggerStep and triggerOf use that pick, so the values collected match the selects
 * on screen. conflictsOf turns API errors into texts at those fields, and the service picker
 * brings its own validation.
 */
import { type ServiceSelection, ServicePickerField } from '#src/catalog/shared/ServicePickerField.tsx';
import { ServiceDelaysModal } from '#src/communication/service-delays/ServiceDelaysModal.ts';
import { __ } from '#src/communication/texts.ts';
import {
  isMilestone,
  isReminder,
  TRIGGER_CONFLICTS,
  TRIGGER_OPTIONS,
  type TriggerSettings,
} from '#src/communication/wire.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { LightningIcon } from '#src/design-icons/LightningIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { FlowStep } from './FlowStep.tsx';
import { MESSAGE_TYPES } from './messageTypes.ts';
import { TRIGGER_FIELDS, TRIGGER_WORDS } from './triggerWords.ts';

const Fields = FormBinding.of<TriggerSettings>();
const { Option } = Fields.Select;
/**
 * Handled apart from TRIGGER_FIELDS, because it needs the service picker instead of a select. It
 * is also tested for being truthy, so a null leaves it out of both the step and triggerOf.
 */
const SERVICES = 'servicesInFirstAppointment';

/**
 * Only undefined drops a field. A value of 0 or null keeps its select, and the order is that of
 * TRIGGER_FIELDS, not of the record.
 */
const fieldsOf = (type: AutomatedMessageType) => TRIGGER_FIELDS.filter((field) => type[field] !== undefined);

/** The values that decide when a message goes out, from its record or from a form. */
export const triggerOf = (type: AutomatedMessageType, values: TriggerSettings = type): TriggerSettings =>
  Object.fromEntries(
    [...fieldsOf(type), ...(type[SERVICES] ? ([SERVICES] as const) : [])].map((field) => [
      field,
      values[field],
    ]),
  );

/** The errors at the form's fields when another message already has the same time. */
export function conflictsOf(
  error: unknown,
): Partial<Record<keyof typeof TRIGGER_CONFLICTS, string>> | undefined {
  // Each conflict is shown at the field the person has to change. Any other error gives undefined,
  // so the caller can tell it from a conflict and must handle it itself.
  if (hasApiErrorCode(error, TRIGGER_CONFLICTS.reminderOffsetInSeconds))
    return {
      reminderOffsetInSeconds: __(
        'A reminder with the selected timeframe already exists. Change the time of the reminder.',
      ),
    };
  if (hasApiErrorCode(error, TRIGGER_CONFLICTS.numberOfAppointments))
    return {
      numberOfAppointments: __(
        'A milestone with that number of appointments already exists. Choose another number.',
      ),
    };
  return undefined;
}

/**
 * Fails only when nothing at all is chosen. With `all` set the two lists may be empty, and without
 * it a single package or service is enough.
 */
export const validateServicesInFirstAppointment = ({ all, packageIds, serviceIds }: ServiceSelection) =>
  !all && !packageIds.length && !serviceIds.length
    ? __('Automation needs to be enabled for at least one service')
    : undefined;

/**
 * Reminders and milestones have their own sentences, so they are tested before the general one. A
 * type without trigger fields has nothing to choose, and its description from MESSAGE_TYPES stands
 * in.
 */
function describeTrigger(type: AutomatedMessageType) {
  if (isReminder(type.id)) return __('Choose how long before the appointment the reminder goes out.');
  if (isMilestone(type.id))
    return __('Choose how many appointments a client has before this message goes out.');
  return fieldsOf(type).length
    ? __('Choose when the message goes out and who gets it.')
    : MESSAGE_TYPES[type.id].description(type);
}

/** The rules for asking clients for a tip belong to the checkout's settings. */
const hasTipRules = ({ id }: AutomatedMessageType) =>
  (id === 'THANK_YOU' || id === 'THANK_YOU_TIPPING') && moduleRegistry.getComponent('TipRequestRules');

/**
 * The selects and the picker edit the form, while the two buttons lead to settings kept elsewhere.
 * The tip button needs a thank-you type and also a registered TipRequestRules component, which is
 * looked up here but not rendered.
 */
export const TriggerStep = ({ type }: { type: AutomatedMessageType }) => (
  <FlowStep icon={LightningIcon} title={__('Trigger')} description={describeTrigger(type)}>
    {fieldsOf(type).map((field) => {
      // The label depends on the message type as well as the field, the option's text on the value
      // alone.
      const { label, option } = TRIGGER_WORDS[field];
      return (
        <Fields.Select key={field} name={field} label={label(type.id)}>
          {TRIGGER_OPTIONS[field].map((value) => (
            <Option key={value} value={value}>
              {option(value)}
            </Option>
          ))}
        </Fields.Select>
      );
    })}
    {type[SERVICES] && (
      <ServicePickerField<TriggerSettings>
        name={SERVICES}
        label={__('Who have booked')}
        includeSelectAll
        validate={validateServicesInFirstAppointment}
      />
    )}
    {type.id === 'REMINDER_TO_REBOOK' && (
      <div>
        <Button
          variant="secondary"
          icon={CalendarRefreshIcon}
          qaType="service-delays"
          onAction={() => ServiceDelaysModal.navigateTo()}
        >
          {__('Choose a time for each service')}
        </Button>
      </div>
    )}
    {hasTipRules(type) && (
      <div>
        <Button
          variant="secondary"
          icon={MapPinIcon}
          qaType="tip-rules"
          onAction={() => navigateTo(AUTOMATED_MESSAGES_PATHS.THANK_YOU_RULES)}
        >
          {__('Choose where to ask for tips')}
        </Button>
      </div>
    )}
  </FlowStep>
);
