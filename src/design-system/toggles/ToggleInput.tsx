import './ToggleInput.css';
import { type ComponentProps, useLayoutEffect } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { cx } from '#src/design-system/foundations/css.ts';

/** The class of the element that contains a `ToggleInput`. */
export const TOGGLE_ROW_CLASS = 'c-toggle';

export type ToggleInputProps = ComponentProps<'input'> & { isIndeterminate?: boolean };

/** The native input of a row. It covers the whole row invisibly, so that any press reaches it. */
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
        // The browser clears it at every press, even if the caller rejects the change.
        event.target.indeterminate = isIndeterminate;
        onChange?.(event);
      }}
    />
  );
}
