const part = (name: string) => (id?: string) => (id ? `${id}-${name}` : undefined);

// They derive the ids of a field's parts from its id, and their test ids from its `qaType`.
export const fieldLabelId = part('label');
export const fieldStatusMessageId = part('status-message');
export const fieldDescriptionId = part('description');
export const fieldCounterId = part('counter');

/** "12/50"; empty without a maximum. */
export const counterText = (value: string | undefined, maximum?: number) =>
  maximum === undefined ? '' : `${value?.length ?? 0}/${maximum}`;
