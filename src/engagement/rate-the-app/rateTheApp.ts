import { createStore } from 'zustand/vanilla';

type Trigger = () => void;

const state = createStore(() => ({ isEligible: false, trigger: (() => {}) as Trigger }));

/** Connects good moments with the request for a rating. The server decides who may be asked, and only once. */
export const rateTheApp = {
  setIsEligible: (isEligible: boolean) => state.setState({ isEligible }),
  /** Called by the component that shows the request. */
  registerRateTheAppModalTrigger: (trigger: Trigger) => state.setState({ trigger }),
  attemptToDisplayTheRateTheAppModal() {
    const { isEligible, trigger } = state.getState();
    state.setState({ isEligible: false });
    if (isEligible) trigger();
  },
};
