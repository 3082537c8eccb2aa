// The HTML of an email, the same for the preview, the test email and each client. Email programs need tables and inline
// styles. The server reads this file, too, so it imports nothing that needs a browser.
import type { CSSProperties } from 'react';
import { readVariables } from '#src/shared-ui/rich-text/textVariables.ts';
import { escapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';
import {
  buttonLook,
  dividerLook,
  frameLook,
  imageLook,
  listLook,
  mailLink,
  offerLook,
  pixelsOf,
  SOCIAL_FIELDS,
  type SocialField,
  socialLook,
  textLook,
  toStyleText,
} from './blockLooks.ts';
import { cleanRichText, plainTextToHtml } from './cleanRichText.ts';
import {
  type DealBlock,
  type EmailDocument,
  type EmailTheme,
  isDrawable,
  isPlainText,
  type KnownBlock,
  type ReferralBlock,
  THEME_DEFAULTS,
} from './emailDocument.ts';
import { mailFooter, type MailFooter } from './mailFooter.ts';

/**
 * Everything here comes from the caller, so drawing a mail is synchronous and looks nothing up
 * itself. The map of values is used in the subject, the preview line and the blocks alike.
 */
interface EmailRendering {
  language: string;
  subject: string;
  /** Mail programs show it beside the subject. */
  previewLine: string;
  /** What each variable reads as, by its name. */
  values: ReadonlyMap<string, string>;
  footer: MailFooter;
  /** Where buttons without an address of their own lead. */
  dealLink: (dealId: string) => string;
  referralLink: () => string;
  /** Shown until somebody chooses a picture. */
  placeholderUrl: string;
  /** Replaces each address, for example by one that counts clicks. */
  linkTo?: (address: string) => string;
  /** After all that can be read. */
  ending?: string;
}

/**
 * These go into links without escaping, so a name added here must already be valid HTML.
 */
const SOCIAL_NAMES: Record<SocialField, string> = {
  facebookUrl: 'Facebook',
  instagramUrl: 'Instagram',
  twitterUrl: 'X',
  websiteUrl: 'Website',
};

const styled = (look: CSSProperties) => `style="${toStyleText(look)}"`;
/**
 * The content goes in as it is, so callers escape it first. With dir="auto" each row takes its
 * direction from its own text, so an Arabic paragraph runs from right to left beside an English
 * one.
 */
const row = (look: CSSProperties, content: string) =>
  `<tr><td dir="auto" ${styled(look)}>${content}</td></tr>`;
/**
 * The role keeps screen readers from announcing the layout as a data table.
 */
const table = (content: string) =>
  `<table role="presentation" width="100%" cellspacing="0" cellpadding="0" border="0">${content}</table>`;

/** Each mail program has margins of its own. */
function withoutMargins(html: string, block: Parameters<typeof listLook>[0]) {
  // The indent comes after the spread, so it wins over one from listLook. Below, empty paragraphs
  // must be handled first: '<p></p>' becomes '<p><br></p>' and then '<p
  // style="margin:0"><br></p>'. In the other order the first pattern would no longer match, and
  // blank lines would collapse.
  const list = styled({ ...listLook(block), paddingInlineStart: '1.5em' });
  return html
    .replaceAll('<p></p>', '<p><br></p>')
    .replaceAll('<p>', '<p style="margin:0">')
    .replaceAll('<ul>', `<ul ${list}>`)
    .replaceAll('<ol>', `<ol ${list}>`);
}

/** A text without formats, in which a variable stands between hyphens. */
export const fillIn = (text: string, values: EmailRendering['values']) =>
  readVariables(text, {
    // Asks whether the name is there, not whether its value is truthy, so a variable with an empty
    // value reads as nothing instead of counting as unknown.
    getByName: (name) => (values.has(name) ? { name, isAvailable: true } : undefined),
  })
    .map((piece) => (typeof piece === 'string' ? piece : values.get(piece.name)))
    .join('');

/**
 * Returns one table row, whatever the block's type. The switch has no default, so under strict
 * null checks a new type without a case doesn't compile.
 */
function drawBlock(block: KnownBlock, theme: EmailTheme, rendering: EmailRendering): string {
  const { values, linkTo = (address) => address } = rendering;
  // Variables are filled in before the conversion to HTML, so their values are converted just like
  // typed text.
  const words = (text = '') => plainTextToHtml(fillIn(text, values));
  /** An address that could run code gets no link. */
  function link(address: string | undefined, content: string, look: CSSProperties = {}) {
    // The check sees the address as it was entered, and linkTo gets only what passed it. Otherwise
    // a span with the same look stands in, so a button without a usable address still looks like a
    // button.
    const safe = mailLink(address);
    return safe
      ? `<a href="${escapeHtml(linkTo(safe))}" target="_blank" ${styled(look)}>${content}</a>`
      : `<span ${styled(look)}>${content}</span>`;
  }
  const offer = (given: DealBlock | ReferralBlock, address: string) => {
    const look = offerLook(given, theme);
    // False for a referral and empty for a deal without such a text; either way no footer is
    // drawn.
    const footer = given.type === 'deal' && given.footerText;
    return row(
      look.box,
      `<div ${styled(look.title)}>${words(given.titleText)}</div>` +
        `<div ${styled(look.body)}>${words(given.bodyText)}</div>` +
        `<div ${styled(look.press)}>${link(address, words(given.buttonText), look.button)}</div>${
          footer ? `<div ${styled(look.footer)}>${words(footer)}</div>` : ''
        }`,
    );
  };

  switch (block.type) {
    case 'title':
    case 'paragraph': {
      const content = isPlainText(block)
        ? words(block.content)
        : cleanRichText(block.content, (name, label) => {
            // The value is escaped because it lands in HTML. Only a missing value falls back to
            // the label; an empty one stays empty.
            const value = values.get(name);
            return value === undefined ? label : escapeHtml(value);
          });
      return row(textLook(block, theme), withoutMargins(content, block));
    }
    case 'divider': {
      const { box, line } = dividerLook(block, theme);
      return row(box, `<div ${styled(line)}></div>`);
    }
    case 'image': {
      const { box, image } = imageLook(block);
      // The sizes are written as attributes too, because Outlook on Windows heeds those rather
      // than CSS. A side without a pixel size, or with 0, gets no attribute.
      const size = (['width', 'height'] as const).map((side) => {
        const pixels = pixelsOf(block[side]);
        return pixels ? `${side}="${pixels}"` : '';
      });
      const source = mailLink(block.src) ?? rendering.placeholderUrl;
      const picture = `<img src="${escapeHtml(source)}" alt="${escapeHtml(block.alt ?? '')}" ${size.join(' ')} ${styled(image)}>`;
      return row(box, block.enableLink ? link(block.link, picture) : picture);
    }
    case 'button': {
      const { box, button } = buttonLook(block, theme);
      return row(box, link(block.link, words(block.content), button));
    }
    case 'social': {
      const look = socialLook(block, theme);
      // Networks without a usable address are left out entirely, whereas link() alone would leave
      // their names as plain text.
      const links = SOCIAL_FIELDS.flatMap((field) =>
        mailLink(block[field]) ? link(block[field], SOCIAL_NAMES[field], look.link) : [],
      );
      return row(look.box, links.join(' '));
    }
    case 'deal':
      return offer(block, rendering.dealLink(block.dealId));
    case 'referral':
      return offer(block, rendering.referralLink());
  }
}

export function renderEmailHtml({ blocks, ...document }: EmailDocument, rendering: EmailRendering): string {
  const theme = { ...THEME_DEFAULTS, ...document.theme };
  // The ending and the footer's HTML are inserted unescaped, unlike the subject and the preview
  // line.
  const { language, subject, previewLine, values, footer, ending = '' } = rendering;
  const { ground, sheet, footer: footerLook } = frameLook(theme);
  // Blocks that can't be drawn add no row, and the others keep their order.
  const rows = blocks.flatMap((block) => (isDrawable(block) ? drawBlock(block, theme, rendering) : []));
  // The hidden preview line is the first thing in the body, because inboxes take their preview
  // from the earliest text.
  return `<!doctype html>
<html lang="${escapeHtml(language)}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escapeHtml(fillIn(subject, values))}</title>
</head>
<body style="margin:0">
<div style="display:none">${escapeHtml(fillIn(previewLine, values))}</div>
${table(`<tr><td align="center" ${styled(ground)}>
<div ${styled({ ...sheet, textAlign: 'start' })}>
${table(rows.join('\n'))}
</div>
<div ${styled(footerLook)}>${mailFooter(footer)}</div>
</td></tr>`)}
${ending}
</body>
</html>`;
}
