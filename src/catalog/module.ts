import { orm } from '#src/core/store/orm.ts';
import { OFFER_CATALOG_MODELS } from './shared/OfferCatalogItem.ts';

orm.register(...OFFER_CATALOG_MODELS);
