import { orm } from '#src/core/store/orm.ts';
import { INVENTORY_MODELS } from './shared/InventoryProduct.ts';
import { OFFER_CATALOG_MODELS } from './shared/OfferCatalogItem.ts';
import { PREPAID_MODELS } from './shared/prepaidModels.ts';

orm.register(...OFFER_CATALOG_MODELS, ...INVENTORY_MODELS, ...PREPAID_MODELS);
