// A payment for which the phone was asked to read a card, and has given no answer. The card may have been charged, so
// this outlives a reload.
import * as v from 'valibot';
import { createStore } from 'zustand/vanilla';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

const KEY = STORAGE_KEYS.tapToPayUnansweredPayments;
const SHAPE = v.array(
  v.object({ paymentId: v.string(), orderId: v.string(), amount: v.string(), isAskedAgain: v.boolean() }),
);
type UnansweredPayment = v.InferOutput<typeof SHAPE>[number];

/** Of the sales without an answer, only the latest are kept. */
const LONGEST_LIST = 20;

export const unansweredPayments = createStore<{ payments: readonly UnansweredPayment[] }>(() => ({
  payments: readStoredJson(KEY, SHAPE) ?? [],
}));

const others = (paymentId: string) =>
  unansweredPayments.getState().payments.filter((payment) => payment.paymentId !== paymentId);

function store(payments: readonly UnansweredPayment[]) {
  if (payments.length) safeLocalStorage.set(KEY, JSON.stringify(payments));
  else safeLocalStorage.remove(KEY);
  unansweredPayments.setState({ payments });
}

export const isUnanswered = (paymentId: string) =>
  unansweredPayments.getState().payments.some((payment) => payment.paymentId === paymentId);

export const noteUnanswered = (payment: UnansweredPayment) =>
  store([...others(payment.paymentId), payment].slice(-LONGEST_LIST));

export const noteAnswered = (paymentId: string) => store(others(paymentId));
