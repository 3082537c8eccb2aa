/** For the message of a failure: behind a modal layer nobody can press its buttons, so they aren't offered. */
export const onlyInReach = { '&:is([inert] *) button': { visibility: 'hidden' } } as const;
