/*
 * Maps stored icon names to the design system's components. One object serves two views: an exact
 * union of its keys for code that picks a name, and a loose lookup by string, where an unknown
 * name gives undefined.
 */
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { DoorIcon } from '#src/design-icons/DoorIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { HeartIcon } from '#src/design-icons/HeartIcon.tsx';
import { HourglassIcon } from '#src/design-icons/HourglassIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { PlayCircleIcon } from '#src/design-icons/PlayCircleIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/**
 * `satisfies` checks the values but keeps the literal keys; a Record annotation would widen
 * StatusIconName to string. The keys are the services' names, so they needn't resemble the
 * component: 'user-minus' draws EyeSlashIcon.
 */
const ICONS = {
  hourglass: HourglassIcon,
  sparkle: SparkleIcon,
  'thumbs-up': CheckCircleIcon,
  door: DoorIcon,
  play: PlayCircleIcon,
  check: CheckIcon,
  'user-minus': EyeSlashIcon,
  cross: CloseIcon,
  star: StarIcon,
  heart: HeartIcon,
  phone: PhoneIcon,
  warning: WarningIcon,
} satisfies Record<string, DesignIconComponent>;

export type StatusIconName = keyof typeof ICONS;

/** The icons that a business can give its appointment statuses, by the services' names. */
export const STATUS_ICONS: Partial<Record<string, DesignIconComponent>> = ICONS;

export const DEFAULT_STATUS_ICON = StarIcon;
