import { ApiModel } from '#src/core/store/ApiModel.ts';

/** A location's public details on the marketplace, with the same field names and id as the location itself. */
export interface LocationOnlineProfile {
  id: string;
  [field: string]: unknown;
}

export const LocationOnlineProfile = new ApiModel<LocationOnlineProfile>({
  modelName: 'LocationOnlineProfile',
  jsonApiType: 'location-online-profiles',
});
