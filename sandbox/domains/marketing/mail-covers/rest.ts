// The covers of the templates: each is the mail itself, drawn small.
import { documentOf, isPresetId } from '#sandbox/domains/marketing/emails/presets.ts';
import { drawIcon } from '#sandbox/engines/messages/mailPictures.ts';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { drawing } from '#sandbox/storage/pictures.ts';
import type { EmailBlock } from '#src/marketing/email-builder/emailDocument.ts';
import { renderEmailHtml } from '#src/marketing/email-builder/renderEmailHtml.ts';

const WIDTH = 600;
/**
 * Keeps the proportion of 460 wide to 600 high: 600 × 600 / 460 is 782.6, rounded to 783.
 */
const HEIGHT = Math.round((WIDTH * 600) / 460);
/**
 * Put before the source of each image block so that the icons can be found in the finished mail.
 * The pattern in `withIcons` spells out the same host, so the two must change together.
 */
const HOST = 'http://cover';

/** Without this, the cover of an empty mail would be a thin line. */
const EMPTY_SHEET: readonly EmailBlock[] = [
  {
    id: 'empty',
    type: 'divider',
    version: '1.0.0',
    borderStyle: 'solid',
    borderWidth: '0px',
    paddingTop: '240px',
    paddingBottom: '240px',
  },
];

/** A picture loads nothing from elsewhere, so its icons are in it. */
const withIcons = (html: string) =>
  html.replaceAll(/"http:\/\/cover\/mail-pictures\/icons\/(\w+)"/g, (_, id: string) => {
    // Base64 keeps the quotes and angle brackets of the icon from breaking the attribute that it's
    // put into.
    const content = Buffer.from(String(drawIcon(id).body)).toString('base64');
    return `"data:image/svg+xml;base64,${content}"`;
  });

/** In a drawing every tag has an end. */
const asXml = (html: string) =>
  html.replaceAll(/<(br|img)([^>]*)>/g, '<$1$2/>').replaceAll(' dir="auto"', '');

export default restDomain(
  {
    'GET /:id': ({ params: { id }, query }) => {
      // Checked first, because the id comes from the address and `documentOf` is only asked for
      // presets that exist.
      if (!isPresetId(id)) throw new Refusal(404, 'This template doesn’t exist.');
      // The language chooses the words inside the template; without one they are English.
      const { theme, blocks } = documentOf(id, wordsIn(query.get('language') ?? 'en'));
      // The mail goes through the same renderer with no recipient, so the subject, values, footer
      // and links are left blank.
      const html = renderEmailHtml(
        {
          theme,
          blocks: (blocks.length ? blocks : EMPTY_SHEET).map((block) =>
            block.type === 'image' ? { ...block, src: HOST + block.src } : block,
          ),
        },
        {
          language: 'en',
          subject: '',
          previewLine: '',
          values: new Map(),
          footer: { name: '' },
          dealLink: () => '',
          referralLink: () => '',
          placeholderUrl: '',
        },
      );
      // Only what is inside the body can go into the drawing. `[^]` also matches line breaks,
      // which a dot would not, and a mail without a body gives an empty text.
      const [, body = ''] = /<body[^>]*>([^]*)<\/body>/.exec(html) ?? [];
      // The rectangle fills whatever the mail leaves uncovered with the template's background. The
      // namespace on the div is what makes a viewer treat its content as HTML and not as unknown
      // drawing elements.
      return drawing(
        [0, 0, WIDTH, HEIGHT],
        `<rect width="${WIDTH}" height="${HEIGHT}" fill="${theme.templateBackgroundColor}"/><foreignObject width="${WIDTH}" height="${HEIGHT}"><div xmlns="http://www.w3.org/1999/xhtml">${asXml(withIcons(body))}</div></foreignObject>`,
      );
    },
  },
  '/mail-covers',
);
