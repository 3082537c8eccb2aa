import type { ReactNode } from 'react';
import { formatDateTime } from '#src/core/dates/formatDate.ts';
import { Temporal, type TimeFormat } from '#src/core/dates/temporal.ts';
import type { appointments_appointmentActivityQuery } from '#src/core/graphql/types.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';

type Delivered = appointments_appointmentActivityQuery['entries'][number];

/** One thing that happened to an appointment. Some entries have an `eventDate` instead of the `timestamp`. */
export type AppointmentActivityEntry = Pick<Delivered, 'id' | 'type' | 'triggeredBy'> &
  Partial<Omit<Delivered, 'details'>> & {
    details?: Partial<Delivered['details']>;
    eventDate?: string | null;
  };

export interface ActivityEmployee {
  id: string;
  firstName: string;
}

/** What the list draws for an entry. */
export interface ActivityFeedItem {
  icon: DesignIconComponent;
  iconColor?: IconColor;
  triggeredBy?: { type: string; id: string | undefined };
  /** Shown below the title, if there is one. */
  title?: string;
  content?: ReactNode;
  /** A smaller line with the particulars. */
  note?: string;
}

export interface ActivityClock {
  displayTimeZone: string;
  timeFormat: TimeFormat;
}

export const formatMoment = (
  moment: string | null | undefined,
  { displayTimeZone, timeFormat }: ActivityClock,
) => (moment ? formatDateTime(Temporal.Instant.from(moment), { displayTimeZone, timeFormat }) : '');

export const formatActivityTime = (
  entry: Pick<AppointmentActivityEntry, 'timestamp' | 'eventDate'>,
  displayTimeZone: string,
  timeFormat: TimeFormat,
) => formatMoment('timestamp' in entry ? entry.timestamp : entry.eventDate, { displayTimeZone, timeFormat });
