/** The file types that a picture picker accepts. */
export const ACCEPTED_TYPES = 'image/*';
