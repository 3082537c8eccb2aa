import type { RefObject } from 'react';

/** The reference of a trigger. It fits whatever element the caller makes of it. */
export type TriggerRef = RefObject<never>;
