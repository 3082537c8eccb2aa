// How an email looks: the canvas uses these styles directly, the email has them in its tags. The server reads this
// file, too, so it imports nothing that needs a browser.
import type { CSSProperties } from 'react';
import { isSafeLink } from '#src/localisation/texts/isSafeLink.ts';
import type {
  ButtonBlock,
  DealBlock,
  DividerBlock,
  EmailTheme,
  ImageBlock,
  ParagraphBlock,
  ReferralBlock,
  SocialBlock,
  TitleBlock,
} from './emailDocument.ts';

/** Fonts that mail programs have, each with its fallbacks. */
export const EMAIL_FONTS: Readonly<Record<string, string>> = {
  Arial: 'Helvetica, sans-serif',
  'Courier New': 'Courier, monospace',
  Garamond: 'Georgia, serif',
  Georgia: "'Times New Roman', serif",
  Helvetica: 'Arial, sans-serif',
  Palatino: "'Book Antiqua', Georgia, serif",
  Tahoma: 'Verdana, sans-serif',
  'Times New Roman': 'Times, serif',
  'Trebuchet MS': 'Tahoma, sans-serif',
  Verdana: 'Geneva, sans-serif',
};

const fontStack = (name: string) => `'${name}', ${EMAIL_FONTS[name] ?? 'sans-serif'}`;

export const FONT_STYLES = {
  BOLD: 'bold',
  ITALIC: 'italic',
  UNDERLINE: 'underline',
  LINE_THROUGH: 'line-through',
} as const;

/** One or more words, such as "bold underline"; "normal" for none. */
function letterStyle(fontStyle = '', fontWeight?: number): CSSProperties {
  const words = fontStyle.split(' ');
  const lines = words.filter((word) => word === FONT_STYLES.UNDERLINE || word === FONT_STYLES.LINE_THROUGH);
  return {
    fontWeight: words.includes(FONT_STYLES.BOLD) ? 700 : fontWeight,
    fontStyle: words.includes(FONT_STYLES.ITALIC) ? 'italic' : undefined,
    textDecoration: lines.join(' ') || 'none',
  };
}

/** An address that an email may link to; undefined for any other, such as one that runs code. */
export const mailLink = (address: string | undefined) =>
  address && URL.canParse(address) && isSafeLink(address) ? address : undefined;

/** The background, and on it the sheet that contains the blocks. */
export const frameLook = (theme: EmailTheme) =>
  ({
    ground: { backgroundColor: theme.templateBackgroundColor, padding: '24px 12px' },
    sheet: {
      boxSizing: 'border-box',
      width: '100%',
      maxWidth: '600px',
      margin: '0 auto',
      padding: '16px 24px',
      backgroundColor: theme.bodyBackgroundColor,
      border: `${theme.bodyBorderWidth} ${theme.bodyBorderStyle} ${theme.bodyBorderColor}`,
      borderRadius: theme.bodyBorderRadius,
    },
    footer: {
      maxWidth: '600px',
      margin: '0 auto',
      padding: '16px 24px',
      color: theme.footerColor,
      fontFamily: fontStack(theme.fontFamily),
      fontSize: '12px',
      lineHeight: 1.5,
      textAlign: 'center',
    },
  }) satisfies Record<string, CSSProperties>;

export const textLook = (
  { color, fontFamily, fontSize, fontStyle, align, lineHeight, ...block }: TitleBlock | ParagraphBlock,
  theme: EmailTheme,
): CSSProperties => ({
  paddingTop: block.paddingTop,
  paddingBottom: block.paddingBottom,
  color: color ?? theme.contentTextColor,
  fontFamily: fontStack(fontFamily ?? theme.fontFamily),
  fontSize,
  lineHeight: lineHeight ?? 1.5,
  textAlign: align,
  overflowWrap: 'anywhere',
  ...letterStyle(fontStyle),
});

/** Keeps a list's markers next to its words, however the block is aligned. */
export function listLook({ align }: Pick<ParagraphBlock, 'align'>): CSSProperties {
  if (align !== 'center' && align !== 'right') return { margin: '0' };
  return { display: 'table', margin: align === 'center' ? '0 auto' : '0 0 0 auto', textAlign: 'start' };
}

type PressLook = Partial<Omit<ButtonBlock, 'id' | 'type' | 'version' | 'content' | 'link'>>;

const pressLook = (block: PressLook, theme: EmailTheme): CSSProperties => ({
  display: 'inline-block',
  boxSizing: 'border-box',
  width: block.width === '100%' ? '100%' : undefined,
  maxWidth: '100%',
  padding: block.innerPadding ?? '16px 20px',
  color: block.color ?? theme.buttonTextColor,
  backgroundColor: block.backgroundColor ?? theme.buttonBackgroundColor,
  border: `${block.borderWidth ?? '2px'} ${block.borderStyle ?? 'solid'} ${block.borderColor ?? theme.buttonBorderColor}`,
  borderRadius: block.borderRadius ?? '0px',
  fontFamily: fontStack(block.fontFamily ?? theme.fontFamily),
  fontSize: block.fontSize,
  lineHeight: block.lineHeight ?? 1.5,
  textAlign: 'center',
  overflowWrap: 'anywhere',
  ...letterStyle(block.fontStyle, block.fontWeight),
});

export const buttonLook = (block: ButtonBlock, theme: EmailTheme) => ({
  box: { paddingTop: block.paddingTop, paddingBottom: block.paddingBottom, textAlign: block.align },
  button: pressLook(block, theme),
});

export const dividerLook = (block: DividerBlock, theme: EmailTheme) => ({
  box: { paddingTop: block.paddingTop, paddingBottom: block.paddingBottom },
  line: {
    height: 0,
    borderTopStyle: block.borderStyle as CSSProperties['borderTopStyle'],
    borderTopWidth: block.borderWidth,
    borderTopColor: block.borderColor ?? theme.dividerColor,
  },
});

/** The picture's height and width are attributes: see `pixelsOf`. */
export const imageLook = (block: ImageBlock) =>
  ({
    box: { paddingTop: block.paddingTop, paddingBottom: block.paddingBottom, textAlign: 'center' },
    image: {
      display: 'inline-block',
      height: 'auto',
      maxHeight: '100%',
      maxWidth: 'calc(100% - 4px)',
      borderRadius: block.borderRadius,
    },
  }) satisfies Record<string, CSSProperties>;

/** A length as the attribute of a picture; nothing for a natural size. */
export const pixelsOf = (length: string | undefined) => Number.parseInt(length ?? '', 10) || undefined;

export const SOCIAL_FIELDS = ['facebookUrl', 'instagramUrl', 'twitterUrl', 'websiteUrl'] as const;
export type SocialField = (typeof SOCIAL_FIELDS)[number];

/** Words in place of signs: a mail program that loads no pictures shows them, too. */
export const socialLook = (block: SocialBlock, theme: EmailTheme) =>
  ({
    box: { paddingTop: block.paddingTop, paddingBottom: block.paddingBottom, textAlign: block.align },
    link: {
      display: 'inline-block',
      margin: '4px',
      padding: '8px 16px',
      borderRadius: '40px',
      color: block.color ?? theme.socialIconsColor,
      backgroundColor: block.backgroundColor ?? theme.socialBackgroundColor,
      fontFamily: fontStack(theme.fontFamily),
      fontSize: '14px',
      lineHeight: 1.5,
      textDecoration: 'none',
    },
  }) satisfies Record<string, CSSProperties>;

/** A deal, or the reward for bringing a friend: a heading, what it is about, and what to press. */
export function offerLook(block: DealBlock | ReferralBlock, theme: EmailTheme) {
  const { fontFamily = theme.fontFamily } = block;
  const words: CSSProperties = {
    margin: 0,
    color: theme.contentTextColor,
    fontFamily: fontStack(fontFamily),
    overflowWrap: 'anywhere',
  };
  return {
    box: { padding: '24px 0', textAlign: 'center' },
    title: { ...words, fontSize: block.titleFontSize, fontWeight: 700, lineHeight: 1.25 },
    body: { ...words, paddingTop: '12px', fontSize: block.bodyFontSize, lineHeight: 1.5 },
    press: { padding: '24px 0 0' },
    button: pressLook({ fontFamily, fontSize: block.buttonFontSize }, theme),
    footer: {
      ...words,
      paddingTop: '16px',
      fontSize: block.type === 'deal' ? block.footerFontSize : undefined,
      lineHeight: 1.5,
    },
  } satisfies Record<string, CSSProperties>;
}

/** Colours, lengths and names of fonts; whatever could end a style or load something falls out. */
const PLAIN = /^[\w\s#%.,'()-]*$/;
const LOADS = /url|expression/i;

/** A look for the `style` of a tag that is written as text. */
export const toStyleText = (look: CSSProperties) =>
  Object.entries(look)
    .filter(([, value]) => value !== undefined && PLAIN.test(String(value)) && !LOADS.test(String(value)))
    .map(([name, value]) => `${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}:${value}`)
    .join(';');
