/*
 * Finds the resources that meet a service's requirement, words that requirement for display, and
 * tells whether a service that needs no team member is left without a usable resource somewhere. A
 * requirement names its resource type by id only, so callers look the type up and may pass
 * undefined.
 */
import type { ResourceType } from '#src/catalog/resources/useResourceTypes.ts';
import { __ } from '#src/catalog/texts.ts';
import type { RequirementValues, ServiceValues } from './serviceForm.ts';

/**
 * The location has to match even for resources that were picked one by one. An unknown type gives
 * an empty list, so such a requirement counts as one that can't be met.
 */
export const resourcesMeeting = (
  { locationId, anyResourceInType, resourceIds }: RequirementValues,
  type: ResourceType | undefined,
) =>
  type?.resources.filter(
    (resource) =>
      resource.locationId === locationId && (anyResourceInType || resourceIds.includes(resource.id)),
  ) ?? [];

/**
 * Names come from the type's resources, so picked ids that the type doesn't have are left out of
 * the count. One name stands alone, two are joined with "and", and from three on only the number
 * is given.
 */
export function getResourceRequirementLabel(requirement: RequirementValues, type: ResourceType | undefined) {
  if (!type) return __('Unknown resource type');
  if (requirement.anyResourceInType) return __('Any %{resourceTypeName}', { resourceTypeName: type.name });
  const names = type.resources
    .filter(({ id }) => requirement.resourceIds.includes(id))
    .map(({ name }) => name);
  const [resourceName1, resourceName2] = names;
  if (names.length > 2)
    return __('Any of %{numberOfResources} %{resourceType}', {
      numberOfResources: names.length,
      resourceType: type.name,
    });
  if (resourceName1 && resourceName2)
    return __('%{resourceName1} and %{resourceName2}', { resourceName1, resourceName2 });
  return resourceName1 ?? __('No resources');
}

/** Whether a service without a team member also has no resource, at some of its locations or all of them. */
export function getResourceRequirementsGap(
  {
    employeeRequired,
    locationIds,
    serviceResourceRequirements: requirements,
  }: Pick<ServiceValues, 'employeeRequired' | 'locationIds' | 'serviceResourceRequirements'>,
  types: readonly ResourceType[],
) {
  // A required team member, or having no requirements, means there is no gap to report.
  if (employeeRequired || !requirements.length) return null;
  const canBeMet = (requirement: RequirementValues) =>
    resourcesMeeting(
      requirement,
      types.find(({ id }) => id === requirement.resourceTypeId),
    ).length > 0;
  // One requirement that can be met is enough to cover its location. With locations 7 and 8 and a
  // usable chair only at 7, location 8 remains and the answer is 'some-empty'.
  const uncovered = locationIds.filter(
    (id) => !requirements.some((requirement) => requirement.locationId === id && canBeMet(requirement)),
  );
  // This also catches a service without locations, which would otherwise compare 0 with 0 below
  // and be reported as 'all-empty'.
  if (!uncovered.length) return null;
  return uncovered.length === locationIds.length ? 'all-empty' : 'some-empty';
}
