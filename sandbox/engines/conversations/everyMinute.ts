/*
 * Wraps `sendGathered`, so that news held back goes out as time passes.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { sendGathered } from './sendLink.ts';

export const keepSendingNews = everyMinute(sendGathered);
