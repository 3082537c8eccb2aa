// What the business lets Google and Meta do for it.
import { useSelector } from 'react-redux';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { AddOnStatus } from '#src/settings/shared/addOns.ts';
import { reserveWithGoogleSelectors, TrackingCode, trackingCodeSelectors } from './marketingRecords.ts';
import type { TrackingProvider } from './wire.ts';

/**
 * Bound to the store, so that the actions can be called outside components. The readers below
 * await an action and then take the result from the store, not from its return value.
 */
const { readTrackingCodeList, updateTrackingCode, readReserveWithGoogle, updateGoogleApptRedirection } =
  bindApiActions(
    store,
    createApiActions(
      [
        [
          {
            trackingCode: { url: 'tracking-codes', operations: ['list', 'update'] },
            reserveWithGoogle: { url: 'reserve-with-google-settings', operations: ['single-read'] },
            googleApptRedirection: {
              url: 'google-appt-redirection',
              operations: [
                [
                  'single-update',
                  {
                    // The address differs from that of the read, but the body carries the type of
                    // the `ReserveWithGoogleSettings` record, whose `optedOutFromGoogle` it sets.
                    makeApiParams: ([attributes]: [attributes: { optedOutFromGoogle: boolean }]) => ({
                      httpMethod: 'put',
                      body: { data: { type: 'reserve-with-google-settings', attributes } },
                    }),
                  },
                ],
              ],
            },
          },
          { rootUrl: settings.API_URL, adapter: 'jsonapi' },
        ],
      ],
      'marketing-integrations-api',
    ),
  );

const toStatus = (isOn: boolean): AddOnStatus => (isOn ? 'enabled' : 'disabled');

/**
 * Resolves to an empty string both when the provider has no record and when its id is null, so
 * callers have one value for “off”.
 */
export async function readTrackingId(provider: TrackingProvider) {
  await readTrackingCodeList();
  // The order matters: the store is asked only after the list has arrived, otherwise it could
  // answer with an older state.
  return trackingCodeSelectors.getTrackingCodeDict(store.getState())[provider]?.trackingId ?? '';
}

export const readTrackingStatus = async (provider: TrackingProvider) =>
  toStatus((await readTrackingId(provider)) !== '');

export async function readGoogleReserveStatus() {
  await readReserveWithGoogle();
  // Compares with false on purpose. A missing record gives undefined and counts as disabled, just
  // like an opt-out of true; only an explicit false means enabled.
  return toStatus(reserveWithGoogleSelectors.getStatus(store.getState())?.optedOutFromGoogle === false);
}

/**
 * Failures of both actions reach the caller, unlike those of `useGoogleReserveOptOut`, so callers
 * have to catch or report them. The id comes from a selector and follows the store.
 */
export function useTrackingCode(provider: TrackingProvider) {
  const save = (trackingId: string | null) =>
    updateTrackingCode(provider, TrackingCode.toApiResource({ trackingId }));
  return {
    trackingId: useSelector(trackingCodeSelectors.getTrackingCodeDict)[provider]?.trackingId ?? '',
    saveTrackingCode: save,
    // Disabling is a save of null, which reads back as an empty string and thus as 'disabled'.
    disableTrackingCode: () => save(null),
  };
}

/** Both resolve to whether it has worked. If not, a toast has already said so. */
export function useGoogleReserveOptOut() {
  // The flag is negative: enabling sends false, disabling sends true.
  const setOptedOut = (optedOutFromGoogle: boolean) =>
    updateGoogleApptRedirection({ optedOutFromGoogle }).then(
      () => true,
      (error: unknown) => {
        reportAndToastError(error);
        return false;
      },
    );
  return {
    enableGoogleReserve: () => setOptedOut(false),
    disableGoogleReserve: () => setOptedOut(true),
  };
}
