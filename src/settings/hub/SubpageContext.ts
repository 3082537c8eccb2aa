import { createContext, use } from 'react';

interface Subpage {
  /** The open page's name. */
  title: string;
  /** Leads to the section's list, which on a phone is a page of its own. */
  onBack: () => void;
  section?: { title: string; path?: string };
}

export const SubpageContext = createContext<Subpage>({ title: '', onBack: () => {} });
export const useSubpageContext = () => use(SubpageContext);

export const SUBPAGE_ACTION_QA_IDS = {
  PRIMARY_ACTION: 'subpage-primary-action',
  SECONDARY_ACTION: 'subpage-secondary-action',
} as const;
