/*
 * Picks the email template that suits a link, from its type and, for prepaid items, from whether
 * one item was chosen.
 */
import { LINK_GENERATOR_TYPES as TYPE, type LinkGeneratorType } from '#src/catalog/paths.ts';
import { CAMPAIGN_TEMPLATE_ID as TEMPLATE, type CampaignTemplateId } from '#src/marketing/wire.ts';
import type { LinkChoices } from './bookingLinks.ts';

/** The mail that brings a link to clients. Gift cards have none. */
export function getLinkTemplate(
  type: LinkGeneratorType,
  { vouchers, paidPlans, packages }: LinkChoices,
): CampaignTemplateId | undefined {
  switch (type) {
    // The choices don't matter for menu and services links: a menu link narrowed to one location
    // gets the same template.
    case TYPE.MENU:
      return TEMPLATE.LINK_BUILDER_ENTIRE_MENU;
    case TYPE.SERVICES:
      return TEMPLATE.LINK_BUILDER_BOOKING_LINK;
    // An empty choice stands for all. Vouchers "12" gives the template for a specific voucher,
    // while null or a missing key gives the one for all vouchers.
    case TYPE.VOUCHERS:
      return vouchers ? TEMPLATE.LINK_BUILDER_SPECIFIC_VOUCHER : TEMPLATE.LINK_BUILDER_ALL_VOUCHERS;
    case TYPE.PAIDPLANS:
      return paidPlans ? TEMPLATE.LINK_BUILDER_SINGLE_MEMBERSHIP : TEMPLATE.LINK_BUILDER_MEMBERSHIPS;
    case TYPE.PACKAGES:
      return packages ? TEMPLATE.LINK_BUILDER_SINGLE_PACKAGE : TEMPLATE.LINK_BUILDER_PACKAGES;
    // Without a template the summary leaves out its email button.
    default:
      return undefined;
  }
}
