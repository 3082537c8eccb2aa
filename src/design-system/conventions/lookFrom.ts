import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';

/** The class of a component's look that follows from its options. Each combination is worked out once. */
export function lookFrom<Options extends object>(toStyle: (options: Options) => StyleObject) {
  const known = new Map<string, string>();
  return (options: Options): string => {
    const key = JSON.stringify(options);
    let className = known.get(key);
    if (className === undefined) known.set(key, (className = recipe({ base: toStyle(options) })()));
    return className;
  };
}
