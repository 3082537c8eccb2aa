import type { TopUpEntryStatus } from '#src/communication/wire.ts';
import { sleep } from '#src/core/browser/timers.ts';
import { readTopUp } from './topUpRequests.ts';

/** In milliseconds. */
export const TOP_UP_STATUS_POLLING = { pause: 2000, mostChecks: 5 } as const;

/** Waits for a bank that takes its time. A check that fails is no news, and least of all a failed payment. */
export async function pollTopUpStatus(
  id: string,
  status: TopUpEntryStatus,
  { pause, mostChecks }: { pause: number; mostChecks: number } = TOP_UP_STATUS_POLLING,
): Promise<TopUpEntryStatus> {
  let latest = status;
  for (let checks = 0; latest === 'PROCESSING' && checks < mostChecks; checks++) {
    await sleep(pause);
    latest = (await readTopUp(id).catch(() => undefined))?.status ?? latest;
  }
  return latest;
}
