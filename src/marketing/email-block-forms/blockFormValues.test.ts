/*
 * Checks both directions between a block and its form: sizes that match a preset give the preset's
 * name, and a chosen preset gives the sizes back.
 */
import { expect, test } from 'vitest';
import { createBlock } from '#src/marketing/email-builder/blockKinds.ts';
import { toBlockChanges, toFormValues } from './blockFormValues.ts';

const sized = (
  titleFontSize: string,
  bodyFontSize: string,
  buttonFontSize: string,
  footerFontSize: string,
) => ({
  titleFontSize,
  bodyFontSize,
  buttonFontSize,
  footerFontSize,
});

// The second row differs from the medium preset in the body size alone, 20px instead of 18px, and
// that is enough for no match.
test.each([
  ['the four sizes of a preset are that preset', sized('48px', '18px', '18px', '16px'), 'medium'],
  ['one other size is a size of its own', sized('48px', '20px', '18px', '16px'), ''],
])('%s', (_, sizes, preset) => expect(toFormValues(createBlock('deal', sizes)).metaFontSize).toBe(preset));

test('a preset sets all sizes, another change none', () => {
  const deal = createBlock('deal', sized('48px', '20px', '18px', '16px'));
  // The expected result has no metaFontSize, since that field exists only in the form and must not
  // end up in the block.
  expect(toBlockChanges(deal, { metaFontSize: 'large' })).toEqual(sized('64px', '24px', '24px', '18px'));
  expect(toBlockChanges(deal, { titleText: 'Spring' })).toEqual({ titleText: 'Spring' });
});

test('a referral has no footer', () =>
  expect(toBlockChanges(createBlock('referral'), { metaFontSize: 'small' })).toEqual({
    titleFontSize: '32px',
    bodyFontSize: '16px',
    buttonFontSize: '16px',
  }));
