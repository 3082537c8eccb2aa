import { mailInvoice } from '#sandbox/engines/platform/invoiceMail.ts';
import { payOpenInvoices } from '#sandbox/engines/platform/payInvoices.ts';
import { issueInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import type { Business } from '#sandbox/model/business.ts';
import { everyMinute } from '#sandbox/world/everyMinute.ts';
import type { World } from '#sandbox/world/World.ts';

const ISSUED_ON_DAY = 3;
const MORNING = 9;

/** Sends the invoice of the last month to the owner, who may have opened it in the app before. */
function sendInvoice(world: World, business: Business) {
  const now = world.clock.now().toZonedDateTimeISO(business.timeZone);
  const { year, month } = now.subtract({ months: 1 });
  if (now.day < ISSUED_ON_DAY || now.hour < MORNING) return;
  const findInvoice = () =>
    world.tables.platformInvoicesOf(business.id).find((one) => one.year === year && one.month === month);
  if (!findInvoice()) issueInvoices(world, business);
  const invoice = findInvoice();
  if (invoice && !invoice.isMailed) mailInvoice(world, invoice);
}

/** The demo salons’ invoices wait until somebody opens them: their whole past would have to be worked out at once. */
export const keepInvoicing = everyMinute((world) => {
  for (const business of world.tables.businesses.where(({ signedUpOn }) => signedUpOn !== undefined))
    world.alone(() => {
      // A wallet may have had too little until now.
      payOpenInvoices(world, business.id);
      sendInvoice(world, business);
    });
});
