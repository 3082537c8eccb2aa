/*
 * Shows typed text at once but reports it to the caller only after a pause. The text lives in this
 * component, and clearing takes the same path as typing, so an empty text is reported after the
 * pause too.
 */
import { useState } from 'react';
import { SearchField, type SearchFieldProps } from '#src/design-system/fields/SearchField.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { SEARCH_PAUSE, useAfterPause } from './useAfterPause.ts';

interface DebouncedSearchFieldProps extends Pick<
  SearchFieldProps,
  'placeholder' | 'size' | 'isRounded' | 'qaType'
> {
  /**
   * Read only on the first render; a later change doesn't replace the text.
   */
  defaultValue?: string;
  handleSearchUpdate: (text: string) => unknown;
}

/** For a list whose search isn't in the address. */
export function DebouncedSearchField({
  defaultValue = '',
  handleSearchUpdate,
  size = 'small',
  isRounded = true,
  ...rest
}: DebouncedSearchFieldProps) {
  const [text, setText] = useState(defaultValue);
  const report = useAfterPause(handleSearchUpdate, SEARCH_PAUSE);

  function type(typed: string) {
    setText(typed);
    report(typed);
  }

  return (
    <SearchField
      size={size}
      isRounded={isRounded}
      {...rest}
      label={rest.placeholder ?? __('Search')}
      isLabelHidden
      value={text}
      onChange={({ target }) => type(target.value)}
      onClear={() => type('')}
    />
  );
}
