import type { ComponentType } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import type { StoreState } from './store.ts';

/** Passes values from the store to a view as properties: `connectToStore((state, { id }) => ({ ... }))(View)`. */
export const connectToStore =
  <Own extends object, Mapped extends object>(mapToProps: (state: StoreState, own: Own) => Mapped) =>
  (View: ComponentType<Own & Mapped>) =>
    function Connected(own: Own) {
      const mapped = useSelector((state: StoreState) => mapToProps(state, own), shallowEqual);
      return <View {...own} {...mapped} />;
    };
