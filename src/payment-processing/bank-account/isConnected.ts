import { getFieldValue, type LegalEntityBankAccount } from '#src/settings/shared/legalEntities.ts';
import { BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';

/** Whether the bank itself has named the account that is being added: then it needs no details and no proof. */
export const isConnected = ({ fields, verificationStatus }: LegalEntityBankAccount) =>
  verificationStatus.status === 'IN_PROGRESS' &&
  getFieldValue({ values: fields, key: BANK_ACCOUNT_FIELD_KEYS.TRUSTED_SOURCE }) === 'true';
