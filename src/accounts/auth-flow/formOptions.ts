/** The field has the focus from the start. An error on leaving it would push the pressed button from under the finger. */
export const QUIET_ON_BLUR = { validateOnBlur: false };

/** Each screen asks for one thing and takes the place of the last, whose focus would otherwise be lost. */
export const ONLY_FIELD = { autoFocus: true };
