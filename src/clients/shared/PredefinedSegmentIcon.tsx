/*
 * Draws the round icon of a client segment. A predefined type gets its own icon, and anything else
 * gets the pencil on a different gradient. For example, LOYAL_CLIENTS shows the crown on
 * "wildPrincess", while a segment of another type shows the pencil on "burntOrange".
 */
import type { PredefinedSegmentType } from '#src/clients/wire.ts';
import { CakeBirthdayFilledIcon } from '#src/design-icons/CakeBirthdayFilledIcon.tsx';
import { CalendarAddFilledIcon } from '#src/design-icons/CalendarAddFilledIcon.tsx';
import { ClockFilledIcon } from '#src/design-icons/ClockFilledIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { CrownFilledIcon } from '#src/design-icons/CrownFilledIcon.tsx';
import { EditLineFilledIcon } from '#src/design-icons/EditLineFilledIcon.tsx';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { isPredefinedSegmentType } from '#src/clients/segments/segmentDefinitions.ts';

/**
 * The `Record` type makes the compiler demand an icon for each predefined type, so a new one can't
 * be forgotten here.
 */
const ICONS: Record<PredefinedSegmentType, DesignIconComponent> = {
  NEW_CLIENTS: UsersIcon,
  RECENT_CLIENTS: CalendarAddFilledIcon,
  LOYAL_CLIENTS: CrownFilledIcon,
  LAPSED_CLIENTS: ClockFilledIcon,
  HIGH_SPENDERS: CoinIcon,
  BIRTHDAY_CLIENTS: CakeBirthdayFilledIcon,
  FIRST_VISIT_CLIENTS: StarFilledIcon,
};

export function PredefinedSegmentIcon({ type }: { type?: string | null }) {
  // Kept in a `const` so that TypeScript narrows `type` where the flag is tested, which
  // `ICONS[type]` relies on.
  const isPredefined = isPredefinedSegmentType(type);
  return (
    <IconThumbnail
      size="l"
      shape="circle"
      variant="accent"
      icon={isPredefined ? ICONS[type] : EditLineFilledIcon}
      gradientBackground={isPredefined ? 'wildPrincess' : 'burntOrange'}
    />
  );
}
