/*
 * Offers the review command with a five-star example.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [['POST reviews', 'a client rates their last visit', { rating: 5, text: 'Lovely, as always.' }]],
} satisfies Controls;
