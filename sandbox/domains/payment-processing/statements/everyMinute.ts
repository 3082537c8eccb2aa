import { issueInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import type { Business } from '#sandbox/model/business.ts';
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import type { World } from '#sandbox/world/World.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { describePayment, totalOf } from './businessInvoices.ts';

const ISSUED_ON_DAY = 3;
const MORNING = 9;

/** Sends the invoice of the last month to the owner. */
function sendInvoice(world: World, business: Business) {
  const { tables, appOrigin } = world;
  const issued = () => tables.platformInvoicesOf(business.id);
  const now = world.clock.now().toZonedDateTimeISO(business.timeZone);
  const { year, month } = now.subtract({ months: 1 });
  const isDue = now.day >= ISSUED_ON_DAY && now.hour >= MORNING;
  if (!isDue || issued().some((one) => one.year === year && one.month === month)) return;
  issueInvoices(world, business);
  const invoice = issued().find((one) => one.year === year && one.month === month);
  const owner = tables
    .employeesOf(business.id)
    .find(({ roleId, deletedAt }) => roleId === 'owner' && !deletedAt);
  if (!invoice?.items.length || !owner?.email) return;
  world.send(owner, (words) => ({
    kind: 'email',
    to: owner.email,
    subject: words.say(
      'Your invoice for $1: $2',
      words.month(year, month),
      words.money(totalOf(invoice), invoice.currencyCode),
    ),
    text: [
      ...describePayment(invoice, words),
      words.say('You’ll find everything here: $1', `${appOrigin}${BILLING_PATHS.INVOICES}`),
    ].join(' '),
  }));
}

/** The demo salons’ invoices wait until somebody opens them: their whole past would have to be worked out at once. */
export const keepInvoicing = everyMinute((world) => {
  for (const business of world.tables.businesses.where(({ signedUpOn }) => signedUpOn !== undefined))
    world.alone(() => sendInvoice(world, business));
});
