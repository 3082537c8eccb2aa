/*
 * Checks that a voice's gradient follows from its place among the voices of its gender.
 */
import { expect, test } from 'vitest';
import { getGradientSrc, getGradientSrcByVoiceId, gradientAt } from './voiceGradients.ts';

const named = (...ids: string[]) => ids.map((externalVoiceId) => ({ externalVoiceId }));
/**
 * "e" is the third male voice: index 2 plus half of eight gradients gives 6.
 */
const voices = { female: named('a', 'b'), male: named('c', 'd', 'e') };

test.each([
  ['b', 1],
  ['e', 6],
  ['unknown', 0],
])('the voice "%s" has the gradient %i', (voiceId, index) =>
  expect(getGradientSrcByVoiceId(voices, voiceId)).toBe(gradientAt(index)),
);

// 5 + 4 = 9, and 9 % 8 = 1.
test('after the last gradient comes the first', () => expect(getGradientSrc(5, 'male')).toBe(gradientAt(1)));
