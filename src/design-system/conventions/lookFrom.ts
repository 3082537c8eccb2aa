import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';

/** The class for a component's look, depending on its options. Each combination is computed once. */
export function lookFrom<Options extends object>(toStyle: (options: Options) => StyleObject) {
  const known = new Map<string, string>();
  return (options: Options): string => {
    const key = JSON.stringify(options);
    let className = known.get(key);
    if (className === undefined) known.set(key, (className = recipe({ base: toStyle(options) })()));
    return className;
  };
}
