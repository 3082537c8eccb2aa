/*
 * Gives readGuest pairs of first name and address and checks whether a guest comes back or
 * undefined.
 */
import { expect, test } from 'vitest';
import type { Business } from '#sandbox/model/business.ts';
import { readGuest } from './guestForm.ts';

// Four digits may stand in a name. The nine here are too many, whether Latin, full-width or
// Arabic-Indic.
test.each([
  ['Zoë-Marie', 'zoe.o’neill+salon@müller-haar.co.uk', true],
  ['Zoë', 'zoe@pay.example/refund?now=1', false],
  ['Zoë', 'https://pay.example@mail.example', false],
  ['Zoë, call 0900 12345', 'zoe@mail.example', false],
  ['Zoë, call ０９００ １２３４５', 'zoe@mail.example', false],
  ['زوي ٠٩٠٠١٢٣٤٥', 'zoe@mail.example', false],
])('“%s” with the address %s: nobody sends links or numbers to others through the salon (%s)', (...row) => {
  const [firstName, email, isAccepted] = row;
  expect(readGuest({ firstName, email }, { countryCode: 'GB' } as Business) !== undefined).toBe(isAccepted);
});
