import { type RefObject, use } from 'react';
import { isHolderOpen } from '#src/core/routing/modalPath.ts';
import { ModalHolderContext } from '#src/core/routing/modalPlaces.ts';
import { useNavigationPrompt } from '#src/core/routing/useNavigationPrompt.ts';

export interface LeavePromptOptions {
  promptWhen: boolean;
  /** Addresses with this beginning don't need a question; by default, those that keep the page or drawer open. */
  basePath?: string;
  /** Set it to true to allow a navigation by the form itself. */
  intentionalNavigationRef?: RefObject<boolean>;
}

/** Holds back whoever leaves a form with unsaved changes. */
export function useLeavePrompt({ promptWhen, basePath, intentionalNavigationRef }: LeavePromptOptions) {
  const holder = use(ModalHolderContext);
  const isLeaving = (path: string) => {
    if (intentionalNavigationRef?.current) return false;
    return !(basePath ? path.startsWith(basePath) : isHolderOpen(holder, path));
  };
  return useNavigationPrompt({ when: promptWhen && isLeaving });
}
