import { reportError } from '#src/core/monitoring/reportError.ts';
import { refuseMissingService } from '#src/core/rest/ApiRequestError.ts';
import { nameJoinedRead } from '#src/core/rest/joinedWrites.ts';
import { safeLocalStorage, STORAGE_KEYS } from './localStorage.ts';
import { getAppVersion } from './settings.ts';

type UpdateHandler = (isNeeded: boolean) => void;
interface UpdateHandlers {
  forceUpdate: UpdateHandler;
  softUpdate: UpdateHandler;
  featureGate: UpdateHandler;
}

const ignore: UpdateHandler = () => {};
let handlers: UpdateHandlers = { forceUpdate: ignore, softUpdate: ignore, featureGate: ignore };

// The signal arrives with the answer to somebody's save: an error in this notice must not make that look failed.
const guarded =
  (handler: UpdateHandler): UpdateHandler =>
  (isNeeded) => {
    try {
      handler(isNeeded);
    } catch (error) {
      reportError(error, {}, { area: 'app-update' });
    }
  };

export function registerAppUpdateHandlers({ forceUpdate, softUpdate, featureGate }: UpdateHandlers) {
  handlers = {
    forceUpdate: guarded(forceUpdate),
    softUpdate: guarded(softUpdate),
    featureGate: guarded(featureGate),
  };
}

export function handleAppUpdateHeaders({ headers }: { headers: Headers }) {
  if (headers.has('x-force-update')) handlers.forceUpdate(true);
  if (headers.has('x-soft-update')) handlers.softUpdate(true);
  if (headers.has('x-feature-gate')) handlers.featureGate(true);
}

const stored = safeLocalStorage.get(STORAGE_KEYS.appUpdateClientParams);
let sendsClientParams: boolean | undefined = stored === '' ? undefined : stored === 'true';

export const isClientParamsEnabled = () => sendsClientParams === true;
export const setClientParamsEnabled = (isEnabled: boolean) => {
  sendsClientParams = isEnabled;
};

export function addClientParams(url: string): string {
  if (url.includes('_client_version=')) return url;
  const version = encodeURIComponent(getAppVersion() || 'unknown');
  return `${url}${url.includes('?') ? '&' : '?'}_client_version=${version}&_client_platform=android`;
}

/**
 * Adds to a service's address what a save was joined with, and this version where that is switched on. Refuses an
 * address that isn't known.
 */
export function toSentUrl(url: string): string {
  refuseMissingService(url);
  const named = nameJoinedRead(url);
  return isClientParamsEnabled() ? addClientParams(named) : named;
}
