/*
 * Lets a person search the business's tags and tick them, and, when assigning to a client, also
 * create tags or pick suggested ones. The parent owns the chosen ids; only the search text is kept
 * here. Checkboxes, suggestions, the create button and the Enter key all end in `select`, which
 * creates the tag first if it has no id and then adds its id to the choice.
 */
import { type KeyboardEvent, useState } from 'react';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { fieldColumn, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { TAGS_PER_CLIENT_MAX } from '#src/clients/wire.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { RecentlyUpdatedTagDefinitions } from './clientTags.graphql.ts';
import { createTag, useTagDefinitions } from './clientTags.ts';
import { SuggestedTags } from './SuggestedTags.tsx';
import {
  type ClientTag,
  getPredefinedTagSuggestions,
  isDuplicateTagName,
  NO_TAGS_CREATED_KEY,
  NO_TAGS_FOUND_KEY,
  tagNameError,
} from './tagRules.ts';

/** Shorter lists are completely visible, so suggestions would only repeat them. */
const LONG_LIST = 8;

interface TagsEditorProps {
  value: readonly string[];
  /**
   * Takes a function instead of a list, because `select` may wait for a new tag while the choice
   * changes. The parent has to apply it to the latest ids.
   */
  onChange: (update: (tagIds: readonly string[]) => readonly string[]) => void;
  /** For tags on a client: new tags can be created, some are suggested, and their number is limited. */
  isAssigning?: boolean;
}

/** Chooses among the business's tags. */
export function TagsEditor({ value, onChange, isAssigning = false }: TagsEditorProps) {
  const { tags, hasFailed, retry } = useTagDefinitions();
  const recent = nodesOf(useClientQuery(RecentlyUpdatedTagDefinitions, {}).data?.tagDefinitions);
  const [text, setText] = useState('');
  if (!tags)
    return (
      <RetryErrorPlaceholder hasError={hasFailed} onRetry={retry}>
        <Skeleton height={160} />
      </RetryErrorPlaceholder>
    );

  const typed = text.trim();
  const names = tags.map(({ name }) => name);
  const matches = matcherOf(typed);
  const found = tags.filter(({ name }) => matches(name));
  // Once full, unticked boxes are disabled but ticked ones still work, so that a person can make
  // room.
  const isFull = isAssigning && value.length >= TAGS_PER_CLIENT_MAX;
  const isNew = isAssigning && typed !== '' && !isDuplicateTagName(typed, names);
  // `isNew` already rules out empty and duplicate names, so what remains to be reported is a name
  // that is too long.
  const error = isNew ? tagNameError(typed, names) : undefined;
  // Predefined names that exist as tags are left out, whatever their case, so they can't be
  // created twice.
  const unmade = getPredefinedTagSuggestions().filter((name) => !isDuplicateTagName(name, names));
  // With 8 tags only the predefined names are suggested; from 9 on, the recently updated tags come
  // before them. An empty id marks a tag that `select` has to create.
  const suggested = [...(tags.length > LONG_LIST ? recent : []), ...unmade.map((name) => ({ id: '', name }))];

  const deselect = ({ id }: ClientTag) => onChange((ids) => ids.filter((other) => other !== id));
  async function select({ id, name }: ClientTag) {
    // Suggestions and the Enter key aren't disabled at the limit, so the check is needed here as
    // well.
    if (isFull) return;
    try {
      const tagId = id || (await createTag(name)).id;
      // The set keeps an id from being listed twice, for example when Enter is pressed on a tag
      // that is already chosen.
      onChange((ids) => [...new Set([...ids, tagId])]);
      // The text is cleared only after a new tag was created, so a failed attempt leaves the name
      // in the field. Choosing an existing tag keeps the search.
      if (!id) setText('');
    } catch (failure) {
      reportCustomersError(failure, __('The tag couldn’t be created. Please try again.'));
    }
  }

  function takeTyped(event: KeyboardEvent) {
    // While an input method is composing, Enter confirms the characters and must not choose a tag.
    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
    event.preventDefault();
    // An existing tag wins over a new one: typing `vip` and Enter chooses `VIP`. A partial match
    // isn't enough, and the key only adds, never deselects.
    const same = tags?.find(({ name }) => isDuplicateTagName(typed, [name]));
    if (same || (isNew && !error)) void select(same ?? { id: '', name: typed });
  }

  return (
    <div className={fieldColumn}>
      <SearchField
        placeholder={isAssigning ? __('Search or create a tag') : __('Search tags')}
        value={text}
        error={error}
        description={
          isFull &&
          n__(
            'A client can have up to %{count} tag.',
            'A client can have up to %{count} tags.',
            TAGS_PER_CLIENT_MAX,
          )
        }
        onChange={(event) => setText(event.target.value)}
        onClear={() => setText('')}
        onKeyDown={takeTyped}
      />
      {isAssigning && !typed && (
        <SuggestedTags
          tags={suggested}
          selectedTagIds={new Set(value)}
          onSelect={select}
          onDeselect={deselect}
        />
      )}
      <div className={tightColumn}>
        {found.map((tag) => (
          <Checkbox
            key={tag.id}
            label={tag.name}
            isChecked={value.includes(tag.id)}
            isDisabled={isFull && !value.includes(tag.id)}
            onChange={(event) => (event.target.checked ? void select(tag) : deselect(tag))}
          />
        ))}
        {!found.length && !isNew && (
          <Text color="neutralFaded" qaType={tags.length ? NO_TAGS_FOUND_KEY : NO_TAGS_CREATED_KEY}>
            {tags.length ? __('No tags found') : __('No tags have been created yet')}
          </Text>
        )}
        {isNew && !error && !isFull && (
          <Button
            variant="secondary"
            icon={PlusIcon}
            iconPosition="left"
            css={{ alignSelf: 'start' }}
            onAction={() => select({ id: '', name: typed })}
          >
            {__('Create tag “%{name}”', { name: typed })}
          </Button>
        )}
      </div>
    </div>
  );
}
