/** A random UUID. */
export const generateId = (): string => crypto.randomUUID();
