/*
 * Creates a context for a step's expanded flag and the refs of its header and body, collapsed and
 * with empty refs by default.
 */
import { createContext, createRef } from 'react';

export const FinalStepContext = createContext({
  isExpanded: false,
  headerRef: createRef<HTMLDivElement>(),
  bodyRef: createRef<HTMLDivElement>(),
});
FinalStepContext.displayName = 'Quorvel.DesignSystem.FinalStepContext';
