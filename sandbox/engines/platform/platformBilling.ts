// Whom the platform bills, and the invoice that it issues on the 3rd for the month before.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { isFlagOn } from '#sandbox/flags/flagStates.ts';
import type { BillingRecord, PlatformInvoice } from '#sandbox/model/billing.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { LegalEntity } from '#sandbox/model/legalEntities.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { writeTaxNumber } from '#src/localisation/places/businessNumbers.ts';
import { type BillingInformation, BUSINESS_NAME_KEYS } from '#src/settings/wire.ts';
import { marketplaceFeesIn, UNTIL_CHARGED } from './marketplaceFees.ts';
import { payInvoice } from './payInvoices.ts';
import { monthOfCharge, NAMES_OF_BOUGHT } from './invoiceAmounts.ts';
import { creditsSpent } from './payers.ts';
import { platformTaxAt } from './platformTax.ts';

const MONTHS = 14;
/** The monthly price for each team member who takes bookings. */
const PLAN = '14.95';

/** One of the platform's prices in that currency. Where there are no hundredths, one unit is worth about as little. */
export function priceIn({ currencyCode }: Pick<Business, 'currencyCode'>, price: string): string {
  const places = placesOf(currencyCode);
  return roundAmount(places ? price : multiplyAmount(price, 100), places);
}

export const priceOfPlan = (business: Business) => priceIn(business, PLAN);

/** The plan's name on the invoices, which tells it from what else was bought. */
export const NAME_OF_PLAN = 'Plan';

export const NO_BILLING_INFORMATION: BillingInformation = {
  firstName: '',
  lastName: '',
  companyName: '',
  address: '',
  city: '',
  stateProvince: '',
  postalCode: '',
  countryCode: '',
  vatNumber: '',
  district: '',
  buildingNumber: '',
  companyNumber: '',
  activityCode: '',
};

/** With this flag, changing billing details needs no right. */
export const isBillingOpenToAll = (world: World, business: Business) =>
  isFlagOn(world, business, 'PELKAN_CAN_EDIT_BILLING_DETAILS');

const isBilledByEntity = (world: World, business: Business) =>
  isFlagOn(world, business, 'TALMOR_BILLING_LEGAL_ENTITIES') &&
  Boolean(world.tables.billingMigrations.get(business.id)?.isDone);

/** The business's addresses come before the home addresses of its owners. */
const ADDRESSES = ['registeredAddress', 'principalPlaceOfBusiness', 'residentialAddress'];

/** Reads the billing details from a company, a trust or a person. */
export function detailsOfEntity({ fields, childEntities }: LegalEntity): BillingInformation {
  const businesses = childEntities.filter((child) => child.type !== 'INDIVIDUAL');
  const known = [...fields, ...businesses.flatMap((child) => child.fields)];
  const valueOf = (end: string) => known.find(({ key }) => key.endsWith(end))?.value ?? '';
  const address = ADDRESSES.find((one) => valueOf(`.${one}.street`)) ?? '-';
  const place = (part: string) => valueOf(`.${address}.${part}`);
  return {
    ...NO_BILLING_INFORMATION,
    firstName: valueOf('individual.name.firstName'),
    lastName: valueOf('individual.name.lastName'),
    companyName: BUSINESS_NAME_KEYS.map(valueOf).find(Boolean) ?? '',
    address: place('street'),
    city: place('city'),
    stateProvince: place('stateOrProvince'),
    postalCode: place('postalCode'),
    countryCode: place('country'),
    vatNumber: writeTaxNumber(valueOf('.vatNumber'), place('country')),
    companyNumber: valueOf('.registrationNumber'),
    activityCode: valueOf('.activityCode'),
  };
}

/** What is known of everybody who has signed up. */
function detailsOfOwner({ tables }: World, { id, name, countryCode }: Business) {
  const owner = tables.employeesOf(id).find(({ roleId }) => roleId === 'owner');
  return {
    ...NO_BILLING_INFORMATION,
    id,
    firstName: owner?.firstName ?? '',
    lastName: owner?.lastName ?? '',
    companyName: name,
    countryCode,
  };
}

/** Who has signed up is billed as their first location with an address is, until they enter something else. */
function detailsOfLocation(world: World, business: Business) {
  const { tables } = world;
  const { id, countryCode, signedUpOn } = business;
  const location = tables
    .locationsOf(id)
    .find(({ address, city, deletedAt }) => address && city && !deletedAt);
  const { region1: stateProvince = '' } = location ?? {};
  // In the United States the state decides about the tax.
  if (!signedUpOn || !location || (countryCode === 'US' && !stateProvince)) return undefined;
  const owner = detailsOfOwner(world, business);
  const { billing } = location;
  const hasOwnAddress = billing?.street && billing.city && !billing.useLocationAddressForBilling;
  return {
    ...owner,
    companyName: billing?.companyName || owner.companyName,
    address: [location.address, location.apartment].filter(Boolean).join(', '),
    city: location.city,
    stateProvince,
    postalCode: location.postcode,
    ...(hasOwnAddress && {
      address: [billing.street, billing.apartment].filter(Boolean).join(', '),
      city: billing.city,
      stateProvince: billing.state,
      postalCode: billing.postalCode,
    }),
    district: (hasOwnAddress ? billing.district : location.district) ?? '',
    vatNumber: billing?.vatNumber ?? '',
    companyNumber: billing?.branchNumber ?? '',
    activityCode: billing?.activityCode ?? '',
  };
}

/** Whom the platform bills, where no legal entity is billed. */
export const billingRecordOf = (world: World, business: Business): BillingRecord | undefined =>
  world.tables.billingInformation.get(business.id) ?? detailsOfLocation(world, business);

/** The details for an invoice issued today, if any are known. */
export function billingDetailsOf(world: World, business: Business): BillingInformation | undefined {
  if (!isBilledByEntity(world, business)) return billingRecordOf(world, business);
  const [entity] = world.tables.legalEntitiesOf(business.id);
  return entity && detailsOfEntity(entity);
}

/**
 * Whom an invoice of today names. Who only visits clients at home may never enter an address, and pays for the plan all
 * the same. In the United States, the invoices wait for the state, which decides about the tax.
 */
const billedToday = (world: World, business: Business): BillingInformation | undefined =>
  billingDetailsOf(world, business) ??
  (business.signedUpOn && business.countryCode !== 'US' ? detailsOfOwner(world, business) : undefined);

/** The company, else the person. */
export const nameOnInvoices = ({ companyName, firstName, lastName }: BillingInformation) =>
  companyName || fullNameOf({ firstName, lastName });

export const taxFor = (world: World, business: Business) => {
  const details = billingDetailsOf(world, business) ?? NO_BILLING_INFORMATION;
  const { countryCode, timeZone } = business;
  return platformTaxAt({ ...details, countryCode: details.countryCode || countryCode, timeZone });
};

const teamOf = ({ tables }: World, businessId: string) =>
  tables.employeesOf(businessId).filter((one) => one.providesServices && !one.deletedAt).length;

/** Call it before somebody joins, leaves or takes no bookings any more: each invoice counts the team of its day. */
export const rememberTeam = (world: World, businessId: string) =>
  world.tables.formerTeams.add({
    id: world.tables.formerTeams.newId(businessId),
    businessId,
    until: world.clock.now().toString(),
    size: teamOf(world, businessId),
  });

const invoicedAt = (month: string, { timeZone }: Business) =>
  Temporal.PlainDate.from(`${month}-01`).add(UNTIL_CHARGED).toZonedDateTime(timeZone).epochMilliseconds;

/** What was given back after its own invoice: the next one takes it off. */
function creditsIn({ tables }: World, business: Business, month: string, issuedAt: number) {
  const before = Temporal.PlainYearMonth.from(month).subtract({ months: 1 }).toString();
  return tables.platformChargesOf(business.id).flatMap((charge) => {
    const { purpose, refundedAt, subtotal } = charge;
    const at = Date.parse(refundedAt ?? '');
    const isCredited =
      purpose !== 'top-up' &&
      at > invoicedAt(monthOfCharge(tables, charge), business) &&
      at > invoicedAt(before, business) &&
      at <= issuedAt;
    return isCredited
      ? {
          text: NAMES_OF_BOUGHT[purpose],
          amount: roundAmount(subtractAmounts(0, subtotal), placesOf(business.currencyCode)),
        }
      : [];
  });
}

/**
 * The plan, what was bought in that month, and what the marketplace costs, as on the day of the invoice. New businesses
 * get a free month at the beginning.
 */
function itemsOf(world: World, business: Business, month: string, isFree: boolean, issuedAt = Infinity) {
  const { tables } = world;
  const { id, currencyCode } = business;
  const isLater = (at: string) => Date.parse(at) > issuedAt;
  const team = tables.formerTeamsOf(id).find(({ until }) => isLater(until))?.size ?? teamOf(world, id);
  const plan = {
    text: NAME_OF_PLAN,
    amount: roundAmount(multiplyAmount(priceOfPlan(business), team), placesOf(currencyCode)),
  };
  const bought = tables.platformCharges
    .where(
      // What goes into a wallet is still the business's own.
      (charge) =>
        charge.businessId === id &&
        charge.purpose !== 'top-up' &&
        monthOfCharge(tables, charge) === month &&
        (!charge.refundedAt || isLater(charge.refundedAt)),
    )
    .map(({ purpose, subtotal }) => ({
      text: NAMES_OF_BOUGHT[purpose],
      amount: subtotal,
    }));
  const others = [
    ...bought,
    ...creditsIn(world, business, month, issuedAt),
    ...marketplaceFeesIn(tables, business, month),
  ];
  return team && !isFree ? [plan, ...others] : others;
}

/** The last day of a new business's free month, until that is over. */
export function planIsFreeUntil(world: World, { signedUpOn, timeZone }: Business) {
  const today = todayIn(world, timeZone);
  const lastOfMonth = today.with({ day: today.daysInMonth }).toString();
  return signedUpOn?.slice(0, 7) === lastOfMonth.slice(0, 7) ? lastOfMonth : null;
}

/** Of the present month, as its invoice would list them today. */
export function itemsOfThisMonth(world: World, business: Business) {
  const month = todayIn(world, business.timeZone).toString().slice(0, 7);
  return itemsOf(world, business, month, Boolean(planIsFreeUntil(world, business)));
}

/** Nobody is billed for the months before they signed up. */
export const isBilledFor = ({ signedUpOn = '' }: Business, month: Temporal.PlainDate) =>
  month.toString().slice(0, 7) >= signedUpOn.slice(0, 7);

/**
 * Issues due invoices with the current billing details. Call it before reading invoices or changing the details, so
 * that each invoice has the details of its day.
 */
export function issueInvoices(world: World, business: Business) {
  const { tables } = world;
  const billedTo = billedToday(world, business);
  if (!billedTo) return;
  const { id: businessId, currencyCode, timeZone } = business;
  const today = todayIn(world, timeZone);
  const issued = tables.platformInvoicesOf(businessId);
  for (let months = MONTHS; months > 0; months--) {
    const first = today.with({ day: 1 }).subtract({ months });
    const { year, month } = first;
    const issuedOn = first.add(UNTIL_CHARGED);
    const isDue = Temporal.PlainDate.compare(issuedOn, today) <= 0;
    if (!isDue || !isBilledFor(business, first)) continue;
    if (issued.some((invoice) => invoice.year === year && invoice.month === month)) continue;
    const isFirst = business.signedUpOn
      ? !isBilledFor(business, first.subtract({ months: 1 }))
      : !issued.length && months === MONTHS;
    const monthText = first.toString().slice(0, 7);
    const issuedAt = invoicedAt(monthText, business);
    const items = itemsOf(world, business, monthText, isFirst, issuedAt);
    const places = placesOf(currencyCode);
    const { taxRates, totalRate } = taxFor(world, business);
    const net = sumOf(
      items.map(({ amount }) => amount),
      places,
    );
    const invoice = tables.platformInvoices.add({
      id: tables.platformInvoices.newId(businessId),
      businessId,
      year,
      month,
      currencyCode,
      items,
      billedTo: { ...billedTo },
      billingDocumentType: 'invoice',
      tax: {
        name: taxRates.map(({ name }) => name).join(' + ') || 'Tax',
        rate: totalRate,
        amount: roundAmount(multiplyAmount(net, totalRate), places),
      },
      paidWithCredits: creditsSpent(tables, businessId, monthText),
      issuedOn: issuedOn.toString(),
      paidBy: null,
    } satisfies PlatformInvoice);
    tables.platformInvoices.change(invoice.id, payInvoice(world, business, invoice, issuedOn.toString()));
  }
}
