import type { ComponentType } from 'react';
import { useFlag } from './useFlag.ts';

/** Hands a flag's value to a component that can't use hooks: `WithUnleashFlag({ flagName, propName: 'isOn' })(View)`. */
export const WithUnleashFlag =
  <Name extends string>({ flagName, propName }: { flagName: string; propName: Name }) =>
  <Props extends Record<Name, boolean>>(View: ComponentType<Props>) => {
    function WithFlag(props: Omit<Props, Name>) {
      return <View {...({ ...props, [propName]: useFlag(flagName) } as unknown as Props)} />;
    }
    WithFlag.displayName = `WithUnleashFlag(${View.displayName ?? (View.name || 'Component')})`;
    return WithFlag;
  };
