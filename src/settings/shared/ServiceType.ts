import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';

/** What kind of business it can be: a hair salon, a barbershop. */
export interface ServiceType {
  id: string;
  name: string;
  sortingId: number;
  /** "other" stands for what the list lacks. */
  iconName?: string;
}

export const ServiceType = new ApiModel<ServiceType>({
  modelName: 'ServiceType',
  jsonApiType: 'business-types',
});

/** What somebody may mean by "Other". */
export const PredefinedOtherBusinessType = new ApiModel<ServiceType>({
  modelName: 'PredefinedOtherBusinessType',
  jsonApiType: 'predefined-other-business-types',
});

export const { getServiceTypes, getPredefinedOtherBusinessType } = wrapSelectors({
  getServiceTypes: (session) => session.all(ServiceType).toSorted(ORDER_BY_SORTING_ID),
  getPredefinedOtherBusinessType: (session) =>
    session.all(PredefinedOtherBusinessType).toSorted(ORDER_BY_SORTING_ID),
});
