import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** Days on which the business, or some of its locations, stay closed; both ends included. */
export interface ClosedDate {
  id: string;
  /** "2026-12-25" */
  start: string;
  end: string;
  description: string;
  allLocations: boolean;
  locations: readonly string[];
}

export const ClosedDate = new ApiModel<ClosedDate>({
  modelName: 'ClosedDate',
  jsonApiType: 'closed-dates',
  fields: { locations: relation('locations') },
});
