/*
 * Navigates to a resource's day, as a modal route with the resource and date in it, or to its edit
 * form below the resources page.
 */
import { RESOURCE_MODAL_KEY } from '#src/catalog/resources/resourceFormConstants.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';

export const RESOURCES_PATH = '/setup/scheduling/resources';
export const RESOURCE_DAY_KEY = 'resource-day';

/** Opens over the current page. */
export const openResourceDay = (resourceId: string, date: string) =>
  navigateTo(getModalRouteUrl(`${RESOURCE_DAY_KEY}/:resourceId/:date`)({ resourceId, date }));

/**
 * Encoded, so that a slash in the id can't add a path segment.
 */
export const openResourceForm = (resourceId: string) =>
  navigateTo(`${RESOURCES_PATH}/${RESOURCE_MODAL_KEY}/edit/${encodeURIComponent(resourceId)}`);
