/*
 * Turns the expiry of loyalty rewards and points into a recurring job.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { endWhatExpires } from './loyaltyExpiry.ts';

export const keepExpiring = everyMinute(endWhatExpires);
