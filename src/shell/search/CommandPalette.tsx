import { type KeyboardEvent, useEffect, useEffectEvent, useId, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shell/texts.ts';
import { CommandPalettePagesGroup } from './CommandPalettePagesGroup.tsx';
import { matchesPageSearch } from './matchesPageSearch.ts';
import { takeTypedAhead } from './TypingAhead.tsx';
import type { PageSearchEntry } from './useSearchPages.ts';

const palette = css({
  display: 'grid',
  gap: '150',
  width: 'fullWidth',
  maxWidth: '[640px]',
  marginInline: 'auto',
});
const line = css({ display: 'flex', alignItems: 'center', gap: '100' });
const field = css({
  flexGrow: 1,
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minWidth: '0',
  height: '600',
  paddingInline: '150',
  border: '1px solid var(--color-border-neutral)',
  borderRadius: 'm',
  '&:focus-within': { borderColor: 'border.accent' },
});
const input = css({
  width: 'fullWidth',
  height: 'fullHeight',
  textStyle: 'body.m.regular',
  background: '[transparent]',
  '&:focus-visible': { outline: 'none', boxShadow: '[none]' },
});

interface CommandPaletteProps {
  pages: readonly PageSearchEntry[];
  onNavigate: (route: string) => void;
  onClose: () => void;
}

/** Finds a page by a few letters, arrow keys and Enter. */
export function CommandPalette({ pages, onNavigate, onClose }: CommandPaletteProps) {
  const id = useId();
  const [text, setText] = useState('');
  const [chosen, setChosen] = useState(0);
  const find = (query: string) =>
    pages.filter((page) => matchesPageSearch(query.trim(), page.label, page.keywords, page.breadcrumb));
  const found = find(text);
  const idOf = (index: number) => `${id}-${index}`;
  const listProps = { id, role: 'listbox', 'aria-label': __('Results') };

  const begin = useStableCallback((element: HTMLInputElement | null) => {
    if (!element) return;
    element.focus();
    const ahead = takeTypedAhead();
    if (!ahead.text) return;
    setText(ahead.text);
    const [first] = find(ahead.text);
    if (ahead.isEntered && first) onNavigate(first.route);
  });

  // Works wherever the focus is, unless a menu or dialog has handled the key.
  const closeOnEscape = useEffectEvent(({ key, defaultPrevented, isComposing }: globalThis.KeyboardEvent) => {
    if (key === 'Escape' && !defaultPrevented && !isComposing) onClose();
  });
  useEffect(() => {
    const listener = (event: globalThis.KeyboardEvent) => closeOnEscape(event);
    window.addEventListener('keydown', listener);
    return () => window.removeEventListener('keydown', listener);
  }, []);

  function onKeyDown(event: KeyboardEvent) {
    if (event.nativeEvent.isComposing || !found.length) return;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) {
      event.preventDefault();
      setChosen((chosen + step + found.length) % found.length);
    }
    if (event.key === 'Enter' && found[chosen]) onNavigate(found[chosen].route);
  }

  return (
    <div className={palette}>
      <div className={line}>
        <label className={field}>
          <SearchIcon size="l" color="neutralFaded" />
          <input
            ref={begin}
            className={input}
            role="combobox"
            aria-label={__('Search')}
            aria-autocomplete="list"
            aria-controls={id}
            aria-expanded={found.length > 0}
            aria-activedescendant={found[chosen] && idOf(chosen)}
            placeholder={__('Search pages')}
            autoComplete="off"
            spellCheck={false}
            enterKeyHint="go"
            value={text}
            onChange={({ target }) => {
              setText(target.value);
              setChosen(0);
            }}
            onKeyDown={onKeyDown}
          />
        </label>
        <Button variant="tertiary" onAction={onClose}>
          {__('Close')}
        </Button>
      </div>
      <div {...listProps} hidden={!found.length}>
        {found.length > 0 && (
          <CommandPalettePagesGroup
            pages={found}
            onChoose={setChosen}
            chosen={chosen}
            idOf={idOf}
            onNavigate={onNavigate}
          />
        )}
      </div>
      <div aria-live="polite">{!found.length && <NothingFound query={text.trim()} />}</div>
    </div>
  );
}

const NothingFound = ({ query }: { query: string }) => (
  <EmptyState
    about="notFound"
    isWhole
    header={query ? __('No pages found') : __('Find any page')}
    description={
      query
        ? __('None of the pages you have access to match “%{query}”.', { query })
        : __('Start typing the name of a page.')
    }
  />
);
