import type { RefObject } from 'react';

/** The ref of a trigger. Its type fits any element that the caller renders. */
export type TriggerRef = RefObject<never>;
