/*
 * Holds the form values of the ending dialogs and the fields and texts that both kinds of ending
 * are built from. Fields are tied to the surrounding form by name, and the name constants repeat
 * the keys of EndingValues. The notification and fee texts are worked out from facts passed as
 * props, in a fixed order of precedence. Cancellation reasons are the exception: they are loaded
 * here and read from the Redux store.
 */
import { useSelector } from 'react-redux';
import {
  cancellationReasonSelectors,
  useLoadCancellationReasons,
} from '#src/appointments/shared/cancellationReasons.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const Fields = FormBinding.of<EndingValues>();

export interface EndingValues {
  cancellationFeeEnabled: boolean;
  noShowFeeEnabled: boolean;
  /**
   * Text rather than a number, since the field may be empty while somebody is typing.
   */
  customFeeAmount: string;
  sendNotificationEnabled: boolean;
  cancelFutureBookingsEnabled: boolean;
  cancelCompanionsEnabled: boolean;
  /**
   * The id of the chosen reason, not its name.
   */
  cancellationReason: string;
}

export const NO_SHOW_FORM_FIELDS = {
  noShowFeeEnabled: 'noShowFeeEnabled',
  customFeeAmount: 'customFeeAmount',
  sendNotificationEnabled: 'sendNotificationEnabled',
} as const;

/**
 * The amount and notification names equal those in NO_SHOW_FORM_FIELDS. Shared fields use that
 * object in both dialogs, so the two must stay the same.
 */
export const CANCEL_APPOINTMENT_FORM_FIELDS = {
  cancellationFeeEnabled: 'cancellationFeeEnabled',
  customFeeAmount: 'customFeeAmount',
  sendNotificationEnabled: 'sendNotificationEnabled',
  cancelFutureBookingsEnabled: 'cancelFutureBookingsEnabled',
  cancelCompanionsEnabled: 'cancelCompanionsEnabled',
  cancellationReason: 'cancellationReason',
} as const;

export interface NotificationFacts {
  /**
   * False outranks the other facts in the notification text and locks the checkbox.
   */
  clientNotificationEnabled: boolean;
  /** Whether the business sends such messages at all. */
  cancellationMessageEnabled: boolean;
  noShowMessageEnabled: boolean;
  bookedOnline: boolean;
  isFeeApplicable: boolean;
  activeDepositAmount: number;
}

function NotificationField({
  label,
  online,
  charged,
  ...facts
}: NotificationFacts & Record<'label' | 'online' | 'charged', string>) {
  const { clientNotificationEnabled, bookedOnline, isFeeApplicable, activeDepositAmount } = facts;
  // The order decides: opting out comes before an online booking, and that before any fee. With
  // messages allowed, a booking that wasn't made online and an applicable fee, a deposit of 20
  // gives the text about kept deposits, and a deposit of 0 gives the charged text.
  function describe() {
    if (!clientNotificationEnabled) return __('Client has opted out of notifications');
    if (bookedOnline) return online;
    if (!isFeeApplicable) return __('Send a message informing the client their appointment has been updated');
    return activeDepositAmount > 0 ? __('Clients are always notified when a deposit is kept') : charged;
  }
  // Locking the box doesn't change its value here. What a locked box shows is whatever the form
  // holds.
  return (
    <Fields.SingleCheckboxField
      name={NO_SHOW_FORM_FIELDS.sendNotificationEnabled}
      label={label}
      description={describe()}
      isDisabled={bookedOnline || !clientNotificationEnabled}
    />
  );
}

/**
 * Gives false when the business doesn't send this message, and React renders nothing for that.
 */
export const CancellationNotificationField = (facts: NotificationFacts) =>
  facts.cancellationMessageEnabled && (
    <NotificationField
      {...facts}
      label={__('Send a cancellation notification')}
      online={__('Clients will always receive cancellation notifications for online bookings')}
      charged={__('Clients are always notified when charged a cancellation fee')}
    />
  );

export const NoShowNotificationField = (facts: NotificationFacts) =>
  facts.noShowMessageEnabled && (
    <NotificationField
      {...facts}
      label={__('Send a no-show notification')}
      online={__('Clients will always receive no-show notifications for online bookings')}
      charged={__('Clients are always notified when charged a no-show fee')}
    />
  );

/**
 * The count is passed twice: once to pick singular or plural, once to fill the placeholder. Zero
 * isn't handled here, so the caller decides whether to show the field.
 */
export const CancelFutureBookingsField = ({ futureBookingsCount }: { futureBookingsCount: number }) => (
  <Fields.SingleCheckboxField
    name={CANCEL_APPOINTMENT_FORM_FIELDS.cancelFutureBookingsEnabled}
    label={n__(
      'Also cancel %{futureBookingsCount} upcoming repeat appointment',
      'Also cancel %{futureBookingsCount} upcoming repeat appointments',
      futureBookingsCount,
      { futureBookingsCount },
    )}
  />
);

/** Friends have no record of their own, so whoever has booked for them hears of it. */
export const CancelCompanionsField = ({ companionsCount }: { companionsCount: number }) => (
  <Fields.SingleCheckboxField
    name={CANCEL_APPOINTMENT_FORM_FIELDS.cancelCompanionsEnabled}
    label={n__(
      'Also cancel the appointment of the friend who comes along',
      'Also cancel the appointments of the %{companionsCount} friends who come along',
      companionsCount,
      { companionsCount },
    )}
  />
);

/** A reason is never needed, so an appointment can be canceled while the list isn't there. */
export function CancellationReasonField() {
  // Starts the load, and the selector below rerenders the field when the reasons reach the store.
  // With an empty list, the select still offers its first option.
  useLoadCancellationReasons();
  const reasons = useSelector(cancellationReasonSelectors.getSortedCancellationReasonList);
  const { Option } = Fields.Select;
  return (
    <Fields.Select name={CANCEL_APPOINTMENT_FORM_FIELDS.cancellationReason} label={__('Cancellation reason')}>
      <Option value="">{__('No reason provided')}</Option>
      {reasons.map(({ id, name }) => (
        <Option key={id} value={id}>
          {name}
        </Option>
      ))}
    </Fields.Select>
  );
}

/**
 * Uses the same names as NotificationFacts, so one situation object can be spread into the fee
 * description and the notification field.
 */
type FeeFacts = Pick<NotificationFacts, 'isFeeApplicable' | 'activeDepositAmount'> & {
  prepaymentType?: string;
};

/**
 * An applicable fee wins over a deposit. Without one, a deposit of 20 gives a text about a refund,
 * worded by prepaymentType, and a deposit of 0 gives no text.
 */
function describeNoShowFee({ isFeeApplicable, activeDepositAmount, prepaymentType }: FeeFacts) {
  if (isFeeApplicable)
    return __('As they didn’t show up for their appointment, you can charge a no-show fee.');
  if (!activeDepositAmount) return undefined;
  return prepaymentType === 'prepayment'
    ? __('As they didn’t show up for their appointment, the prepayment will be refunded.')
    : __(
        'As they didn’t show up for their appointment, no fee will be charged. Collected deposits will be refunded.',
      );
}

export function NoShowFeeDescription(facts: FeeFacts) {
  const text = describeNoShowFee(facts);
  // An undefined text is returned as it is, so no empty Text element is left behind.
  return text && <Text font="body-s-regular">{text}</Text>;
}
