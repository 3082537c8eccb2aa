/*
 * Lets people tick entries in a dialog and stores the result as a form value. SelectionField
 * connects PickerField, which holds the value, with describeSelection for the closed field and
 * SelectionPane for the dialog. The pane works on its own draft, a set of ids, and hands it over
 * through onApply when Apply is pressed. Ticking every option is stored as `all` with no ids, and
 * opening the pane again expands that to the current options.
 */
import { useState } from 'react';
import { matcherOf } from '#src/core/values/foldText.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { ListSearch } from './ListSearch.tsx';
import { PickerField } from './PickerField.tsx';

/** If `all` is set, the list is empty. */
interface Selection {
  /**
   * Stands for every option, including ones added later, which a list of ids couldn't cover.
   */
  all: boolean;
  ids: readonly string[];
}

export interface SelectionOption {
  id: string;
  name: string;
}

interface SelectionFieldProps {
  name: string;
  label: string;
  options: readonly SelectionOption[];
  placeholder: string;
  /** "All team members", which includes future ones. */
  allLabel: string;
  /** "3 team members" */
  describeCount: (count: number) => string;
  /**
   * Gets the whole selection and returns the message to show, or undefined if it is valid.
   */
  validate?: (value: Selection) => string | undefined;
}

/**
 * With 7 options there is no search field, with 8 there is.
 */
const SEARCHED_FROM = 8;
/**
 * Replaces a form value that is still undefined, both in the description and in the pane.
 */
const NOTHING: Selection = { all: false, ids: [] };

/** "All", the name of the only one, or the number. */
function describeSelection(
  { all, ids }: Selection,
  { options, allLabel, describeCount }: Pick<SelectionFieldProps, 'options' | 'allLabel' | 'describeCount'>,
) {
  if (all) return allLabel;
  // A single id that isn't among the options has no name, so the count is shown instead:
  // describeCount(1).
  const only = ids.length === 1 ? options.find(({ id }) => id === ids[0]) : undefined;
  return ids.length ? (only?.name ?? describeCount(ids.length)) : undefined;
}

/** A form field for selecting some or all entries of a short list. */
export const SelectionField = ({ name, label, placeholder, validate, ...list }: SelectionFieldProps) => (
  <PickerField<Selection>
    name={name}
    label={label}
    validate={validate}
    title={placeholder}
    describe={(value = NOTHING) => describeSelection(value, list)}
  >
    {(value = NOTHING, choose) => <SelectionPane {...list} initial={value} onApply={choose} />}
  </PickerField>
);

interface SelectionPaneProps extends Pick<SelectionFieldProps, 'options' | 'allLabel'> {
  initial: Selection;
  onApply: (chosen: Selection) => void;
}

/** Body and footer of a dialog for selecting some entries of a short list. */
export function SelectionPane({ options, allLabel, initial, onApply }: SelectionPaneProps) {
  const everything = options.map(({ id }) => id);
  // The initial selection is read once, when the pane mounts; later changes to it don't touch the
  // draft. `all` becomes the full set of ids, so that unticking one entry leaves the others
  // ticked.
  const [chosen, setChosen] = useState(() => new Set(initial.all ? everything : initial.ids));
  const [search, setSearch] = useState('');
  // The check for length is needed because every() is true for an empty array, which would tick
  // "all" when there is nothing to choose.
  const isAll = everything.length > 0 && everything.every((id) => chosen.has(id));
  const matches = matcherOf(search);
  // Hides rows only. Entries that are ticked but filtered out stay in the draft and are applied,
  // too.
  const found = options.filter(({ name }) => matches(name));

  function toggle(id: string) {
    const next = new Set(chosen);
    // delete() returns false if the id wasn't there, and then it is added: toggling b turns {a, b}
    // into {a}, and again into {a, b}. The set is copied first because React ignores a state
    // update with the same object.
    if (!next.delete(id)) next.add(id);
    setChosen(next);
  }
  return (
    <>
      <Modal.Body>
        {options.length >= SEARCHED_FROM && (
          <Modal.Body.StickySection>
            <ListSearch label={__('Search')} value={search} onChange={setSearch} />
          </Modal.Body.StickySection>
        )}
        <Modal.Body.Section>
          {found.length ? (
            <OneTabStop>
              {!search && (
                <CheckboxRow
                  label={allLabel}
                  isChecked={isAll}
                  isIndeterminate={!isAll && chosen.size > 0}
                  onChange={() => setChosen(new Set(isAll ? [] : everything))}
                >
                  <Text font="body-m-semibold">{allLabel}</Text>
                </CheckboxRow>
              )}
              {found.map(({ id, name }) => (
                <CheckboxRow key={id} label={name} isChecked={chosen.has(id)} onChange={() => toggle(id)}>
                  <Text>{name}</Text>
                </CheckboxRow>
              ))}
            </OneTabStop>
          ) : (
            <EmptyState about="notFound" isWhole header={__('Nothing found')} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Button
          size="l"
          isFull
          onAction={() => onApply(isAll ? { all: true, ids: [] } : { all: false, ids: [...chosen] })}
        >
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </>
  );
}
