import { useEffect, useState } from 'react';
import { np__ } from '#src/reports/texts.ts';

const MINUTE = 60_000;

/** The service writes UTC without saying so. A clock that is a little behind sees no future. */
export const minutesSince = (timestamp: string) =>
  Math.max(1, Math.trunc((Date.now() - Date.parse(`${timestamp}Z`)) / MINUTE));

/** "Data from 5 mins ago", updated while the view is open. */
export function useLastUpdatedText(timestamp?: string | null) {
  const [, setTick] = useState(0);
  useEffect(() => {
    if (!timestamp) return;
    const timer = setInterval(() => setTick((tick) => tick + 1), MINUTE);
    return () => clearInterval(timer);
  }, [timestamp]);
  if (!timestamp) return {};
  const lastUpdatedDifferenceInMinutes = minutesSince(timestamp);
  return {
    lastUpdatedDifferenceInMinutes,
    lastUpdatedText: np__(
      'E.g. "Data from 5 mins ago"',
      'Data from %{lastUpdatedDifferenceInMinutes} min ago',
      'Data from %{lastUpdatedDifferenceInMinutes} mins ago',
      lastUpdatedDifferenceInMinutes,
      { lastUpdatedDifferenceInMinutes },
    ),
  };
}
