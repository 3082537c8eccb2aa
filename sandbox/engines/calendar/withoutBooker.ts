import type { Appointment } from '#sandbox/model/appointments.ts';

/** The visit is no longer that of whoever has booked it: the page in their browser ends, and so do the links they got. */
export const withoutBooker = ({ channel }: Appointment): Partial<Appointment> => ({
  // By the key of a visit that the salon has booked, a save that is sent twice is recognised.
  ...(channel && { saveKey: undefined }),
  sentKey: undefined,
  browser: undefined,
  booker: undefined,
  typedEmail: undefined,
  typedName: undefined,
  isClaimed: undefined,
  hasPaid: undefined,
  wantsNews: undefined,
});
