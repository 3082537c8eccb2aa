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
  /** Names the request, which may be for a whole series. It opens it only for the browser that has booked the visit. */
  token: string;
  /** In older salons: the address that got the token as its link. */
  sentTo?: string;
  card: { id: string; addedAt: string } | null;
}

/** Its id is the secret in the link that went to this address. */
export interface RequestLink {
  id: string;
  /** That of the request. */
  token: string;
  sentTo: string;
}

/** What a client has a link for, although the salon no longer asks for it. Its id is the token of the request. */
export interface WithdrawnRequest {
  id: string;
  businessId: string;
  appointmentId: string;
  /** Missing in older salons. */
  clientId?: string | null;
  /** As in the request. */
  sentTo?: string;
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
  const requestLinks = new Table<RequestLink>('requestLinks');
  return {
    protectionSettings: new Table<ProtectionSetting>('protectionSettings'),
    serviceFees,
    serviceFeesOf: serviceFees.by(ofBusiness),
    policyChanges,
    policyChangesOf: policyChanges.by(ofBusiness),
    appliedProtections,
    protectionsWithToken: appliedProtections.by(({ token }) => token),
    requestLinks,
    requestLinksOf: requestLinks.by(({ token }) => token),
    withdrawnRequests: new Table<WithdrawnRequest>('withdrawnRequests'),
    enforcements: new Table<Enforcement>('enforcements'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
