/*
 * Draws a list state's collection as sections and options, and hands the typed text to each option
 * for highlighting. It does no filtering: whatever the collection contains is shown.
 */
import type { ReactNode, Ref } from 'react';
import {
  ListBox,
  type ListBoxProps,
  type ListItemProps,
  type ListNode,
  type ListSectionProps,
} from '#src/design-system/list-box/ListBox.tsx';

export type AutocompleteSectionProps = ListSectionProps;
export type AutocompleteOptionProps = ListItemProps & { children: ReactNode };

/**
 * `children` is left out because the rows come from `state`.
 */
interface AutocompleteListBoxProps extends Omit<ListBoxProps, 'ref' | 'children'> {
  listBoxRef?: Ref<HTMLUListElement>;
  /** The typed text, which is highlighted in the suggestions. */
  textHighlight?: string;
}

/** The suggestions below a text field. */
export function AutocompleteListBox({
  state,
  textHighlight,
  listBoxRef,
  ...options
}: AutocompleteListBoxProps) {
  // Passes itself on as the section's children, so options within a section are drawn just like
  // those at the top level.
  const draw = (node: ListNode) =>
    node.type === 'section' ? (
      <ListBox.Section key={node.key} section={node} withoutLine>
        {draw}
      </ListBox.Section>
    ) : (
      <ListBox.Option key={node.key} item={node} state={state} textHighlight={textHighlight} />
    );
  return (
    <ListBox {...options} state={state} ref={listBoxRef}>
      {[...state.collection].map(draw)}
    </ListBox>
  );
}
AutocompleteListBox.displayName = 'Quorvel.DesignSystem.Autocomplete.ListBox';
