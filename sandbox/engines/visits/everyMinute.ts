/*
 * Passes `continueEndlessSeries` to `everyMinute` once, on first import; importers share the
 * result.
 */
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { continueEndlessSeries } from './continueSeries.ts';

export const keepSeries = everyMinute(continueEndlessSeries);
