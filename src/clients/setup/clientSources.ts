/*
 * Loads, creates, edits, reorders and deletes referral sources through the customers API. Creating
 * is followed by a fresh read of the list, while deleting removes the row from the store directly.
 * The create and edit functions turn the outcome into a boolean, whereas moving and deleting let a
 * rejection reach the caller.
 */
import { ReferralSource } from '#src/clients/data/clientModels.ts';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

const { forgetSource } = bindDispatchers(
  store,
  createOrmActions({ forgetSource: (session, id: string) => session.delete(ReferralSource, id) }),
);

const body = (attributes: object) => ({ data: { type: 'referral-sources', attributes } });
/**
 * A function, so that the text is looked up when it is needed and not when the module loads.
 */
export const couldNotLoad = () => __('Could not load sources list');

export const readSources = () => customersApi.readAllReferralSourcesList();
export const useLoadClientSources = () => useLoadOnMount(readSources);

export const moveSource = (id: string, sortingId: number) =>
  customersApi.referralSourceReorder(id, body({ sortingId }));

export async function deleteSource(id: string) {
  // The server comes first: if it refuses, the await throws and the row stays in the store.
  await customersApi.deleteReferralSource(id);
  forgetSource(id);
}

/**
 * Never rejects, so callers can test the result without a try block.
 */
const succeeds = (write: Promise<unknown>) =>
  write.then(
    () => true,
    () => false,
  );

/** Both functions show the result, and return true if the source was saved. */
export const useClientSourceMutations = () => ({
  async createSource(name: string, isActive: boolean) {
    const isSaved = await succeeds(
      withOutcome(customersApi.createReferralSource(body({ name, isActive })), {
        done: __('Referral source created'),
        failed: __('Something went wrong, couldn’t add referral source'),
      }),
    );
    // A failed read shows its own error but doesn't alter the result: the source is saved, so the
    // function still returns true.
    if (isSaved) await readSources().catch(() => toastService.addErrorToast(couldNotLoad()));
    return isSaved;
  },

  updateSource: (id: string, name: string, isActive: boolean) =>
    succeeds(
      withOutcome(customersApi.patchReferralSource(id, body({ name, isActive })), {
        done: __('Referral source edited'),
        failed: __('Something went wrong, couldn’t edit referral source'),
      }),
    ),
});
