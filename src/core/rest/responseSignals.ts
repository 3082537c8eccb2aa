import { handleAppUpdateHeaders } from '#src/core/startup/appUpdates.ts';
import { noteOutdated } from './joinedWrites.ts';
import { enableMaintenancePage, store } from '#src/core/store/store.ts';

/** Any answer, even a successful one, can announce that the service is going down or that this version is too old. */
export function readResponseSignals(response: Response) {
  if (response.headers.has('Maintenance-Mode')) store.dispatch(enableMaintenancePage());
  noteOutdated(response);
  handleAppUpdateHeaders(response);
}
