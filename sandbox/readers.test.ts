// Everybody reads their own language, whatever that of the person who presses the button.
import { expect, test } from 'vitest';
import { writeText } from '#sandbox/documents/Document.ts';
import ownAccount from '#sandbox/domains/accounts/own-account/rest.ts';
import { sendPinLink } from '#sandbox/engines/access/pinLinks.ts';
import { tellOwner } from '#sandbox/domains/accounts/requests-to-join/requestsToJoin.ts';
import { receiptOf, voucherPaperOf } from '#sandbox/engines/sales/receipt.ts';
import soldMemberships from '#sandbox/domains/checkout/sold-memberships/rest.ts';
import loyalty from '#sandbox/domains/clients/loyalty/graphql.ts';
import { sendLink } from '#sandbox/engines/conversations/sendLink.ts';
import { bookOnline } from '#sandbox/domains/marketing/public-site/bookOnline.ts';
import { awaitSending } from '#sandbox/domains/marketing/submitting/submit.ts';
import { askForGoogleReview, changeIntegrations } from '#sandbox/engines/messages/marketingIntegrations.ts';
import { saveAgreement } from '#sandbox/engines/wallets/agreements.ts';
import { requestBankDetails } from '#sandbox/engines/wages/payMethods.ts';
import { mailLink } from '#sandbox/engines/access/accountTokens.ts';
import { sendCode } from '#sandbox/engines/access/oneTimeCodes.ts';
import { textClient } from '#sandbox/engines/payments/charges.ts';
import { startRun } from '#sandbox/engines/access/twoFactor.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Builds a salon where everybody who reads has one language and the request that sets things off
 * asks for another. The right text can then come only from the reader's settings.
 */
function openSalon(language: string, pressedIn: string) {
  // The random id gives each salon a world of its own. Visits to the same address share it, which
  // is what ask relies on.
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, { 'accept-language': pressedIn });
  const { world, tables, workspace } = visit;
  // A fixed time keeps the dates below meaningful, such as the booking in April, which has to lie
  // ahead.
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  // This includes the person who makes the visit, so the header is the one place where the other
  // language appears.
  for (const { id } of tables.accounts.all()) tables.accounts.change(id, { localeCode: language });
  tables.businesses.change(workspace.id, { teamLanguage: language });
  // It needs a voucher as well, because the receipt and the voucher on paper are both made from
  // this sale.
  const sale = tables.sales.find(
    ({ businessId, id }) => businessId === workspace.id && tables.vouchersOfSale(id).length > 0,
  )!;
  // An active membership can be paused, and its client needs an email address for the news of it
  // to go anywhere.
  const membership = tables
    .membershipsOf(workspace.id)
    .find(({ status, clientId }) => status === 'ACTIVE' && tables.clients.need(clientId).email)!;
  // Found through an order, since askToPay needs one of this client's orders, and with a mobile
  // number for the texts. The changed record is kept, so that later uses see the new address and
  // language.
  const client = tables.clients.change(
    tables.orders.find(
      ({ businessId, clientId }) =>
        businessId === workspace.id && Boolean(tables.clients.get(clientId)?.mobileNumber),
    )!.clientId!,
    { languageCode: language, email: 'ida@example.com' },
  );
  // A sale may have no client, which is skipped. The two may also be the same person; setting the
  // language twice does no harm.
  for (const id of [sale.clientId, membership.clientId])
    if (id) tables.clients.change(id, { languageCode: language });
  // Somebody other than the owner, with an address for the mails about PIN, pay and agreement.
  const { id: colleagueId } = tables
    .employeesOf(workspace.id)
    .find(({ roleId, email }) => roleId !== 'owner' && email)!;
  // Without an account: the team's language decides.
  const colleague = tables.employees.change(colleagueId, { accountId: null });
  // sendPinLink gets a colleague whose PIN exists and is enabled.
  tables.pins.add({ id: colleagueId, businessId: workspace.id, pin: '1234', enabled: true });
  // Some cases call a route's handler directly, without a server to fill in the parts of the path
  // and the body. This makes a new visit to the same world, in the same wrong language, and adds
  // both by hand.
  const ask = (params: Record<string, string>, body?: object) =>
    Object.assign(new Visit(address, { 'accept-language': pressedIn }), { params, body });
  return { visit, world, tables, workspace, sale, membership, client, colleague, ask };
}

type Salon = ReturnType<typeof openSalon>;

/**
 * The order counts: the first salon reads English and the second German, like the two expected
 * texts of each case. Both are built once and shared by all cases, so changes such as an added
 * conversation stay for the cases that follow.
 */
const SALONS = [openSalon('en-GB', 'de-DE'), openSalon('de-DE', 'en-GB')] as const;

/**
 * Charge and payment get the same id, which ties the phone number to the payment. The type of
 * payment decides between a link and a code. The cast is needed because just a few fields of a
 * Payment are filled in.
 */
function askToPay({ visit, tables, workspace, client }: Salon, paymentMethodType: string) {
  const order = tables.orders.find(({ clientId }) => clientId === client.id)!;
  const id = crypto.randomUUID();
  tables.charges.add({ id, token: id, phoneNumber: client.mobileNumber });
  const payment = { id, orderId: order.id, businessId: workspace.id, amount: '38.00', paymentMethodType };
  textClient(authorOf(visit), payment as Payment);
}

/**
 * Makes a campaign fail at the time of sending and not earlier. With the clock at 11:38 it is due
 * at 11:39; its voucher is deleted while it waits, and the clock then moves to 11:40, past the
 * moment when it should go out.
 */
function holdBackCampaign({ world, tables, workspace, colleague }: Salon) {
  const [voucher] = tables.voucherTemplates.where(({ businessId }) => businessId === workspace.id);
  const scheduledAt = world.clock.now().add({ minutes: 1 }).toString();
  // An existing campaign supplies the remaining fields. The colleague is its creator and has no
  // account, so the team's language applies.
  const campaign = tables.campaigns.add({
    ...tables.campaignsOf(workspace.id)[0]!,
    id: 'waiting',
    state: 'submitted',
    scheduledAt,
    approvedAt: scheduledAt,
    createdById: colleague.id,
    campaignType: 'voucher',
    voucher: { voucherTemplateIds: [voucher!.id] },
  });
  // This has to come before the clock moves, or nothing would be waiting when the time is reached.
  awaitSending(world, campaign);
  // Deleted after the campaign has been accepted, so the missing voucher is met at sending.
  tables.voucherTemplates.change(voucher!.id, { deletedAt: scheduledAt });
  world.clock.advance(Temporal.Duration.from({ minutes: 2 }));
}

/**
 * Books as a guest for whom there is no client yet. The text that is looked for speaks about Bo,
 * so its reader is the salon and not the guest.
 */
function bookFringe({ visit, tables, workspace }: Salon) {
  const location = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const outcome = bookOnline(visit, {
    location,
    levels: [tables.pricingLevels.find(({ name }) => name === 'Fringe trim')!],
    employeeId: null,
    people: 1,
    date: '2026-04-16',
    start: toSeconds('10:00:00'),
    channel: 'book_now_link',
    guest: { firstName: 'Bo', lastName: '', email: 'bo@example.com', mobileNumber: '' },
    note: '',
    key: 'bo',
  });
  // A refused booking fails here with its outcome, and not later as a text that can't be found.
  expect(outcome).toHaveProperty('appointment');
}

// Each row holds a name, the cause, and the English and German words to look for. A cause either
// returns the text itself or leaves messages in the outbox.
test.each<[string, (salon: Salon) => unknown, string, string]>([
  [
    'a link to pay',
    (salon) => askToPay(salon, 'PAY_BY_LINK'),
    'Pay £38.00 to',
    'Bitte zahlen Sie 38,00 £ an',
  ],
  [
    'a code to pay',
    (salon) => askToPay(salon, 'QUORVEL_PAY'),
    'is your code to pay £38.00',
    'ist Ihr Code, um 38,00 £',
  ],
  [
    'changed points',
    ({ visit, client }) => {
      // The address to notify is the client's own, whose language was set in openSalon.
      const input = {
        customerId: client.id,
        adjustmentType: 'ADD_AMOUNT',
        amount: 5,
        notificationEmail: client.email,
      };
      // The resolver is called as a plain function. It gets null for the parent and a cast input,
      // since there is no GraphQL server around it.
      return loyalty.Mutation.Loyalty_adjustCustomerPoints(null as never, { input } as never, visit);
    },
    'we’ve added 5 points',
    'wir haben Ihnen 5 Punkte gutgeschrieben',
  ],
  [
    'a paused membership',
    ({ ask, membership }) =>
      soldMemberships.routes['POST /paid-plan-instances/:id/pause']!(ask({ id: membership.id }, {})),
    'membership has been paused by',
    'Ihre Mitgliedschaft',
  ],
  [
    'a link to the conversation',
    ({ world, tables, workspace, client }) => {
      // A copy of any conversation under a new id, marked as not sent and without a link, so that
      // this link counts as the first.
      const [any] = tables.conversations.where(({ businessId }) => businessId === workspace.id);
      const conversation = { ...any!, id: 'new', clientId: client.id, sentTo: null, isLinkSent: false };
      sendLink(world, tables.conversations.add(conversation));
    },
    'Continue our conversation here',
    'Hier geht unser Gespräch weiter',
  ],
  [
    'a review on Google',
    ({ world, tables, workspace, client }) => {
      // The review gets five stars and the minimum is one, so the rating can't be what keeps the
      // question from going out.
      changeIntegrations(world, workspace.id, { googleRatingBoost: { isEnabled: true, minRating: 1 } });
      askForGoogleReview(world, { ...tables.reviews.all()[0]!, rating: 5 }, client);
    },
    'Would you review us on Google, too?',
    'Bewerten Sie uns auch auf Google?',
  ],
  ['a receipt', ({ visit, sale }) => writeText(receiptOf(visit, sale)), 'Subtotal', 'Zwischensumme'],
  [
    'a voucher on paper',
    ({ visit, tables, sale }) =>
      writeText(voucherPaperOf(visit, sale, tables.vouchersOfSale(sale.id), '', '')),
    'Voucher code',
    'Gutscheincode',
  ],
  [
    'a code to sign in',
    ({ world, visit }) => void sendCode(world, visit.person, 'flow', 'SMS'),
    'is your Quorvel verification code',
    'ist Ihr Bestätigungscode',
  ],
  [
    'a link to sign in',
    ({ visit }) => void mailLink(visit, 'magic-link', visit.person, visit.person.email),
    'Sign in to Quorvel',
    'Melden Sie sich bei Quorvel an',
  ],
  ['an online booking', bookFringe, 'Bo has booked online', 'Bo hat online gebucht'],
  [
    'a PIN',
    ({ visit, colleague }) => sendPinLink(visit, colleague),
    'to see your PIN code',
    'um Ihre PIN zu sehen',
  ],
  [
    'bank details',
    ({ visit, colleague }) => requestBankDetails(visit, colleague.id),
    'needs your bank details',
    'braucht Ihre Bankverbindung',
  ],
  [
    'an agreement',
    ({ visit, colleague }) =>
      saveAgreement(visit, colleague, {
        active: true,
        terms: {
          merchantIssuesInvoices: true,
          merchantPaysPaymentFees: true,
          merchantPaysNewClientFees: true,
          newClientFeePercentage: 20,
        },
      }),
    'Your agreement with',
    'Ihre Vereinbarung mit',
  ],
  [
    'a request to join',
    ({ visit, tables, workspace }) =>
      tellOwner(
        visit,
        { ...tables.joinRequests.all()[0]!, businessId: workspace.id, message: 'Hi' },
        visit.person,
      ),
    'Someone would like to join your team',
    'Jemand möchte Ihrem Team beitreten',
  ],
  [
    'a change to one’s account',
    ({ ask, world, tables, visit }) => {
      // A change of address carries the token of a two-factor run. The run is marked as succeeded
      // directly in the table, which saves entering a code.
      const { id, token: twoFactorRunToken } = startRun(world, visit.person);
      tables.twoFactorRuns.change(id, { state: 'SUCCEEDED' });
      const attributes = { email: 'new@example.com', twoFactorRunToken };
      return ownAccount.routes['POST /profile-update-requests']!(ask({}, { data: { attributes } }));
    },
    'Your email address is about to change',
    'Ihre E-Mail-Adresse wird geändert',
  ],
  [
    'a campaign that wasn’t sent',
    holdBackCampaign,
    'Your campaign wasn’t sent',
    'Ihre Kampagne wurde nicht gesendet',
  ],
])('%s is in the reader’s language', async (_, cause, ...expected) => {
  // The index picks both the salon and its expected text: 0 is English, 1 is German.
  for (const [index, salon] of SALONS.entries()) {
    // The outbox is shared with the earlier cases, so its length is noted and just what is added
    // after it gets read.
    const sent = salon.world.outbox.length;
    // A returned string is taken for the paper itself. The two sign-in cases put void before their
    // call, so that whatever it returns isn't mistaken for one.
    const paper = await cause(salon);
    const texts = salon.world.outbox.slice(sent).map(({ subject, text }) => `${subject}\n${text}`);
    const read = typeof paper === 'string' ? paper : texts.join('\n');
    // Formatted amounts may hold a non-breaking space, as in the German "38,00 £", while the
    // expected texts are typed with ordinary ones.
    expect(read.replaceAll('\u00A0', ' ')).toContain(expected[index]);
    // With two texts, 1 - index is the other language: 1 for the English salon, 0 for the German
    // one. It catches a message that mixes both.
    expect(read).not.toContain(expected[1 - index]);
  }
});
