import { __ } from '#src/appointments/texts.ts';

/** Whose visit it is. A client whose record has no name is still no walk-in. */
export const nameOfClient = (customer: { fullName: string } | null | undefined) =>
  customer ? customer.fullName || __('Client without a name') : __('Walk-In');
