/** Keys whose conversation has come to exist: what was kept under "new:" is found under both from then on. */
export type MovedKeys = Readonly<Record<string, string>>;

export const currentKey = (moved: MovedKeys, key: string) => moved[key] ?? key;
