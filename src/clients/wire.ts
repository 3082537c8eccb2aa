// The clients' words, as they stand in the services' answers and requests.
import type { ValueOf } from '#src/core/wire.ts';

export const FORM_REQUEST_STATUS = {
  NOT_COMPLETED: 'not_completed',
  COMPLETED: 'completed',
  EXPIRED: 'expired',
  DRAFT: 'draft',
} as const;
export type FormRequestStatus = ValueOf<typeof FORM_REQUEST_STATUS>;
