/*
 * Shows the saved filter presets and lets the user pick, save or delete one. No selected id is
 * kept: the chosen preset is found on each render by comparing filters with those in the form.
 * Picking one therefore just hands its filters to `onPick`, and once the form no longer matches a
 * preset, the delete button gives way to the save button. NamePresetModal asks for a name, then
 * saves a new preset or replaces the one that has it.
 */
import { type FormEvent, useState } from 'react';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { noop } from '#src/core/values/checks.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { BookmarkIcon } from '#src/design-icons/BookmarkIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListChip } from '#src/design-system/choices/ChoiceListChip.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { hasAnyFilterValue, type VisibilityFilters } from '#src/calendar/state/visibilityFiltersStore.ts';
import { __ } from '#src/calendar/texts.ts';
import {
  deletePreset,
  hasOtherPresetNamed,
  isSameName,
  savePreset,
  useVisibilityFilterPresets,
} from './visibilityFilterPresets.ts';

const section = css({ display: 'grid', justifyItems: 'start', gap: '150' });

interface PresetsProps {
  filters: VisibilityFilters;
  onPick: (filters: VisibilityFilters) => void;
}

/** Saved sets of filters. The one that matches the form is shown as chosen. */
export function Presets({ filters, onPick }: PresetsProps) {
  const presets = useVisibilityFilterPresets();
  // The modal is mounted only while this is true, so each opening starts with an empty name and no
  // error.
  const [isNaming, setIsNaming] = useState(false);
  // Plain comparison works because both sides are normalised: empty lists are dropped and ids
  // sorted. If two presets hold the same filters, the first one in the list counts as chosen.
  const chosen = presets.find((preset) => deepEqual(preset.filters, filters));
  // Nothing awaits this promise, so the catch keeps a failed deletion from becoming an unhandled
  // rejection.
  const remove = (id: string) =>
    withOutcome(deletePreset(id), {
      done: __('Preset deleted.'),
      failed: __('The preset couldn’t be deleted. Please try again.'),
    }).catch(noop);

  return (
    <div className={section}>
      {presets.length > 0 && (
        <ChoiceListChip
          choiceType="single"
          label={__('Presets')}
          value={chosen?.id ?? ''}
          onChange={(picked: string) => onPick(presets.find(({ id }) => id === picked)!.filters)}
        >
          {presets.map(({ id, name }) => (
            <ChoiceListChip.Item key={id} value={id} size="s">
              {name}
            </ChoiceListChip.Item>
          ))}
        </ChoiceListChip>
      )}
      {chosen ? (
        <Button
          variant="secondary"
          size="s"
          icon={TrashIcon}
          iconPosition="left"
          onAction={() => remove(chosen.id)}
        >
          {__('Delete preset')}
        </Button>
      ) : (
        <Button
          variant="secondary"
          size="s"
          icon={BookmarkIcon}
          iconPosition="left"
          isDisabled={!hasAnyFilterValue(filters)}
          onAction={() => setIsNaming(true)}
        >
          {__('Save as preset')}
        </Button>
      )}
      {isNaming && (
        <NamePresetModal
          filters={filters}
          takenNames={presets.map(({ name }) => name)}
          onClose={() => setIsNaming(false)}
        />
      )}
    </div>
  );
}

interface NamePresetModalProps {
  filters: VisibilityFilters;
  takenNames: readonly string[];
  onClose: () => void;
}

function NamePresetModal({ filters, takenNames, onClose }: NamePresetModalProps) {
  const [name, setName] = useState('');
  const [error, setError] = useState<string>();
  // Judged from the presets already loaded, ignoring case and outer spaces, so "vip " matches
  // "VIP". The confirm button then reads Replace, which makes pressing it the user's consent to
  // overwrite.
  const isTaken = takenNames.some((taken) => isSameName(taken, name));

  async function save() {
    if (!name.trim()) return setError(__('Enter a name.'));
    try {
      // A name that looks free is checked against freshly read presets. If it turns out to be
      // taken for other filters, the save stops, but the fresh list is now in the store: `isTaken`
      // becomes true, the button changes to Replace, and a second press skips this check and
      // saves.
      if (!isTaken && (await hasOtherPresetNamed(name, filters)))
        return setError(__('A preset with this name already exists. Replace it or choose another name.'));
      await savePreset(name, filters);
      // Reached only after a successful save, so a failure leaves the modal open with the typed
      // name.
      onClose();
    } catch {
      // Covers a failed name check as well as a failed save, since both throw.
      setError(__('The preset couldn’t be saved. Please try again.'));
    }
  }
  function submit(event: FormEvent) {
    // Without this the browser would submit the form itself and load the page anew. Enter in the
    // field now takes the same path as the confirm button.
    event.preventDefault();
    void save();
  }

  return (
    <ConfirmationModal
      isOpen
      title={__('Save as preset')}
      confirmButtonText={isTaken ? __('Replace') : __('Save')}
      onConfirm={save}
      onClose={onClose}
    >
      <form onSubmit={submit}>
        <TextField
          autoFocus
          label={__('Name')}
          maxLength={50}
          value={name}
          error={error}
          onChange={({ target }) => {
            setName(target.value);
            // The message was about the previous name, so it goes as soon as the text changes.
            setError(undefined);
          }}
        />
      </form>
    </ConfirmationModal>
  );
}
