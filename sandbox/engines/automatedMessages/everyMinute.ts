/*
 * Turns sending due messages and settling top-ups into jobs for every minute.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { sendDue } from './remind.ts';
import { settleTopUps } from './topUps.ts';

export const keepReminding = everyMinute(sendDue);
export const keepSettlingTopUps = everyMinute(settleTopUps);
