import { create } from 'zustand';

/** The width of the main panel in px. */
export const APPOINTMENT_DRAWER_WIDTH = 480;

const store = create(() => ({ isOpen: false, drawerWidth: 0 }));

/** Tells other views how much of the screen an appointment's drawer takes. */
export const appointmentDrawerWidthStore = Object.assign(store, {
  setDrawerWidth: (drawerWidth: number) => store.setState({ drawerWidth, isOpen: drawerWidth > 0 }),
});
export const useAppointmentDrawerWidthStore = appointmentDrawerWidthStore;
