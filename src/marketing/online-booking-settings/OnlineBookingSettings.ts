/*
 * Declares the store model for the online booking settings, registers it with the ORM and exposes
 * a selector for the stored record.
 */
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { ONLINE_BOOKING_RESOURCE, type OnlineBookingSettingsValues } from '#src/marketing/wire.ts';

/** How clients book online. A business has one. */
export interface OnlineBookingSettings extends OnlineBookingSettingsValues {
  id: string;
}

/**
 * Shares its name with the interface above; TypeScript keeps types and values apart, so one import
 * can serve as both.
 */
export const OnlineBookingSettings = new ApiModel<OnlineBookingSettings>({
  modelName: 'OnlineBookingSettings',
  jsonApiType: ONLINE_BOOKING_RESOURCE.SETTINGS,
});
orm.register(OnlineBookingSettings);

export const { getOnlineBookingSettings } = wrapSelectors({
  // Taking the first record is enough because a business has one; until it is loaded, the page has
  // to handle its absence.
  getOnlineBookingSettings: (session) => session.first(OnlineBookingSettings),
});
