import { createContext, use, useMemo, useState, type ReactNode } from 'react';

interface ThreadHighlight {
  threadHighlightedMessageId: string | null;
  setThreadHighlightedMessageId: (messageId: string | null) => void;
}

const ThreadHighlightContext = createContext<ThreadHighlight | null>(null);

/** Remembers the message to which somebody was led in the open thread. */
export function ThreadHighlightProvider({ children }: { children: ReactNode }) {
  const [threadHighlightedMessageId, setThreadHighlightedMessageId] = useState<string | null>(null);
  const highlight = useMemo(
    () => ({ threadHighlightedMessageId, setThreadHighlightedMessageId }),
    [threadHighlightedMessageId],
  );
  return <ThreadHighlightContext value={highlight}>{children}</ThreadHighlightContext>;
}

export function useThreadHighlightContext(): ThreadHighlight {
  const highlight = use(ThreadHighlightContext);
  if (!highlight) throw new Error('useThreadHighlightContext must be used within a ThreadHighlightProvider');
  return highlight;
}
