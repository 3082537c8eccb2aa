/*
 * Gives the core hook a second name without changing its behaviour.
 */
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';

export const useDSMountedRef = useIsMountedRef;
