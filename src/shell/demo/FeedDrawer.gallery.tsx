/** Puts the entry into the gallery's list; its page and its drawer stand in module.ts. */
export default {};
