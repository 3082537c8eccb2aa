/*
 * A search field above one list that joins two sources: pages, filtered in memory on every render,
 * and records, which useSearchHits fetches. A single index, chosen, runs over both, pages first
 * and then the hits of each group in turn. Arrow keys, pointer, Enter and the ARIA attributes all
 * rely on that shared numbering, so the order of rendering and of counting must stay the same.
 * What opening or closing means is left to the callbacks.
 */
import { type KeyboardEvent, useEffect, useEffectEvent, useId, useState } from 'react';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { SearchGroup } from '#src/core/registry/moduleRegistry.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/shell/texts.ts';
import { CommandPalettePagesGroup } from './CommandPalettePagesGroup.tsx';
import { matchesPageSearch } from './matchesPageSearch.ts';
import { ResultGroup } from './ResultGroup.tsx';
import { takeTypedAhead } from './TypingAhead.tsx';
import { useSearchHits } from './useSearchHits.ts';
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
/**
 * The input gives up its own focus outline because the field around it changes its border colour
 * through focus-within.
 */
const input = css({
  width: 'fullWidth',
  height: 'fullHeight',
  textStyle: 'body.m.regular',
  background: '[transparent]',
  '&:focus-visible': { outline: 'none', boxShadow: '[none]' },
});

interface CommandPaletteProps {
  pages: readonly PageSearchEntry[];
  /**
   * An empty list makes this a search for pages only, which also changes the placeholder and the
   * texts shown without results.
   */
  groups: readonly SearchGroup[];
  /**
   * May be called as soon as the field mounts, if Enter was pressed while the code was loading.
   */
  onNavigate: (route: string) => void;
  /** Opens a record's drawer. */
  onOpen: (drawer: string) => void;
  onClose: () => void;
}

/** Finds pages and records by a few letters, arrow keys and Enter. */
export function CommandPalette({ pages, groups, onNavigate, onOpen, onClose }: CommandPaletteProps) {
  const id = useId();
  const [text, setText] = useState('');
  const [chosen, setChosen] = useState(0);
  // A function rather than a value, since begin must also search for a text that isn't in the
  // state yet. A blank query matches no page.
  const find = (query: string) =>
    pages.filter((page) => matchesPageSearch(query.trim(), page.label, page.keywords, page.breadcrumb));
  const found = find(text);
  // Trimmed, so a space typed after a word doesn't count as a new text to look up.
  const records = useSearchHits(groups, text.trim());
  const hits = records.found.flatMap((group) => group.hits);
  // With 3 pages and groups of 2 and 4 hits the count is 9: pages have the indexes 0 to 2, the
  // first group starts at 3 and the second at 5.
  const count = found.length + hits.length;
  // The rows' ids and the field's aria-activedescendant both come from here, which is how the
  // highlighted row is announced while the focus stays in the field.
  const idOf = (index: number) => `${id}-${index}`;
  // The id is the one that aria-controls names. The list is hidden rather than removed when it is
  // empty, so that reference keeps its target.
  const listProps = { id, role: 'listbox', 'aria-label': __('Results') };

  // Serves as the input's ref. React calls a ref again whenever its identity changes, so an
  // unstable function here would take the focus back on later renders.
  const begin = useStableCallback((element: HTMLInputElement | null) => {
    if (!element) return;
    element.focus();
    // Taking also clears the stored text, so it is used once.
    const ahead = takeTypedAhead();
    if (!ahead.text) return;
    setText(ahead.text);
    // The new text reaches the state only with the next render, so the search gets it directly.
    const [first] = find(ahead.text);
    // Only pages can answer an early Enter, as no records have been asked for yet. Without a
    // matching page the text just stays in the field.
    if (ahead.isEntered && first) onNavigate(first.route);
  });

  // Works wherever the focus is, unless a menu or dialog has handled the key.
  const closeOnEscape = useEffectEvent(({ key, defaultPrevented, isComposing }: globalThis.KeyboardEvent) => {
    // During composition Escape belongs to the input method.
    if (key === 'Escape' && !defaultPrevented && !isComposing) onClose();
  });
  // The listener is attached once; the effect event still sees the latest onClose.
  useEffect(() => {
    const listener = (event: globalThis.KeyboardEvent) => closeOnEscape(event);
    window.addEventListener('keydown', listener);
    return () => window.removeEventListener('keydown', listener);
  }, []);

  function onKeyDown(event: KeyboardEvent) {
    // While a word is being composed, arrows and Enter belong to the input method. Leaving at a
    // count of zero also avoids the remainder by zero below, which would make chosen NaN.
    if (event.nativeEvent.isComposing || !count) return;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) {
      // Otherwise the arrows would also move the caret in the text.
      event.preventDefault();
      // Adding count keeps the sum from going negative, so the choice wraps: of 5 results, Up from
      // 0 gives (0 - 1 + 5) % 5 = 4, and Down from 4 gives 10 % 5 = 0.
      setChosen((chosen + step + count) % count);
    }
    if (event.key !== 'Enter') return;
    // At most one of the two exists. With 3 pages, index 4 is no page but hits[1], while index 1
    // would look up hits[-2], which is undefined. If the list has shrunk below chosen, both are
    // undefined and Enter does nothing.
    const [page, hit] = [found[chosen], hits[chosen - found.length]];
    if (page) onNavigate(page.route);
    // The records may still be those for an earlier text.
    else if (hit && !records.isLoading) onOpen(hit.drawer);
  }
  const choice = { chosen, idOf, onChoose: setChosen };
  const startOf = (index: number) =>
    records.found.slice(0, index).reduce((sum, group) => sum + group.hits.length, found.length);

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
            aria-expanded={count > 0}
            aria-activedescendant={chosen < count ? idOf(chosen) : undefined}
            placeholder={groups.length ? __('Name or number') : __('Search pages')}
            autoComplete="off"
            spellCheck={false}
            enterKeyHint="go"
            value={text}
            onChange={({ target }) => {
              setText(target.value);
              // A new text brings other results, so the highlight returns to the first one, which
              // Enter then opens.
              setChosen(0);
            }}
            onKeyDown={onKeyDown}
          />
        </label>
        <Button variant="tertiary" onAction={onClose}>
          {__('Close')}
        </Button>
      </div>
      <div {...listProps} hidden={!count}>
        {found.length > 0 && <CommandPalettePagesGroup {...choice} pages={found} onNavigate={onNavigate} />}
        {records.found.map(({ label, hits: ofGroup }, index) => (
          <ResultGroup
            {...choice}
            key={label}
            label={label}
            start={startOf(index)}
            results={ofGroup.map(({ drawer, content }) => ({
              key: drawer,
              content,
              onOpen: () => onOpen(drawer),
            }))}
          />
        ))}
      </div>
      {!count && records.isLoading && <Searching />}
      <div aria-live="polite">
        {Boolean(records.error) && (
          <Text as="p" css={{ paddingInline: '150' }}>
            {__('We couldn’t search everything.')}{' '}
            <Link text={__('Try again')} onAction={() => void records.retry()} />
          </Text>
        )}
        {!count && !records.isLoading && !records.error && (
          <NothingFound query={text.trim()} hasRecords={groups.length > 0} />
        )}
      </div>
    </div>
  );
}

/**
 * A component of its own, so that the hook runs only while records load and nothing else is
 * listed.
 */
const Searching = () => useDelayedFlag(300) && <Skeleton height={48} />;

/**
 * Without a query it invites people to type; with one it repeats the query. In both cases the
 * wording depends on whether records can be searched at all.
 */
function NothingFound({ query, hasRecords }: { query: string; hasRecords: boolean }) {
  if (!query)
    return hasRecords ? (
      <EmptyState
        about="notFound"
        isWhole
        header={__('What are you looking for?')}
        description={__('Start typing a name or a number.')}
      />
    ) : (
      <EmptyState
        about="notFound"
        isWhole
        header={__('Find any page')}
        description={__('Start typing the name of a page.')}
      />
    );
  return hasRecords ? (
    <EmptyState
      about="notFound"
      isWhole
      header={__('Nothing found')}
      description={__('Nothing you have access to matches “%{query}”.', { query })}
    />
  ) : (
    <EmptyState
      about="notFound"
      isWhole
      header={__('No pages found')}
      description={__('None of the pages you have access to match “%{query}”.', { query })}
    />
  );
}
