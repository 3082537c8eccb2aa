/*
 * Hands offerAgain to everyMinute, so that lapsed offers reach the next client.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { offerAgain } from './offerFreedSlots.ts';

export const keepOffering = everyMinute(offerAgain);
