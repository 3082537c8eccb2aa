import EditAppointmentDrawer from './EditAppointmentDrawer.tsx';

/** Editing that begins with the free times. */
export default function RescheduleDrawer() {
  return <EditAppointmentDrawer firstStep="time" />;
}
