import './ToggleInput.css';
import { type ComponentProps, useLayoutEffect } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { cx } from '#src/design-system/foundations/css.ts';

/** The class of the element that holds a `ToggleInput`. */
export const TOGGLE_ROW_CLASS = 'c-toggle';

export type ToggleInputProps = ComponentProps<'input'> & { isIndeterminate?: boolean };

/** The native input of a row. It lies clear over the whole row, so that any press is one press on it. */
export function ToggleInput({
  isIndeterminate = false,
  className,
  onChange,
  ref,
  ...rest
}: ToggleInputProps) {
  const inputRef = useObjectRef(ref);
  useLayoutEffect(() => {
    if (inputRef.current) inputRef.current.indeterminate = isIndeterminate;
  }, [inputRef, isIndeterminate]);

  return (
    <input
      {...rest}
      ref={inputRef}
      className={cx('c-toggle__input', className)}
      onChange={(event) => {
        // The browser clears it at every press, also at one that the caller refuses.
        event.target.indeterminate = isIndeterminate;
        onChange?.(event);
      }}
    />
  );
}
