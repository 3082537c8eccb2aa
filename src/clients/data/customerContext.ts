// How the screens that show clients hear that one was created, changed or deleted.
import { useEffect, useEffectEvent } from 'react';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { CustomerContext } from './clientModels.ts';

function notify(session: Session, operation?: CustomerContext['operation'], clientId?: string) {
  const notice = session.first(CustomerContext);
  if (notice) session.update(CustomerContext, notice.id, { operation, clientId, serial: notice.serial + 1 });
}

/** Without an id, a notice concerns several clients. */
export const { resetCustomerContext, notifyClientCreated, notifyClientUpdated, notifyClientDeleted } =
  bindDispatchers(
    store,
    createOrmActions({
      resetCustomerContext: notify,
      notifyClientCreated: (session, clientId: string) => notify(session, 'create', clientId),
      notifyClientUpdated: (session, clientId?: string) => notify(session, 'edit', clientId),
      notifyClientDeleted: (session, clientId?: string) => notify(session, 'delete', clientId),
    }),
  );

export const getClientContext = createOrmSelector((session) => session.first(CustomerContext));

/** Calls back for each notice from now on; with an id, for those that may concern this client. */
export function useClientChanges(onChange: (notice: CustomerContext) => void, clientId?: string) {
  const hear = useEffectEvent((notice: CustomerContext) => {
    if (!clientId || !notice.clientId || notice.clientId === clientId) onChange(notice);
  });
  useEffect(() => {
    let last = getClientContext(store.getState());
    return store.subscribe(() => {
      const notice = getClientContext(store.getState());
      if (notice === last) return;
      last = notice;
      if (notice?.operation) hear(notice);
    });
  }, []);
}
