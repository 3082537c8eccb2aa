/*
 * Shows a message at once and delivers it afterwards. `send` builds an entry under an id made
 * here, adds it to the pending store and hands it to `inTurn`; `retrySend` does the same with an
 * entry that is already there. Delivery waits for the attachments, runs the mutation and stores
 * the message from the answer, while a failure marks the entry as failed. As the entries live in
 * the store and not in the component, a delivery can still end after the inbox has closed, and a
 * toast then reports the failure.
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/communication/texts.ts';
import { SENDER_TYPE } from '#src/communication/wire.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { type ConnectMessage, textBody } from './ConnectMessage.ts';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import { ConnectSendMessage } from './conversations.graphql.ts';
import { useConnectDrafts } from './drafts.tsx';
import { takeMessage } from './messageStore.ts';
import { pendingMessageKey, type MessageTarget } from './pendingMessageKey.ts';
import { inTurn, usePendingMessagesStore, type PendingMessage } from './pendingMessages.tsx';
import { reportConnectError } from './reportConnectError.ts';
import { attachmentOf, type Upload } from './uploads.ts';

type Sender = Pick<ConnectMessage, 'senderId' | 'senderName'>;

/**
 * The client message id doubles as the node's `id`, since the server hasn't given one yet. Target
 * and uploads are kept beside the node, so that a retry has everything it needs.
 */
function toPending(target: MessageTarget, text: string, uploads: readonly Upload[], sender: Sender) {
  const clientMessageId = generateId();
  const node: PendingMessage['node'] = {
    id: clientMessageId,
    clientMessageId,
    conversationId: target.conversationId ?? '',
    senderType: SENDER_TYPE.TEAM,
    ...sender,
    sentAt: new Date().toISOString(),
    isUnsafe: false,
    body: textBody(text),
    attachments: uploads.map(({ id, url, file: { name, type, size } }) => ({
      id,
      url,
      name,
      type,
      size,
      width: null,
      height: null,
    })),
  };
  return { node, key: pendingMessageKey(target), target, uploads, state: 'sending' } as const;
}

/** Sends to a conversation, or the first message to a client. */
export function useMessageSending(target: MessageTarget) {
  const pending = usePendingMessagesStore();
  const drafts = useConnectDrafts();
  const employee = useSelector(employeeSelectors.getCurrentEmployee);

  async function deliver({ node, target: { conversationId, customerId }, uploads }: PendingMessage) {
    const { clientMessageId, body } = node;
    try {
      // Nothing is sent until every attachment has resolved; a single rejection fails the whole
      // message.
      const attachments = await Promise.all(uploads.map((upload) => attachmentOf(upload)));
      const input = {
        ...(conversationId ? { conversationId } : { customerId }),
        clientMessageId,
        text: body.text,
        attachmentIds: attachments.map(({ id }) => id),
      };
      // Both attempts use the same `input` and so the same `clientMessageId`. urql puts a network
      // failure into the answer instead of rejecting, which lets the code look at it before
      // `dataOf`.
      const post = () => connectGraphqlClient.mutation(ConnectSendMessage, { input }).toPromise();
      const answer = await post();
      // The inbox has been closed, so nobody can try again, and perhaps only the answer was lost.
      const isUnseen = answer.error?.networkError && pending.getState().isLeft;
      const { sent } = dataOf(isUnseen ? await post() : answer);
      takeMessage(sent.message);
      if (conversationId || !customerId) return;
      // The first message has just made the conversation. Other pending messages and the draft are
      // still filed under the client's key, where a view that already knows the conversation id
      // would not look.
      const [from, to] = [
        pendingMessageKey({ customerId }),
        pendingMessageKey({ conversationId: sent.conversation.id }),
      ];
      pending.getState().move(from, to);
      drafts?.getState().moveDraft(from, to);
    } catch (error) {
      reportConnectError(error, undefined, { conversationId, customerId });
      // Read only now, after the waiting, because the inbox may have closed or the entry may have
      // gone since the delivery began.
      const { entries, isLeft, setState } = pending.getState();
      setState(clientMessageId, 'failed');
      // An event may have shown in the meantime that the message did arrive.
      if (isLeft && entries.some((entry) => entry.node.clientMessageId === clientMessageId))
        toastService.addErrorToast(__('Your message wasn’t sent: “%{text}”', { text: body.text }));
    }
  }

  // `deliver` takes the target from the entry, not from the current render, so a retry goes to the
  // recipient the message was written for.
  const start = (entry: PendingMessage) => inTurn(pending, entry.key, () => deliver(entry));

  return {
    send({ text, uploads = [] }: { text: string; uploads?: readonly Upload[] }) {
      const sender = {
        senderId: employee?.id ?? null,
        senderName: fullNameOf(employee),
      };
      const entry = toPending(target, text, uploads, sender);
      // Added before the delivery starts, so that a later change of state finds the entry.
      pending.getState().add(entry);
      start(entry);
    },
    /** With the same client message id: if the first attempt did arrive, the server takes no second one. */
    retrySend(clientMessageId: string) {
      const { entries, setState } = pending.getState();
      const entry = entries.find(({ node }) => node.clientMessageId === clientMessageId);
      // A message that is already on its way isn't started again, for instance after a double
      // click.
      if (!entry || entry.state === 'sending') return;
      setState(clientMessageId, 'sending');
      start(entry);
    },
    discard: (clientMessageId: string) => pending.getState().remove(clientMessageId),
  };
}
