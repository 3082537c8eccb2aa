import { createStore } from 'zustand/vanilla';

/** The hint that is open; there is never more than one. */
export const hintOnTurn = createStore<{ hint?: object }>(() => ({}));

export const isHintOpen = () => hintOnTurn.getState().hint !== undefined;

export const endTurnOf = (hint: object) =>
  hintOnTurn.setState((state) => (state.hint === hint ? { hint: undefined } : state));
