/*
 * Answers the requests about tracking codes and about whether a business has opted out from
 * Google. Tracking codes are rows of their own, one per business and provider, while the opt-out
 * is part of the integration settings. Each handler demands the right to the business settings
 * first, and those that write check the value before they store it and answer with the stored
 * state.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import {
  isTrackingId,
  TRACKING_PROVIDERS,
  type TrackingProvider,
} from '#src/settings/marketing-integrations/wire.ts';
import { changeIntegrations, integrationsOf } from '#sandbox/engines/messages/marketingIntegrations.ts';
import type { MarketingIntegrations } from '#sandbox/model/marketingIntegrations.ts';

/** A business has one of each provider, so the provider is its id. */
function trackingCodeResource({ tables, workspace }: Visit, trackingProvider: TrackingProvider) {
  // A provider that was never set up has no row and is shown with a null `trackingId`, just like
  // one whose code was taken away.
  const code = tables.trackingCodes.get(`${workspace.id} ${trackingProvider}`);
  return resource('tracking-codes', {
    id: trackingProvider,
    trackingProvider,
    trackingId: code?.trackingId ?? null,
  });
}

const reserveResource = ({ id, optedOutFromGoogle }: MarketingIntegrations) =>
  jsonApi(resource('reserve-with-google-settings', { id, optedOutFromGoogle }));

export default restDomain({
  'GET /tracking-codes': (visit) => {
    visit.demand('BUSINESS_SETTINGS');
    return jsonApi(TRACKING_PROVIDERS.map((provider) => trackingCodeResource(visit, provider)));
  },

  'PUT /tracking-codes/:id': (request) => {
    const { tables, workspace, params, body, demand } = request;
    demand('BUSINESS_SETTINGS');
    // Looking the id up in the list both refuses unknown providers and narrows the text to the
    // provider type.
    const provider = TRACKING_PROVIDERS.find((one) => one === params.id);
    if (!provider) throw new Refusal(404, 'This tracking service isn’t supported.');
    // A body without `trackingId` counts as null, which clears the code. Only a code that is
    // present has to match the provider's form.
    const { trackingId = null } = attributesOf<{ trackingId: string | null }>(body);
    if (trackingId !== null && !isTrackingId(provider, trackingId))
      throw refusedForm([{ field: 'trackingId', code: 'invalid' }]);
    // Must be put together exactly as in `trackingCodeResource`, or the code would be stored but
    // never found.
    const id = `${workspace.id} ${provider}`;
    tables.trackingCodes.add({ id, businessId: workspace.id, trackingProvider: provider, trackingId });
    return jsonApi(trackingCodeResource(request, provider));
  },

  'GET /reserve-with-google-settings': ({ tables, workspace, demand }) => {
    demand('BUSINESS_SETTINGS');
    return reserveResource(integrationsOf(tables, workspace.id));
  },

  'PUT /google-appt-redirection': ({ world, workspace, body, demand }) => {
    demand('BUSINESS_SETTINGS');
    const { optedOutFromGoogle } = attributesOf<{ optedOutFromGoogle: boolean }>(body);
    // Only a real boolean is accepted. The text "false" would count as true in a condition, so it
    // is refused here.
    if (typeof optedOutFromGoogle !== 'boolean')
      throw refusedForm([{ field: 'optedOutFromGoogle', code: 'blank' }]);
    return reserveResource(changeIntegrations(world, workspace.id, { optedOutFromGoogle }));
  },
});
