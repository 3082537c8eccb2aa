// What an email consists of. The server reads this file, too, so it imports nothing that needs a browser.

export const EMAIL_BLOCK_TYPES = {
  TITLE: 'title',
  PARAGRAPH: 'paragraph',
  IMAGE: 'image',
  BUTTON: 'button',
  DIVIDER: 'divider',
  VIDEO: 'video',
  SOCIAL: 'social',
  DEAL: 'deal',
  REFERRAL: 'referral',
  VOUCHER: 'voucher',
} as const;
const TYPE = EMAIL_BLOCK_TYPES;

type TextAlignment = 'left' | 'center' | 'right' | 'justify';

/** Lengths are those of CSS, with their unit. A colour or a font that is missing is the theme's. */
interface BlockOf<Type extends string> {
  id: string;
  /** The version of its kind with which the block was made. It is drawn and edited as that version. */
  version: string;
  type: Type;
}

interface Spaced {
  paddingTop: string;
  paddingBottom: string;
}

interface TextBlockOf<Type extends string> extends BlockOf<Type>, Spaced {
  /** HTML; in version "1.0.0" plain text. */
  content: string;
  fontFamily?: string;
  fontSize: string;
  /** In version "1.0.0" only, and for the whole text. */
  fontStyle?: string;
  align: TextAlignment;
  color?: string;
  lineHeight: number;
}
export type TitleBlock = TextBlockOf<typeof TYPE.TITLE>;
export type ParagraphBlock = TextBlockOf<typeof TYPE.PARAGRAPH>;

export interface ImageBlock extends BlockOf<typeof TYPE.IMAGE>, Spaced {
  /** Empty until a picture is chosen. */
  src: string;
  alt: string;
  height?: string;
  width?: string;
  borderRadius: string;
  iconId?: string;
  imageId?: string;
  link?: string;
  enableLink: boolean;
}

export interface ButtonBlock extends BlockOf<typeof TYPE.BUTTON>, Spaced {
  content: string;
  link: string;
  align: TextAlignment;
  backgroundColor?: string;
  borderColor?: string;
  color?: string;
  borderRadius: string;
  borderStyle: string;
  borderWidth: string;
  fontFamily?: string;
  fontSize: string;
  fontStyle: string;
  fontWeight: number;
  width: string;
  lineHeight: number;
  innerPadding: string;
}

export interface DividerBlock extends BlockOf<typeof TYPE.DIVIDER>, Spaced {
  borderColor?: string;
  borderStyle: string;
  borderWidth: string;
}

export interface SocialBlock extends BlockOf<typeof TYPE.SOCIAL>, Spaced {
  align: TextAlignment;
  color?: string;
  backgroundColor?: string;
  facebookUrl?: string;
  instagramUrl?: string;
  twitterUrl?: string;
  websiteUrl?: string;
}

interface OfferBlockOf<Type extends string> extends BlockOf<Type> {
  titleText: string;
  bodyText: string;
  buttonText: string;
  titleFontSize: string;
  bodyFontSize: string;
  buttonFontSize: string;
  fontFamily?: string;
}
export type ReferralBlock = OfferBlockOf<typeof TYPE.REFERRAL>;
export interface DealBlock extends OfferBlockOf<typeof TYPE.DEAL> {
  dealId: string;
  footerText: string;
  footerFontSize: string;
}

export type KnownBlock =
  | TitleBlock
  | ParagraphBlock
  | DividerBlock
  | ImageBlock
  | ButtonBlock
  | SocialBlock
  | DealBlock
  | ReferralBlock;
export type KnownBlockType = KnownBlock['type'];

/** Stored emails may have kinds and fields that we don't know. They stay as they are. */
export type EmailBlock = KnownBlock | BlockOf<typeof TYPE.VIDEO | typeof TYPE.VOUCHER>;

/** In this order they are offered. */
export const KNOWN_BLOCK_TYPES = [
  TYPE.TITLE,
  TYPE.PARAGRAPH,
  TYPE.DIVIDER,
  TYPE.IMAGE,
  TYPE.BUTTON,
  TYPE.SOCIAL,
  TYPE.DEAL,
  TYPE.REFERRAL,
] as const satisfies readonly KnownBlockType[];

export const isKnownBlockType = (type: string): type is KnownBlockType =>
  KNOWN_BLOCK_TYPES.some((known) => known === type);
export const isKnownBlock = (block: EmailBlock): block is KnownBlock => isKnownBlockType(block.type);

/** Its content is one text, which can be written on the canvas. */
export const TEXT_BLOCK_TYPES: readonly string[] = [TYPE.TITLE, TYPE.PARAGRAPH];
export const CONTENT_BLOCK_TYPES: readonly string[] = [...TEXT_BLOCK_TYPES, TYPE.DEAL];
export const isTextBlock = (block: EmailBlock): block is TitleBlock | ParagraphBlock =>
  TEXT_BLOCK_TYPES.includes(block.type);

/** The versions that can be drawn and edited. New blocks are made at the last. */
export const BLOCK_VERSIONS: Record<KnownBlockType, readonly string[]> = {
  title: ['1.0.0', '2.0.0', '3.0.0'],
  paragraph: ['1.0.0', '2.0.0', '3.0.0'],
  divider: ['1.0.0'],
  image: ['1.0.0'],
  button: ['1.0.0'],
  social: ['1.0.0'],
  deal: ['1.0.0'],
  referral: ['1.0.0'],
};

/** Whether anybody here knows how to draw it. */
export const isDrawable = (block: EmailBlock): block is KnownBlock =>
  isKnownBlock(block) && BLOCK_VERSIONS[block.type].includes(block.version);

/** One digit a number, so that the order of texts is that of versions. */
export const latestVersion = (versions: readonly string[]) => versions.toSorted().at(-1)!;

/** Before the second version a text was plain. */
export const isPlainText = ({ version }: Pick<EmailBlock, 'version'>) => version === '1.0.0';

export const REFERRAL_FONT_SIZE_PRESETS = {
  small: { titleFontSize: '32px', bodyFontSize: '16px', buttonFontSize: '16px' },
  medium: { titleFontSize: '48px', bodyFontSize: '18px', buttonFontSize: '18px' },
  large: { titleFontSize: '64px', bodyFontSize: '24px', buttonFontSize: '24px' },
} as const;
export const DEAL_FONT_SIZE_PRESETS = {
  small: { ...REFERRAL_FONT_SIZE_PRESETS.small, footerFontSize: '14px' },
  medium: { ...REFERRAL_FONT_SIZE_PRESETS.medium, footerFontSize: '16px' },
  large: { ...REFERRAL_FONT_SIZE_PRESETS.large, footerFontSize: '18px' },
} as const;

export type BlockOfType<Type extends KnownBlockType> = Extract<KnownBlock, { type: Type }>;
type Looks<Type extends KnownBlockType> = Partial<Omit<BlockOfType<Type>, 'id' | 'version' | 'type'>>;

const SPACE = { paddingTop: '16px', paddingBottom: '16px' };
const TEXT = { ...SPACE, align: 'left', lineHeight: 1.5 } as const;

/** A new block's fields, except for its text. */
export const BLOCK_DEFAULTS: { [Type in KnownBlockType]: Looks<Type> } = {
  title: { ...TEXT, fontSize: '48px' },
  paragraph: { ...TEXT, fontSize: '18px' },
  divider: { ...SPACE, borderStyle: 'solid', borderWidth: '2px' },
  image: { ...SPACE, src: '', alt: '', height: '', width: '', borderRadius: '0px', enableLink: false },
  button: {
    ...SPACE,
    link: '',
    align: 'center',
    borderRadius: '0px',
    borderStyle: 'solid',
    borderWidth: '2px',
    fontSize: '18px',
    fontStyle: 'normal',
    fontWeight: 400,
    width: 'auto',
    lineHeight: 1.5,
    innerPadding: '16px 20px',
  },
  social: { ...SPACE, align: 'center' },
  deal: { ...DEAL_FONT_SIZE_PRESETS.medium, dealId: '' },
  referral: REFERRAL_FONT_SIZE_PRESETS.medium,
};

/** The colours and the font of everything without its own, and of the frame around it. */
export interface EmailTheme {
  templateBackgroundColor: string;
  bodyBackgroundColor: string;
  bodyBorderColor: string;
  bodyBorderStyle: string;
  bodyBorderWidth: string;
  bodyBorderRadius: string;
  contentTextColor: string;
  fontFamily: string;
  buttonBackgroundColor: string;
  buttonBorderColor: string;
  buttonTextColor: string;
  dividerColor: string;
  socialBackgroundColor: string;
  socialIconsColor: string;
  /** Follows the background behind the footer: see `withFooterColor`. */
  footerColor: string;
}

export const THEME_DEFAULTS: EmailTheme = {
  templateBackgroundColor: '#F8F8FB',
  bodyBackgroundColor: '#FFFFFF',
  bodyBorderColor: '#D6D6D6',
  bodyBorderStyle: 'solid',
  bodyBorderWidth: '2px',
  bodyBorderRadius: '0px',
  contentTextColor: '#000000',
  fontFamily: 'Helvetica',
  buttonBackgroundColor: '#000000',
  buttonBorderColor: '#000000',
  buttonTextColor: '#FFFFFF',
  dividerColor: '#000000',
  socialBackgroundColor: '#000000',
  socialIconsColor: '#FFFFFF',
  footerColor: '#000000',
};

export interface EmailDocument {
  theme: EmailTheme;
  blocks: readonly EmailBlock[];
}

/** A look that is offered for the whole mail. */
export interface ThemePreset {
  id: string;
  name: string;
  theme: EmailTheme;
}

/** How bright a colour is to the eye, from 0 to 1, as the WCAG say. */
function luminanceOf(color: string) {
  const [red, green, blue] = [1, 3, 5].map((start) => {
    const part = Number.parseInt(color.slice(start, start + 2), 16) / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
}

/** Black or white, whichever is read more easily on a colour. */
export function readableTextColor(color: string) {
  const ground = luminanceOf(color) + 0.05;
  return ground / 0.05 < 1.05 / ground ? '#FFFFFF' : '#000000';
}

export const withFooterColor = <Theme extends Pick<EmailTheme, 'templateBackgroundColor'>>(theme: Theme) => ({
  ...theme,
  footerColor: readableTextColor(theme.templateBackgroundColor),
});
