import { handleAppUpdateHeaders } from '#src/core/startup/appUpdates.ts';
import { enableMaintenancePage, store } from '#src/core/store/store.ts';

/** Every answer, a good one too, can tell that the service goes down or that this version is too old. */
export function readResponseSignals(response: Response) {
  if (response.headers.has('Maintenance-Mode')) store.dispatch(enableMaintenancePage());
  handleAppUpdateHeaders(response);
}
