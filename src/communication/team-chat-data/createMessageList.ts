import { createStore } from 'zustand/vanilla';
import { TEAM_CHAT_LIMITS } from '#src/communication/wire.ts';
import { toQueryString } from '#src/core/rest/queryString.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { reportTeamChatError } from './reportTeamChatError.ts';
import {
  TeamChatRequestError,
  type MessageListState,
  type TeamChatUser,
  type TeamMessage,
  type TeamMessageList,
} from './TeamChatClient.ts';
import type { AskTeamChat } from './teamChatRequests.ts';

interface Page {
  messages: TeamMessage[];
  /** The total number. Positions start at 0 and have no gaps. */
  total: number;
}

interface Place {
  cid: string;
  /** For a thread: the message that it belongs to. */
  parentId: string | null;
  author: () => TeamChatUser;
  ask: AskTeamChat;
}

export interface LiveMessageList extends TeamMessageList {
  /** Takes a message from an event or an answer, whichever comes first. */
  take: (message: TeamMessage) => void;
  /** Call it when the connection is back: fetches what was missed, and sends what is waiting. */
  catchUp: () => Promise<void>;
}

const messagesPath = (cid: string) => `/channels/${encodeURIComponent(cid)}/messages`;

const idsOf = (records: readonly { id: string }[]) => records.map(({ id }) => id);

export function createMessageList({ cid, parentId, author, ask }: Place): LiveMessageList {
  const store = createStore<MessageListState>(() => ({
    status: 'idle',
    messages: [],
    hasOlder: false,
    hasNewer: false,
    loading: null,
  }));
  /** By position. Only the messages around `anchor` are shown, up to the first gap on either side. */
  const received = new Map<number, TeamMessage>();
  let anchor = 0;
  let total = 0;
  let written: readonly TeamMessage[] = [];
  /** Messages that may or may not have arrived. */
  const unanswered = new Set<string>();
  let lane: Promise<unknown> = Promise.resolve();

  function shownMessages() {
    let first = anchor;
    while (received.has(first - 1)) first--;
    const shown: TeamMessage[] = [];
    for (let message = received.get(first); message; message = received.get(message.position + 1))
      shown.push(message);
    return shown;
  }

  function publish(changes: Partial<MessageListState> = {}) {
    const shown = shownMessages();
    if (written.length) {
      const arrived = new Set(idsOf(shown));
      written = written.filter(({ id }) => !arrived.has(id));
    }
    store.setState({
      messages: [...shown, ...written],
      hasOlder: (shown[0]?.position ?? 0) > 0,
      hasNewer: (shown.at(-1)?.position ?? -1) < total - 1,
      ...changes,
    });
  }

  function keep(message: TeamMessage) {
    received.set(message.position, message);
    total = Math.max(total, message.position + 1);
  }

  async function read(from: { before?: number; after?: number; around?: string } = {}) {
    const query = { ...from, parent: parentId, limit: TEAM_CHAT_LIMITS.MESSAGES_PAGE_SIZE };
    const page = await ask<Page>('GET', messagesPath(cid) + toQueryString(query));
    page.messages.forEach(keep);
    total = Math.max(total, page.total);
    return page.messages;
  }

  async function readLatest() {
    const messages = await read();
    anchor = messages.at(-1)?.position ?? 0;
    publish({ status: 'resolved' });
  }

  async function loadMore(direction: 'older' | 'newer') {
    const { loading, hasOlder, hasNewer } = store.getState();
    if (loading || !(direction === 'older' ? hasOlder : hasNewer)) return;
    store.setState({ loading: direction });
    const shown = shownMessages();
    try {
      await read(direction === 'older' ? { before: shown[0]?.position } : { after: shown.at(-1)?.position });
    } finally {
      publish({ loading: null });
    }
  }

  function take(message: TeamMessage) {
    const { status, hasNewer } = store.getState();
    keep(message);
    publish();
    // A message in between hasn't come, and may never do so.
    if (status === 'resolved' && !hasNewer && store.getState().hasNewer)
      loadMore('newer').catch(reportTeamChatError);
  }

  function setStatus(messageId: string, status: NonNullable<TeamMessage['status']>) {
    written = written.map((message) => (message.id === messageId ? { ...message, status } : message));
    publish();
  }

  /** One after the other, so that the messages keep their order. */
  function post(messageId: string) {
    lane = lane.then(async () => {
      const message = written.find(({ id }) => id === messageId);
      if (message?.status !== 'sending') return;
      const { id, text, mentioned_users, attachments } = message;
      try {
        const answer = await ask<{ message: TeamMessage }>('POST', messagesPath(cid), {
          id,
          text,
          parent_id: parentId,
          mentioned_users: idsOf(mentioned_users),
          attachments: idsOf(attachments),
        });
        unanswered.delete(id);
        take(answer.message);
      } catch (error) {
        if (error instanceof TeamChatRequestError && !error.status) unanswered.add(id);
        reportTeamChatError(error, undefined, { cid });
        setStatus(id, 'failed');
      }
    });
  }

  function retry(messageId: string) {
    setStatus(messageId, 'sending');
    post(messageId);
  }

  return {
    store,
    async loadLatest() {
      const { status, hasNewer } = store.getState();
      if (status === 'pending' || (status === 'resolved' && !hasNewer)) return;
      if (status === 'resolved') return readLatest();
      store.setState({ status: 'pending' });
      try {
        await readLatest();
      } catch (error) {
        reportTeamChatError(error, undefined, { cid });
        store.setState({ status: 'rejected' });
      }
    },
    loadOlder: () => loadMore('older'),
    loadNewer: () => loadMore('newer'),
    async loadAround(messageId) {
      const messages = await read({ around: messageId });
      const found = messages.find(({ id }) => id === messageId);
      if (!found) throw new Error('Message not found');
      anchor = found.position;
      publish({ status: 'resolved' });
    },
    send(draft) {
      const message: TeamMessage = {
        ...draft,
        id: generateId(),
        cid,
        parent_id: parentId,
        position: Infinity,
        user: author(),
        created_at: new Date().toISOString(),
        reply_count: 0,
        status: 'sending',
      };
      written = [...written, message];
      publish();
      // A new message belongs after the latest ones, whatever the person was reading.
      if (store.getState().hasNewer) readLatest().catch(reportTeamChatError);
      post(message.id);
    },
    retry,
    discard(messageId) {
      written = written.filter(({ id }) => id !== messageId);
      publish();
    },
    take,
    async catchUp() {
      const { status, hasNewer } = store.getState();
      // Somebody who reads old messages stays there.
      if (status === 'resolved' && !hasNewer) await readLatest();
      for (const { id } of written) if (unanswered.has(id)) retry(id);
    },
  };
}
