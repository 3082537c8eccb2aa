import { type KeyboardEvent, useEffect, useId, useRef } from 'react';
import { ListKeyboardDelegate } from 'react-aria/ListKeyboardDelegate';
import type { Key, ListState } from 'react-stately';

interface ListMarkOptions {
  list: ListState<object>;
  isOpen: boolean;
  onMove?: () => void;
  onChoose: (key: Key) => void;
}

/** The focus stays in a field: the arrow keys highlight an option of its list, and Enter chooses it. */
export function useListMark({ list, isOpen, onMove, onChoose }: ListMarkOptions) {
  const listId = useId();
  const listBoxRef = useRef<HTMLUListElement>(null);
  const { selectionManager, collection } = list;
  const marked = isOpen ? selectionManager.focusedKey : null;
  const markedId = marked === null ? undefined : `${listId}-option-${String(marked).replace(/\s/g, '')}`;

  useEffect(() => {
    const option = markedId && document.getElementById(markedId);
    // An option under the pointer is already in view.
    if (option && !option.matches(':hover')) option.scrollIntoView({ block: 'nearest' });
  }, [markedId]);

  function onKeyDown(event: KeyboardEvent) {
    // Input methods for Chinese or Japanese use the same keys to choose characters.
    if (event.nativeEvent.isComposing) return;
    const keys = new ListKeyboardDelegate({ collection, ref: listBoxRef });
    const isDown = event.key === 'ArrowDown';
    if (isDown || event.key === 'ArrowUp') {
      event.preventDefault();
      onMove?.();
      const beside = marked !== null && (isDown ? keys.getKeyBelow(marked) : keys.getKeyAbove(marked));
      selectionManager.setFocusedKey(beside || (isDown ? keys.getFirstKey() : keys.getLastKey()));
    } else if (event.key === 'Enter' && marked !== null) {
      event.preventDefault();
      onChoose(marked);
    }
  }

  const comboboxProps = {
    role: 'combobox',
    autoComplete: 'off',
    'aria-autocomplete': 'list' as const,
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? listId : undefined,
    'aria-activedescendant': markedId,
    onKeyDown,
  };
  return { listId, listBoxRef, comboboxProps };
}
