/*
 * Carries a field's state down to its affixes, so that they can focus the input and follow its
 * size and disabled state without props.
 */
import { createContext, use } from 'react';
import type { InputSize } from './inputLook.ts';

interface InputStructureState {
  /** Puts the caret into the input. */
  focus: () => void;
  isDisabled: boolean;
  isRounded: boolean;
  size: InputSize;
  value?: unknown;
  inputDir?: 'ltr' | 'rtl';
}

/**
 * These defaults apply to an affix without a provider above it: clicking it does nothing.
 */
export const InputStructureContext = createContext<InputStructureState>({
  focus: () => {},
  isDisabled: false,
  isRounded: false,
  size: 'default',
});

export function useInputStructureFocus(noFocus?: boolean) {
  const { focus } = use(InputStructureContext);
  return noFocus ? undefined : focus;
}

export const useInputStructureDisabled = () => use(InputStructureContext).isDisabled;
