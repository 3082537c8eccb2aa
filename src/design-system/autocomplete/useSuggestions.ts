import { type FocusEvent, type KeyboardEvent, useId, useRef, useState } from 'react';
import { ListKeyboardDelegate } from 'react-aria/ListKeyboardDelegate';
import { useFilter } from 'react-aria/useFilter';
import type { Key, Node } from 'react-stately';
import { type ListProps, useListState } from 'react-stately/useListState';
import type { TriggerRef } from '#src/design-system/popover/triggerRef.ts';

interface SuggestionOptions {
  inputValue: string;
  isFiltered: boolean;
  onAction: (key: Key) => unknown;
  children: ListProps<object>['children'];
}

/**
 * The list opens as somebody types. The focus stays in the field: the arrows move a mark through the list, and Enter
 * takes the marked one.
 */
export function useSuggestions({ inputValue, isFiltered, onAction, children }: SuggestionOptions) {
  const listId = useId();
  const triggerRef: TriggerRef = useRef(null!);
  const popoverRef = useRef<HTMLDivElement>(null);
  const listBoxRef = useRef<HTMLUListElement>(null);
  const [isAsked, setIsAsked] = useState(false);
  const [width, setWidth] = useState<number>();
  const { contains } = useFilter({ sensitivity: 'base' });

  function matching(nodes: Iterable<Node<object>>): Node<object>[] {
    return [...nodes].flatMap((node) => {
      if (node.type !== 'section') return contains(node.textValue, inputValue.trim()) ? [node] : [];
      const childNodes = matching(node.childNodes);
      return childNodes.length ? [{ ...node, childNodes }] : [];
    });
  }
  const list = useListState<object>({
    children,
    selectionMode: 'none',
    filter: isFiltered ? matching : undefined,
  });
  const { selectionManager, collection } = list;
  const isOpen = isAsked && collection.size > 0;
  const marked = isOpen ? selectionManager.focusedKey : null;

  function open() {
    const anchor: HTMLElement = triggerRef.current;
    setWidth(anchor.offsetWidth);
    setIsAsked(true);
  }
  function close() {
    setIsAsked(false);
    selectionManager.setFocusedKey(null);
  }
  function choose(key: Key) {
    close();
    onAction(key);
  }

  function onKeyDown(event: KeyboardEvent) {
    const keys = new ListKeyboardDelegate({ collection, ref: listBoxRef });
    const isDown = event.key === 'ArrowDown';
    if (isDown || event.key === 'ArrowUp') {
      event.preventDefault();
      open();
      const beside = marked !== null && (isDown ? keys.getKeyBelow(marked) : keys.getKeyAbove(marked));
      selectionManager.setFocusedKey(beside || (isDown ? keys.getFirstKey() : keys.getLastKey()));
    } else if (event.key === 'Enter' && marked !== null) {
      event.preventDefault();
      choose(marked);
    }
  }

  const inputProps = {
    role: 'combobox',
    autoComplete: 'off',
    'aria-autocomplete': 'list' as const,
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? listId : undefined,
    'aria-activedescendant':
      marked === null ? undefined : `${listId}-option-${String(marked).replace(/\s/g, '')}`,
    onInput: open,
    onKeyDown,
    onBlur: (event: FocusEvent) => {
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
    state: { isOpen, close },
  };
}
