/** A form that can't be sent scrolls to the first element with this class. */
export const FIELD_ERROR_CLASS = 'hasError';
