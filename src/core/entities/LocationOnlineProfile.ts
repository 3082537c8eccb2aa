import { ApiModel } from '#src/core/store/ApiModel.ts';

/** What clients see of a location on the marketplace, by the names of the location's own fields. The id is the location's. */
export interface LocationOnlineProfile {
  id: string;
  [field: string]: unknown;
}

export const LocationOnlineProfile = new ApiModel<LocationOnlineProfile>({
  modelName: 'LocationOnlineProfile',
  jsonApiType: 'location-online-profiles',
});
