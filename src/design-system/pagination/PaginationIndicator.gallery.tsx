/*
 * Shows the indicator at step 2 of 5, with an English label.
 */
import { PaginationIndicator } from './PaginationIndicator.tsx';

const getAriaLabel = (current: number, total: number) => `Picture ${current} of ${total}`;

export default {
  Steps: () => <PaginationIndicator steps={5} currentStep={2} getAriaLabel={getAriaLabel} />,
};
