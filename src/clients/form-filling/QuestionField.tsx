/*
 * Draws the input for a single question and keeps its answer in the shared answers store. The
 * question's type selects a drawing function from a table, and each function adapts the stored
 * value to what its control expects. Changes come back through one onChange, which brings events
 * and plain values into the same shape before storing them. A field subscribes only to its own
 * value and error, so typing in one question doesn't render the others again.
 */
import { type ReactNode, type SyntheticEvent, useEffect } from 'react';
import { useStore } from 'zustand';
import { __ } from '#src/clients/texts.ts';
import type { AnswerValue } from '#src/clients/wire.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { noop } from '#src/core/values/checks.ts';
import { TextFieldSkeleton } from '#src/design-system/fields/FieldSkeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import {
  CheckboxMultipleField,
  FormRadioMultiple,
  SingleCheckboxField,
} from '#src/shared-ui/forms/choiceFields.tsx';
import { ToggleGroupField } from '#src/shared-ui/forms/groupFields.tsx';
import {
  DateNativeField,
  EmailField,
  Select as SelectField,
  TextArea,
  TextField,
} from '#src/shared-ui/forms/textFields.tsx';
import type { FieldBinding } from '#src/shared-ui/forms/withFormField.tsx';
import { CheckmarkToggle } from '#src/shared-ui/legacy-controls/toggles.tsx';
import { answerError, EARLIEST_DATE } from './answerRules.ts';
import type { Question } from './formQuestions.ts';
import type { AnswersStore } from './useAnswers.ts';

/**
 * Loaded on demand, so forms without a phone question don't fetch this control. A text field
 * skeleton fills its place meanwhile.
 */
const PhoneControl = loadableWithRetry(() => import('#src/shared-ui/forms/PhoneControl.tsx'), {
  fallback: <TextFieldSkeleton />,
});

/**
 * The value is left out because each control needs another type for it. The drawing functions add
 * it themselves.
 */
interface Binding extends Omit<FieldBinding<never>, 'value' | 'onChange'> {
  label: ReactNode;
  qaType: string;
  onChange: (change: unknown) => void;
}

type Draw = (
  field: Binding,
  question: Question,
  value: AnswerValue | undefined,
  country?: string,
) => ReactNode;

/**
 * Anything that isn't text, such as undefined, null or an array, becomes an empty string, which
 * keeps the control controlled.
 */
const textOf = (value: AnswerValue | undefined) => (typeof value === 'string' ? value : '');
/**
 * Values become strings so that they can match the stored answers: an option with the value 0 is
 * found by the answer '0'. The bdi element keeps a label in another writing direction from
 * rearranging the text around it.
 */
const optionsOf = ({ options }: Question) =>
  options.map(({ value, label }) => ({ value: String(value), label: <bdi>{label}</bdi> }));
/**
 * The browser applies maxLength only to what is typed. A prefilled answer can be longer, so
 * answerError checks the length again.
 */
const typing = ({ validations }: Question, value: AnswerValue | undefined) => ({
  value: textOf(value),
  maxLength: validations?.maxSize,
  // The device is shared, so the browser must not suggest one client's answers to the next.
  autoComplete: 'off',
});

/**
 * The keys are the question types as the server names them. A type that isn't here gives
 * undefined, and QuestionField then uses the short answer.
 */
const questionFieldFactories: Partial<Record<string, Draw>> = {
  shortAnswer: (field, question, value) => <TextField {...field} {...typing(question, value)} />,
  longAnswer: (field, question, value) => <TextArea {...field} {...typing(question, value)} />,
  email: (field, question, value) => <EmailField {...field} {...typing(question, value)} />,
  phone: (field, _, value, country) => (
    <PhoneControl {...field} value={textOf(value)} defaultCountry={country} />
  ),
  // The range ends today, by the device's own calendar. It guides the picker, but a date typed by
  // hand can lie outside it, so answerError checks dates as well.
  dateTime: (field, _, value) => (
    <DateNativeField
      {...field}
      value={textOf(value)}
      min={EARLIEST_DATE}
      max={Temporal.Now.plainDateISO().toString()}
    />
  ),
  // Only a real true counts as checked. An answer not given yet shows as an empty box.
  singleCheckbox: (field, _, value) => <SingleCheckboxField {...field} checked={value === true} />,
  multipleCheckbox: (field, question, value) => (
    <CheckboxMultipleField
      {...field}
      options={optionsOf(question)}
      value={Array.isArray(value) ? value : []}
    />
  ),
  // With nothing chosen the group gets null instead of an empty string. The answer '0' is kept,
  // since a string that isn't empty is truthy.
  radio: (field, question, value) => (
    <FormRadioMultiple {...field} options={optionsOf(question)} value={textOf(value) || null} />
  ),
  yesOrNo: (field, question, value) => (
    <ToggleGroupField
      {...field}
      options={optionsOf(question)}
      value={textOf(value)}
      itemComponent={CheckmarkToggle}
    />
  ),
  // The key joins label and value, so two options that share only one of them remain distinct.
  dropdown: (field, question, value) => (
    <SelectField {...field} value={textOf(value)} placeholder={__('Select an option')}>
      {question.options.map((option) => (
        <Select.Option key={`${option.label}-${option.value}`} value={String(option.value)}>
          {option.label}
        </Select.Option>
      ))}
    </SelectField>
  ),
};

/**
 * Some controls report an event and others the value itself. Typing Baker in a text field gives an
 * event whose target holds 'Baker', while a list such as ['1', '2'] has no target and is returned
 * unchanged. A cleared control may report null, which the optional chaining lets through.
 */
function valueOf(change: unknown): AnswerValue {
  const input = (change as Partial<SyntheticEvent> | null)?.target as HTMLInputElement | undefined;
  if (!input) return change as AnswerValue;
  // A checkbox's value attribute is the same whether it is ticked or not, so its state must come
  // from checked.
  return input.type === 'checkbox' ? input.checked : input.value;
}

// Leaves 70 px above the question when scrolling to it.
const place = css({ scrollMarginBlockStart: '[70px]' });

export function QuestionField({ question, answers }: { question: Question; answers: AnswersStore }) {
  const { name, type, label, validations } = question;
  const value = useStore(answers, ({ values }) => values[name]);
  const error = useStore(answers, ({ errors }) => errors[name]);
  const isKnown = type in questionFieldFactories;
  useEffect(() => {
    if (!isKnown) console.error(`unsupported type ${type} from FormGenerator, falling back to TextField`);
  }, [isKnown, type]);

  function onChange(change: unknown) {
    const next = valueOf(change);
    // A control that reports its current value again must not mark the form as changed. Arrays are
    // compared by identity, so a new list counts as a change even with equal contents.
    if (next === value) return;
    // An answer is checked while typing only if its field already shows an error. The message then
    // disappears as soon as the answer is valid, but a first attempt isn't interrupted by one.
    answers.setState(({ values, errors }) => ({
      isDirty: true,
      values: { ...values, [name]: next },
      errors: error ? { ...errors, [name]: answerError(question, next) } : errors,
    }));
  }

  const draw = questionFieldFactories[type] ?? questionFieldFactories.shortAnswer!;
  // Leaving a field does nothing, so no error appears on blur.
  const field: Binding = {
    name,
    label: <bdi>{validations?.isRequired ? `${label} *` : label}</bdi>,
    qaType: 'input-answer',
    onChange,
    onBlur: noop,
    hasError: Boolean(error),
    error,
    selfRef: null,
  };
  // showQuestion finds the field by this data-qa value, so both must keep the same pattern.
  return (
    <div className={place} data-qa={`question-${name}`}>
      {draw(field, question, value, answers.country)}
    </div>
  );
}
