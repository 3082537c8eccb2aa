/** What a picker of pictures takes. */
export const ACCEPTED_TYPES = 'image/*';
