/*
 * Hands postAllDue to everyMinute and exports the result as keepBooks.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { postAllDue } from './keepBooks.ts';

export const keepBooks = everyMinute(postAllDue);
