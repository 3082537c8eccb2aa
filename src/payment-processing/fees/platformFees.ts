// What the platform charges a business, by what is bought.
import type { payments_platformFeesQuery } from '#src/core/graphql/types.ts';
import { __ } from '#src/payment-processing/texts.ts';

/**
 * Taken from the query's result, so the keys of the tables below follow its types.
 */
export type PlatformFee = payments_platformFeesQuery['fees'][number];
type Product = PlatformFee['product'];

/**
 * Holds functions, so that a text is translated when it is asked for and not when the module
 * loads. The Record type requires a name for each product: a new one in the query's types fails
 * the type check until it is added here.
 */
export const PLATFORM_PRODUCT_NAMES: Record<Product, () => string> = {
  PLAN: () => __('Plan'),
  BLAST_MARKETING: () => __('Marketing campaigns'),
  MESSAGE_BALANCE: () => __('Communication balance'),
  MARKETPLACE: () => __('Marketplace fees'),
  TERMINAL: () => __('Card terminals'),
};

export const PRICE_NAMES: Record<PlatformFee['prices'][number]['unit'], () => string> = {
  TEAM_MEMBER: () => __('Per team member, per month'),
  TEXT_MESSAGE: () => __('Each text message of up to 160 characters'),
  EMAIL: () => __('Each email after you’ve used up this month’s free emails'),
};

/** As the invoice names them. */
export const MARKETPLACE_FEE_NAMES: Record<PlatformFee['marketplaceFees'][number]['type'], () => string> = {
  BOOKING: () => __('Marketplace booking fees'),
  NEW_CLIENT: () => __('New client fees'),
};

/** The tabs of a product's details, by their word in the address. */
export function getFeeDetailTabs(product: Product) {
  const paymentAndBilling = { id: 'payment-and-billing', label: __('Payment and billing') } as const;
  // Marketing campaigns get two tabs, with the overview first; any other product has just the one
  // for payment and billing.
  return product === 'BLAST_MARKETING'
    ? [{ id: 'fees-overview', label: __('Overview of fees') } as const, paymentAndBilling]
    : [paymentAndBilling];
}
