/*
 * Provides the search of Connect in two forms: a field with a dropdown, and a full screen on
 * phones. Both wrap the same box, which holds the typed text, asks the providers and hands back
 * the field and the results for its owner to arrange. Typing searches after a pause, while a
 * changed channel filter searches at once. Whether the search is open and which channel limits it
 * come from the shared context, so ConnectSearchProvider has to be above both forms.
 */
import {
  type KeyboardEvent,
  type ReactNode,
  type RefObject,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { __ } from '#src/communication/texts.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { useAfterPause } from '#src/shared-ui/list-toolbar/useAfterPause.ts';
import {
  ConnectChannelFilterChip,
  ConnectSearchFilterChip,
  ConnectSearchFilterChips,
} from './connectSearchChips.tsx';
import { useConnectSearchContext } from './ConnectSearchContext.tsx';
import type { ConnectSearchProviderDefinition } from './ConnectSearchProviderDefinition.ts';
import { useConnectSearch } from './useConnectSearch.ts';

const PAUSE = 250;

const results = css({ display: 'grid', gap: '100' });
const heading = css({
  paddingInline: '100',
  textStyle: 'body.xs.semibold',
  color: 'foreground.neutralFaded',
});
const note = css({
  display: 'block',
  padding: '100',
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
});

const fieldRow = css({
  display: 'flex',
  alignItems: 'center',
  gap: '75',
  minWidth: '0',
  '& > :last-child': { flexGrow: 1 },
});

type Search = ReturnType<typeof useConnectSearch>;

/** What the providers found, each under its name where there are several. */
function Results({ search, onSelected }: { search: Search; onSelected: () => void }) {
  // The chips are made from all active providers, while the sections come from `shown`, which the
  // chosen filter narrows. Dismissing the filter brings the other sections back without a new
  // search from here.
  const { activeProviders, activeFilter, setActiveFilter } = search;
  const definitions = activeProviders.map(({ definition }) => definition);
  const shown = activeProviders.filter(({ definition }) => !activeFilter || definition.id === activeFilter);
  const isLoading = shown.some(({ state }) => state.isLoading);
  const hasFailed = shown.some(({ state }) => state.hasFailed);
  // Waits until no shown provider is loading and none has failed. If one of two fails and the
  // other is empty, only the failure is reported, because the search can't say that nothing
  // exists.
  const isNothing = !isLoading && !hasFailed && shown.every(({ hasData }) => !hasData);
  return (
    <div className={results} aria-busy={isLoading}>
      {!activeFilter && definitions.length > 1 && (
        <ConnectSearchFilterChips providers={definitions} onFilterSelect={setActiveFilter} />
      )}
      {activeFilter && (
        <ConnectSearchFilterChip
          providers={definitions}
          activeFilter={activeFilter}
          onDismiss={() => setActiveFilter(null)}
        />
      )}
      {shown.map(
        ({ definition: { id, label, ResultItem, getKey }, state, hasData }) =>
          hasData && (
            <section key={id} aria-label={label()}>
              <div aria-hidden className={heading}>
                {label()}
              </div>
              {state.data.map((result) => (
                <ResultItem key={getKey(result)} result={result} onSelected={onSelected} />
              ))}
            </section>
          ),
      )}
      <output>
        {hasFailed && (
          <span className={note}>{__('We couldn’t complete the search. Please try again.')}</span>
        )}
        {isNothing && <span className={note}>{__('Nothing found')}</span>}
      </output>
    </div>
  );
}

/** The arrows lead from the field through what was found, and back. */
function walk(event: KeyboardEvent<HTMLElement>) {
  // Other keys give undefined and are left alone. While an input method is composing text, the
  // arrows belong to its list of suggestions.
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step || event.nativeEvent.isComposing) return;
  // The query returns elements in document order, so the field comes first and the results follow
  // as they are drawn, across the sections. Rows are found by their `data-qa` value, which has to
  // stay the same as the one that they set.
  const stops = [
    ...event.currentTarget.querySelectorAll<HTMLElement>('input, [data-qa="connect-search-result"]'),
  ];
  // With a field and two results the indexes are 0 to 2. Down from the field gives 0 + 1, the
  // first result; down from the last gives 3, where there is no stop, so the focus stays. From an
  // element that is no stop the index is -1, and down leads to the field.
  const next = stops[stops.findIndex((stop) => stop === event.target) + step];
  if (!next) return;
  // Only once there is somewhere to go, so that the arrow keeps its usual effect at either end.
  // Otherwise the press would also scroll the results or move the caret.
  event.preventDefault();
  next.focus();
}

/**
 * The owner keeps the ref to the input, because it decides when the field gets the focus, while
 * the box needs it only to bring the focus back.
 */
interface SearchBoxProps {
  providers: readonly ConnectSearchProviderDefinition[];
  inputRef: RefObject<HTMLInputElement | null>;
  /** Arranges the parts. `found` is missing until something was searched for. */
  children: (parts: { field: ReactNode; found: ReactNode }) => ReactNode;
  onSelected?: () => void;
}

function SearchBox({ providers, inputRef, onSelected, children }: SearchBoxProps) {
  const { channelFilter, clearChannelFilter } = useConnectSearchContext();
  const [text, setText] = useState('');
  const search = useConnectSearch(providers, channelFilter);
  const label = providers.length > 1 ? __('Search messages and people') : __('Search clients');
  // Waits for a pause in typing, so that not every letter starts a search.
  const searchSoon = useAfterPause((typed: string) => void search.search(typed), PAUSE);

  // The same words find something else once a channel is set or removed, so this searches again.
  const searchAgain = useEffectEvent(() => {
    // Reads the text as it is now without making it a dependency of the effect below, which would
    // otherwise search on each key without the pause. On mount the text is still blank, so nothing
    // is searched.
    if (text.trim()) void search.search(text.trim());
  });
  useEffect(() => searchAgain(), [channelFilter]);

  function type(typed: string) {
    // The field keeps the text exactly as typed, or a space at its end would vanish before the
    // next word. Only the trimmed text is searched for: "anna " asks for "anna". Blank text resets
    // the search at once, without the pause.
    setText(typed);
    if (typed.trim()) searchSoon(typed.trim());
    else search.reset();
  }
  function searchEverywhere() {
    // The chip disappears, and the focus would go with it.
    inputRef.current?.focus();
    // Changes `channelFilter`, which makes the effect above search again for the same words
    // without the limit.
    clearChannelFilter();
  }
  function select() {
    // Takes the same path as clearing the field, so that text and results are gone before the
    // owner closes the search. The field in the bar stays mounted and would otherwise show the old
    // words.
    type('');
    onSelected?.();
  }

  return children({
    field: (
      <div className={fieldRow}>
        {channelFilter && (
          <ConnectChannelFilterChip channelFilter={channelFilter} onDismiss={searchEverywhere} />
        )}
        <SearchField
          ref={inputRef}
          size="small"
          label={label}
          isLabelHidden
          placeholder={__('Search')}
          value={text}
          onChange={({ target }) => type(target.value)}
          onClear={() => type('')}
        />
      </div>
    ),
    found: text.trim() && <Results search={search} onSelected={select} />,
  });
}

/** Other providers have other hooks, so the search starts again with them. */
const keyOf = (providers: readonly ConnectSearchProviderDefinition[]) => providers.map(({ id }) => id).join();

const place = css({ position: 'relative', flex: '0 1 400px', minWidth: '0' });
const panel = css({
  position: 'absolute',
  insetBlockStart: '[calc(100% + 8px)]',
  insetInline: '0',
  zIndex: 10,
  maxHeight: '[min(480px, 70dvh)]',
  overflowY: 'auto',
  padding: '100',
  borderRadius: 'l',
  background: 'background.elevated',
  boxShadow: '[0 0 0 1px {colors.border.neutralFaded}, {shadows.elevated}]',
});

/** The field in the bar, with what it finds below it. */
export function ConnectSearchField({ providers }: { providers: readonly ConnectSearchProviderDefinition[] }) {
  // Tells whether the focus stays inside when something loses it. Moving from the field to a
  // result keeps the dropdown open; moving outside, or to nothing at all, closes it.
  const ref = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  // Belongs to this dropdown alone and follows the focus. `isSearchOpen` is the shared request to
  // open the search; it leads here only by moving the focus into the field.
  const [isOpen, setOpen] = useState(false);
  const { isSearchOpen, closeSearch } = useConnectSearchContext();
  // A button in a channel's header puts the focus into this field.
  useEffect(() => {
    if (isSearchOpen) input.current?.focus();
  }, [isSearchOpen]);
  function close() {
    // Both states have to be reset. If `isSearchOpen` stayed true, the next request to open
    // wouldn't change it, and the effect above wouldn't move the focus. Closing also removes the
    // channel filter.
    setOpen(false);
    closeSearch();
  }
  return (
    <div
      ref={ref}
      role="presentation"
      className={place}
      onFocus={() => setOpen(true)}
      onBlur={({ relatedTarget }) => !ref.current?.contains(relatedTarget) && close()}
      onKeyDown={(event) => {
        // Escape closes the dropdown but leaves the focus in place, so no new focus event would
        // open it again. That is why the next other key does.
        walk(event);
        if (event.key === 'Escape') close();
        else if (!isOpen) setOpen(true);
      }}
    >
      <SearchBox key={keyOf(providers)} providers={providers} inputRef={input} onSelected={close}>
        {({ field, found }) => (
          <>
            {field}
            {isOpen && found && (
              // A press on its scrollbar keeps the focus inside.
              <div tabIndex={-1} className={panel}>
                {found}
              </div>
            )}
          </>
        )}
      </SearchBox>
    </div>
  );
}

const screen = css({
  position: 'absolute',
  inset: '0',
  zIndex: 5,
  display: 'flex',
  flexDirection: 'column',
  background: 'background.page',
});
const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  padding: '[12px 16px]',
  '& > :last-child': { flexGrow: 1 },
});
/**
 * Scrolls on its own below the bar; the zero minimum height lets it become smaller than its
 * results.
 */
const below = css({ flexGrow: 1, minHeight: '0', overflowY: 'auto', paddingInline: '100' });

/** Covers a phone's whole screen while it is open. */
export function ConnectMobileSearch({
  providers,
}: {
  providers: readonly ConnectSearchProviderDefinition[];
}) {
  const { isSearchOpen, closeSearch } = useConnectSearchContext();
  const isPhone = !useIsAboveBreakpoint('tablet');
  // On wider screens the field in the header answers the same `isSearchOpen`, so this has to stay
  // away there. Closing unmounts the screen and its text with it, so each opening starts with an
  // empty field.
  return isSearchOpen && isPhone && <FullScreenSearch providers={providers} closeSearch={closeSearch} />;
}

function FullScreenSearch({
  providers,
  closeSearch,
}: {
  providers: readonly ConnectSearchProviderDefinition[];
  closeSearch: () => void;
}) {
  const input = useRef<HTMLInputElement>(null);
  // Runs once on mount, which is each time the search opens, so one can type at once.
  useEffect(() => input.current?.focus(), []);
  return (
    <div
      role="presentation"
      className={screen}
      onKeyDown={(event) => {
        walk(event);
        // Unmounts the whole screen, unlike the dropdown, which only hides its results.
        if (event.key === 'Escape') closeSearch();
      }}
    >
      <SearchBox key={keyOf(providers)} providers={providers} inputRef={input} onSelected={closeSearch}>
        {({ field, found }) => (
          <>
            <div className={bar}>
              <Button variant="tertiary" icon={ArrowLeftIcon} isLabelHidden onAction={closeSearch}>
                {__('Close search')}
              </Button>
              {field}
            </div>
            <div className={below}>{found}</div>
          </>
        )}
      </SearchBox>
    </div>
  );
}
