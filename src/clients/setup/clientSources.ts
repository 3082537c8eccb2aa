import { ReferralSource } from '#src/clients/shared/clientModels.ts';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

const { forgetSource } = bindDispatchers(
  store,
  createOrmActions({ forgetSource: (session, id: string) => session.delete(ReferralSource, id) }),
);

const body = (attributes: object) => ({ data: { type: 'referral-sources', attributes } });
const couldNotLoad = () => __('Could not load sources list');

export const readSources = () => customersApi.readAllReferralSourcesList();
export const useLoadClientSources = () => useLoadOnMount(readSources, couldNotLoad());

export const moveSource = (id: string, sortingId: number) =>
  customersApi.referralSourceReorder(id, body({ sortingId }));

export async function deleteSource(id: string) {
  await customersApi.deleteReferralSource(id);
  forgetSource(id);
}

/** Both tell how it ended, and give true once the source is saved. */
export const useClientSourceMutations = () => ({
  async createSource(name: string, isActive: boolean) {
    try {
      await customersApi.createReferralSource(body({ name, isActive }));
    } catch {
      toastService.addErrorToast(__("Something went wrong, couldn't add referral source"));
      return false;
    }
    toastService.addSuccessToast(__('Referral source created'));
    await readSources().catch(() => toastService.addErrorToast(couldNotLoad()));
    return true;
  },

  async updateSource(id: string, name: string, isActive: boolean) {
    try {
      await customersApi.patchReferralSource(id, body({ name, isActive }));
    } catch {
      toastService.addErrorToast(__("Something went wrong, couldn't edit referral source"));
      return false;
    }
    toastService.addSuccessToast(__('Referral source edited'));
    return true;
  },
});
