import { createContext, use } from 'react';

/** What can be done to an entry of the knowledge base, wherever it is drawn. */
interface KnowledgeBaseActions {
  editFaq: (id: string) => void;
  deleteFaq: (id: string) => void;
  deleteFile: (id: string) => void;
}

const doNothing = () => {};

export const KnowledgeBaseActionsContext = createContext<KnowledgeBaseActions>({
  editFaq: doNothing,
  deleteFaq: doNothing,
  deleteFile: doNothing,
});

export const useKnowledgeBaseActions = () => use(KnowledgeBaseActionsContext);
