/*
 * Edits one question in a dialog and hands the result to `onApply`. The question is first turned
 * into flat form values, and `apply` builds a question from them again, keeping the properties
 * that the dialog does not show. The chosen type steers all of this: it decides which fields
 * appear, whether the options are checked and which answers are returned.
 */
import { useState } from 'react';
import { isAnswerableType, QUESTION_TYPES } from '#src/clients/form-filling/formQuestions.ts';
import { tightColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import {
  hasOwnOptions,
  repeatsEarlierLabel,
  valuesToAnswerOptions,
  yesOrNoOptions,
} from './answerOptions.ts';
import { canMoveUp, type NewQuestion, newQuestionTemplate } from './builderState.ts';

const Fields = FormBinding.of<Values>();

/**
 * The labels are functions, so the text is looked up while rendering. A type without an entry
 * would appear as an empty option in the list.
 */
export const QUESTION_TYPE_LABELS: Partial<Record<string, () => string>> = {
  shortAnswer: () => __('Short answer'),
  longAnswer: () => __('Long answer'),
  singleCheckbox: () => __('Single checkbox'),
  multipleCheckbox: () => __('Multiple choice'),
  dropdown: () => __('Drop-down'),
  radio: () => __('Single choice'),
  yesOrNo: () => __('Yes or no'),
  dateTime: () => __('Date'),
  email: () => __('Email'),
  phone: () => __('Phone number'),
  noAnswer: () => __('Informational text'),
};

interface Values {
  type: string;
  label: string;
  isRequired: boolean;
  /**
   * The key identifies a row for React while options are moved or removed. It is dropped on
   * applying, when only the labels are used.
   */
  options: { key: string; label: string }[];
}

const newOption = (label = '') => ({ key: generateId(), label });
const optionRow = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto auto]',
  alignItems: 'start',
  gap: '50',
});

/**
 * Complains about repeated options, but only for types that have options of their own, as rows
 * left over from another type are hidden. Blank labels are left to the required check of the
 * field. The result has one place for each option, so the message reaches the right row: if only
 * the third of three repeats, it is undefined, undefined and the message.
 */
function validate({ type, options }: Values) {
  const labels = options.map(({ label }) => label);
  const isRepeated = labels.map((label, index) => label.trim() && repeatsEarlierLabel(labels, index));
  if (!hasOwnOptions(type) || !isRepeated.some(Boolean)) return undefined;
  return {
    options: isRepeated.map((repeats) => (repeats ? { label: __('This option already exists') } : undefined)),
  };
}

function answersOf({ type, options }: Values, question: NewQuestion) {
  // A question that already was of this type keeps its answers; one that has just been changed to
  // it, or has none, gets a fresh pair.
  if (type === 'yesOrNo')
    return question.type === type && question.answers.length ? question.answers : yesOrNoOptions();
  // Types without options get an empty list, so the answers of the former type are not carried
  // along.
  return hasOwnOptions(type) ? valuesToAnswerOptions(options.map(({ label }) => label)) : [];
}

interface QuestionEditorProps {
  /**
   * A question without an id counts as new, which changes the title and leaves the text empty.
   */
  question: NewQuestion;
  onApply: (question: NewQuestion) => void;
  onClose: () => void;
}

/** The editor keeps its own values until they are applied, so typing stays fast in a long form. */
export function QuestionEditor({ question, onApply, onClose }: QuestionEditorProps) {
  // Computed once, so a parent that passes a new template object on every render does not reset
  // the typing. A new question starts without text, and the template's label serves only as a
  // placeholder. Types without options still get two blank rows, ready for a change of type.
  const [initialValues] = useState<Values>(() => ({
    type: question.type,
    label: question.id ? question.label : '',
    isRequired: Boolean(question.validations.isRequired),
    options: hasOwnOptions(question.type)
      ? question.answers.map(({ label }) => newOption(label))
      : [newOption(), newOption()],
  }));

  function apply(values: Values) {
    const { type, label, isRequired } = values;
    // The other validation rules belong to the old type and are dropped when the type changes.
    // `isRequired` is set separately and stays false for a type that cannot be answered, even if
    // the hidden switch was on.
    const rules = type === question.type ? question.validations : {};
    onApply({
      ...question,
      type,
      label: label.trim(),
      answers: answersOf(values, question),
      validations: { ...rules, isRequired: isRequired && isAnswerableType(type) },
    });
    onClose();
  }

  return (
    <FormBinding initialValues={initialValues} validate={validate} onSubmit={apply}>
      {({ values: { type } }) => {
        // Shared by both kinds of text field, so that what was typed stays when the type changes
        // between a question and plain text.
        const text = {
          name: 'label',
          placeholder: newQuestionTemplate(type).label,
          validate: formValidators.required(),
        } as const;
        return (
          <FormDialog
            staysOpen
            asksBeforeClosing
            title={question.id ? __('Edit question') : __('Add a question')}
            onClose={onClose}
          >
            <Fields.Select name="type" label={__('Answer type')}>
              {QUESTION_TYPES.map((one) => (
                <Fields.Select.Option key={one} value={one}>
                  {QUESTION_TYPE_LABELS[one]?.()}
                </Fields.Select.Option>
              ))}
            </Fields.Select>
            {isAnswerableType(type) ? (
              <Fields.TextField {...text} label={__('Question')} />
            ) : (
              <Fields.TextArea {...text} label={__('Text')} />
            )}
            {hasOwnOptions(type) && <OptionFields />}
            {isAnswerableType(type) && <Fields.SwitchField name="isRequired" label={__('Required')} />}
          </FormDialog>
        );
      }}
    </FormBinding>
  );
}

/**
 * Edits the list of options as a whole: adding, moving and removing each set a new array and leave
 * the old one untouched.
 */
function OptionFields() {
  const {
    values: { options },
    setFieldValue,
  } = Fields.useFormContext();
  const setOptions = (next: Values['options']) => void setFieldValue('options', next);
  return (
    <div className={tightColumn}>
      <Text font="body-s-medium">{__('Options')}</Text>
      {options.map((option, index) => {
        const number = index + 1;
        // The list without this option serves both buttons. Moving `c` up in `a, b, c` takes `a,
        // b` and inserts `c` at 1, which gives `a, c, b`. For the first option the position would
        // be -1, which `toSpliced` counts from the end, so that button depends on `canMoveUp`. If
        // there are no others, removing is disabled, so one option remains.
        const others = options.toSpliced(index, 1);
        return (
          <div key={option.key} className={optionRow}>
            <Fields.TextField
              name={`options.${index}.label`}
              label={__('Option %{number}', { number })}
              isLabelHidden
              validate={formValidators.required()}
            />
            <Button
              variant="tertiary"
              size="l"
              icon={ArrowUpIcon}
              isLabelHidden
              isDisabled={!canMoveUp(index)}
              onAction={() => setOptions(others.toSpliced(index - 1, 0, option))}
            >
              {__('Move option %{number} up', { number })}
            </Button>
            <Button
              variant="tertiary"
              size="l"
              icon={TrashIcon}
              isLabelHidden
              isDisabled={!others.length}
              onAction={() => setOptions(others)}
            >
              {__('Remove option %{number}', { number })}
            </Button>
          </div>
        );
      })}
      <div>
        <Button
          variant="secondary"
          icon={PlusIcon}
          iconPosition="left"
          onAction={() => setOptions([...options, newOption()])}
        >
          {__('Add an option')}
        </Button>
      </div>
    </div>
  );
}
