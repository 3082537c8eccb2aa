import type { receptionist_transcriptQuery } from '#src/core/graphql/types.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { receptionist_transcript } from './calls.graphql.ts';

export type CallLine = NonNullable<receptionist_transcriptQuery['call']>['transcript'][number];

const MOST_KEPT = 50;
const kept = new Map<string, Promise<readonly CallLine[]>>();

// Transcripts belong to one person in one workspace.
onDataReset(() => kept.clear());

async function look(callId: string, most: number) {
  const { call } = await readOrThrow(receptionist_transcript, { id: callId });
  return (call?.transcript ?? []).slice(0, most);
}

/**
 * What was said in a call. It never changes, so it is read only once. A failure returns an empty list and isn't kept.
 */
export function cachedListLookup(callId: string, most = 200): Promise<readonly CallLine[]> {
  const known = kept.get(callId);
  if (known) return known;
  const [oldest] = kept.keys();
  if (kept.size >= MOST_KEPT && oldest !== undefined) kept.delete(oldest);
  const lines: Promise<readonly CallLine[]> = look(callId, most).catch(() => {
    if (kept.get(callId) === lines) kept.delete(callId);
    return [];
  });
  kept.set(callId, lines);
  return lines;
}
