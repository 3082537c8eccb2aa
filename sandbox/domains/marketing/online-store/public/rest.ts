import {
  businessWithSlug,
  heading,
  line,
  notHere,
  rows,
  section,
  sitePage,
} from '#sandbox/domains/marketing/public-site/sitePage.ts';
import { pageWords, plainPageWords } from '#sandbox/engines/messages/pageWords.ts';
import { offeredProducts, storeCategories } from '#sandbox/engines/goods/storeOffers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

const MOST_OF_A_CATEGORY = 200;

export default restDomain(
  {
    'GET /store/:slug': (request) => {
      const { tables, params } = request;
      const business = businessWithSlug(tables, params.slug);
      if (!business) return notHere(plainPageWords(request));
      const words = pageWords(request, business.id);
      const { say } = words;
      const shop = tables.shops.get(business.id);
      if (!shop?.publishedAt)
        return notHere(words, say('$1 has no online store at the moment.', business.name));
      const sections = storeCategories(tables, shop).map(({ id: categoryId, name }) => {
        const products = offeredProducts(tables, shop, { categoryId, limit: MOST_OF_A_CATEGORY }).rows;
        const draw = (product: (typeof products)[number]) =>
          `<div>${line(product.name)}</div>${line(words.price(product.retailPrice))}`;
        return section(name, rows(products.map(draw)));
      });
      return sitePage(words, business.name, heading(say('$1 store', business.name)) + sections.join(''));
    },
  },
  '',
);
