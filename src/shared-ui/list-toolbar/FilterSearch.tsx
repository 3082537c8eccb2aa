import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { SearchField, type SearchFieldProps } from '#src/design-system/fields/SearchField.tsx';
import {
  type FilterNavigationOptions,
  type FiltersBinding,
  useBoundFilters,
} from '#src/shared-ui/filters/createFiltersContext.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { SEARCH_PAUSE, useAfterPause } from './useAfterPause.ts';

const HINT_PAUSE = 700;

interface FilterSearchProps
  extends
    FiltersBinding,
    Pick<
      SearchFieldProps,
      'placeholder' | 'qaType' | 'onFocus' | 'onBlur' | 'autoComplete' | 'size' | 'unsafeStyle' | 'ref'
    > {
  searchKey?: string;
  actionOptions?: FilterNavigationOptions;
  /** Called with each text that is written to the address. */
  onChange?: (text: string) => void;
  /** A shorter text isn't searched for, and shows a hint. */
  minLength?: number;
}

/** The search box of a list. */
export function FilterSearch({
  searchKey = 'query',
  useFiltersContext,
  actionOptions,
  onChange,
  minLength = 0,
  placeholder,
  ...rest
}: FilterSearchProps) {
  const { getFilters, setFilterValue, isQsImplementation } = useBoundFilters(useFiltersContext);
  const readAddress = () => String(getFilters([searchKey])[searchKey] ?? '');
  const [text, setText] = useState(readAddress);
  const [hasHint, setHasHint] = useState(false);
  // The last text written by this field. Only changes from elsewhere replace the typed text.
  const inAddress = useRef(text);

  const showHint = useAfterPause(() => setHasHint(true), HINT_PAUSE);
  const write = useAfterPause((typed: string) => {
    // The plain format would read a comma as the end of an item.
    const written = isQsImplementation ? typed : typed.replaceAll(',', '');
    inAddress.current = written;
    setFilterValue(searchKey, written, actionOptions);
    onChange?.(written);
  }, SEARCH_PAUSE);

  function hideHint() {
    showHint.abort();
    setHasHint(false);
  }
  function type(typed: string) {
    setText(typed);
    if (typed && typed.length < minLength) return showHint();
    hideHint();
    write(typed);
  }

  const followAddress = useEffectEvent(() => {
    const value = readAddress();
    if (value === inAddress.current) return;
    inAddress.current = value;
    write.abort();
    hideHint();
    setText(value);
  });
  useEffect(() => {
    followAddress();
    return currentHistory().listen(() => followAddress());
  }, []);

  // A press may open another history entry, but the search belongs to the current one.
  useEffect(() => {
    window.addEventListener('click', write.flush, { capture: true });
    return () => window.removeEventListener('click', write.flush, { capture: true });
  }, [write]);

  return (
    <ToolbarSearchField
      {...rest}
      placeholder={placeholder ?? __('Search')}
      value={text}
      error={hasHint ? __('Please type at least %{minLength} characters', { minLength }) : undefined}
      onType={type}
    />
  );
}
FilterSearch.displayName = 'FilterSearch';

/** The look of a list's search. On a phone, it leaves room for the round buttons beside it. */
export function ToolbarSearchField({
  onType,
  size,
  unsafeStyle,
  ...rest
}: SearchFieldProps & { onType: (text: string) => void }) {
  const isMobile = useIsMobile();
  return (
    <SearchField
      name="search"
      label={__('Search')}
      {...rest}
      isLabelHidden
      isRounded
      size={size ?? (isMobile ? 'default' : 'small')}
      unsafeStyle={unsafeStyle ?? (isMobile ? { flex: '1 1 50%' } : { flex: '1 1 200px', maxWidth: 450 })}
      onChange={({ target }) => onType(target.value)}
      onClear={() => onType('')}
    />
  );
}
