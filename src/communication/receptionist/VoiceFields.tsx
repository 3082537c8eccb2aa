/*
 * Edits a receptionist's voice, name and picture as three fields of the surrounding form. The
 * voices are grouped by gender once per render, and the groups serve both the colour swatch and
 * the default names. Choosing a voice may also change the name, while the preview plays the chosen
 * voice without touching the form.
 */
import { __ } from '#src/communication/texts.ts';
import { RECEPTIONIST_LIMITS } from '#src/communication/wire.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { getDefaultAgentName } from './agentRules.ts';
import type { ReceptionistVoice } from './agents.ts';
import { AvatarPicker } from './avatars.tsx';
import { byGender, getGradientSrcByVoiceId } from './voiceGradients.ts';
import { useVoicePreview, VoicePreviewButton } from './VoicePreviewButton.tsx';

const Fields = FormBinding.of<Record<string, string>>();

/**
 * The swatch and the button keep their size beside the select, which takes the remaining room and
 * wraps when it can't have its 220px.
 */
const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '150' });
const field = css({ flex: '1 1 220px', minWidth: '0' });
const swatch = css({ flex: 'none', width: '500', height: '500', borderRadius: 'rounded' });

interface VoiceFieldsProps<Values> {
  /** The path of the receptionist's values in the form: "shared.". */
  prefix?: '' | `${FieldName<Values>}.`;
  /**
   * Listed in this order in the select, and also the source of the groups for names and gradients.
   */
  voices: readonly ReceptionistVoice[];
  /** False for a receptionist that only writes. */
  hasVoice?: boolean;
  /** Only the voice can be changed; name and picture stay. */
  isVoiceAlone?: boolean;
}

/** How a receptionist sounds, what it is called, and its picture. */
export function VoiceFields<Values>({
  prefix = '',
  voices,
  hasVoice = true,
  isVoiceAlone,
}: VoiceFieldsProps<Values>) {
  // The prefix carries its own dot: "shared." leads to "shared.name", and an empty one to a plain
  // "name". All three fields are bound even when hasVoice or isVoiceAlone hides their controls.
  const voice = Fields.useFormField(`${prefix}externalVoiceId`);
  const name = Fields.useFormField(`${prefix}name`);
  const avatar = Fields.useFormField(`${prefix}avatar`);
  const { play, stateOf } = useVoicePreview();
  const groups = byGender(voices);
  // Still the old voice while choose runs, because setting the form value doesn't change this
  // constant.
  const voiceId = voice.value ?? '';
  // The default name depends on the voice and on its place among the male voices, so the same id
  // gives the same name as long as the list stays the same.
  const nameFor = (id: string) => getDefaultAgentName(id, groups.male);

  // The name follows the voice only while it equals the old voice's default. If that default is
  // "Ava" and the field says "Ava", it becomes the new default; if it says "Front desk", it stays.
  // Comparing with the new voice's default instead would leave the old name behind.
  function choose(id: string) {
    voice.setValue(id);
    // A name that somebody has given stays.
    if (!isVoiceAlone && name.value === nameFor(voiceId)) name.setValue(nameFor(id));
  }
  return (
    <>
      {hasVoice && (
        <div className={row}>
          <span
            className={swatch}
            style={{ background: getGradientSrcByVoiceId(groups, voiceId) }}
            aria-hidden
          />
          <Select
            className={field}
            label={__('Voice')}
            value={voiceId}
            onChange={({ target }) => choose(target.value)}
          >
            {voices.map(({ externalVoiceId, name: voiceName, description }) => (
              <Select.Option key={externalVoiceId} value={externalVoiceId}>
                {`${voiceName}${DotCharacter}${description}`}
              </Select.Option>
            ))}
          </Select>
          <VoicePreviewButton previewState={stateOf(voiceId)} onPlay={() => void play(voiceId)} />
        </div>
      )}
      {!isVoiceAlone && (
        <>
          <Fields.TextField
            name={`${prefix}name`}
            label={__('Name')}
            maxLength={RECEPTIONIST_LIMITS.NAME_LENGTH}
            validate={formValidators.required()}
          />
          <AvatarPicker selectedAvatar={avatar.value ?? ''} onSelect={avatar.setValue} />
        </>
      )}
    </>
  );
}
