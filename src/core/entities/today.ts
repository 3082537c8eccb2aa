import { useSelector } from 'react-redux';
import { store } from '#src/core/store/store.ts';
import { providerSelectors } from './providerSelectors.ts';

/** The day that it is now where the business is. */
export const useToday = (): Temporal.PlainDate =>
  useSelector(providerSelectors.providerMoment)().toPlainDate();

/** The same outside views. */
export const businessToday = (): Temporal.PlainDate =>
  providerSelectors.providerMoment(store.getState())().toPlainDate();
