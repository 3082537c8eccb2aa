/** Adds the entry to the gallery's list; its pages are in module.ts. */
export default {};
