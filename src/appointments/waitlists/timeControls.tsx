/*
 * Renders two controlled inputs for choosing times: a row of suggestion chips and a dropdown of
 * times. Neither keeps state of its own. The parent passes in what is selected and gets each
 * choice back through a callback.
 */
import type { ReactNode } from 'react';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { formatSlotTime } from './preferredTimes.ts';

const pills = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

interface SuggestionPillsProps<Suggestion> {
  suggestions: readonly Suggestion[];
  suggestionAction: (suggestion: Suggestion) => void;
  /**
   * Decided by the parent for each chip, so several chips can be pressed at once.
   */
  isSelectedSuggestion: (suggestion: Suggestion) => boolean;
  children?: ReactNode;
}

export function SuggestionPills<Suggestion extends { id: string; label: string }>({
  suggestions,
  suggestionAction,
  isSelectedSuggestion,
  children,
}: SuggestionPillsProps<Suggestion>) {
  // Without suggestions the flex wrapper is left out too, while the children are still rendered.
  return (
    <>
      {suggestions.length > 0 && (
        <div className={pills}>
          {suggestions.map((suggestion) => (
            <Chip
              key={suggestion.id}
              css={{ paddingInline: '150' }}
              isPressed={isSelectedSuggestion(suggestion)}
              onAction={() => suggestionAction(suggestion)}
            >
              {suggestion.label}
            </Chip>
          ))}
        </div>
      )}
      {children}
    </>
  );
}

interface TimeSelectProps {
  /** For screen readers only. */
  name: string;
  /** Shown when there is no time, and also an option that clears the time. */
  placeholder: string;
  value: string | null;
  timeOptions: readonly string[];
  isTimeFormat24h: boolean;
  /**
   * Gets null when the placeholder option is chosen.
   */
  onSelect: (time: string | null) => void;
}

/**
 * Stands for null inside the select, whose option values are strings. It must never equal a real
 * time.
 */
const NO_TIME = 'none';

export function TimeSelect({
  name,
  placeholder,
  value,
  timeOptions,
  isTimeFormat24h,
  onSelect,
}: TimeSelectProps) {
  // A chosen time outside the options is added, or the select would have no option to show for it.
  // With 09:00 and 10:00 on offer and 09:30 chosen, the list becomes 09:00, 09:30, 10:00. The sort
  // compares text, so times need leading zeros.
  const times = !value || timeOptions.includes(value) ? timeOptions : [...timeOptions, value].toSorted();
  return (
    <Select
      aria-label={name}
      value={value ?? NO_TIME}
      onChange={({ target }) => onSelect(target.value === NO_TIME ? null : target.value)}
    >
      <Select.Option value={NO_TIME}>{placeholder}</Select.Option>
      {times.map((time) => (
        <Select.Option key={time} value={time}>
          {formatSlotTime(time, isTimeFormat24h)}
        </Select.Option>
      ))}
    </Select>
  );
}
