import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

/** For what needs a client's number and nothing else of them. */
export const ClientNumberDialog = loadableWithRetry(() => import('#src/clients/form/ClientNumberForm.tsx'));
