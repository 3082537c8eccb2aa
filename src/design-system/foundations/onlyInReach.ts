/** For buttons in an error message: behind a modal layer nobody can press them, so they are hidden. */
export const onlyInReach = { '&:is([inert] *) button': { visibility: 'hidden' } } as const;
