/** For GraphQL calls whose 401 must leave the page, and what was typed, where it is. */
export const BEFORE_SESSION = { noRedirectOnUnauthorized: true } as const;
