/*
 * Puts mainGraphqlClient around a view for the urql hooks inside it. Call it at module level: each
 * call makes a new component type, which React would remount.
 */
import type { ComponentType } from 'react';
import { Provider } from 'urql';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';

export function withMainGraphqlClient<Props extends object>(View: ComponentType<Props>) {
  return function WithMainGraphqlClient(props: Props) {
    return (
      <Provider value={mainGraphqlClient}>
        <View {...props} />
      </Provider>
    );
  };
}
