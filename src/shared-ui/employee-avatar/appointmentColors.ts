/** The colours of appointments: the services' name and the design system's name for each. */
export const APPOINTMENT_COLOR_KEYS = {
  BLUE: 'blue',
  CYAN: 'cyan',
  GREEN: 'green',
  INDIGO: 'indigo',
  LIME: 'lime',
  ORANGE: 'orange',
  PINK: 'pink',
  PURPLE: 'purple',
  TEAL: 'teal',
  YELLOW: 'yellow',
  AMBER: 'amber',
  BLOOD_ORANGE: 'bloodOrange',
  CORAL: 'coral',
  DARK_BLUE: 'darkBlue',
  JORDY_BLUE: 'jordyBlue',
  LAVENDER: 'lavender',
  WISTERIA: 'wisteria',
} as const;

export type AppointmentColor = keyof typeof APPOINTMENT_COLOR_KEYS;
/** A team member's colour, wherever they appear. */
export const colorOfTeamMember = (person: { appointmentColor?: string | null } | null | undefined) =>
  APPOINTMENT_COLOR_KEYS[person?.appointmentColor as AppointmentColor];

export type AppointmentColorKey = (typeof APPOINTMENT_COLOR_KEYS)[AppointmentColor];
