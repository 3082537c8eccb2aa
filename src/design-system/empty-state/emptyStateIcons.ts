import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { HourglassIcon } from '#src/design-icons/HourglassIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { SUBJECT_ICONS } from './subjectIcons.ts';

/** These load with every page; the icons for each subject load when a screen has nothing to show. */
export const STATE_ICONS = {
  failed: WarningIcon,
  forbidden: LockIcon,
  notFound: SearchIcon,
  waiting: HourglassIcon,
  done: CheckCircleIcon,
} satisfies Record<string, DesignIconComponent>;

export type EmptyStateSubject = keyof typeof STATE_ICONS | keyof typeof SUBJECT_ICONS;
