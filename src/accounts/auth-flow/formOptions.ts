/** The field has the focus from the start, so an error on leaving it would move the button that is being pressed. */
export const QUIET_ON_BLUR = { validateOnBlur: false };

/** Each screen asks for one thing and replaces the previous one, whose focus would otherwise be lost. */
export const ONLY_FIELD = { autoFocus: true };
