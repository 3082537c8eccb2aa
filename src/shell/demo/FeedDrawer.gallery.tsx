/** Adds the entry to the gallery's list; its page and drawer are in module.ts. */
export default {};
