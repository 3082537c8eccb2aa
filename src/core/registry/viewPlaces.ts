import { createContext, type ReactNode } from 'react';

/**
 * What happens when a view's code doesn't load. `bounded`: the surrounding boundary shows the message and the ways out.
 * `aside`: the same, and the person is told at once. `inside`: the view is part of one that has loaded, which stays.
 */
export const ViewPlaceContext = createContext<'bounded' | 'aside' | 'inside'>('bounded');

/** Renders the replacement for a missing part. Its look comes from the design system. */
export type DrawMissingPart = (error: unknown, onRetry: () => void) => ReactNode;

export const MissingPartContext = createContext<DrawMissingPart | undefined>(undefined);
