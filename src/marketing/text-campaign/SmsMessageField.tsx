/*
 * Edits the words of a text message, with a counter, guidance and a toolbar for emoji, variables
 * and AI writing. A flag chooses between an editor that shows variables as chips and a plain text
 * area; both work on the same form field. The toolbar inserts through refs, since the text has to
 * land at the caret. While a text is being generated, the field is read-only, and the counter is
 * told to wait until the new text has been counted.
 */
import { type ComponentProps, useCallback, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { campaignSelectors } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { usePersonalizationVariables } from '#src/marketing/campaign-wizard/usePersonalizationVariables.ts';
import { __ } from '#src/marketing/texts.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ChipTextArea } from '#src/shared-ui/rich-text/ChipTextArea.tsx';
import type { TextWriter } from '#src/shared-ui/rich-text/textChip.ts';
import { containsVariable, readVariables, variableToken } from '#src/shared-ui/rich-text/textVariables.ts';
import { getSmsGuidance } from './getSmsGuidance.tsx';
import { SmsAiWriting } from './SmsAiWriting.tsx';
import { SmsComposerToolbar } from './SmsComposerToolbar.tsx';
import { getSmsCounterText, normaliseSmsWhitespace, type SmsValidation } from './smsMessage.ts';

const Fields = FormBinding.of<Record<string, string>>();

const field = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100' });

/** A menu that is about to close may still have the focus, and would take it back. */
function typeInto(area: HTMLTextAreaElement, text: string) {
  // Replaces the selection and puts the caret behind the new text. In "Hi you" with 3 to 6
  // selected, "all" gives "Hi all" with the caret at 6.
  area.setRangeText(text, area.selectionStart, area.selectionEnd, 'end');
  // `setRangeText` fires no event. Without this one, React and the form wouldn't learn of the
  // change.
  area.dispatchEvent(new Event('input', { bubbles: true }));
  setTimeout(() => area.focus());
}

interface SmsMessageFieldProps<Values> extends Pick<ComponentProps<typeof SmsAiWriting>, 'onGenerate'> {
  name: FieldName<Values>;
  /** The server's count for the text. */
  sizes?: SmsValidation;
  /** Whether the current text is still to be counted. */
  isCounting: boolean;
}

/** The words of a text message. */
export function SmsMessageField<Values>({
  name,
  sizes,
  isCounting,
  onGenerate,
}: SmsMessageFieldProps<Values>) {
  // A generated text has no valid count until the server has counted it, or can't.
  const [stream, setStream] = useState<'running' | 'counting'>();
  // Set during rendering, which React allows as the condition is false the next time. A successful
  // run goes from `running` to `counting` when the stream ends, and back to `undefined` here. If
  // generating fails before the stream starts, the state stays `undefined`.
  if (stream === 'counting' && !isCounting) setStream(undefined);
  const isStreaming = stream === 'running';
  const hasVariables = useFlag('FANTROS_BLAST_PERSONALISATION_FE');
  const { personalizationVariables: variables } = usePersonalizationVariables();
  const { value = '', error, setValue, setTouched } = Fields.useFormField<string>(name);
  const countryCode = useSelector(providerSelectors.getProvider)?.countryCode;
  const optOutIsForced = useSelector(campaignSelectors.getBlastMarketingSettings)?.smsOptOutMessageForced;
  const area = useRef<HTMLTextAreaElement>(null);
  const writer = useRef<TextWriter>(null);
  const variablesButton = useRef<HTMLButtonElement>(null);

  // Plain pieces pass through, and variables become chips that show the label but stand for the
  // token in the text. An unavailable variable is marked as faulty. The function stays the same
  // until the variables change.
  const readChips = useCallback(
    (text: string) =>
      readVariables(text, variables).map((piece) =>
        typeof piece === 'string'
          ? piece
          : {
              text: variableToken(piece.name),
              label: piece.label || piece.name,
              isFaulty: !piece.isAvailable,
            },
      ),
    [variables],
  );
  // Only one of the two editors is rendered, so only one ref is filled and the text is inserted
  // once.
  function insertText(text: string) {
    writer.current?.insertText(text);
    if (area.current) typeInto(area.current, text);
  }

  const guidance = getSmsGuidance({
    countryCode,
    smsOptOutMessageForced: optOutIsForced,
    isOptOutEnabled: true,
  });
  const words = {
    qaType: 'sms-message',
    label: __('Message'),
    rows: 6,
    readOnly: isStreaming,
    // Covers `counting` as well as `running`, unlike `readOnly`: the person may type again as soon
    // as the stream ends, while the count is still outdated.
    getCounterText: () => getSmsCounterText({ ...sizes, isStreaming: stream !== undefined }) ?? '',
  };
  // The attribute marks the element in which `AiWriting` listens for the undo key, so it has to
  // enclose both the editor and the toolbar.
  return (
    <div className={field} data-ai-field>
      {hasVariables ? (
        <ChipTextArea
          {...words}
          value={value}
          error={error}
          readChips={readChips}
          ref={writer}
          description={error ? undefined : guidance}
          onChange={setValue}
          onBlur={setTouched}
          onMention={() => variablesButton.current?.click()}
        />
      ) : (
        <Fields.TextArea
          {...words}
          name={name}
          helperText={guidance}
          dir="auto"
          domRef={area}
          normalize={normaliseSmsWhitespace}
        />
      )}
      <SmsComposerToolbar
        variables={variables}
        variablesButtonRef={variablesButton}
        insertText={insertText}
        insertVariable={(variable) => writer.current?.insertText(`${variableToken(variable)} `, '@')}
      >
        <SmsAiWriting
          value={value}
          onChange={setValue}
          onGenerate={onGenerate}
          reservedCharacters={sizes?.offsetSize ?? 0}
          onStream={(isRunning) => setStream((last) => (isRunning ? 'running' : last && 'counting'))}
        />
      </SmsComposerToolbar>
      {containsVariable(value, variables) && (
        <Callout
          variant="neutral"
          description={__(
            'Adding personalized fields may increase the message cost. You’ll see the final amount before sending your campaign.',
          )}
        />
      )}
    </div>
  );
}
