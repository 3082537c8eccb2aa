import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** An appointment that waits for its checkout. */
export interface CheckoutAppointment {
  id: string;
  /** The business's day and clock. */
  date: string;
  startInSeconds: number;
  durationInSeconds: number;
  employeeIds: readonly string[];
  serviceNames: readonly string[];
  color: string | null;
  total: string;
  /** As the person may call the client; nothing for a walk-in. */
  customerName: string | null;
  customer: string | null;
  groupOwner: string | null;
}

export const CheckoutAppointment = new ApiModel<CheckoutAppointment>({
  modelName: 'CheckoutAppointment',
  jsonApiType: 'checkout-appointments',
  fields: { customer: relation('customers'), groupOwner: relation('customers') },
});
