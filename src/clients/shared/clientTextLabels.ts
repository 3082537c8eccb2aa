import { __ } from '#src/clients/texts.ts';
import type { ClientTexts } from '#src/clients/wire.ts';

/** In the client's form and among their details. */
export const clientTextLabels = (): ClientTexts => ({
  occupation: __('Occupation'),
});
