/*
 * Hands `askInTurn` to the minute timer and exports the resulting job.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { askInTurn } from './askInTurn.ts';

export const keepAsking = everyMinute(askInTurn);
