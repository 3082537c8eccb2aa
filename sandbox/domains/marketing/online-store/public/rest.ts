/*
 * Draws the public page of a business's store, with the basket kept in the query string. Each
 * request reads the basket from the address, lists the offered products by category and gives a
 * product an Add button, whose link holds the same basket with one more piece. Once something is
 * in the basket, a button with its total leads on to the buying path. Where the business takes no
 * cards, the Add buttons give way to a text on how to buy.
 */
import {
  MOST_PIECES,
  PRODUCTS,
  readBasket,
  storeItems,
  waysFor,
} from '#sandbox/domains/marketing/public-site/buyOnline.ts';
import { buyPath, fieldOf, takesCards } from '#sandbox/domains/marketing/public-site/buyPath.ts';
import {
  businessWithSlug,
  button,
  heading,
  line,
  notHere,
  picture,
  rows,
  section,
  sitePage,
} from '#sandbox/domains/marketing/public-site/sitePage.ts';
import { howToBuy, type Sold } from '#sandbox/domains/marketing/public-site/soldTargets.ts';
import { pageWords, plainPageWords } from '#sandbox/engines/messages/pageWords.ts';
import { offeredProducts, storeCategories } from '#sandbox/engines/goods/storeOffers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';

const MOST_OF_A_CATEGORY = 200;

export default restDomain(
  {
    /** What somebody has put into their basket is in the address. */
    'GET /store/:slug': (request) => {
      const { tables, params, query } = request;
      const business = businessWithSlug(tables, params.slug);
      if (!business) return notHere(plainPageWords(request));
      const words = pageWords(request, business.id);
      const { say } = words;
      const shop = tables.shops.get(business.id);
      if (!shop?.publishedAt)
        return notHere(words, say('$1 has no online store at the moment.', business.name));
      const canBuy = takesCards(business);
      const lines = readBasket((field) => query.get(field), storeItems(tables, business.id), PRODUCTS);
      // Keyed by the field names of the address, so that spreading it into a new query string
      // repeats the basket as it was read.
      const basket = Object.fromEntries(lines.map(({ item, quantity }) => [fieldOf(item), String(quantity)]));

      function addButton(product: Sold) {
        if (!canBuy) return '';
        // The quantity after one more press: a product that isn't in the basket asks for 1, one
        // with 2 in it asks for 3. waysFor is asked about this product alone at that quantity, not
        // about the whole basket.
        const quantity = Number(basket[fieldOf(product)] ?? 0) + 1;
        const isThere = waysFor(tables, shop!, [{ item: product, quantity }], words).length > 0;
        // A quantity of 1 means that not even the first piece can be had, hence the other wording.
        if (quantity > MOST_PIECES || !isThere)
          return `<small>${quantity > 1 ? say('No more available') : say('Out of stock')}</small>`;
        // The later key overrides the spread one, so just this product's count changes. The
        // fragment is the id of the product's own div and brings the browser back to it.
        const more = new URLSearchParams({ ...basket, [fieldOf(product)]: String(quantity) });
        return button(`?${more}#${fieldOf(product)}`, say('Add'), say('Add $1', product.name));
      }

      const sections = storeCategories(tables, shop).map(({ id: categoryId, name }) => {
        const products = offeredProducts(tables, shop, { categoryId, limit: MOST_OF_A_CATEGORY }).rows;
        const draw = ({ id, name: product, retailPrice, photos: [photo] }: (typeof products)[number]) => {
          const item = { id, name: product, price: retailPrice };
          const count = basket[fieldOf(item)];
          return (
            `<div id="${fieldOf(item)}">${line(product)}${line(words.price(retailPrice), count && say('$1 in your order', count))}</div>` +
            (photo ? picture(fileAddress(request, photo.id), product, 'small') : '') +
            addButton(item)
          );
        };
        return section(name, rows(products.map(draw)));
      });
      // Price times quantity for each line, then the sum: 2 pieces at 10 and 1 at 5 make 25.
      const total = addAmounts(...lines.map(({ item, quantity }) => multiplyAmount(item.price, quantity)));
      const order = button(
        buyPath(business, PRODUCTS, basket),
        say('View order: $1', words.price(total)),
        undefined,
        'main',
      );
      return sitePage(
        words,
        business.name,
        heading(say('$1 store', business.name)) +
          (canBuy ? '' : howToBuy(tables, business, words)) +
          (sections.join('') || line(say('Nothing is available at the moment.'))) +
          (lines.length ? `<div class="basket">${order}</div>` : ''),
      );
    },
  },
  '',
);
