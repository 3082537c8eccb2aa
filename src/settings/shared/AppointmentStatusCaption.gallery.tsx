/*
 * Shows the caption once with a coloured status tag and once with the time alone.
 */
import { AppointmentStatusCaption } from './AppointmentStatusCaption.tsx';

export default {
  'With a label': () => (
    <AppointmentStatusCaption appointmentStatusLabel={{ name: 'Confirmed', color: 'BLUE' }}>
      Today, 1:30 PM
    </AppointmentStatusCaption>
  ),
  Without: () => <AppointmentStatusCaption>Today, 1:30 PM</AppointmentStatusCaption>,
};
