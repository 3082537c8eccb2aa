import { useState } from 'react';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton } from '#src/catalog/lists/rowButtons.tsx';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { FormSection } from '#src/catalog/section-form/formParts.tsx';
import { useServiceForm } from '#src/catalog/service-editor/serviceForm.ts';
import { MenuPicker } from '#src/catalog/services/MenuPicker.tsx';
import { useMenuCategories } from '#src/catalog/services/serviceMenuItemsStore.ts';
import { menuChanges } from '#src/catalog/shared/menuChanges.ts';
import { formatSelectionLimitHint } from '#src/catalog/shared/selectionLimits.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { AddOnGroupDialog } from './AddOnGroupDialog.tsx';
import type { AddOnGroup } from './addOnGroupForm.ts';
import { services_addOnGroups, services_deleteAddOnGroup } from './addOnGroups.graphql.ts';

const describe = (group: AddOnGroup) =>
  [
    formatSelectionLimitHint(group.minimumRequiredSelections, group.maximumAllowedSelections),
    group.serviceAddOns.map(({ name }) => name).join(comma()),
  ]
    .filter(Boolean)
    .join(DotCharacter);

const GroupPicker = ({
  groups,
  onPick,
  closeModal,
}: { groups: readonly AddOnGroup[]; onPick: (id: string) => void } & RoutedModalProps) => (
  <MenuPicker
    title={__('Select add-on group')}
    picks={groups.map((group) => ({ ...group, description: describe(group) }))}
    onPick={onPick}
    onClose={() => closeModal()}
  />
);
const GroupPickerModal = createModalRoute<{ groups: readonly AddOnGroup[]; onPick: (id: string) => void }>(
  GroupPicker,
  SERVICE_MENU_PATHS.SELECT_ADD_ON_GROUP_KEY,
);

export function AddOnsSection() {
  const { values, setFieldValue } = useServiceForm();
  const [{ data, error }, run] = useGatewayQuery({
    query: services_addOnGroups,
    variables: {},
    requestPolicy: 'cache-and-network',
  });
  const groups = data?.groups.filter((group) => group !== null);
  const [edited, setEdited] = useState<{ group?: AddOnGroup }>();
  const { ampli, getBaseEventProps } = useProductAnalytics();
  const categories = useMenuCategories();

  const ids = values.addOnGroupIds;
  const fetchServiceAddOnGroups = () => run({ requestPolicy: 'network-only' });
  const addAddOnGroupAssignment = (id: string) =>
    void setFieldValue('addOnGroupIds', [...new Set([...ids, id])]);
  const removeAddOnGroupAssignment = (id: string) =>
    void setFieldValue(
      'addOnGroupIds',
      ids.filter((other) => other !== id),
    );

  function create() {
    const category = categories.find(({ id }) => id === values.serviceGroupId);
    ampli?.serviceAddOnAddNewGroupClicked({
      ...getBaseEventProps(),
      category_name: category?.name ?? 'null',
      service_add_on_groups_count: ids.length,
      service_name: values.name,
    });
    setEdited({});
  }
  function takeSaved(id: string) {
    addAddOnGroupAssignment(id);
    setEdited(undefined);
    fetchServiceAddOnGroups();
    menuChanges.announce();
  }
  function askToDelete({ id, name, serviceAddOnGroupAssignments: { length: count } }: AddOnGroup) {
    async function deleteServiceAddOnGroup() {
      const answer = await mainGraphqlClient
        .mutation(services_deleteAddOnGroup, { input: { id } })
        .toPromise();
      if (!answer.data)
        return reportAndToastError(answer.error, __('Failed to delete add-on group'), {
          area: 'service-add-ons',
        });
      toastService.addSuccessToast(__('Add-on group has been deleted'));
      removeAddOnGroupAssignment(id);
      fetchServiceAddOnGroups();
    }
    const content = n__(
      'It will be removed from %{count} service. This can’t be undone.',
      'It will be removed from %{count} services. This can’t be undone.',
      count,
    );
    void confirm({
      title: __('Delete %{name}?', { name }),
      content,
      ctaLabel: __('Delete'),
      variant: 'destructive',
      onConfirm: deleteServiceAddOnGroup,
    });
  }

  const others = groups?.filter(({ id }) => !ids.includes(id)) ?? [];
  return (
    <FormSection
      title={__('Service add-ons')}
      description={__('Extras that clients can add to this service.')}
    >
      {!groups &&
        (error ? <LoadFailure error={error} onRetry={fetchServiceAddOnGroups} /> : <Skeleton height={64} />)}
      {groups
        ?.filter(({ id }) => ids.includes(id))
        .map((group) => (
          <RecordRow
            key={group.id}
            title={group.name}
            description={describe(group)}
            onOpen={() => setEdited({ group })}
          >
            <ActionsMenu
              label={group.name}
              actions={[
                { label: __('Edit details'), onAction: () => setEdited({ group }) },
                {
                  label: __('Remove from this service'),
                  onAction: () => removeAddOnGroupAssignment(group.id),
                },
                { label: __('Delete'), isDestructive: true, onAction: () => askToDelete(group) },
              ]}
            />
          </RecordRow>
        ))}
      <Flex gap="100" wrap="wrap">
        <AddButton onAction={create}>{__('New group')}</AddButton>
        {others.length > 0 && (
          <AddButton onAction={() => GroupPickerModal.navigateTo()}>{__('Existing group')}</AddButton>
        )}
      </Flex>
      <GroupPickerModal.Route groups={others} onPick={addAddOnGroupAssignment} />
      {edited && (
        <AddOnGroupDialog
          group={edited.group}
          serviceId={values.id}
          onSaved={takeSaved}
          onClose={() => setEdited(undefined)}
        />
      )}
    </FormSection>
  );
}
