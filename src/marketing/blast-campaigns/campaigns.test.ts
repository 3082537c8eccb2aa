/*
 * Checks the small pure rules behind the campaign pages: labels, page sizes, the choice of wizard,
 * campaign types, entry state and follow-ups. Nothing is rendered and no server is called; each
 * case passes plain values and compares the result.
 */
import { expect, test } from 'vitest';
import {
  getCampaignTypeOptions,
  normaliseCampaignType,
} from '#src/marketing/campaign-wizard/campaignTypes.ts';
import { CampaignLocationStateBuilder } from '#src/marketing/campaign-wizard/campaignEntryState.ts';
import { getUpsellingType } from '#src/marketing/follow-ups/followUps.ts';
import { getAudienceLabel, getCampaignChannelLabel } from './campaignWords.ts';
import { itemsOnPage } from './pages.ts';
import { getCampaignWizardKind } from './wizardKinds.ts';

// The last row shows that an unknown channel gives an empty label and doesn't throw.
test.each([
  ['sms', true, 'draft', 'SMS'],
  ['email', true, 'draft', 'Multichannel'],
  ['email', true, 'completed', 'Multichannel - Email'],
  ['email', false, 'completed', 'Email'],
  ['pigeon', false, 'draft', ''],
])('%s, over both channels: %s, %s: "%s"', (channel, isMultichannel, status, label) =>
  expect(getCampaignChannelLabel(channel, isMultichannel, status)).toBe(label),
);

// Pages count from 0, so number 2 is the last of three. With 25 campaigns it holds 25 % 10 = 5
// rows; with 30 the remainder is 0, which has to mean a full page of 10.
test.each([
  [3, 0, 25, 10],
  [3, 2, 25, 5],
  [3, 2, 30, 10],
])('of %i pages, number %i of %i campaigns has %i rows', (pages, page, total, rows) =>
  expect(itemsOnPage(pages, page, 10, total)).toBe(rows),
);

// The cast gets a value past the type checker that the types forbid but a server could send.
test('an unknown channel has no wizard, and an unknown audience no name', () => {
  expect(() => getCampaignWizardKind({ channel: 'pigeon' as 'sms', multichannelSupport: false })).toThrow(
    'Unknown channel: pigeon',
  );
  expect(getAudienceLabel('everybody')).toBe('');
});

test('a text message offers vouchers only where there are some', () => {
  const titles = (hasVouchers: boolean) => getCampaignTypeOptions(hasVouchers).map(({ title }) => title);
  expect(titles(false)).toEqual(['Quick update', 'Special offer']);
  expect(titles(true)).toEqual(['Quick update', 'Special offer', 'Voucher']);
  expect(normaliseCampaignType('email-composer')).toBe('quick-update');
});

test('the wishes for a new campaign are written into the state that is given', () => {
  const state = { redirectFrom: '/clients' };
  // toBe compares identity: the builder has to hand back the very object it was given, not a copy.
  expect(CampaignLocationStateBuilder.instance(state).withSegmentId('7').build()).toBe(state);
  expect(state).toEqual({ redirectFrom: '/clients', segmentId: '7' });
  expect(CampaignLocationStateBuilder.instance().build()).toEqual({});
  // Leaving the state out starts from an empty object, but an explicit null is refused.
  expect(() => CampaignLocationStateBuilder.instance(null)).toThrow('Location state is not defined');
});

// The first two rows fix the limit: a reach of 100 gets the wizard, 99 the banner. An unknown
// reach counts as too small, and an unknown action gives undefined.
test.each([
  ['create-sms-campaign', 100, 'wizard'],
  ['create-sms-campaign', 99, 'banner'],
  ['create-sms-campaign', undefined, 'banner'],
  ['resend-campaign', 1000, 'banner'],
  ['send-a-pigeon', 1000, undefined],
])('%s with a reach of %s is offered as %s', (action, potentialReach, type) =>
  expect(getUpsellingType({ action, potentialReach })).toBe(type),
);
