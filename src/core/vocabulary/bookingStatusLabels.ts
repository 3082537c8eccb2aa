/*
 * Turns a booking status into a short and a long label. Because the table is a Record over
 * BookingStatus, a status added to wire.ts fails to compile until it is worded here.
 */
import { __ } from '#src/core/texts.ts';
import type { BookingStatus } from '#src/core/wire.ts';

interface Labels {
  /** For lists and badges. */
  short: string;
  /** For headers and an appointment's activity. */
  long: string;
}

// Functions, so that the labels follow the language.
const LABELS: Record<BookingStatus, () => Labels> = {
  PENDING: () => ({ short: __('Online booking in progress'), long: __('Online booking in progress') }),
  UNCONFIRMED: () => ({ short: __('New'), long: __('New appointment') }),
  CONFIRMED: () => ({ short: __('Confirmed'), long: __('Appointment confirmed') }),
  ARRIVED: () => ({ short: __('Arrived'), long: __('Client arrived') }),
  STARTED: () => ({ short: __('Started'), long: __('Appointment started') }),
  COMPLETED: () => ({ short: __('Completed'), long: __('Appointment completed') }),
  NO_SHOW: () => ({ short: __('No-show'), long: __('Didn’t show') }),
  CANCELLED: () => ({ short: __('Canceled'), long: __('Canceled') }),
};

/**
 * Calls the entry afresh each time, so a caller that stores the result keeps the texts of that
 * moment and has to ask again after a change of language.
 */
export const bookingStatusLabels = (status: BookingStatus): Labels => LABELS[status]();
