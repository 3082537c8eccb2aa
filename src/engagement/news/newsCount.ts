import { AlertContext } from '#src/core/entities/Alert.ts';
import {
  deleteAlertsContextFromORM,
  readUnreadAlertsCount,
  updateAlertsReadAt,
} from '#src/core/entities/alerts.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

const { putNewsCount } = bindDispatchers(
  store,
  createOrmActions({ putNewsCount: (session, row: AlertContext) => session.put(AlertContext, row) }),
);

/** Increases whenever news are read. A count that was requested before is then out of date. */
let readings = 0;

export async function refreshNewsCount() {
  const before = readings;
  try {
    const { body } = await readUnreadAlertsCount<{ data: { id: string; attributes: { count: number } } }>({
      updateStore: false,
    });
    if (before === readings) putNewsCount({ id: body.data.id, count: body.data.attributes.count });
  } catch {
    // The old count stays until the next one.
  }
}

export function clearNewsCount() {
  readings += 1;
  deleteAlertsContextFromORM();
}

/** The next count shows whether it has worked. */
export async function markNewsRead() {
  clearNewsCount();
  await updateAlertsReadAt({}).catch(() => {});
  readings += 1;
}
