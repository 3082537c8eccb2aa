import { createStore } from 'zustand/vanilla';

type Trigger = () => void;

const state = createStore(() => ({ isEligible: false, trigger: (() => {}) as Trigger }));

/** Where what went well meets the question for a rating. The server says who may be asked, and then once. */
export const rateTheApp = {
  setIsEligible: (isEligible: boolean) => state.setState({ isEligible }),
  /** The place that holds the question signs itself in. */
  registerRateTheAppModalTrigger: (trigger: Trigger) => state.setState({ trigger }),
  attemptToDisplayTheRateTheAppModal() {
    const { isEligible, trigger } = state.getState();
    state.setState({ isEligible: false });
    if (isEligible) trigger();
  },
};
