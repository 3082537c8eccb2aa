/*
 * Declares the records of the offer catalog and a store model for each, keyed by its JSON:API
 * type. Records point to one another by id: a category lists menu items, a menu item lists the
 * catalog items that are its variants, and a catalog item leads to a pricing level or a bundle.
 * `relation` names the type at the far end of such a link. `OFFER_CATALOG_MODELS` gathers the
 * models for code that needs the whole set.
 */
import type {
  BundleTerms,
  LevelTerms,
  OfferCategory,
  ServiceTerms,
} from '#src/catalog/shared/catalogTerms.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** One entry that can be sold: a pricing level or a bundle. */
export interface OfferCatalogItem {
  id: string;
  sortingId?: number;
  servicePricingLevel?: string | null;
  package?: string | null;
  category?: string | null;
}
/**
 * Shares its name with the interface, which TypeScript allows because one is a type and the other
 * a value. An import of the name brings both.
 */
export const OfferCatalogItem = new ApiModel<OfferCatalogItem>({
  modelName: 'OfferCatalogItem',
  jsonApiType: 'offer-catalog-items',
  fields: {
    servicePricingLevel: relation('service-pricing-levels'),
    package: relation('packages'),
    category: relation('offer-catalog-categories'),
  },
});

export interface OfferCatalogCategory extends OfferCategory {
  /**
   * Ids of `OfferCatalogMenuItem` records, not of `OfferCatalogItem` ones.
   */
  items?: readonly string[];
  deletedAt?: string | null;
}
export const OfferCatalogCategory = new ApiModel<OfferCatalogCategory>({
  modelName: 'OfferCatalogCategory',
  jsonApiType: 'offer-catalog-categories',
  fields: { items: relation('offer-catalog-menu-items') },
});

/** A row of the menu: a whole service, with its entries as `variants`, or a bundle. */
export interface OfferCatalogMenuItem {
  id: string;
  sortingId: number;
  /**
   * Holds a type beside the id because the target may be either of two kinds. It isn't among the
   * model's relations below.
   */
  item: { type: 'service' | 'package'; id: string };
  variants: readonly string[];
}
export const OfferCatalogMenuItem = new ApiModel<OfferCatalogMenuItem>({
  modelName: 'OfferCatalogMenuItem',
  jsonApiType: 'offer-catalog-menu-items',
  fields: { variants: relation('offer-catalog-items') },
});

export interface Service extends ServiceTerms {
  pricingLevels: readonly string[];
}
export const Service = new ApiModel<Service>({
  modelName: 'Service',
  jsonApiType: 'services',
  fields: { pricingLevels: relation('service-pricing-levels') },
});

export interface ServicePricingLevel extends LevelTerms {
  service: string | null;
}
export const ServicePricingLevel = new ApiModel<ServicePricingLevel>({
  modelName: 'ServicePricingLevel',
  jsonApiType: 'service-pricing-levels',
  fields: { service: relation('services') },
});

/** A bundle. Packages that clients buy are `PackageTemplate`s. */
export interface Package {
  id: string;
  name: string;
  packageVersions: readonly string[];
  deletedAt?: string | null;
}
export const Package = new ApiModel<Package>({
  modelName: 'Package',
  jsonApiType: 'packages',
  fields: { packageVersions: relation('package-versions') },
});

export type PackageVersion = BundleTerms<{
  id: string;
  sortingId: number;
  /**
   * A plain id, since this model declares no relations.
   */
  servicePricingLevelId: string | null;
}>;
export const PackageVersion = new ApiModel<PackageVersion>({
  modelName: 'PackageVersion',
  jsonApiType: 'package-versions',
});

/**
 * A model added above has to be added here too, or users of this list won't see it.
 */
export const OFFER_CATALOG_MODELS = [
  OfferCatalogItem,
  OfferCatalogCategory,
  OfferCatalogMenuItem,
  Service,
  ServicePricingLevel,
  Package,
  PackageVersion,
];
