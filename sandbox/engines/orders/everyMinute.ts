/*
 * Hands three order jobs to everyMinute: turning idle carts into drafts, ending unpaid purchases
 * and seeing to membership renewals.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { saveIdleCarts } from './idleCarts.ts';
import { endUnpaidPurchases } from './unpaidPurchases.ts';
import { seeToRenewals } from './renewMemberships.ts';

export const keepIdleCarts = everyMinute(saveIdleCarts);

export const releaseUnpaidPurchases = everyMinute(endUnpaidPurchases);

export const renewMemberships = everyMinute(seeToRenewals);
