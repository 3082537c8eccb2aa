/*
 * Shows the settings page for client tags, where tags are listed, added, renamed and deleted. The
 * page component loads the tags with their client counts and hands the same list to two modal
 * routes, both of which render one form. That form decides between adding and renaming by the tag
 * id in its route, and checks a name against the other tags it was given. Deletion goes through
 * one shared confirmation, reached from a list row or from the form. With no tags, an empty state
 * and a sample client take the place of the list.
 */
import { useState } from 'react';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { TagDefinitionsWithCount, WorkspaceTagDefinitions } from '#src/clients/tags/clientTags.graphql.ts';
import { createTag, deleteTag, renameTag } from '#src/clients/tags/clientTags.ts';
import { hueOf } from '#src/clients/tags/hueOf.ts';
import { TagList } from '#src/clients/tags/TagList.tsx';
import { type ClientTag, getPredefinedTagSuggestions, tagNameError } from '#src/clients/tags/tagRules.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

const Fields = FormBinding.of<TagValues>();

const example = css({
  display: 'grid',
  placeContent: 'center',
  gap: '150',
  width: '[320px]',
  maxWidth: 'fullWidth',
  height: '[129px]',
  marginInline: 'auto',
  borderRadius: 'l',
  background: 'background.pageFaded',
  textAlign: 'start',
  tablet: { width: '[500px]' },
});

/** Built from elements instead of an image, so that it follows the theme and language. */
const ClientTagsExampleImage = () => (
  <figure className={example} aria-label={__('Client tags example')}>
    <PersonLine avatar={<Avatar firstName="Aisha" lastName="Bello" color="lime" />} name="Aisha Bello" />
    <div className={wrappingRow}>
      <TagList
        tags={getPredefinedTagSuggestions()
          .map((name, index) => ({ id: String(index), name }))
          .slice(1)}
      />
    </div>
  </figure>
);

/**
 * Used by both the list row and the edit form. The form awaits the result and closes only if it is
 * truthy, so a change to what this returns also changes when the modal closes.
 */
const askToDelete = ({ id, name }: ClientTag) =>
  confirmDeletion({
    title: __('Delete the tag “%{name}”?', { name }),
    content: __('It will be removed from every client who has it.'),
    doomed: { kind: 'client-tags', ids: [id] },
    // Passed as a function, so that the request starts only when confirmDeletion calls it.
    onDelete: () => deleteTag(id),
    done: __('Tag deleted'),
    failed: __('The tag couldn’t be deleted. Please try again.'),
  });

interface TagValues {
  name: string;
}

/**
 * Gives the form the stored name of one tag. It reads the whole list and picks the tag by id; a
 * tag that is no longer in the list is reported by throwing GONE instead of returning an empty
 * name.
 */
async function readTag(tagId: string): Promise<TagValues> {
  const { tagDefinitions } = await readOrThrow(WorkspaceTagDefinitions, {});
  const tag = nodesOf(tagDefinitions).find(({ id }) => id === tagId);
  if (!tag) throw GONE;
  return { name: tag.name };
}

function TagForm({ tags, match: { params }, closeModal }: { tags: readonly ClientTag[] } & RoutedModalProps) {
  // Keeps the list as it was when the form was mounted. The page passes a new list after a reload,
  // and without this copy a renamed or deleted tag would change the title and the name check while
  // the form is still open.
  const [known] = useState(tags);
  const tag = known.find(({ id }) => id === params.tagId);
  // Leaves out the edited tag by object identity, which works because tag was found in this same
  // array. With tags A and B, editing A compares against B only, so saving A unchanged is not a
  // duplicate; when adding, tag is undefined and both names count.
  const otherNames = known.filter((other) => other !== tag).map(({ name }) => name);

  async function save({ name }: TagValues) {
    // The route parameter picks the request: with an id the tag is renamed, without one it is
    // created.
    await withOutcome(params.tagId ? renameTag(params.tagId, name) : createTag(name), {
      done: tag ? __('Tag renamed') : __('Tag added'),
    });
    // Reached only when the write succeeds; a rejection leaves the modal open with the typed name.
    closeModal();
  }

  // When adding, tag is undefined, so the name starts empty and there is no stored value to read.
  // When renaming, the name from the list fills the field and readTag supplies the stored one.
  return (
    <FormBinding
      initialValues={{ name: tag?.name ?? '' }}
      stored={tag && { read: () => readTag(tag.id), tables: ['clientTags'] }}
      onSubmit={save}
    >
      <SettingsModalForm
        width="medium"
        title={tag ? __('Rename tag') : __('Add tag')}
        isEdit={Boolean(tag)}
        onDelete={async () => tag && (await askToDelete(tag)) && closeModal()}
        onClose={() => closeModal()}
      >
        <Fields.TextField
          name="name"
          label={__('Tag name')}
          validate={(name: string) => tagNameError(name, otherNames)}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

const AddModal = createModalRoute<{ tags: readonly ClientTag[] }>(TagForm, 'add');
/**
 * The extra argument names the route parameter that navigateTo([tag.id]) fills and TagForm reads
 * as params.tagId. The add route has no such parameter, which is what puts the form in its adding
 * mode.
 */
const EditModal = createModalRoute<{ tags: readonly ClientTag[] }>(TagForm, 'edit', 'tagId');

export default function ClientTagsSettings() {
  const { data, hasFailed, retry } = useClientQuery(TagDefinitionsWithCount, {});
  // The error and the skeleton appear only while there is no data. Once a list is there it stays
  // on screen, even if hasFailed is set later.
  if (!data)
    return hasFailed ? (
      <SettingsErrorPlaceholder onRetry={retry} />
    ) : (
      <SettingsPageSkeleton.Page variant="list" />
    );

  const tags = nodesOf(data.tagDefinitions);
  // Both modal routes stand outside the choice between list and empty state, so adding works from
  // either. A tag's colour comes from its id, so renaming doesn't change it.
  return (
    <SettingsSubpage
      title={__('Client tags')}
      description={__('Short labels for grouping and filtering clients.')}
      actions={<SettingsSubpage.AddButton onAction={() => AddModal.navigateTo()} />}
    >
      {tags.length ? (
        <SettingsList label={__('Client tags')}>
          {tags.map((tag) => (
            <SettingsList.Item
              key={tag.id}
              prefix={<Avatar icon={TagIcon} color={hueOf(tag.id)} />}
              title={tag.name}
              description={n__('%{count} client', '%{count} clients', tag.customersCount)}
              onEdit={() => EditModal.navigateTo([tag.id])}
              onDelete={() => askToDelete(tag)}
            />
          ))}
        </SettingsList>
      ) : (
        <>
          <SettingsEmptyStateCard
            about="people"
            header={__('No tags yet')}
            description={__('Add your first tag to group your clients.')}
            action={{ text: __('Add'), onAction: () => AddModal.navigateTo() }}
          />
          <ClientTagsExampleImage />
        </>
      )}
      <AddModal.Route tags={tags} />
      <EditModal.Route tags={tags} />
    </SettingsSubpage>
  );
}
