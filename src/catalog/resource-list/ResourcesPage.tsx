/*
 * Shows the resources grouped by type, filtered by the location in the address, and lets the user
 * sort, edit, move and delete them. A drop is normally saved at once by `saveDrop` and shown from
 * `dropped` until new types arrive. In the reorder mode, drops only change `draft`, which is sent
 * as a whole on "Save order". The dialogs opened from the menus are kept as elements in state and
 * rendered at the end of the page.
 */
import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { GroupedSortableList } from '#src/catalog/menu-order/GroupedSortableList.tsx';
import { ResourceFormModal } from '#src/catalog/resources/ResourceFormModal.ts';
import { resourceTypeIcon } from '#src/catalog/resources/resourceIcons.ts';
import { useResourceTypes } from '#src/catalog/resources/useResourceTypes.ts';
import { isResourceColor } from '#src/catalog/shared/resourceColors.ts';
import { __ } from '#src/catalog/texts.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { reorderResources, saveDrop, toGroups, type TypeGroup } from './resourceChanges.ts';
import { DeleteDialog, MoveResourceDialog, TypeDialog } from './resourceDialogs.tsx';

const nothing = css({
  padding: '200',
  borderRadius: 'l',
  background: 'background.pageFaded',
  textAlign: 'center',
});

/** The form is rendered beside the list, because adding the first type from the form mounts the list again. */
export default function ResourcesPage() {
  // An empty text means all locations. The form gets undefined instead in that case.
  const locationId = useAddressParam('locationId') ?? '';
  return (
    <>
      <ResourceList locationId={locationId} />
      <ResourceFormModal.Route locationId={locationId || undefined} />
    </>
  );
}

function ResourceList({ locationId }: { locationId: string }) {
  // Loads the types for all locations, whatever is chosen in the address. `toGroups` does the
  // filtering, because `saveDrop` and the reorder mode need the complete lists to work out
  // positions.
  const {
    resourceTypes: types,
    isFetching,
    error,
    refetch,
  } = useResourceTypes({ locationIds: [], states: ['ACTIVE'] }, { isSilent: true });
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const reachable = useReachableLocations();
  const [dialog, setDialog] = useState<ReactNode>();
  const onClose = () => setDialog(undefined);
  /** In the reorder mode, the order that "Save order" sends. */
  const [draft, setDraft] = useState<TypeGroup[]>();
  // The order at the start of the reorder mode. `reorderResources` compares it with the draft to
  // find out what the user moved.
  const [orderBefore, setOrderBefore] = useState<TypeGroup[]>([]);
  /** Shows a drop at once, until the list has been reloaded. */
  const [dropped, setDropped] = useState<{ groups: TypeGroup[]; over: typeof types }>();
  // The draft wins, then a drop, then the loaded types. A drop counts only while `types` is the
  // same array it was made on, so a reload replaces it without any clean-up.
  const groups = draft ?? (dropped?.over === types ? dropped.groups : toGroups(types, locationId));

  if (!types.length && error)
    return <SettingsErrorPlaceholder description={__('Failed to fetch resource types')} onRetry={refetch} />;
  // An open dialog prevents the skeleton. Otherwise a reload of a still empty list, such as after
  // adding the first type, would unmount the dialog and lose what was typed.
  if (!types.length && isFetching && !dialog) return <SettingsPageSkeleton.Page itemsCount={3} />;

  // In the reorder mode a drop changes only the draft. Otherwise the new order is shown before the
  // request starts, and a failure takes it back.
  async function drop(order: TypeGroup[], movedId: string) {
    if (draft) return setDraft(order);
    setDropped({ groups: order, over: types });
    if (!(await saveDrop(order, types, movedId))) setDropped(undefined);
  }
  async function saveDraft(order: TypeGroup[]) {
    // After a failure the draft stays, so the order can be sent again.
    if (!(await reorderResources(orderBefore, order))) return;
    // The draft contains the resources of all locations. With a location chosen, showing it would
    // reveal the others, so the page goes back to the loaded types, filtered as before.
    setDropped(locationId ? undefined : { groups: order, over: types });
    setDraft(undefined);
  }
  // `resources` still holds what the type had when it was loaded, while `items` follows the drops.
  // An item that isn't among the resources therefore came from another type. The check compares
  // objects, not ids.
  const hasCrossTypeMovement = draft?.some(({ items, resources }) =>
    items.some((item) => !resources.includes(item)),
  );
  // Takes every location, even if one is chosen, because the whole order is sent and has to
  // include each resource. Both states start equal, so without a drop there is no difference to
  // send.
  function startOrder() {
    setOrderBefore(toGroups(types, ''));
    setDraft(toGroups(types, ''));
  }
  const addResource = () => ResourceFormModal.navigateTo(['new', 'new']);

  // In the reorder mode, cancelling and saving replace the usual actions, so no type or resource
  // is added while a draft is open. Cancelling just discards the draft.
  const actions = draft ? (
    <>
      <SettingsSubpage.SecondaryButton icon={CloseIcon} onAction={() => setDraft(undefined)}>
        {__('Cancel')}
      </SettingsSubpage.SecondaryButton>
      <HeadButton icon={CheckIcon} onAction={() => saveDraft(draft)}>
        {__('Save order')}
      </HeadButton>
    </>
  ) : (
    <>
      <ActionsMenu
        variant="secondary"
        label={__('Options')}
        actions={[
          { label: __('Add resource type'), onAction: () => setDialog(<TypeDialog onClose={onClose} />) },
          types.length > 0 && { label: __('Change order'), onAction: startOrder },
        ]}
      />
      <SettingsSubpage.AddButton onAction={addResource} />
    </>
  );

  // The menu is left out in the reorder mode, so a type can't be edited or deleted under the
  // draft.
  function renderType(type: TypeGroup) {
    const Icon = resourceTypeIcon(type.icon);
    return (
      <>
        <Icon />
        <Text as="h2" font="header-xs-semibold" css={{ flex: '1', minWidth: '0' }}>
          {type.name}
        </Text>
        {!draft && (
          <ActionsMenu
            label={type.name}
            actions={[
              { label: __('Edit'), onAction: () => setDialog(<TypeDialog type={type} onClose={onClose} />) },
              {
                label: __('Delete'),
                isDestructive: true,
                onAction: () =>
                  setDialog(<DeleteDialog id={type.id} name={type.name} isType onClose={onClose} />),
              },
            ]}
          />
        )}
      </>
    );
  }

  function renderResource(resource: TypeGroup['items'][number], type: TypeGroup, handle: ReactNode) {
    const { id, name, color } = resource;
    // The location is named only if there are several. With one it would be the same on each row.
    const place = locations.length > 1 && locations.find((one) => one.id === resource.locationId);
    // Only resources at a location that the user can reach get a link and a menu. The others are
    // still listed, and in the reorder mode none can be opened.
    const isOpen = !draft && reachable.some((one) => one.id === resource.locationId);
    return (
      <RecordRow
        title={name}
        description={place && teamNameOf(place)}
        color={isResourceColor(color) ? tokenValue('colors', `custom.${color}.default`) : undefined}
        prefix={handle}
        linkTo={isOpen ? () => ResourceFormModal.getUrl(['edit', id]) : undefined}
      >
        {isOpen && (
          <ActionsMenu
            label={name}
            actions={[
              { label: __('Edit'), onAction: () => ResourceFormModal.navigateTo(['edit', id]) },
              { label: __('Duplicate'), onAction: () => ResourceFormModal.navigateTo(['duplicate', id]) },
              {
                label: __('Move to…'),
                // The dialog gets the complete `types` instead of the filtered groups, because it
                // places the resource after all those of the chosen type, including ones of other
                // locations.
                onAction: () =>
                  setDialog(
                    <MoveResourceDialog
                      resource={resource}
                      typeId={type.id}
                      types={types}
                      onClose={onClose}
                    />,
                  ),
              },
              {
                label: __('Delete'),
                isDestructive: true,
                onAction: () =>
                  setDialog(<DeleteDialog id={id} name={name} isType={false} onClose={onClose} />),
              },
            ]}
          />
        )}
      </RecordRow>
    );
  }

  return (
    <SettingsSubpage
      title={__('Resources')}
      description={__('The rooms and equipment that services need')}
      actions={actions}
    >
      {locations.length > 1 && !draft && types.length > 0 && (
        <LocationSelect
          label={__('Location')}
          isLabelHidden
          size="small"
          css={{ tablet: { maxWidth: '[280px]' } }}
          allLabel={__('All locations')}
          value={locationId}
          onChange={(id) => {
            // A drop was made on the groups of the previous location. Changing the location
            // doesn't change `types`, so the old groups would still win over the newly filtered
            // ones.
            setDropped(undefined);
            redirectTo(location.pathname, { queryParams: { locationId: id } });
          }}
        />
      )}
      {hasCrossTypeMovement && (
        <Callout
          variant="warning"
          description={__(
            'If you change the resource’s type, services that need this specific resource will no longer require it.',
          )}
        />
      )}
      {types.length ? (
        <GroupedSortableList
          groups={groups}
          onReorder={(order, movedId) => void drop(order, movedId)}
          renderGroup={renderType}
          renderItem={renderResource}
          nothing={
            <div className={nothing}>
              <Text font="body-s-regular">{__('No resources')}</Text>
            </div>
          }
        />
      ) : (
        <SettingsEmptyStateCard
          about="places"
          header={__('No resources set up')}
          description={__('Add the rooms, chairs and machines that your services need.')}
          action={{ text: __('Add'), onAction: addResource }}
        />
      )}
      {dialog}
    </SettingsSubpage>
  );
}
