/*
 * Declares checkout's entries for the sandbox controls: four change settings of the world and one
 * posts a store order, each with a label and preset values.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'a receipt is printed after each checkout', { printReceipts: true }],
    ['world', 'from now on, the Paris salon sells in certified fiscal mode', { fiscalActivation: true }],
    ['world', 'the bank declines refunds to cards', { cardRefundsFail: true }],
    ['world', 'what a card terminal answers: approve, decline, silent', { terminal: 'decline' }],
    ['POST store-orders', 'someone orders from the online store', { quantity: 2 }],
  ],
} satisfies Controls;
