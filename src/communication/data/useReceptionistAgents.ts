import { useQuery } from 'urql';
import { answersChats } from '#src/communication/wire.ts';
import { CustomerConnect_aiReceptionistAgents } from './conversations.graphql.ts';

/** The business's receptionists; none until they are known. */
export const useReceptionistAgents = () =>
  useQuery({ query: CustomerConnect_aiReceptionistAgents })[0].data?.agents ?? [];

/** Whether a receptionist can answer in the client inbox. */
export const useHasChatReceptionist = () =>
  useReceptionistAgents().some(({ enabledChannels }) => answersChats(enabledChannels));
