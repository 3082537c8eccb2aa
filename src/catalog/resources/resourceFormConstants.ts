/**
 * Holds the route pattern, modes, field names and sections that the resource form's modules share.
 */
export const RESOURCE_MODAL_KEY = 'resource-modal';
export const RESOURCE_MODAL_PARAMETERS = ['mode', 'resourceId'];
/**
 * The names after the colons must match RESOURCE_MODAL_PARAMETERS.
 */
export const RESOURCE_MODAL_PATTERN = `${RESOURCE_MODAL_KEY}/:mode/:resourceId`;

export const RESOURCE_FORM_MODES = { EDIT: 'edit', DUPLICATE: 'duplicate', NEW: 'new' } as const;

export const RESOURCE_FORM_FIELDS = {
  NAME: 'name',
  DESCRIPTION: 'description',
  LOCATION_ID: 'locationId',
  RESOURCE_ID: 'resourceId',
  CALENDAR_COLOR: 'calendarColor',
  RESOURCE_TYPE: 'resourceType',
  RESOURCE_AVAILABILITY: 'resourceAvailability',
  CAPACITY_AMOUNT: 'capacityAmount',
  LINKED_RESOURCE_IDS: 'linkedResourceIds',
  SERVICES: 'services',
} as const;

export const RESOURCE_FORM_SECTIONS = ['basic-details', 'location', 'availability', 'services'] as const;
/**
 * Derived from the array, so a section added there also needs an entry in CHECKED_FIELDS.
 */
export type ResourceFormSection = (typeof RESOURCE_FORM_SECTIONS)[number];

/** The id used while no type has been chosen. */
export const NO_RESOURCE_TYPE = 'resource-type';

/**
 * Rejects null, undefined and 'new', and narrows whatever passes to a string.
 */
export const isExistingResourceId = (id: string | null | undefined): id is string =>
  Boolean(id) && id !== 'new';
