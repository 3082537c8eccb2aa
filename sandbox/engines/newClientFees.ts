// What a client who has found the business online costs it, once.
import type { Tables } from '#sandbox/world/tables.ts';
import { type Amount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

/** Of the first visit. */
const SHARE = '0.2';

export const newClientFeeOf = (total: Amount, places = 2) =>
  roundAmount(multiplyAmount(total, SHARE), places);

export const firstOnlineVisit = (tables: Tables, clientId: string) =>
  tables.appointmentsOfClient(clientId).find(({ channel }) => channel);
