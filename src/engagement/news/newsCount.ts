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

/** Grows whenever news are read. A count that was asked for before is out of date when it arrives. */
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

/** Whether it has worked, the next count tells. */
export async function markNewsRead() {
  clearNewsCount();
  await updateAlertsReadAt({}).catch(() => {});
  readings += 1;
}
