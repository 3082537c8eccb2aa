/**
 * Returns a random UUID; browsers offer this only in secure contexts.
 */
export const generateId = (): string => crypto.randomUUID();
