/*
 * Reads receptionists and voices over GraphQL and sends changes to them. The reading hooks hand
 * `useNewestRead` a key and a function that takes the list out of the answer; the saving functions
 * go through `write`, which runs a mutation on the main client and unwraps its answer with
 * `dataOf`. The saving functions return that answer and don't read the lists again themselves.
 */
import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { isAgentProvisioned } from '#src/communication/shared/isAgentProvisioned.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type {
  Receptionist_CallTransferInput,
  Receptionist_EnableVoiceInput,
  Receptionist_SetUpInput,
  Receptionist_SkillsInput,
  Receptionist_UpdateAgentVoiceInput,
  ReceptionistAgentFragment,
  ReceptionistVoiceFragment,
} from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { RECEPTIONIST_FLAGS } from './flags.ts';
import {
  receptionist_agents,
  receptionist_enableVoice,
  receptionist_setUp,
  receptionist_updateCallTransfers,
  receptionist_updateSkills,
  receptionist_voices,
  receptionistShared_updateAgentVoice,
} from './receptionist.graphql.ts';

export type ReceptionistAgent = ReceptionistAgentFragment;
export type ReceptionistVoice = ReceptionistVoiceFragment;

/**
 * Not a hook, so it can also be awaited outside a component; `useReceptionists` uses it as its
 * reader.
 */
export const readReceptionists = async () => (await readOrThrow(receptionist_agents, {})).agents;

/** The business's receptionists. The list follows other windows and the voice service. */
export function useReceptionists() {
  return useNewestRead('agents', readReceptionists);
}

export const useVoices = () =>
  useNewestRead('voices', async () => (await readOrThrow(receptionist_voices, {})).voices);

/** Whether a receptionist can be called or talked to, and written to. */
export function useIsProvisioned() {
  // The flag goes into each check, since being reachable by chat can count towards being
  // provisioned.
  const isChatEnabled = useFlag(RECEPTIONIST_FLAGS.CHAT);
  // Hands back a function instead of an answer: the hook above runs once per render, and the check
  // can then be used inside a callback such as `some`, where hooks aren't allowed.
  return (agent: ReceptionistAgent) => isAgentProvisioned(agent, isChatEnabled);
}

/** For the settings: whether there is something to set. */
export function useReceptionistSettingsState() {
  const { data, error, isLoading, retry } = useReceptionists();
  const isProvisioned = useIsProvisioned();
  // One provisioned receptionist is enough. Without data this is `false` as well, so look at
  // `isLoading` and `error` before taking it to mean that nothing is set up.
  return { isLoading, error, retry, isComplete: data?.some(isProvisioned) ?? false };
}

/**
 * The document carries the types of its variables and its result, so input that doesn't fit the
 * mutation fails at type checking.
 */
const write = async <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => dataOf(await mainGraphqlClient.mutation(document, variables));

export const setUpReceptionists = (input: Receptionist_SetUpInput) => write(receptionist_setUp, { input });
export const enableVoice = (input: Receptionist_EnableVoiceInput) =>
  write(receptionist_enableVoice, { input });
export const saveAgentVoice = (input: Receptionist_UpdateAgentVoiceInput) =>
  write(receptionistShared_updateAgentVoice, { input });
/**
 * The skills are sent as one object for one agent, so callers needn't know the shape of the
 * mutation's input.
 */
export const saveSkills = (agentId: string, skills: Receptionist_SkillsInput) =>
  write(receptionist_updateSkills, { input: { agentId, skills } });
/** Saves all transfers or none. */
export const saveCallTransfers = (
  transfers: readonly { agentId: string; transfer: Receptionist_CallTransferInput }[],
) => write(receptionist_updateCallTransfers, { input: { transfers: [...transfers] } });
