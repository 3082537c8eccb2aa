import { createContext } from 'react';

export interface EditorOptions {
  title: string;
  /** Closes the editor. With unsaved changes the person is asked first. */
  onClose: () => void;
  /** The id of its header. */
  headerId?: string;
}

/** What the frame of an editor shows, whatever stands in it. */
export const EditorContext = createContext<EditorOptions>({ title: '', onClose: () => {} });
