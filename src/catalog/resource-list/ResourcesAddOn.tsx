/*
 * Lists the active resource types with the number of resources in each, and links to the settings
 * page where they are managed. With no types to show, it falls back to an error with a retry, a
 * skeleton or an invitation to add some.
 */
import { resourceTypeIcon } from '#src/catalog/resources/resourceIcons.ts';
import { useResourceTypes } from '#src/catalog/resources/useResourceTypes.ts';
import { RESOURCES_PATH } from '#src/catalog/shared/resourceAddresses.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

/** Shows which resources can be booked. They are changed in the settings. */
export default function ResourcesAddOn() {
  const {
    resourceTypes: types,
    isFetching,
    error,
    refetch,
  } = useResourceTypes({ locationIds: [], states: ['ACTIVE'] }, { isSilent: true });
  // The three checks ask for an empty list first, so types that are already there stay visible
  // while a reload runs or after it fails. The error comes before the empty state, because a
  // failed load doesn't mean that nothing is set up.
  if (!types.length && error) return <LoadFailure error={error} onRetry={refetch} />;
  if (!types.length && isFetching) return <Skeleton height={200} />;
  if (!types.length)
    return (
      <EmptyState
        about="places"
        header={__('No resources set up')}
        description={__('Add the rooms, chairs and machines that your services need.')}
        action={{ text: __('Add'), linkTo: RESOURCES_PATH }}
      />
    );
  return (
    <>
      <SettingsSectionTitle
        title={__('Your resources')}
        action={
          <Button variant="secondary" linkTo={RESOURCES_PATH}>
            {__('Manage resources')}
          </Button>
        }
      />
      <SettingsList label={__('Your resources')}>
        {types.map(({ id, name, icon, resources }) => {
          // JSX treats only capitalised names as components, hence the variable.
          const Icon = resourceTypeIcon(icon);
          return (
            <SettingsList.Item
              key={id}
              title={name}
              prefix={<Icon />}
              value={n__('%{count} resource', '%{count} resources', resources.length)}
            />
          );
        })}
      </SettingsList>
    </>
  );
}
