/*
 * Hands `settleTopUps` to the shared `everyMinute` helper and exports what it returns.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { settleTopUps } from './messageTopUps.ts';

export const keepSettlingTopUps = everyMinute(settleTopUps);
