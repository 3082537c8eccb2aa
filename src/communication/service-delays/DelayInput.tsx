/*
 * Edits a delay as a number and a unit. While someone types, the raw text is kept here; `settle`
 * normalises it, drops the draft and reports number and unit together. That happens on leaving the
 * field after typing, on Enter and on a change of unit.
 */
import { useState } from 'react';
import { __ } from '#src/communication/texts.ts';
import type { DelayUnit } from '#src/communication/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { normaliseServiceDelay } from './serviceDelay.ts';

interface DelayInputProps {
  /** What the time is for. */
  name: string;
  /**
   * `null` means that there is no number: the field is empty and, unless something is being typed,
   * shows an error.
   */
  value: number | null;
  unit: DelayUnit;
  onChange: (value: number | null, unit: DelayUnit) => void;
}

const fields = css({ display: 'grid', gridTemplateColumns: '[80px 120px]', gap: '100', alignItems: 'start' });

/** A number of days or weeks. What is typed is put right once the field is left. */
export function DelayInput({ name, value, unit, onChange }: DelayInputProps) {
  // `undefined` means that nothing is being typed and `value` is shown. An empty string is a draft
  // as well, hence `??` below: with `||`, a cleared field would jump back to the old number.
  const [typed, setTyped] = useState<string>();
  const text = typed ?? String(value ?? '');
  // A newly chosen unit has to be passed in, since the `unit` prop still holds the previous one at
  // that moment.
  function settle(chosen = unit) {
    // An empty result becomes `null` below, because `Number('')` would be 0.
    const kept = normaliseServiceDelay(text, chosen);
    setTyped(undefined);
    onChange(kept ? Number(kept) : null, chosen);
  }
  return (
    <div className={fields}>
      <NumberField
        size="small"
        inputMode="numeric"
        aria-label={__('Rebooking time: %{name}', { name })}
        value={text}
        error={typed === undefined && value === null ? __('Enter a number') : undefined}
        onChange={({ target }) => setTyped(target.value)}
        onBlur={() => typed !== undefined && settle()}
        onKeyDown={({ key }) => key === 'Enter' && settle()}
      />
      <Select
        size="small"
        isLabelHidden
        label={__('Days or weeks for %{name}', { name })}
        value={unit}
        onChange={({ target }) => settle(target.value as DelayUnit)}
      >
        <Select.Option value="Days">{__('days')}</Select.Option>
        <Select.Option value="Weeks">{__('weeks')}</Select.Option>
      </Select>
    </div>
  );
}
