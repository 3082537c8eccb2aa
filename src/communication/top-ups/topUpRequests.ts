/*
 * Sends top-ups to the server and reads back what became of them. A new top-up carries an
 * idempotency key chosen by the caller, by which findTopUp recognises it later even if its id
 * never came back. Once the id is known, readTopUp is enough to ask for the status.
 */
import type { TopUpEntryStatus } from '#src/communication/wire.ts';
import { nodesOf, orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import {
  PLATFORM_PAYMENT_METHOD as METHOD,
  type PlatformPaymentMethod,
} from '#src/payment-processing/wire.ts';
import {
  automatedMessages_newestTopUps,
  automatedMessages_setAutomaticTopUp,
  automatedMessages_topUp,
  automatedMessages_topUpStatus,
} from './topUps.graphql.ts';

export interface TopUpEntry {
  id: string;
  status: TopUpEntryStatus;
}

type TopUpPaymentType = 'CREDIT_CARD' | 'CREDITS';

/**
 * Everything except credits goes by the card type, iDEAL and SEPA included. A method left out here
 * gives undefined, which the payment step turns into an error before it sends anything.
 */
const PAYMENT_TYPES: Partial<Record<PlatformPaymentMethod, TopUpPaymentType>> = {
  [METHOD.BANK_CARD]: 'CREDIT_CARD',
  [METHOD.CURRENT_CARD]: 'CREDIT_CARD',
  [METHOD.IDEAL]: 'CREDIT_CARD',
  [METHOD.NEW_CARD]: 'CREDIT_CARD',
  [METHOD.SEPA_BANK_ACCOUNT]: 'CREDIT_CARD',
  [METHOD.CREDITS]: 'CREDITS',
};

/** How a top-up names the way of paying. Nothing for what can't pay for one, such as a wallet. */
export const toTopUpPaymentType = (method: PlatformPaymentMethod) => PAYMENT_TYPES[method];

interface NewTopUp {
  /**
   * Must be the key that findTopUp is later asked for, so the caller has to keep it before
   * sending.
   */
  idempotencyKey: string;
  amount: string;
  paymentType: TopUpPaymentType;
  paymentPreferenceId: string;
}

export const createTopUp = async (input: NewTopUp): Promise<TopUpEntry> =>
  (await orFail(mainGraphqlClient.mutation(automatedMessages_topUp, { input }))).topUp;

export const readTopUp = async (id: string) =>
  (await readOrThrow(automatedMessages_topUpStatus, { id })).messageAccountingTopUpEntry;

/** What has become of a payment whose answer was lost. Null if the request never arrived. */
export async function findTopUp(idempotencyKey: string): Promise<TopUpEntry | null> {
  // Searches only the entries this query returns, so null means that the key isn't among them. A
  // failed read throws instead, which lets the caller tell "not found" from "not known".
  const { entries } = await readOrThrow(automatedMessages_newestTopUps, {});
  return nodesOf(entries).find((entry) => entry.idempotencyKey === idempotencyKey) ?? null;
}

export const saveAutomaticTopUp = async (input: {
  topUpAmount: string;
  topUpThreshold: string;
  paymentPreferenceId: string;
}) => (await orFail(mainGraphqlClient.mutation(automatedMessages_setAutomaticTopUp, { input }))).saved;
