/*
 * Finds a receptionist that doesn't answer calls yet and takes the user through two steps, voice
 * and transfers, to enable them. The page component loads receptionists and voices and holds its
 * pick in state; the inner component turns that pick into form values. Those have the shape of the
 * set-up wizard's answers, so that both can use the same transfers step. Submitting sends the
 * voice and the transfer settings, then moves on to the success page.
 */
import { useState } from 'react';
import {
  enableVoice,
  type ReceptionistAgent,
  type ReceptionistVoice,
  useReceptionists,
  useVoices,
} from '#src/communication/receptionist/agents.ts';
import { NEW_TRANSFER, toTransferInput } from '#src/communication/receptionist/callTransfers.ts';
import { VoiceFields } from '#src/communication/receptionist/VoiceFields.tsx';
import {
  RECEPTIONIST_ADD_ON_PATH,
  RECEPTIONIST_AGENT_PARAM,
  RECEPTIONIST_PATHS,
} from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { answersCalls } from '#src/communication/wire.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { WizardForm, WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import type { AgentAnswers } from './setupValues.ts';
import { TransfersStep } from './TransfersStep.tsx';

const close = () => navigateBack(RECEPTIONIST_ADD_ON_PATH, { strict: true });

function EnableVoice({ agent, voices }: { agent: ReceptionistAgent; voices: readonly ReceptionistVoice[] }) {
  // Built once per mount, so a reloaded receptionist doesn't replace what was entered. With
  // `SHARED`, `agentsOf` returns the one entry at path `shared`, so the empty lists are never read
  // and the transfers step gets a single place.
  const [initialValues] = useState<AgentAnswers>(() => ({
    locationMode: 'SHARED',
    locationIds: [],
    individual: [],
    shared: {
      location: null,
      name: agent.name,
      externalVoiceId: agent.externalVoiceId,
      avatar: agent.avatar,
      greetingText: agent.greetingText,
      // A receptionist without a voice has no transfer settings yet.
      transfer: NEW_TRANSFER,
    },
  }));
  // Name, avatar and greeting are part of the form values but aren't sent. If `enableVoice`
  // rejects, the redirect doesn't run.
  async function send({ shared }: AgentAnswers) {
    await enableVoice({
      agentId: agent.id,
      externalVoiceId: shared.externalVoiceId,
      transfer: toTransferInput(shared.transfer),
    });
    redirectTo(RECEPTIONIST_PATHS.SETUP_SUCCESS);
  }
  return (
    <WizardModal
      title={__('Let %{agentName} answer calls', { agentName: agent.name })}
      basePath={RECEPTIONIST_PATHS.ENABLE_VOICE}
      keptQueryKeys={[RECEPTIONIST_AGENT_PARAM]}
      onClose={close}
      steps={[
        {
          id: 'voice',
          content: (
            <WizardFormStep title={__('How should %{agentName} sound?', { agentName: agent.name })}>
              <VoiceFields<AgentAnswers> prefix="shared." voices={voices} isVoiceAlone />
            </WizardFormStep>
          ),
        },
        { id: 'transfers', content: <TransfersStep /> },
      ]}
    >
      {(step) => (
        <WizardForm initialValues={initialValues} onSubmit={send}>
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

/** Gives a voice and a number to a receptionist that only writes so far. */
export default function EnableVoicePage() {
  const agents = useReceptionists();
  const voices = useVoices();
  const wanted = useAddressParam(RECEPTIONIST_AGENT_PARAM);
  // Keeps the receptionist on this page once it has its voice and is no longer in `writing`.
  const [agent, setAgent] = useState<ReceptionistAgent>();
  const writing = agents.data?.filter(({ enabledChannels }) => !answersCalls(enabledChannels)) ?? [];
  // Sets state while rendering, which React allows as long as a condition ends it: here `!agent`.
  // An id in the address that matches none in `writing` falls back to the first one there.
  if (!agent && writing.length) setAgent(writing.find(({ id }) => id === wanted) ?? writing[0]);
  // In the pass that calls `setAgent`, `agent` is still undefined, so the check on
  // `writing.length` keeps that pass from redirecting.
  if (agents.data && !agent && !writing.length) return <Redirect to={RECEPTIONIST_ADD_ON_PATH} />;
  if (agent && voices.data) return <EnableVoice key={agent.id} agent={agent} voices={voices.data} />;
  const error = agents.error ?? voices.error;
  // Retries both loads, whichever of them failed.
  const retry = () => void Promise.all([agents.retry(), voices.retry()]);
  return (
    <WizardModal
      title={__('Let DI Vezavoriz answer calls')}
      basePath={RECEPTIONIST_PATHS.ENABLE_VOICE}
      onClose={close}
      steps={[]}
      waiting={{ error, retry }}
    />
  );
}
