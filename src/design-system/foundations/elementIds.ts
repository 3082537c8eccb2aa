const idWith = (prefix: string) => (id?: string) => (id ? `${prefix}-${id}` : undefined);

// The ids that connect a control to its texts, each derived from the control's own id.
export const labelId = idWith('label');
export const descriptionId = idWith('description');
export const buttonId = idWith('button');
export const anchorId = idWith('anchor');
export const errorId = idWith('error');
export const inputId = idWith('input');

/** A form that fails its checks scrolls to the first element with this class. */
export const FIELD_ERROR_CLASS = 'hasError';
