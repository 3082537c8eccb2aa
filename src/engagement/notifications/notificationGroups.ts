import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { LightningIcon } from '#src/design-icons/LightningIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { TipJarIcon } from '#src/design-icons/TipJarIcon.tsx';
import { __ } from '#src/engagement/texts.ts';
import { STAFF_NOTIFICATION_GROUP } from '#src/engagement/wire.ts';

const { APPOINTMENTS, REVIEWS, TIPS, ONLINE_SALES, ACTIONS } = STAFF_NOTIFICATION_GROUP;

/** The groups in the menu. Notifications about low stock only appear in the list of all. */
export const NOTIFICATION_SIDEBAR_GROUPS = [
  { key: APPOINTMENTS, title: __('Appointments'), icon: CalendarIcon },
  { key: REVIEWS, title: __('Reviews'), icon: StarIcon },
  { key: TIPS, title: __('Tips'), icon: TipJarIcon },
  { key: ONLINE_SALES, title: __('Online sales'), icon: TagIcon },
  { key: ACTIONS, title: __('Actions'), icon: LightningIcon },
] as const;

export type MenuGroup = (typeof NOTIFICATION_SIDEBAR_GROUPS)[number];
