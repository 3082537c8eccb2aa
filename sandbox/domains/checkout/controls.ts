import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'a receipt is printed after each checkout', { printReceipts: true }],
    ['world', 'Paris sells in the certified fiscal mode from now on', { fiscalActivation: true }],
    ['world', 'the bank refuses refunds to cards', { cardRefundsFail: true }],
    ['world', 'what a card terminal answers: approve, decline, silent', { terminal: 'decline' }],
    ['POST store-orders', 'somebody orders in the online store', { quantity: 2 }],
  ],
} satisfies Controls;
