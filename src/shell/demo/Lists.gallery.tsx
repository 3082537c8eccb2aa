/** Puts the entry into the gallery's list; its pages stand in module.ts. */
export default {};
