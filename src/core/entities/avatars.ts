import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

/** A picture in three sizes. */
export interface Avatar {
  thumbUrl: string | null;
  mediumUrl: string | null;
  fullUrl: string | null;
  /** The addresses stop working some time after they were fetched. */
  fetchedTimestamp?: number | string;
  shouldCrop?: boolean;
  cropX?: number;
  cropY?: number;
  cropWidth?: number;
  cropHeight?: number;
}

/** The data for a client's avatar, if the client's record isn't loaded. The id is the client's. */
export type CustomerAvatar = WireRow<'customer-avatars'>;

export interface EmployeeAvatar extends Avatar {
  id: string;
  employee: string;
}

export interface LocationImage extends Avatar {
  id: string;
  location: string;
}

export const CustomerAvatar = new ApiModel<CustomerAvatar>({
  modelName: 'CustomerAvatar',
  jsonApiType: 'customer-avatars',
});

export const EmployeeAvatar = new ApiModel<EmployeeAvatar>({
  modelName: 'EmployeeAvatar',
  jsonApiType: 'employee-avatars',
  fields: { employee: relation('employees') },
});

export const LocationImage = new ApiModel<LocationImage>({
  modelName: 'LocationImage',
  jsonApiType: 'location-images',
  fields: { location: relation('locations') },
});
