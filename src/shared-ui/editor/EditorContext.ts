import { createContext } from 'react';

export interface EditorOptions {
  title: string;
  /** Closes the editor. If there are unsaved changes, the person is asked first. */
  onClose: () => void;
  /** The id of its header. */
  headerId?: string;
}

/** The state of an editor's frame, shared with everything inside it. */
export const EditorContext = createContext<EditorOptions>({ title: '', onClose: () => {} });
