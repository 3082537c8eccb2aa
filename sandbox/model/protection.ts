import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { AutoCancellation, FeeValue, ProtectionStrategy } from '#src/appointments/wire.ts';

export interface Fees {
  depositFee: FeeValue | null;
  cancellationFee: FeeValue | null;
  noShowFeePercentage: string | null;
}

/** How a business guards itself against no-shows. Its id is the business's; without a row it has no policy. */
export interface ProtectionSetting extends Fees {
  id: string;
  strategy: ProtectionStrategy;
  lateCancellationAndRescheduleWindowInMinutes: number;
  autoCancellation: AutoCancellation | null;
  /** Cheaper appointments need no protection. */
  minimumAppointmentValue: string | null;
  newClientsOnly: boolean;
  depositTermsAndConditions: string;
  isPrepaymentsEnabled: boolean;
}

/** Its id is the service's. A fee that is missing follows the policy. */
export interface ServiceFees extends Fees {
  id: string;
  businessId: string;
}

export interface PolicyChange {
  id: string;
  businessId: string;
  createdAt: string;
  employeeId: string;
  setting: ProtectionSetting;
}

/** What one client was asked for, under the policy at that time. Its id is the appointment's. */
export interface AppliedProtection {
  id: string;
  businessId: string;
  clientId: string | null;
  strategy: Exclude<ProtectionStrategy, 'NO_PROTECTION'>;
  /** The price that the fees were worked out for. */
  total: string;
  depositAmount: string;
  cancellationFeeAmount: string;
  noShowFeeAmount: string;
  /** Somebody has set the deposit or the cancellation fee for this appointment. */
  hasOwnFee: boolean;
  lateCancellationAndRescheduleWindowInMinutes: number;
  termsAndConditions: string;
  autoCancellation: AutoCancellation | null;
  autoCancelAt: string | null;
  /** The secret in the client's link, and the address that it went to. */
  token: string;
  sentTo?: string;
  /** The client's other addresses, which got the same link. */
  alsoSentTo?: readonly string[];
  card: { id: string; addedAt: string } | null;
}

/** What a client has a link for, although the salon no longer asks for it. Its id is the secret in the link. */
export interface WithdrawnRequest {
  id: string;
  businessId: string;
  appointmentId: string;
  sentTo: string;
  alsoSentTo?: readonly string[];
}

/** A fee while it is worked out and charged. */
export interface Enforcement {
  id: string;
  businessId: string;
  appointmentId: string;
  feeType: 'CANCELLATION' | 'NO_SHOW';
  /** The most that may be charged. With 0 there is no order. */
  agreedAmount: string;
  orderId: string | null;
  /** The number of the latest update. Later ones with a lower number are ignored. */
  revision: number;
}

export function createTables() {
  const serviceFees = new Table<ServiceFees>('serviceFees');
  const policyChanges = new Table<PolicyChange>('policyChanges');
  const appliedProtections = new Table<AppliedProtection>('appliedProtections');
  return {
    protectionSettings: new Table<ProtectionSetting>('protectionSettings'),
    serviceFees,
    serviceFeesOf: serviceFees.by(ofBusiness),
    policyChanges,
    policyChangesOf: policyChanges.by(ofBusiness),
    appliedProtections,
    protectionsWithToken: appliedProtections.by(({ token }) => token),
    withdrawnRequests: new Table<WithdrawnRequest>('withdrawnRequests'),
    enforcements: new Table<Enforcement>('enforcements'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
