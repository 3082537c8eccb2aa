import type { BookingStatus } from '#src/core/wire.ts';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import {
  APPOINTMENT_COLOR_KEYS,
  type AppointmentColorKey,
} from '#src/shared-ui/employee-avatar/appointmentColors.ts';

// Browsers share styles between boxes, but not between boxes with variables of their own: so each colour is written
// out, and all classes are made once.

type Look = (hue: AppointmentColorKey) => StyleObject;

const tint = (hue: AppointmentColorKey, share: number) =>
  `color-mix(in srgb, {colors.custom.${hue}.100} ${share}%, var(--free))`;

/** Time drains the colour: what is over is pale, what is left is full. */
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

const classesOf = (look: Look) =>
  Object.fromEntries(Object.values(APPOINTMENT_COLOR_KEYS).map((hue) => [hue, css(look(hue))])) as Record<
    AppointmentColorKey,
    string
  >;
const usual = classesOf(filled);
const unconfirmed = classesOf(hollow);
const BY_STATUS: Partial<Record<BookingStatus, Record<AppointmentColorKey, string>>> = {
  PENDING: unconfirmed,
  UNCONFIRMED: unconfirmed,
  COMPLETED: classesOf(completed),
};

/** The class with the colours of a booking. */
export const eventColors = (hue: AppointmentColorKey, status: BookingStatus) =>
  (BY_STATUS[status] ?? usual)[hue];
