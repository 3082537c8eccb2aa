import type { BookingStatus } from '#src/core/wire.ts';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { AppointmentColorKey } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

// Browsers share styles between boxes, but not if the boxes have their own variables. So each colour gets a class of
// its own, made when the first such booking is drawn.

type Look = (hue: AppointmentColorKey) => StyleObject;

const tint = (hue: AppointmentColorKey, share: number) =>
  `color-mix(in srgb, {colors.custom.${hue}.100} ${share}%, var(--free))`;

/** The part of a booking that has passed is pale; the rest has its full colour. */
const filled: Look = (hue) => ({
  borderColor: `custom.${hue}.default`,
  backgroundColor: `[light-dark(${tint(hue, 72)}, ${tint(hue, 86)})]`,
  '.timeline-column.--past &': { backgroundColor: `custom.${hue}.50` },
  '.timeline-column.--today &': {
    backgroundImage: `[linear-gradient({colors.custom.${hue}.50}, {colors.custom.${hue}.50})]`,
  },
  '&:hover': {
    '@media (hover: hover)': { backgroundColor: `custom.${hue}.100`, backgroundImage: 'none' },
  },
});

const completed: Look = (hue) => ({
  ...filled(hue),
  borderColor: `[color-mix(in srgb, {colors.custom.${hue}.default} 40%, transparent)]`,
});

const hollow: Look = (hue) => ({
  borderWidth: '[1px]',
  borderInlineStartWidth: '[3px]',
  borderColor: `[color-mix(in srgb, {colors.custom.${hue}.default} 60%, var(--free))]`,
  borderInlineStartColor: `custom.${hue}.default`,
  backgroundColor: '[var(--free)]',
});

const LOOKS: Partial<Record<BookingStatus, Look>> = {
  PENDING: hollow,
  UNCONFIRMED: hollow,
  COMPLETED: completed,
};

const classes = new Map<string, string>();

/** The class with the colours of a booking. */
export function eventColors(hue: AppointmentColorKey, status: BookingStatus) {
  const key = `${status} ${hue}`;
  let name = classes.get(key);
  if (name === undefined) classes.set(key, (name = css((LOOKS[status] ?? filled)(hue))));
  return name;
}
