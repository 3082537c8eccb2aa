/*
 * Renders the input for one survey question, chosen by the question's kind. The answer belongs to
 * the parent: each kind reads it from the props and reports a complete new answer through
 * onChange, never a partial change. For the two choice lists, options from the server and options
 * typed by the person share one list of string values, and a prefix tells them apart until they
 * are split again for the answer. Only the typed options and the unfinished input are kept as
 * local state.
 */
import { type KeyboardEvent, useState } from 'react';
import type { surveys_surveyQuery } from '#src/core/graphql/types.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { ChoiceListChip } from '#src/design-system/choices/ChoiceListChip.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/engagement/texts.ts';
import { getSurveyOptionLabel, isNewCustomOption, type SurveyAnswer } from './surveyAnswers.ts';
import { SurveyCardHeader, SurveyProgressDots } from './surveyParts.tsx';

export type SurveyQuestion = surveys_surveyQuery['survey']['questions'][number];

/**
 * Whatever onChange receives replaces the answer, so a field that is left out is cleared.
 */
interface QuestionProps {
  question: SurveyQuestion;
  answer: SurveyAnswer;
  onChange: (answer: SurveyAnswer) => void;
}

/**
 * The minimum of 0 lets the column become narrower than its content, so a long label wraps instead
 * of widening the page.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
const adding = css({
  display: 'flex',
  alignItems: 'flex-start',
  gap: '100',
  '& > :first-child': { flex: '1' },
});

// Marks an option that the person has typed, which has no id.
const OWN = 'own:';
/**
 * The prefix keeps a typed "7" apart from an option whose id is "7".
 */
const ownValue = (text: string) => OWN + text;
/**
 * The way back: ["own:Tea", "7"] gives ["Tea"]. Ids are dropped and the prefix is cut off.
 */
const ownTexts = (values: readonly string[]) =>
  values.filter((value) => value.startsWith(OWN)).map((value) => value.slice(OWN.length));

/** The question's options with those that the person has added, chosen or not. */
function useOptions({ question, answer }: QuestionProps) {
  // The answer is read on the first render only. From then on the list just grows, so an option
  // that is unticked stays available. Another question of the same kind needs a fresh mount, or it
  // would keep these texts.
  const [added, setAdded] = useState(answer.customOptions ?? []);
  const options = [
    ...question.options.map((option) => ({ value: option.id, label: getSurveyOptionLabel(option) })),
    ...added.map((text) => ({ value: ownValue(text), label: text })),
  ];
  return { options, added, add: (text: string) => setAdded((known) => [...known, text]) };
}

/**
 * The input for an option of one's own. It hands the trimmed text to onAdd and leaves storing and
 * choosing to the list around it.
 */
function OwnOption({ labels, onAdd }: { labels: readonly string[]; onAdd: (text: string) => void }) {
  const [input, setInput] = useState('');
  const text = input.trim();
  // The labels already contain the options added earlier, so customOptions can stay empty. The
  // callers render this input only if the question allows own options, hence the fixed true.
  const isNew = isNewCustomOption({
    hasCustomOption: true,
    trimmedInput: text,
    optionLabels: labels,
    customOptions: [],
  });

  function add() {
    // The disabled button isn't enough, because the Enter key gets here without it.
    if (!isNew) return;
    onAdd(text);
    setInput('');
  }
  function addOnEnter(event: KeyboardEvent) {
    // While an input method is composing, for example Japanese text, Enter confirms the characters
    // and must not add the option.
    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
    // Keeps Enter from submitting a form around the field.
    event.preventDefault();
    add();
  }
  return (
    <div className={adding}>
      <TextField
        aria-label={__('Something else')}
        placeholder={__('Something else')}
        maxLength={100}
        value={input}
        error={text && !isNew ? __('This option already exists.') : undefined}
        onChange={({ target }) => setInput(target.value)}
        onKeyDown={addOnEnter}
      />
      <Button variant="secondary" size="l" isDisabled={!isNew} onAction={add}>
        {__('Add')}
      </Button>
    </div>
  );
}

function OneChoice(props: QuestionProps) {
  const { question, answer, onChange } = props;
  const { options, add } = useOptions(props);
  // A single choice holds at most one own text, so the first is the chosen one. If it is there, it
  // takes precedence over optionId.
  const [own] = answer.customOptions ?? [];
  // "own:Tea" becomes { customOptions: ["Tea"] } and "7" becomes { optionId: "7" }. Each answer
  // leaves out the other field, so a new choice removes the old one of either sort.
  const choose = (value: string) =>
    onChange(value.startsWith(OWN) ? { customOptions: ownTexts([value]) } : { optionId: value });
  return (
    <div className={column}>
      <ChoiceListRadio
        label={question.label}
        isLabelHidden
        value={own === undefined ? (answer.optionId ?? null) : ownValue(own)}
        onChange={choose}
      >
        {options.map((option) => (
          <ChoiceListRadio.Item key={option.value} {...option} />
        ))}
      </ChoiceListRadio>
      {question.hasCustomOption && (
        <OwnOption
          labels={options.map(({ label }) => label)}
          onAdd={(text) => {
            // Both steps are needed: the first puts the text into the list, the second selects it.
            // Without the first, the chosen value would have no item to show it.
            add(text);
            choose(ownValue(text));
          }}
        />
      )}
    </div>
  );
}

function ManyChoices(props: QuestionProps) {
  const { question, answer, onChange } = props;
  const { options, add } = useOptions(props);
  // Joins both parts of the answer into the values the checkboxes know: optionIds ["a"] and
  // customOptions ["Tea"] become ["a", "own:Tea"].
  const chosen = [...(answer.optionIds ?? []), ...(answer.customOptions ?? []).map(ownValue)];
  // Splits the ticked values again into ids and typed texts. Both fields are written each time, as
  // empty arrays if nothing is ticked.
  const choose = (values: readonly string[]) =>
    onChange({
      optionIds: values.filter((value) => !value.startsWith(OWN)),
      customOptions: ownTexts(values),
    });
  return (
    <div className={column}>
      <ChoiceListCheckbox label={question.label} isLabelHidden value={chosen} onChange={choose}>
        {options.map((option) => (
          <ChoiceListCheckbox.Item key={option.value} {...option} />
        ))}
      </ChoiceListCheckbox>
      {question.hasCustomOption && (
        <OwnOption
          labels={options.map(({ label }) => label)}
          onAdd={(text) => {
            add(text);
            // The new option is ticked at once, and the earlier choices are passed along because
            // the answer is replaced as a whole.
            choose([...chosen, ownValue(text)]);
          }}
        />
      )}
    </div>
  );
}

function Matrix({ question, answer: { matrix = [] }, onChange }: QuestionProps) {
  // Takes the row's old entry out and appends the new one, so a row appears once at most: choosing
  // c for r1 in [r1:a, r2:b] gives [r2:b, r1:c]. The order follows the latest choice, so entries
  // must be looked up by rowId.
  const choose = (rowId: string, optionValue: string) =>
    onChange({ matrix: [...matrix.filter((row) => row.rowId !== rowId), { rowId, optionValue }] });
  // One card per row, each offering all the question's options. The level of the dots comes from
  // an option's position, starting at 1, so the order of the options carries meaning.
  return question.rows.map((row) => {
    const label = getSurveyOptionLabel(row);
    return (
      <Card key={row.id} css={{ display: 'grid', gap: '150', padding: '200' }}>
        <SurveyCardHeader cardConfig={{ label }} />
        <ChoiceListChip
          choiceType="single"
          label={label}
          isLabelHidden
          value={matrix.find(({ rowId }) => rowId === row.id)?.optionValue ?? null}
          onChange={(value) => choose(row.id, value)}
        >
          {question.options.map((option, index) => (
            <ChoiceListChip.Item
              key={option.id}
              value={option.id}
              prefix={<SurveyProgressDots level={index + 1} />}
            >
              {getSurveyOptionLabel(option)}
            </ChoiceListChip.Item>
          ))}
        </ChoiceListChip>
      </Card>
    );
  });
}

/**
 * The text is passed on as typed, without trimming, so that spaces aren't lost while writing.
 */
const FreeText = ({ question, answer: { text = '' }, onChange }: QuestionProps) => (
  <TextArea
    aria-label={question.label}
    maxLength={2000}
    value={text}
    onChange={({ target }) => onChange({ text: target.value })}
  />
);

/**
 * The keys are the values of question.kind. A new kind needs an entry here and a component that
 * takes QuestionProps.
 */
const KINDS = { SINGLE: OneChoice, MULTIPLE: ManyChoices, MATRIX: Matrix, TEXT: FreeText };

/**
 * The capital letter matters: JSX would take a lowercase name for an HTML element.
 */
export function QuestionFields(props: QuestionProps) {
  const Fields = KINDS[props.question.kind];
  return <Fields {...props} />;
}
