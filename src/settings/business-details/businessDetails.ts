/*
 * Reads and saves the business's own details and its default languages over a JSON:API endpoint.
 * Saves go through actions bound to the shared store, while reads first refresh the store through
 * providerApi and then take the record from it with a selector. That order matters: a selector
 * called before the awaited read would return whatever the store held earlier.
 */
import { ProviderLanguagesConfigurations } from '#src/core/entities/businessRecords.ts';
import type { Provider } from '#src/core/entities/Provider.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { __ } from '#src/settings/texts.ts';

/**
 * Takes the action's arguments as a tuple and wraps the first one in the request body. For
 * example, saveBusinessDetails({ name: 'Studio' }) sends attributes { name: 'Studio' }, so fields
 * that aren't passed are absent from the body. Both update operations share this envelope, so a
 * change here reaches both endpoints.
 */
const asPatch = ([attributes]: [attributes: object]) => ({
  httpMethod: 'patch',
  body: { data: { type: 'provider-details', attributes } },
});

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          providerDetails: {
            url: 'provider-details',
            operations: [['single-update', { makeApiParams: asPatch }]],
          },
          providerLanguages: {
            url: 'provider-languages-configuration',
            operations: [['single-update', { makeApiParams: asPatch }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'provider-details-api',
  ),
);

export type BusinessDetails = Pick<
  Provider,
  'name' | 'timeZone' | 'website' | 'facebookPage' | 'instagramPage' | 'twitterPage'
>;
export const saveBusinessDetails = (changes: Partial<BusinessDetails>) => api.updateProviderDetails(changes);

export interface DefaultLanguages {
  /** The language of new team members, until they choose their own. */
  defaultEmployeeLanguageCode: string;
  /** The language for clients who haven't chosen one. */
  defaultCommunicationLanguageCode: string;
}
export const saveLanguages = (languages: DefaultLanguages) => api.updateProviderLanguages(languages);

export const { getProviderLanguages } = wrapSelectors({
  // Takes the first configuration record in the session, without looking it up by id.
  getProviderLanguages: (session) => session.first(ProviderLanguagesConfigurations),
});

/** The current record, including changes that a colleague has made since the page was opened. */
export async function readBusiness() {
  await providerApi.readProvider();
  const business = providerSelectors.getProvider(store.getState());
  // Turns an empty store into a rejection, so callers get either a record or an error and needn't
  // check for undefined.
  if (!business) throw GONE;
  return business;
}

export async function readLanguages() {
  await providerApi.readProviderLanguagesConfiguration();
  return getProviderLanguages(store.getState());
}

async function load() {
  try {
    await providerApi.readProviderLanguagesConfiguration();
  } catch (error) {
    toastService.addErrorToast(__('Could not load business details'));
    // Thrown again after the toast, so the caller also learns that the load failed instead of
    // taking it for a success.
    throw error;
  }
}

export const useBusinessDetailsLoader = () => useLoadOnMount(load);

/** A web address as people type it, ready to open. */
export const withHttpsScheme = (address: string) =>
  /^https?:\/\//.test(address) ? address : `https://${address}`;
