// The pictures of an award. They are meant to be shown to others, so anyone who has an address can see them.
import { renderSVG } from 'uqr';
import type { Answer } from '#sandbox/http/answers.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { AWARD_ASSET_TYPE } from '#src/engagement/wire.ts';

/**
 * Keys are the lower-case types that come in the address.
 */
const SIZES: Record<string, readonly [width: number, height: number]> = {
  certificate: [1200, 850],
  award: [800, 800],
  social_post: [1080, 1080],
  social_story: [1080, 1920],
};
/**
 * The same two languages that the addresses of the pictures can carry.
 */
const WINNER = { en: 'Award winner', ar: 'الفائز بالجائزة' };

const svg = (body: string): Answer => ({
  status: 200,
  headers: { 'Content-Type': 'image/svg+xml; charset=utf-8' },
  body,
});

export default restDomain(
  {
    'GET /:id/:type': ({ tables, params, query, addressOf }) => {
      // This type is the award's title, printed on the picture; the one in params says which
      // picture is wanted.
      const { businessId, year, type } = tables.partnerAwards.need(params.id);
      const { name, slug } = tables.businesses.need(businessId);
      // A QR code has no size of its own in SIZES, so it must be answered before the lookup, which
      // would draw the square award instead.
      if (params.type === AWARD_ASSET_TYPE.QR_CODE.toLowerCase())
        return svg(renderSVG(addressOf(`/p/${slug}`), { border: 3 }));

      const [width, height] = SIZES[params.type!] ?? SIZES.award!;
      // All measures follow the shorter side, so the text fits wide and tall pictures alike: 800
      // by 800 gives a unit of 40.
      const unit = Math.min(width, height) / 20;
      // Places a line by its distance from the middle, in units. On the 800 square the year, at -4
      // and size 3.2, gets y 240 and font size 128. Names are escaped because a plain “&” or “<”
      // would break the SVG.
      const line = (text: string, at: number, size: number, look = '') =>
        `<text x="50%" y="${height / 2 + at * unit}" font-size="${size * unit}" ${look}>${escapeHtml(text)}</text>`;
      return svg(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#7b69ff"/><stop offset="1" stop-color="#ff6dfd"/></linearGradient></defs>
<rect width="100%" height="100%" fill="url(#g)"/>
<rect x="${unit}" y="${unit}" width="${width - 2 * unit}" height="${height - 2 * unit}" rx="${unit}" fill="none" stroke="#fff" stroke-width="${unit / 8}"/>
<g fill="#fff" text-anchor="middle" font-family="system-ui, sans-serif">
${line(String(year), -4, 3.2, 'font-weight="700"')}
${line(WINNER[query.get('language') === 'ar' ? 'ar' : 'en'], -1, 1.5)}
${line(name, 2, 1.8, 'font-weight="700"')}
${line(type, 4, 1)}
</g></svg>`);
    },
  },
  '/award-pictures',
);
