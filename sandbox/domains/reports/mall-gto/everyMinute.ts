/*
 * Hands sendAllDue to everyMinute, so that due turnover goes out regularly.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { sendAllDue } from './keepTurnover.ts';

export const keepTurnover = everyMinute(sendAllDue);
