/** Whole thousandths add up exactly; some currencies have them. */
export const MINOR_UNITS = 1000;
export const minorOf = (amount: string | number) => Math.round(Number(amount) * MINOR_UNITS);
