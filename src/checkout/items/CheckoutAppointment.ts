/*
 * Pairs the row type of checkout appointments with a model of the same name, whose customer and
 * groupOwner both relate to customers.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

export type CheckoutAppointment = WireRow<'checkout-appointments'>;
export const CheckoutAppointment = new ApiModel<CheckoutAppointment>({
  modelName: 'CheckoutAppointment',
  jsonApiType: 'checkout-appointments',
  fields: { customer: relation('customers'), groupOwner: relation('customers') },
});
