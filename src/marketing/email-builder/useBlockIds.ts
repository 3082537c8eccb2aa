import { useShallow } from 'zustand/react/shallow';
import { useAppState } from './EmailBuilderProvider.tsx';

/** In their order. The same list as long as that is: a letter that is typed changes nothing here. */
export const useBlockIds = () => useAppState(useShallow(({ blocks }) => blocks.map(({ id }) => id)));
