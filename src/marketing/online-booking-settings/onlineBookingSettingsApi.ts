/*
 * Reads and saves two groups of settings, those of online booking and those of services, through
 * REST actions that are bound to the store once, when the module loads. Both saves send a PATCH
 * whose body is a JSON:API document, and both catch a failed request, report it and answer with a
 * value instead of throwing. Their answers run opposite ways: the first gives undefined on success
 * and the error on failure, the second gives true or false. The reads have no such catch, so their
 * callers deal with a failure.
 */
import { pushToDataLayer } from '#src/core/analytics/dataLayer.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  ONLINE_BOOKING_RESOURCE as TYPE,
  type OnlineBookingSettingsValues,
  type ServicesSettingsValues,
  type StickyBookingSetting,
} from '#src/marketing/wire.ts';

/**
 * The action's first argument becomes the request body unchanged, so callers must pass the whole
 * `{ data: { type, attributes } }` document.
 */
const patching = { makeApiParams: ([body]: [body: unknown]) => ({ httpMethod: 'patch', body }) };

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          onlineBookingSettings: {
            url: 'online-booking-settings',
            operations: [
              'single-read',
              ['single-update', { actionName: 'patchOnlineBookingSettings', ...patching }],
            ],
          },
          servicesSettings: {
            url: 'services-settings',
            operations: [
              'single-read',
              ['single-update', { actionName: 'updateServicesSettings', ...patching }],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'online-booking-settings-api',
  ),
);

/** They land in the tables. */
export const { readOnlineBookingSettings } = api;

/**
 * Takes the values straight from the response rather than from the store. The assertion relies on
 * the resource carrying attributes.
 */
export async function readServicesSettings() {
  const { body } = await api.readServicesSettings<JsonApiDocument<JsonApiResource<ServicesSettingsValues>>>();
  return body.data.attributes!;
}

/**
 * `satisfies` demands a code for each StickyBookingSetting, while `as const` keeps the literal
 * types that notifyOnlineBookingOption accepts.
 */
const STICKY_OPTIONS = { anybody: 'ANYBODY', same_team_member: 'SAME_TEAM_MEMBER' } as const satisfies Record<
  StickyBookingSetting,
  string
>;

/** Tells the tag manager which way the business has chosen. */
const notifyOnlineBookingOption = (choice: {
  onlineBookingOption: (typeof STICKY_OPTIONS)[StickyBookingSetting];
}) => pushToDataLayer({ event: 'online_booking_option_chosen', ...choice });

export interface SentSettings extends Partial<
  Omit<OnlineBookingSettingsValues, 'portfolioAllowedEmployeeIds'>
> {
  portfolioAllowedEmployeeIds?: readonly (string | number)[];
}

/** Never rejects: an error is shown and returned. `onSuccess` runs only after a successful save. */
export async function updateOnlineBookingsSettings(
  values: SentSettings,
  onSuccess?: () => void,
): Promise<unknown> {
  const { portfolioAllowedEmployeeIds: ids, stickyBookingSetting } = values;
  // The converted ids come after the spread and so replace the raw ones: ['12', 7] is sent as [12,
  // 7]. An empty list is truthy and is sent as [], whereas a missing list adds no key.
  const attributes = { ...values, ...(ids && { portfolioAllowedEmployeeIds: ids.map(Number) }) };
  try {
    await api.patchOnlineBookingSettings({ data: { type: TYPE.SETTINGS, attributes } });
  } catch (error) {
    reportAndToastError(error);
    return error;
  }
  // Stands after the awaited save so that a failed one is not counted, and is skipped when the
  // patch leaves this setting out. 'anybody' is pushed as 'ANYBODY'.
  if (stickyBookingSetting)
    notifyOnlineBookingOption({ onlineBookingOption: STICKY_OPTIONS[stickyBookingSetting] });
  onSuccess?.();
  return undefined;
}

/** Whether it was saved. */
export async function updateUpsellingServicesSettings(attributes: ServicesSettingsValues): Promise<boolean> {
  try {
    await api.updateServicesSettings({ data: { type: TYPE.SERVICES_SETTINGS, attributes } });
    return true;
  } catch (error) {
    reportAndToastError(error, __('Could not update upselling settings.'));
    return false;
  }
}
