/*
 * Connects a text field to a list of suggestions. Typing calls `open`, which measures the anchor
 * and sets `isAsked`; the list then shows for as long as it has items. `choose` goes both to
 * `useListMark` and to the caller, so that every way of choosing ends in `onAction`.
 */
import { type FocusEvent, useRef, useState } from 'react';
import type { Key } from 'react-stately';
import { type ListProps, useListState } from 'react-stately/useListState';
import { useListMark } from '#src/design-system/list-box/useListMark.ts';
import { useMatchingNodes } from '#src/design-system/list-box/useMatchingNodes.ts';
import type { TriggerRef } from '#src/design-system/popover/triggerRef.ts';

interface SuggestionOptions {
  inputValue: string;
  isFiltered: boolean;
  onAction: (key: Key) => unknown;
  /** Allows several selections: `onAction` is called for each one that is added or removed, and the list stays open. */
  selectedKeys?: readonly Key[];
  children: ListProps<object>['children'];
}

/** The list opens as somebody types, and closes when the field is left. */
export function useSuggestions({
  inputValue,
  isFiltered,
  onAction,
  selectedKeys,
  children,
}: SuggestionOptions) {
  const triggerRef: TriggerRef = useRef(null!);
  const popoverRef = useRef<HTMLDivElement>(null);
  const [isAsked, setIsAsked] = useState(false);
  const [width, setWidth] = useState<number>();
  const matching = useMatchingNodes(inputValue);

  const list = useListState<object>({
    children,
    selectionMode: selectedKeys ? 'multiple' : 'none',
    selectedKeys,
    // Finds the one key in which the old and new selections differ: going from "a" and "b" to just
    // "a", it is "b", which is selected only in the old one.
    onSelectionChange: (keys) => {
      if (keys === 'all' || !selectedKeys) return;
      const changed = [...keys, ...selectedKeys].find((key) => keys.has(key) !== selectedKeys.includes(key));
      if (changed !== undefined) onAction(changed);
    },
    filter: isFiltered ? matching : undefined,
  });
  // Typing something without a match hides the list but keeps `isAsked`, so it comes back once the
  // text matches again.
  const isOpen = isAsked && list.collection.size > 0;

  function open() {
    const anchor: HTMLElement = triggerRef.current;
    // Measured on each call, as the field may have changed its width since the last one.
    setWidth(anchor.offsetWidth);
    setIsAsked(true);
  }
  function close() {
    setIsAsked(false);
    // Otherwise the next opening would start with the old row still marked.
    list.selectionManager.setFocusedKey(null);
  }
  function choose(key: Key) {
    if (!selectedKeys) close();
    onAction(key);
  }

  const { listId, listBoxRef, comboboxProps } = useListMark({ list, isOpen, onMove: open, onChoose: choose });
  const inputProps = {
    ...comboboxProps,
    onInput: open,
    onBlur: (event: FocusEvent) => {
      // Moving the focus into the popover doesn't count as leaving. If the focus goes nowhere,
      // `relatedTarget` is null, `contains` gives false and the list closes.
      if (!popoverRef.current?.contains(event.relatedTarget)) close();
    },
  };
  return {
    inputProps,
    triggerRef,
    popoverRef,
    listBoxRef,
    listId,
    list,
    width,
    choose,
    state: { isOpen, open, close },
  };
}
