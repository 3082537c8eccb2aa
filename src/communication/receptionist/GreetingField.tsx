/*
 * Edits a greeting that may contain variables and shows below it what the text becomes once they
 * are filled in. The form holds plain text with a token for each variable; readChips turns that
 * text into pieces for the text area, while the preview fills the same text with sample values.
 * Variables are inserted through the text area's writer, and typing a mention opens the same menu
 * as the button.
 */
import { useCallback, useMemo, useRef } from 'react';
import { __ } from '#src/communication/texts.ts';
import { RECEPTIONIST_LIMITS } from '#src/communication/wire.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { AddVariableButton } from '#src/shared-ui/rich-text/AddVariableButton.tsx';
import { ChipTextArea } from '#src/shared-ui/rich-text/ChipTextArea.tsx';
import type { TextWriter } from '#src/shared-ui/rich-text/textChip.ts';
import {
  fillVariablePreviews,
  readVariables,
  variableToken,
} from '#src/shared-ui/rich-text/textVariables.ts';
import { greetingVariables } from './greetingVariables.ts';

interface GreetingFieldProps<Values> {
  name: FieldName<Values>;
  agentName: string;
}

/**
 * Typed loosely because the form's real shape is known only to the caller; GreetingFieldProps ties
 * the name to it.
 */
const Fields = FormBinding.of<Record<string, string>>();

const field = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100' });
/**
 * Pre-wrap keeps the line breaks that were typed, and a long word breaks rather than overflowing.
 */
const preview = css({
  padding: '200',
  borderRadius: 'l',
  background: 'background.neutralFaded',
  whiteSpace: 'pre-wrap',
  overflowWrap: 'anywhere',
});

const { GREETING_LENGTH } = RECEPTIONIST_LIMITS;
/**
 * Built once for the module, so each render passes the same array.
 */
const checks = [formValidators.required(), formValidators.maxLength(GREETING_LENGTH)];

/** The first words of a receptionist. The text is kept as it is typed; only its variables read as chips. */
export function GreetingField<Values>({ name, agentName }: GreetingFieldProps<Values>) {
  // The fallback gives the text area and the preview a string while the form has no value yet.
  const { value = '', error, setValue, setTouched } = Fields.useFormField<string>(name, { validate: checks });
  const writer = useRef<TextWriter>(null);
  const variablesButton = useRef<HTMLButtonElement>(null);
  // Changes only with the agent's name, which keeps readChips the same function between
  // keystrokes.
  const variables = useMemo(() => greetingVariables(agentName), [agentName]);
  // Plain text passes through as it is. A variable becomes a chip that shows its label but stands
  // for its token in the text.
  const readChips = useCallback(
    (text: string) =>
      readVariables(text, variables).map((piece) =>
        typeof piece === 'string' ? piece : { text: variableToken(piece.name), label: piece.label },
      ),
    [variables],
  );
  return (
    <div className={field}>
      <ChipTextArea
        // Existing chips keep their words, so another name needs a new field.
        key={agentName}
        label={__('Greeting')}
        rows={4}
        qaType="greeting"
        value={value}
        error={error}
        readChips={readChips}
        ref={writer}
        onChange={setValue}
        onBlur={setTouched}
        onMention={() => variablesButton.current?.click()}
      />
      <div>
        <AddVariableButton
          ref={variablesButton}
          variables={variables.available}
          onSelect={(variable) => writer.current?.insertText(`${variableToken(variable)} `, '@')}
        />
      </div>
      <Text font="body-s-medium">{__('What clients will hear')}</Text>
      <Text className={preview} qaType="greeting-preview">
        {fillVariablePreviews(value, variables)}
      </Text>
    </div>
  );
}
