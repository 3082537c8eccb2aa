/*
 * Shows a client's tags with a button that opens the dialog to change them. `ClientTags` loads the
 * tags and saves a confirmed choice through `changeTags`, while `EditableTags` leaves both to its
 * parent. The dialog opens through a modal route: the button navigates to it, and the `Route`
 * rendered next to it supplies the current ids and the callback.
 */
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CustomerTags } from './clientTags.graphql.ts';
import { changeTags } from './clientTags.ts';
import { TagList } from './TagList.tsx';
import type { ClientTag } from './tagRules.ts';
import { TagsDialog, type TagsDialogProps } from './TagsDialog.tsx';

type Props = Pick<TagsDialogProps, 'initialIds' | 'onConfirm'>;

const EditTags = ({ initialIds, onConfirm, closeModal }: Props & RoutedModalProps) => (
  <TagsDialog
    isAssigning
    title={__('Client tags')}
    confirmText={__('Done')}
    onClose={() => closeModal()}
    initialIds={initialIds}
    onConfirm={onConfirm}
  />
);

const ClientTagsModal = createModalRoute<Props>(EditTags, 'client-tags');
/** The form opens over the drawer, so the drawer's dialog needs an address of its own. */
const DrawerTagsModal = createModalRoute<Props>(EditTags, 'edit-tags');

/** The tags, with a button to change them. */
export function EditableTags({
  tags,
  tagIds,
  onChange,
  Modal = ClientTagsModal,
}: {
  tags: readonly ClientTag[];
  tagIds: readonly string[];
  /**
   * Receives the complete new list, not the difference. `TagsDialog` awaits what it returns, so
   * returning the promise of a save keeps the dialog open if that save fails.
   */
  onChange: (tagIds: readonly string[]) => unknown;
  /**
   * The button and the route must use the same modal, or the button would open an address that
   * this component doesn't serve.
   */
  Modal?: typeof ClientTagsModal;
}) {
  return (
    <div className={wrappingRow}>
      <TagList tags={tags} />
      <Chip size="s" icon={TagIcon} iconPosition="left" onAction={() => Modal.navigateTo()}>
        {tagIds.length ? __('Edit tags') : __('Add tags')}
      </Chip>
      <Modal.Route initialIds={tagIds} onConfirm={onChange} />
    </div>
  );
}

/** A client's tags. A change is saved at once. */
export function ClientTags({ customerId }: { customerId: string }) {
  const { data, hasFailed, retry } = useClientQuery(CustomerTags, { customerId });
  const tags = nodesOf(data?.customer?.tags);
  // These ids are both the dialog's starting choice and the `before` list that `changeTags`
  // compares with. With `a, b` here and `b, c` chosen, it removes `a` and assigns `c`.
  const tagIds = tags.map(({ id }) => id);
  // A failure replaces the tags only when there is no data to show. The id check below keeps
  // another client's tags from appearing under this one; until the ids match, the skeleton stays.
  return (
    <RetryErrorPlaceholder hasError={hasFailed && !data} onRetry={retry}>
      {data?.customer?.id === customerId ? (
        <EditableTags
          tags={tags}
          tagIds={tagIds}
          Modal={DrawerTagsModal}
          onChange={(chosen) => changeTags(customerId, tagIds, chosen)}
        />
      ) : (
        <Skeleton width={160} height={32} />
      )}
    </RetryErrorPlaceholder>
  );
}
