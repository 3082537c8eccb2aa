import { FORM_CLIENT_GROUP, FORM_DEFINITION_STATUS, FORM_SENDING } from '#src/clients/wire.ts';
import type { FormDetails } from './builderState.ts';

/** Whether a form in use is meant for visits or clients that it wasn't meant for before. */
export function reachesMore(before: FormDetails, now: FormDetails): boolean {
  if (before.status !== FORM_DEFINITION_STATUS.ACTIVE || now.deliveryType !== FORM_SENDING.BEFORE_APPOINTMENT)
    return false;
  const hasMoreServices =
    !before.allServicesIncluded &&
    (now.allServicesIncluded || now.serviceIds.some((id) => !before.serviceIds.includes(id)));
  const hasMoreClients =
    now.clientGroup !== before.clientGroup && before.clientGroup !== FORM_CLIENT_GROUP.ALL;
  return hasMoreServices || hasMoreClients || before.deliveryType !== now.deliveryType;
}
