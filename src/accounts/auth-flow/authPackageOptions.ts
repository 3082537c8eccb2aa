/** Settings for all pages before the session, such as which screens are switched on. */
export const authPackageOptions: Record<string, unknown> = {};

export const setAuthPackageOptions = (options: Record<string, unknown>) =>
  void Object.assign(authPackageOptions, options);
