/** Turns any callback into what `onAction` and its kin expect. A promise that the callback returns keeps the control busy. */
export function toActionHandler<Args extends unknown[]>(callback: (...args: Args) => unknown) {
  return async (...args: Args): Promise<void> => {
    await callback(...args);
  };
}
