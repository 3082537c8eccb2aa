import { createContext } from 'react';
import type { ReferralSource } from '#src/clients/data/clientModels.ts';
import type { ProviderLanguagesConfigurations } from '#src/core/entities/businessRecords.ts';
import type { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import type { DuplicatesCheck } from '#src/clients/wire.ts';

/** What the form's sections share, apart from the form's values. */
export interface ClientFormState {
  /** Null for a new client. */
  customer: CustomerV2 | null;
  isAvatarUploading: boolean;
  setIsAvatarUploading: (isUploading: boolean) => void;
  duplicateCustomerInfo: DuplicatesCheck | null;
  setDuplicateCustomerInfo: (found: DuplicatesCheck | null) => void;
  referralSourceList: readonly ReferralSource[];
  disableReferralSourceEdit: boolean;
  enabledLanguages: NonNullable<ProviderLanguagesConfigurations['enabledLanguages']>;
  /** Details of this client that the person may not see, and so may not change. */
  hidden: { lastName: boolean; contact: boolean };
}

export const ClientFormContext = createContext<ClientFormState>({
  customer: null,
  isAvatarUploading: false,
  setIsAvatarUploading: () => {},
  duplicateCustomerInfo: null,
  setDuplicateCustomerInfo: () => {},
  referralSourceList: [],
  disableReferralSourceEdit: false,
  enabledLanguages: [],
  hidden: { lastName: false, contact: false },
});
