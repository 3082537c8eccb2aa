import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useToday } from '#src/core/entities/today.ts';
import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import type { Nf525Phase } from '#src/settings/shared/nf525Phase.ts';

const PREFIX = 'nf525-announcement-last-seen:v1:';

export const nf525SeenKey = (providerId?: string | null, employeeId?: string | null) =>
  `${PREFIX}${providerId ?? 'unknown'}:${employeeId ?? 'unknown'}`;

/** Once a week while there is time, then every day. If the last time can't be read, the reminder is due. */
export function isNf525ReminderDue(phase: Nf525Phase, lastSeen: string, today: string): boolean {
  if (!lastSeen) return true;
  try {
    const { days } = Temporal.PlainDate.from(lastSeen).until(today);
    return days >= (phase === 'pre4w' ? 7 : 1);
  } catch {
    return true;
  }
}

/** When the reminder comes back, for this person on this device. */
export function useNf525AnnouncementSchedule({ phase }: { phase: Nf525Phase | null }) {
  const providerId = useSelector(providerSelectors.getProvider)?.id;
  const employeeId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  const today = useToday().toString();
  const key = nf525SeenKey(providerId, employeeId);
  const isKnown = Boolean(providerId && employeeId);
  return {
    shouldShow: phase !== null && isKnown && isNf525ReminderDue(phase, safeLocalStorage.get(key), today),
    markSeen: () => {
      if (isKnown) safeLocalStorage.set(key, today);
    },
  };
}
