import type { MouseEvent, ReactElement, ReactNode } from 'react';
import type { Key } from 'react-stately';
import { Item } from 'react-stately/Item';
import { Section } from 'react-stately/Section';
import type { ListProps } from 'react-stately/useListState';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import type { TriggerRef } from '#src/design-system/popover/triggerRef.ts';
import { AutocompleteItemContent } from './AutocompleteItemContent.tsx';
import {
  AutocompleteListBox,
  type AutocompleteOptionProps,
  type AutocompleteSectionProps,
} from './AutocompleteListBox.tsx';
import { useSuggestions } from './useSuggestions.ts';

type InputProps = ReturnType<typeof useSuggestions>['inputProps'];

interface AutocompleteProps {
  /** Names the list for screen readers. */
  label: string;
  /** The field's text. */
  inputValue: string;
  /** Renders the field. Attach the ref to the element below which the list should open. */
  triggerComponent: (ref: TriggerRef, inputProps: InputProps) => ReactNode;
  /** Receives the key of the chosen suggestion. */
  onAction: (key: Key) => unknown;
  /** False shows all items, for a caller that has already filtered them by the typed text. */
  isFiltered?: boolean;
  qaType?: string;
  children: ReactNode;
}

const keepFocus = (event: MouseEvent) => event.preventDefault();

/** A field with suggestions. */
export function Autocomplete({
  label,
  inputValue,
  triggerComponent,
  onAction,
  isFiltered = true,
  qaType,
  children,
}: AutocompleteProps) {
  const suggestions = useSuggestions({
    inputValue,
    isFiltered,
    onAction,
    children: children as ListProps<object>['children'],
  });
  const { inputProps, triggerRef, popoverRef, listBoxRef, listId, list, width, choose, state } = suggestions;
  return (
    <>
      {triggerComponent(triggerRef, inputProps)}
      <Popover
        isNonModal
        placement="bottom start"
        offset={8}
        width={width}
        onMouseDown={keepFocus}
        state={state}
        triggerRef={triggerRef}
        popoverRef={popoverRef}
        qaType={qaType}
      >
        <AutocompleteListBox
          id={listId}
          aria-label={label}
          state={list}
          listBoxRef={listBoxRef}
          textHighlight={inputValue}
          shouldUseVirtualFocus
          shouldSelectOnPressUp
          onAction={choose}
        />
      </Popover>
    </>
  );
}
Autocomplete.displayName = 'Quorvel.DesignSystem.Autocomplete';
Autocomplete.Item = Item as (props: AutocompleteOptionProps) => ReactElement;
Autocomplete.Section = Section as unknown as (props: AutocompleteSectionProps) => ReactElement;
Autocomplete.ItemContent = AutocompleteItemContent;
