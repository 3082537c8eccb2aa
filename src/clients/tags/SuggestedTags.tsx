/*
 * Shows suggested tags as chips that toggle. It holds no selection of its own: each press calls
 * `onSelect` or `onDeselect`, and the chip changes once the parent passes a new set of ids.
 */
import { tightColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { ClientTag } from './tagRules.ts';

interface SuggestedTagsProps {
  tags: readonly ClientTag[];
  selectedTagIds: ReadonlySet<string>;
  onSelect: (tag: ClientTag) => unknown;
  onDeselect: (tag: ClientTag) => unknown;
}

export function SuggestedTags({ tags, selectedTagIds, onSelect, onDeselect }: SuggestedTagsProps) {
  // Without suggestions the heading disappears too.
  if (!tags.length) return null;
  return (
    <div className={tightColumn}>
      <Text font="body-s-medium">{__('Suggested tags')}</Text>
      <div className={wrappingRow}>
        {tags.map((tag) => {
          const isSelected = selectedTagIds.has(tag.id);
          // The key is the name because suggested tags that haven't been created yet have no id to
          // tell them apart.
          return (
            <Chip
              key={tag.name}
              size="s"
              qaType={`suggested-tag-${tag.name}`}
              isPressed={isSelected}
              icon={isSelected ? CheckIcon : undefined}
              iconPosition="left"
              onAction={() => (isSelected ? onDeselect(tag) : onSelect(tag))}
            >
              {tag.name}
            </Chip>
          );
        })}
      </div>
    </div>
  );
}
