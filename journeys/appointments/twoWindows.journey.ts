/*
 * Passes the editors described in twoWindows.ts to the shared testEditors.
 */
import { testEditors } from '#journeys/whole/editorJourneys.ts';
import editors from './twoWindows.ts';

testEditors(editors);
