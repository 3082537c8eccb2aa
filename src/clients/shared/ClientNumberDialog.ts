import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

/** Asks only for a client's phone number. */
export const ClientNumberDialog = loadableWithRetry(() => import('#src/clients/form/ClientNumberForm.tsx'));
