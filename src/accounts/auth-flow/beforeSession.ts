/** For GraphQL calls whose 401 must not redirect, so that the page and any typed text stay. */
export const BEFORE_SESSION = { noRedirectOnUnauthorized: true } as const;
