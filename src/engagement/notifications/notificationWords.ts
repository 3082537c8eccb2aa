import { __ } from '#src/engagement/texts.ts';
import type { StaffNotificationType } from '#src/engagement/wire.ts';
import type { StaffNotification } from './staffNotificationsApi.ts';

export const NOTIFICATION_TITLES: Record<StaffNotificationType, string> = {
  appointment_booked: __('New appointment'),
  appointment_changed: __('Appointment changed'),
  appointment_moved: __('Appointment rescheduled'),
  appointment_canceled: __('Appointment canceled'),
  appointment_missed: __('No-show'),
  appointment_left_out: __('Date left out of a series'),
  review_received: __('New review'),
  tip_received: __('New tip'),
  store_order_placed: __('New online order'),
  payment_failed: __('Payment failed'),
  membership_due: __('Membership to renew'),
  membership_canceled: __('Membership canceled'),
  stock_low: __('Low stock'),
};

/** Whom and what it is about. */
export function describeNotification(
  { type, clientName, employeeNames, amount, productName, locationName }: StaffNotification,
  money: (amount: string) => string,
) {
  const client = clientName ?? __('Walk-In');
  const employee = employeeNames.join(', ');
  const sum = amount ? money(amount) : '';
  switch (type) {
    case 'stock_low':
      return __('%{product}, %{location}', {
        product: productName ?? '',
        location: locationName ?? '',
      });
    case 'tip_received':
      return employee
        ? __('%{amount} from %{client} for %{employee}', { amount: sum, client, employee })
        : __('%{amount} from %{client}', { amount: sum, client });
    case 'store_order_placed':
    case 'payment_failed':
      return __('%{amount} from %{client}', { amount: sum, client });
    default:
      return employee ? __('%{client} with %{employee}', { client, employee }) : client;
  }
}
