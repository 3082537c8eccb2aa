import {
  businessWithSlug,
  heading,
  line,
  notHere,
  rows,
  section,
  sitePage,
} from '#sandbox/domains/marketing/public-site/sitePage.ts';
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { offeredProducts, storeCategories } from '#sandbox/engines/goods/storeOffers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

const MOST_OF_A_CATEGORY = 200;

export default restDomain(
  {
    'GET /store/:slug': ({ tables, params }) => {
      const business = businessWithSlug(tables, params.slug);
      const shop = tables.shops.get(business.id);
      if (!shop?.publishedAt) return notHere(`${business.name} has no online store at the moment.`);
      const sections = storeCategories(tables, shop).map(({ id: categoryId, name }) => {
        const products = offeredProducts(tables, shop, { categoryId, limit: MOST_OF_A_CATEGORY }).rows;
        const draw = (product: (typeof products)[number]) =>
          `<div>${line(product.name)}</div>${line(describeMoney(product.retailPrice, business.currencyCode))}`;
        return section(name, rows(products.map(draw)));
      });
      return sitePage(business.name, heading(`${business.name} store`) + sections.join(''));
    },
  },
  '',
);
