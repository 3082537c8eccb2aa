/*
 * Hands out a legal entity for editing while there is still something to answer about it.
 * `ownEntity` looks it up first, so an id that isn't the visitor's own is refused as unknown,
 * before its state matters.
 */
import { ownEntity } from './merchants.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { BankAccount, LegalEntity } from '#sandbox/model/legalEntities.ts';
import { VERIFICATION_SENT_ALREADY } from '#src/payment-processing/wire.ts';

export const ANSWERABLE = ['NOT_STARTED', 'IN_PROGRESS', 'INVALID'];

/** Whether the business still has questions to answer. */
export const isOpen = ({ verificationStatus, bankAccounts, isChangingAccount = false }: LegalEntity) =>
  isChangingAccount ||
  ANSWERABLE.includes(verificationStatus.status) ||
  bankAccounts.some((account) => account.verificationStatus.status === 'INVALID');

export function openEntity(visit: Visit, id: string): LegalEntity {
  const entity = ownEntity(visit, id);
  // A verified entity still passes if one of its bank accounts was turned down.
  if (!isOpen(entity)) throw refusedForm([{ code: VERIFICATION_SENT_ALREADY }], 409);
  return entity;
}

/** An account that nothing is paid to yet. */
export const isDraftAccount = ({ verificationStatus }: BankAccount) =>
  verificationStatus.status === 'IN_PROGRESS';
