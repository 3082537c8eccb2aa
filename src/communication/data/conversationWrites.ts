/*
 * Sends the inbox's changes to conversations and messages to the server. They pass through
 * `write`, which uses the inbox's own client, so its cache sees the answers and can update the
 * lists. What differs is how failure reaches the caller: reported quietly, turned into a toast and
 * `false`, or thrown.
 */
import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { useState } from 'react';
import { __ } from '#src/communication/texts.ts';
import type { ConnectConversationStatus } from '#src/communication/wire.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import {
  ConnectChangeConversationStatus,
  ConnectMarkConversationAsRead,
  ConnectMarkConversationAsUnread,
  ConnectMarkMessageAsSafe,
  ConnectResumeReceptionist,
  ConnectTakeOverConversation,
} from './conversations.graphql.ts';
import { isDemoConversation } from './demoConversation.ts';
import { takeMessage } from './messageStore.ts';
import { CONNECT_AREA } from './reportConnectError.ts';

/**
 * urql resolves with the error inside the result instead of rejecting, so the `catch` blocks below
 * depend on `dataOf` to raise it.
 */
const write = async <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => dataOf(await connectGraphqlClient.mutation(document, variables));

/**
 * Resolves even when the write fails. The failure is reported but the person isn't told, and the
 * caller can't tell the difference.
 */
async function markConversationAsRead(conversationId: string) {
  if (isDemoConversation(conversationId)) return;
  await write(ConnectMarkConversationAsRead, { input: { id: conversationId } }).catch((error: unknown) =>
    reportError(error, { conversationId }, CONNECT_AREA),
  );
}

/**
 * The same function on each render, so effects can list it as a dependency without running again.
 */
export const useMarkConversationAsRead = () => markConversationAsRead;

/**
 * True only after the server has taken the write. A demo conversation gives false with an
 * explanation and sends nothing.
 */
async function markConversationAsUnread(conversationId: string): Promise<boolean> {
  if (isDemoConversation(conversationId)) {
    toastService.addInfoToast(__('This is a demo conversation'));
    return false;
  }
  try {
    await write(ConnectMarkConversationAsUnread, { input: { id: conversationId } });
    toastService.addSuccessToast(__('Conversation marked as unread'));
    return true;
  } catch (error) {
    const text = __('Failed to mark conversation as unread');
    toastService.addErrorToast(text);
    // A thrown value that isn't an Error is replaced by one that carries the toast's text.
    reportError(error instanceof Error ? error : new Error(text), { conversationId }, CONNECT_AREA);
    return false;
  }
}

export const useMarkConversationAsUnread = () => markConversationAsUnread;

export function useMarkMessageAsSafe() {
  const [isLoading, setIsLoading] = useState(false);
  async function markAsSafe(conversationId: string, messageId: string) {
    setIsLoading(true);
    try {
      const { marked } = await write(ConnectMarkMessageAsSafe, { input: { conversationId, messageId } });
      // Messages are kept in a store of their own, so the changed one has to be handed over for
      // the views to show it.
      takeMessage(marked.message);
    } catch (error) {
      reportError(error, { conversationId, messageId }, CONNECT_AREA);
      // Thrown again so that the caller can react. `finally` still runs, and the loading state
      // ends either way.
      throw error;
    } finally {
      setIsLoading(false);
    }
  }
  return { markAsSafe, isLoading };
}

// The three below reject like any other write: `withOutcome` says how it went.

export const changeConversationStatus = (id: string, status: ConnectConversationStatus) =>
  write(ConnectChangeConversationStatus, { input: { id, status } });

/** From now on the team answers. */
export const takeOverConversation = (id: string) => write(ConnectTakeOverConversation, { input: { id } });

/** The receptionist answers again. */
export const resumeReceptionist = (id: string) => write(ConnectResumeReceptionist, { input: { id } });
