/*
 * Describes a business as a `providers` resource, with its tax choice looked up in the selling
 * settings.
 */
import { resource } from '#sandbox/http/jsonApi.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/**
 * Prices include tax unless the settings row says otherwise, also when there is no row. Any
 * Quorvel Pay status but 'not_set' counts as set up. The social links are spread last, so a key
 * among them that matches a field above would replace it.
 */
export const providerResource = (tables: Tables, { id, ...business }: Business) =>
  resource('providers', {
    id,
    name: business.name,
    slug: business.slug,
    countryCode: business.countryCode,
    currencyCode: business.currencyCode,
    timeZone: business.timeZone,
    timeFormat: business.timeFormat,
    weekStart: business.weekStart,
    timeSlotMinutes: business.timeSlotMinutes,
    quorvelSetting: business.quorvelSetting,
    quorvelPayStatus: business.quorvelPayStatus,
    paymentsProvider: business.paymentsProvider,
    pricesIncludeTax: tables.sellingSettings.get(id)?.pricesIncludeTax ?? true,
    isQuorvelPaySetUp: business.quorvelPayStatus !== 'not_set',
    isBillingStatusSetUp: true,
    canPartnersChargeCustomers: business.quorvelSetting === 3,
    canQuorvelChargePartners: true,
    financeAccountId: `finance-${id}`,
    genericFeatureAnnouncements: business.genericFeatureAnnouncements,
    website: business.website ?? null,
    ...business.socialLinks,
  });
