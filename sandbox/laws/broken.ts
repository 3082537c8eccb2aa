/**
 * Laws that don't hold yet, each with what breaks it. They are shown, but fail no run. Whoever mends the fault takes the
 * law off the list.
 */
export const BROKEN: Record<string, string> = {
  // Team
  'what is earned is paid or still offered':
    'A self-employed colleague’s commission that is paid before the client pays by card is in their wallet once more.',
};
