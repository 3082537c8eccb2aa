/*
 * A field that selects several options by typing. The typed text is kept here, while the selection
 * belongs to the caller and comes back as `value`. `useSuggestions` filters the options by the
 * text; choosing an option and pressing a chip both go through `toggle`, which reports the new
 * list and returns the focus to the input.
 */
import { type KeyboardEvent, type MouseEvent, type ReactNode, useState } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { useObjectRef } from 'react-aria/useObjectRef';
import type { Key } from 'react-stately';
import { type ListProps, useListState } from 'react-stately/useListState';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { useSuggestions } from '#src/design-system/autocomplete/useSuggestions.ts';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { fieldLabelId } from '#src/design-system/fields/fieldIds.ts';
import { InputStructure } from '#src/design-system/fields/InputStructure.tsx';
import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { useField } from '#src/design-system/fields/useField.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { SelectCustom } from '#src/design-system/select/SelectCustom.tsx';
import { __ } from '#src/design-system/texts.ts';
import { AutocompleteMenu } from './AutocompleteMenu.tsx';

interface AutocompleteMultiSelectProps extends Omit<TextFieldProps, 'value' | 'onChange'> {
  label: ReactNode;
  /** The keys of the chosen items. */
  value: readonly string[];
  /**
   * Receives the complete new list of keys, not just the one that changed.
   */
  onChange: (keys: string[]) => void;
  children: ReactNode;
}

const anchor = css({ display: 'flex', flexGrow: 1, minWidth: '0' });
const chips = css({ display: 'flex', flexWrap: 'wrap', gap: '100', marginBlockStart: '50' });
/**
 * A mouse press in the popover would otherwise take the focus away from the input.
 */
const keepFocus = (event: MouseEvent) => event.preventDefault();

/** Selects several of many options, found by typing. The selection is shown as chips below the field. */
export function AutocompleteMultiSelect({
  ref,
  value,
  onChange,
  children,
  ...rest
}: AutocompleteMultiSelectProps) {
  // Gives one object ref whatever kind of ref the caller passes, since `toggle` needs `current`
  // for focusing.
  const inputRef = useObjectRef(ref);
  const [text, setText] = useState('');
  const { frame, control } = useField(rest);
  const items = children as ListProps<object>['children'];
  // The unfiltered options, from which the chips take their names. A chosen option that the typed
  // text filters out can thus still name its chip.
  const all = useListState({ children: items }).collection;

  // A list that got shorter means that the key was chosen and is now removed; otherwise it is
  // added at the end. With `cut` and `colour` chosen, toggling `cut` reports `colour` alone, and
  // toggling `manicure` reports all three.
  function toggle(key: Key) {
    const others = value.filter((chosen) => chosen !== key);
    onChange(others.length < value.length ? others : [...value, String(key)]);
    setText('');
    inputRef.current?.focus();
  }
  function removeLast(event: KeyboardEvent) {
    // Backspace removes the last chosen key only when the input is empty. Repeated events are left
    // out, so holding the key down to delete the text does not go on to the chips.
    if (event.key === 'Backspace' && !event.repeat && !text && value.length > 0) onChange(value.slice(0, -1));
  }

  // The selected keys come from `value` and an action goes to `toggle`, so the caller's list
  // remains the source of the selection.
  const { inputProps, triggerRef, popoverRef, listBoxRef, listId, list, width, state } = useSuggestions({
    inputValue: text,
    isFiltered: true,
    onAction: toggle,
    selectedKeys: value,
    children: items,
  });

  // With nothing chosen this is `false`, so no empty list is rendered.
  const chosen = value.length > 0 && (
    <ul className={chips}>
      {value.map((key) => {
        // A key without a matching option is shown as it is, so it can still be seen and removed.
        const name = all.getItem(key)?.textValue ?? key;
        return (
          <li key={key}>
            <Chip
              size="s"
              icon={CloseCompactIcon}
              iconPosition="right"
              aria-label={__('Remove %{name}', { name })}
              isDisabled={rest.disabled}
              onAction={() => toggle(key)}
            >
              {name}
            </Chip>
          </li>
        );
      })}
    </ul>
  );

  // `mergeProps` chains handlers of the same name, so `removeLast` runs along with the key
  // handling of the suggestions instead of replacing it. `value` and `onChange` follow the spread,
  // so the text kept here wins.
  return (
    <FieldFrame {...frame} hints={chosen}>
      <div ref={triggerRef} className={anchor}>
        <InputStructure
          {...mergeProps(control, inputProps, { onKeyDown: removeLast, onClick: state.open })}
          ref={inputRef}
          value={text}
          onChange={(event) => setText(event.target.value)}
        />
      </div>
      <Popover
        isNonModal
        placement="bottom start"
        maxHeight={320}
        onMouseDown={keepFocus}
        state={state}
        triggerRef={triggerRef}
        popoverRef={popoverRef}
        width={width}
      >
        <AutocompleteMenu
          ref={listBoxRef}
          qaType={frame.qaType}
          listBoxState={list}
          listBoxProps={{
            id: listId,
            'aria-labelledby': fieldLabelId(frame.id),
            shouldUseVirtualFocus: true,
            shouldSelectOnPressUp: true,
          }}
        />
      </Popover>
    </FieldFrame>
  );
}
AutocompleteMultiSelect.displayName = 'Quorvel.DesignSystem.AutocompleteMultiSelect';
AutocompleteMultiSelect.Option = SelectCustom.Item;
AutocompleteMultiSelect.Section = SelectCustom.List;
AutocompleteMultiSelect.AutocompleteMenu = AutocompleteMenu;
