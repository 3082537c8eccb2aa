import type { ComponentType } from 'react';
import { getDisplayName } from './getDisplayName.ts';

/** Renders a component with exactly the properties that the function returns. */
export const MapProps =
  <Outer extends object, Inner extends object>(mapProps: (props: Outer) => Inner) =>
  (View: ComponentType<Inner>) => {
    const Mapped = (props: Outer) => <View {...mapProps(props)} />;
    Mapped.displayName = `MapProps(${getDisplayName(View as ComponentType<never>)})`;
    return Mapped;
  };

/** `omitProps(['isHover'])(Image)`: the component without the properties that it wouldn't know. */
export const omitProps = (names: readonly string[]) =>
  MapProps((props: Record<string, unknown>): Record<string, unknown> =>
    Object.fromEntries(Object.entries(props).filter(([name]) => !names.includes(name))),
  );
