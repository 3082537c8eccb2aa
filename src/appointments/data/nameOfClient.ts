import { __ } from '#src/appointments/texts.ts';

/** The client's name. A client whose record has no name is still not a walk-in. */
export const nameOfClient = (customer: { fullName: string } | null | undefined) =>
  customer ? customer.fullName || __('Unnamed client') : __('Walk-In');
