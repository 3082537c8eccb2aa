import { createContext, type ReactNode } from 'react';

/**
 * What becomes of a view whose code doesn't come. `bounded`: the boundary round it has the words and the ways out.
 * `aside`: the same, and the person is told at once. `inside`: it stands in a view that has arrived, which stays.
 */
export const ViewPlaceContext = createContext<'bounded' | 'aside' | 'inside'>('bounded');

/** Draws what stands in the place of a missing part. Its look comes from a floor above. */
export type DrawMissingPart = (error: unknown, onRetry: () => void) => ReactNode;

export const MissingPartContext = createContext<DrawMissingPart | undefined>(undefined);
