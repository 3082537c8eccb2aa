/**
 * Laws that don't hold yet, each with what breaks it. They are shown, but fail no run. Whoever mends the fault takes the
 * law off the list.
 */
export const BROKEN: Record<string, string> = {};
