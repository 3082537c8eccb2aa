import { onTableChange } from '#src/core/graphql/onTableChange.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { DashboardAnswer, DashboardQuestion } from './dashboardClient.ts';

/** By their questions. */
const kept = new Map<string, { readAt: number; answer: DashboardAnswer }>();

// Also clears them while another page is open, so that nobody returns to outdated figures.
onTableChange((change) => {
  for (const [key, { answer }] of kept)
    if (!change || answer.changedBy.includes(change.table)) kept.delete(key);
});
onDataReset(() => kept.clear());

/** Returns an answer that is at most this old, or else calls `read`. */
export async function readKept(
  question: DashboardQuestion,
  keptFor: number,
  read: () => Promise<DashboardAnswer>,
): Promise<DashboardAnswer> {
  const key = JSON.stringify(question);
  const known = kept.get(key);
  if (known && Date.now() - known.readAt <= keptFor) return known.answer;
  const answer = await read();
  if (keptFor > 0) kept.set(key, { readAt: Date.now(), answer });
  return answer;
}
