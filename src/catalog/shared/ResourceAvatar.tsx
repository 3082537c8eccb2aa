/*
 * Looks the resource up in the shared store by its id. A resource that is missing there, or whose
 * colour isn't a known one, gets the neutral look instead of a colour.
 */
import { resourceTypeIcon } from '#src/catalog/resources/resourceIcons.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { isResourceColor } from './resourceColors.ts';
import { resourcesStore } from './resourcesStore.ts';

/** The icon of a resource's type, in the colour of the resource. */
export default function ResourceAvatar({ resourceId }: { resourceId: string }) {
  const resource = resourcesStore(({ resourcesDict }) => resourcesDict[resourceId]);
  const look = isResourceColor(resource?.color) ? { color: resource.color } : { variant: 'neutral' as const };
  return <Avatar size="s" icon={resourceTypeIcon(resource?.resourceType?.icon)} {...look} />;
}
