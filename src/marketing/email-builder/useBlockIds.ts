import { useShallow } from 'zustand/react/shallow';
import { useAppState } from './EmailBuilderProvider.tsx';

/** The blocks' ids in their order. The list stays the same object until that changes, so typing redraws nothing. */
export const useBlockIds = () => useAppState(useShallow(({ blocks }) => blocks.map(({ id }) => id)));
