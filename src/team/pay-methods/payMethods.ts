// How a team member is paid in pay runs.
import type { PayMethodsFieldsFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import { __ } from '#src/team/texts.ts';
import { TEAM_MEMBER_PAY_METHODS } from '#src/team/wire.ts';
import * as documents from './payMethods.graphql.ts';

export type PayMethods = PayMethodsFieldsFragment;

const { OFFLINE, WALLET_TRANSFER, BANK_TRANSFER } = TEAM_MEMBER_PAY_METHODS;

/** Without a person nothing is asked. */
export function usePayMethods(employeeId: string | undefined) {
  // The callback gets the id as an argument of its own, already narrowed to a string, and the hook
  // returns the pay methods themselves because the answer is unwrapped here.
  return useNewestRead(employeeId, async (id) => {
    const { payMethods } = await askStaffService('payruns', documents.payMethods, { employeeId: id });
    return payMethods;
  });
}

export const updatePayMethod = (employeeId: string, paymentMethod: string) =>
  tellStaffService('payruns', documents.updatePayMethod, { input: { employeeId, paymentMethod } });

export const requestBankAccountDetails = (employeeId: string) =>
  tellStaffService('payruns', documents.requestBankAccountDetails, { input: { employeeId } });

/**
 * A function and not a constant, so the texts are looked up when a label is needed and not once
 * when the module loads.
 */
const labels = (): Record<string, string> => ({
  [OFFLINE]: __('Pay manually'),
  [WALLET_TRANSFER]: __('Wallet transfer'),
  [BANK_TRANSFER]: __('Bank transfer'),
});

/**
 * A method without an entry comes back unchanged, so a value the table doesn't know is shown as
 * its raw name and not as a blank.
 */
export const labelOfPayMethod = (method: string) => labels()[method] ?? method;
