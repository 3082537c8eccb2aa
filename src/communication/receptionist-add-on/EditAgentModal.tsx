/*
 * Builds the modal in which one receptionist's voice, avatar, greeting and skills are edited. The
 * agent named by the route parameter is looked up in the list that the parent hands over, and its
 * fields become the form's initial values; a fresh read of the same fields serves as the form's
 * stored copy. On submit, the values are split again by key and go out in two requests, one after
 * the other, before the modal closes.
 */
import {
  readReceptionists,
  type ReceptionistAgent,
  type ReceptionistVoice,
  saveAgentVoice,
  saveSkills,
  useVoices,
} from '#src/communication/receptionist/agents.ts';
import { GreetingField } from '#src/communication/receptionist/GreetingField.tsx';
import { CapabilitiesSection } from '#src/communication/receptionist/skills.tsx';
import { VoiceFields } from '#src/communication/receptionist/VoiceFields.tsx';
import { __ } from '#src/communication/texts.ts';
import { answersCalls, RECEPTIONIST_SKILLS } from '#src/communication/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { pick } from '#src/core/values/records.ts';
import type { Receptionist_SkillsInput } from '#src/core/graphql/types.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface EditAgentProps {
  agents: readonly ReceptionistAgent[];
}

/**
 * These keys go to saveAgentVoice, those of RECEPTIONIST_SKILLS to saveSkills. The tuple feeds
 * both the Values type and the picks at run time, so a key added here reaches the form and the
 * request together.
 */
const LOOK = ['name', 'externalVoiceId', 'avatar', 'greetingText'] as const;
type Values = Pick<ReceptionistAgent, (typeof LOOK)[number]> & Receptionist_SkillsInput;

const Fields = FormBinding.of<Values>();

function AgentFields({ voices, hasVoice }: { voices: readonly ReceptionistVoice[]; hasVoice: boolean }) {
  const { values } = Fields.useFormContext();
  return (
    <>
      <VoiceFields<Values> voices={voices} hasVoice={hasVoice} />
      <GreetingField<Values> name="greetingText" agentName={values.name} />
      <Text as="h3" font="body-m-semibold">
        {__('What it can do')}
      </Text>
      <CapabilitiesSection />
    </>
  );
}

/**
 * Both the initial and the stored values pass through this function, so the form compares like
 * with like, and fields such as id stay out of what is submitted.
 */
const toValues = (agent: ReceptionistAgent) => pick(agent, [...LOOK, ...RECEPTIONIST_SKILLS]) as Values;

/**
 * Reads the whole list again and throws GONE if the agent has left it, so toValues is not called
 * without an agent.
 */
async function readValues(agentId: string) {
  const agent = (await readReceptionists()).find(({ id }) => id === agentId);
  if (!agent) throw GONE;
  return toValues(agent);
}

function EditAgent({ agents, match, closeModal }: EditAgentProps & RoutedModalProps) {
  const agent = agents.find(({ id }) => id === match.params.agentId);
  const voices = useVoices();
  // Has to stay below the hooks, which must run on each render. An id that matches no agent in the
  // list draws nothing.
  if (!agent) return null;

  async function save(values: Values) {
    const saveAll = async () => {
      await saveAgentVoice({
        agentId: agent!.id,
        ...(pick(values, LOOK) as Pick<Values, (typeof LOOK)[number]>),
      });
      // Sent after the voice has been saved. If the first request fails, this one isn't sent; if
      // this one fails, nothing here takes the first back.
      await saveSkills(agent!.id, pick(values, RECEPTIONIST_SKILLS) as Receptionist_SkillsInput);
    };
    await withOutcome(saveAll(), { done: __('%{agentName} updated', { agentName: values.name }) });
    // Reached only when both saves succeed: a rejection from withOutcome leaves save early, and
    // the modal isn't closed.
    closeModal();
  }
  return (
    <FormBinding
      initialValues={toValues(agent)}
      stored={{ read: () => readValues(agent.id), tables: ['receptionists'] }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Edit %{agentName}', { agentName: agent.name })}
        isEdit
        onClose={() => closeModal()}
      >
        {voices.error && !voices.data ? (
          <LoadFailure error={voices.error} onRetry={voices.retry} />
        ) : (
          <AgentFields voices={voices.data ?? []} hasVoice={answersCalls(agent.enabledChannels)} />
        )}
      </SettingsModalForm>
    </FormBinding>
  );
}

export const EditAgentModal = createModalRoute<EditAgentProps>(EditAgent, 'edit-agent', 'agentId');
