/*
 * Hooks the sending of due reminders into the world's minute-by-minute run.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { sendDue } from './remind.ts';

export const keepReminding = everyMinute(sendDue);
