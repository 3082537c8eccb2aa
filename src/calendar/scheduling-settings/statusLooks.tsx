/*
 * Offers the icons and colours that an appointment status can have and draws a status as a small
 * coloured tile. The tile finds its icon in the same list that supplies the choices, so an icon
 * added to the list can be both chosen and drawn.
 */
import { __ } from '#src/calendar/texts.ts';
import { getNamedColorOptions } from '#src/catalog/shared/resourceColors.ts';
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
import { css } from '#src/design-system/foundations/css.ts';
import type { AppointmentStatusLabel } from '#src/settings/shared/statusLabels.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

/**
 * Each value is the name stored in a status, so renaming one would leave existing statuses without
 * a match, and StatusMark would draw them with the star. The label is the icon's only text, which
 * screen readers depend on.
 */
export const statusIconOptions = () => [
  { value: 'hourglass', icon: HourglassIcon, 'aria-label': __('Hourglass') },
  { value: 'sparkle', icon: SparkleIcon, 'aria-label': __('Sparkle') },
  { value: 'thumbs-up', icon: CheckCircleIcon, 'aria-label': __('Approved') },
  { value: 'door', icon: DoorIcon, 'aria-label': __('Door') },
  { value: 'play', icon: PlayCircleIcon, 'aria-label': __('Play') },
  { value: 'check', icon: CheckIcon, 'aria-label': __('Check') },
  { value: 'user-minus', icon: EyeSlashIcon, 'aria-label': __('Absent') },
  { value: 'cross', icon: CloseIcon, 'aria-label': __('Cross') },
  { value: 'star', icon: StarIcon, 'aria-label': __('Star') },
  { value: 'heart', icon: HeartIcon, 'aria-label': __('Heart') },
  { value: 'phone', icon: PhoneIcon, 'aria-label': __('Phone') },
  { value: 'warning', icon: WarningIcon, 'aria-label': __('Warning') },
];

export const statusColorOptions = () =>
  getNamedColorOptions().flatMap((option) => {
    // The named colours carry a key as their value, while APPOINTMENT_COLOR_KEYS runs from a
    // status colour's name to that key. The search therefore goes through the entries by key and
    // takes the name. The empty array stands in when nothing is found, because destructuring
    // undefined would throw.
    const [value] = Object.entries(APPOINTMENT_COLOR_KEYS).find(([, key]) => key === option.value) ?? [];
    // With flatMap, an empty array removes the option and a one-element array keeps it, now with
    // the name as its value.
    return value ? [{ ...option, value }] : [];
  });

export function StatusMark({ label: { icon, colors } }: { label: AppointmentStatusLabel }) {
  // A status with the icon 'door' gets DoorIcon, and a name that isn't in the list gets the star.
  // The variable starts with a capital because JSX would otherwise treat it as an HTML tag.
  const ItsIcon = statusIconOptions().find(({ value }) => value === icon)?.icon ?? StarIcon;
  // Only the text value 'light' gives white; anything else gives the near-black colour.
  const mark = css({
    display: 'grid',
    placeItems: 'center',
    flex: 'none',
    width: '500',
    height: '500',
    borderRadius: 'm',
    background: colors.punch.background,
    color: colors.punch.text === 'light' ? '[#fff]' : '[#0d0d0d]',
  });
  return (
    <span className={mark}>
      <ItsIcon />
    </span>
  );
}
