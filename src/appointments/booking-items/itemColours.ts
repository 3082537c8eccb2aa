/*
 * Finds the edge colour for a service's row by turning an appointment colour into a design token,
 * or into transparent if there is no colour or no key for it.
 */
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';
import {
  APPOINTMENT_COLOR_KEYS,
  type AppointmentColor,
} from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { BookingItem } from './BookingItem.ts';
import { getLevel } from './menu.ts';

/** The edge of a service's row, in its category's colour. */
export const edgeColour = (colour: AppointmentColor | undefined) =>
  colour && APPOINTMENT_COLOR_KEYS[colour]
    ? tokenValue('colors', `custom.${APPOINTMENT_COLOR_KEYS[colour]}.default`)
    : 'transparent';

/**
 * The menu's present colour wins; the one kept with the booking serves when the menu has none.
 */
export const getServiceColour = (item: BookingItem | undefined) =>
  edgeColour(getLevel(item?.servicePricingLevelId)?.appointmentColor ?? item?.booked?.appointmentColor);
