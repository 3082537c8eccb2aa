/*
 * Hands `seeToRenewals` to the minute timer, which renews memberships.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { seeToRenewals } from './renew.ts';

export const renewMemberships = everyMinute(seeToRenewals);
