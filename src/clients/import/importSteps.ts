/*
 * Holds the ordered steps of the client import with their URL parts, and the navigation that
 * leaves the import or moves on to its progress.
 */
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';

/**
 * The order matters: showProgress takes the progress step by its index 3, and getClientImportSteps
 * drops the first one if there is no choice of method.
 */
const STEPS = [
  { id: 'CHOOSE_METHOD', url: 'choose-method' },
  { id: 'UPLOAD_FILE', url: 'start' },
  { id: 'LIST_PREVIEW', url: 'preview' },
  { id: 'UPLOAD_PROGRESS', url: 'upload-progress' },
] as const;

export const IMPORT_ID_KEY = 'wz-import';

export const getClientImportSteps = (withChoice: boolean) => STEPS.slice(withChoice ? 0 : 1);

export const leaveImport = () => navigateBack(CLIENTS_PATHS.LIST, { strict: true });

/** Replaces the preview in the history, so that Back doesn't offer to import again. */
export const showProgress = (importId: string) =>
  redirectTo(`${CLIENTS_PATHS.IMPORT}/${STEPS[3].url}?${new URLSearchParams({ [IMPORT_ID_KEY]: importId })}`);
