/*
 * Shows the settings page for client sources, with modals to add, edit and reorder them. The page
 * first loads the sources into the store, and the list and the order modal then read them from
 * there through the same sorted selector. Buttons only navigate to a modal route; the routes
 * rendered beside the list open the modals. Deleting is confirmed in the same way from the list
 * and from the edit form.
 */
import { nameOfSource } from '#src/clients/shared/nameOfSource.ts';
import { useSelector } from 'react-redux';
import { __ } from '#src/clients/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsReorderModal } from '#src/settings/shared/SettingsReorderModal.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { referralSourceSelectors } from './clientSettingSelectors.ts';
import { ClientSourceForm } from './ClientSourceForm.tsx';
import {
  couldNotLoad,
  deleteSource,
  moveSource,
  readSources,
  useLoadClientSources,
} from './clientSources.ts';

/**
 * Returns the result of the confirmation, which SourceModal waits for. The list ignores it, since
 * it has nothing to close.
 */
const askToDelete = (id: string) =>
  confirmDeletion({
    title: __('Delete this client source?'),
    content: __('It will be removed from all client profiles. To keep it there, make it inactive instead.'),
    doomed: { kind: 'client-sources', ids: [id] },
    onDelete: () => deleteSource(id),
    done: __('Client source deleted'),
    failed: __('The client source couldn’t be deleted. Please try again.'),
  });

/**
 * Serves both the add and the edit route. Only the edit route has a `sourceId`, and its presence
 * decides which of the two the form is.
 */
function SourceModal({ match: { params }, closeModal }: RoutedModalProps) {
  // Closes only on a truthy answer, so otherwise the form stays open with what was typed.
  const remove = async (id: string) => (await askToDelete(id)) && closeModal();
  return (
    <ClientSourceForm
      clientSourceId={params.sourceId}
      isEdit={Boolean(params.sourceId)}
      onDelete={remove}
      onClose={() => closeModal()}
    />
  );
}

function OrderModal({ closeModal }: RoutedModalProps) {
  return (
    <SettingsReorderModal
      title={__('Client sources order')}
      entities={useSelector(referralSourceSelectors.getSortedReferralSourceList)}
      renderItemContent={nameOfSource}
      successMessage={__('Client sources order updated')}
      reorderApiCall={moveSource}
      reloadApiCall={readSources}
      onSuccess={() => closeModal()}
      onDismiss={() => closeModal()}
    />
  );
}

/**
 * Created once at module level. Made inside a component, the routes would be new component types
 * on each render, and an open modal would be mounted again and lose its input.
 */
const AddModal = createModalRoute(SourceModal, 'add');
/**
 * `sourceId` names the parameter that `navigateTo([id])` fills and SourceModal reads.
 */
const EditModal = createModalRoute(SourceModal, 'edit', 'sourceId');
const ClientSourcesOrderModal = createModalRoute(OrderModal, 'change-order');

function Sources() {
  const sources = useSelector(referralSourceSelectors.getSortedReferralSourceList);
  const actions = (
    <>
      <SettingsSubpage.OrderButton onAction={() => ClientSourcesOrderModal.navigateTo()}>
        {__('Change order')}
      </SettingsSubpage.OrderButton>
      <SettingsSubpage.AddButton onAction={() => AddModal.navigateTo()} />
    </>
  );
  // A default source gets no delete action here, which matches the form.
  return (
    <SettingsSubpage
      title={__('Client sources')}
      description={__('How clients heard about you. Your team chooses a source when adding a client.')}
      actions={actions}
    >
      <SettingsList label={__('Client sources')}>
        {sources.map(({ id, name, isActive, isDefault }) => (
          <SettingsList.Item
            key={id}
            title={nameOfSource({ name, isDefault })}
            description={isDefault && __('Default source')}
            value={!isActive && <Tag>{__('Inactive')}</Tag>}
            onEdit={() => EditModal.navigateTo([id])}
            onDelete={isDefault ? undefined : () => askToDelete(id)}
          />
        ))}
      </SettingsList>
      <AddModal.Route />
      <EditModal.Route />
      <ClientSourcesOrderModal.Route />
    </SettingsSubpage>
  );
}

/**
 * Sources, and with it the modal routes, is rendered only after loading. This order matters for
 * ClientSourceForm, which reads the list once when it opens: on a direct visit to an edit route it
 * would otherwise find no source and start empty.
 */
export default function ClientSourcesSettings() {
  const { loading, error, retry } = useLoadClientSources();
  if (loading) return <SettingsPageSkeleton.Page variant="list" />;
  if (error) return <SettingsErrorPlaceholder description={couldNotLoad()} error={error} onRetry={retry} />;
  return <Sources />;
}
