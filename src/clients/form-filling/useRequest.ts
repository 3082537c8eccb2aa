import { consultationFormRequestSelectors } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';

/** A request as it was when this screen loaded it. Later changes in the table have no effect. */
export function useRequest(id: string, read: (id: string) => Promise<unknown>) {
  return useLoadOnMount(async () => {
    await read(id);
    const request = consultationFormRequestSelectors.getConsultationFormsRequestWithSections(
      store.getState(),
      id,
    )!;
    return { request, client: new Session(store.getState().orm).get(CustomerV2, request.customer) };
  });
}
