/*
 * Describes as data which settings each kind of email block offers, and in which groups. getForm
 * chooses the description: titles and paragraphs go through textForm, which also looks at the
 * block itself, and the other kinds through a table of functions by type. Small helpers build the
 * items that several forms share, such as paddings and fonts. Labels are looked up when a form is
 * built and not when the module loads, which is why the forms and the labelled option lists are
 * functions.
 */
import { isTouchDevice } from '#src/core/browser/touch.ts';
import { SOCIAL_FIELDS } from '#src/marketing/email-builder/blockLooks.ts';
import {
  type EmailTheme,
  isPlainText,
  isTextBlock,
  type KnownBlock,
  type ParagraphBlock,
  type TitleBlock,
} from '#src/marketing/email-builder/emailDocument.ts';
import { socialNames } from '#src/marketing/email-builder/socialNames.ts';
import { __, p__ } from '#src/marketing/texts.ts';

/**
 * FormItemType is the union of these values, so a new kind of control has to be added here before
 * a form can name it.
 */
export const FORM_ITEM_TYPES = {
  ALIGN: 'Align',
  BLOCK_ERROR: 'BlockError',
  BORDER_RADIUS: 'BorderRadius',
  BORDER_STYLE: 'BorderStyle',
  BORDER_WIDTH: 'BorderWidth',
  BUTTON_WIDTH: 'ButtonWidth',
  COLOR: 'Color',
  DEAL: 'Deal',
  FONT_FAMILY: 'FontFamily',
  FONT_SIZE: 'FontSize',
  FONT_STYLE: 'FontStyle',
  IMAGE: 'Image',
  LINK: 'Link',
  PADDING: 'Padding',
  REWARD_NOTICE: 'RewardNotice',
  SELECT: 'Select',
  SWITCH: 'Switch',
  TEXT: 'Text',
  TEXTAREA: 'TextArea',
  RICH_TEXT: 'RichText',
} as const;
const ITEM = FORM_ITEM_TYPES;
export type FormItemType = (typeof ITEM)[keyof typeof ITEM];

export interface SelectOption {
  value: string;
  label: string;
}

/**
 * One control of a form. The optional fields carry what only some controls need, and the type
 * doesn't tie them to a kind: rows on a colour item would compile as well.
 */
export interface FormItem {
  type: FormItemType;
  /** The field that it changes. */
  name: string;
  label: string;
  /** Without it the item always shows. */
  when?: (values: Readonly<Record<string, unknown>>) => boolean;
  options?: readonly SelectOption[];
  /** An option that can't be chosen: it shows a value that has no option. */
  customOption?: SelectOption;
  withJustify?: boolean;
  rows?: number;
  placeholder?: string;
  helperText?: string;
  /** The theme's colour, which the block's own colour replaces. */
  themeColor?: keyof EmailTheme;
  /** A missing value has nothing to fall back on. */
  isRequired?: boolean;
  /** Offers the parts of the business's own offer. */
  withOffer?: boolean;
}

/**
 * A section of the form. Groups in the text and divider forms have no title, while the other forms
 * give each group one.
 */
export interface BlockFormGroup {
  name: string;
  title?: string;
  items: readonly FormItem[];
}

/**
 * The value carries its unit and doubles as the label: 24 becomes "24px" for both.
 */
const sizes = (...pixels: number[]) => pixels.map((size) => ({ value: `${size}px`, label: `${size}px` }));
const TITLE_SIZES = sizes(24, 32, 36, 40, 48, 56, 64, 72);
/**
 * Serves paragraphs and buttons; titles have the larger list above.
 */
const TEXT_SIZES = sizes(12, 14, 16, 18, 20, 24, 28, 32);

/**
 * The divider takes its options from this list by position, so adding or moving an entry changes
 * what a divider offers.
 */
export const borderWidthOptions = (): SelectOption[] => [
  { value: '0px', label: p__('[Email Builder] [Default] Border (line) width select option', 'None') },
  { value: '2px', label: p__('[Email Builder] [Default] Border (line) width select option', 'Small') },
  { value: '4px', label: p__('[Email Builder] [Default] Border (line) width select option', 'Medium') },
  { value: '6px', label: p__('[Email Builder] [Default] Border (line) width select option', 'Large') },
  { value: '16px', label: p__('[Email Builder] [Default] Border (line) width select option', 'Extra Large') },
];
export const customWidthLabel = () =>
  p__('[Email Builder] [Default] Border (line) width select option', 'Custom');

/**
 * No padding is "0" without a unit, whereas no border is "0px" above. A comparison with either
 * list has to use that list's own spelling.
 */
export const paddingOptions = (): SelectOption[] => [
  { value: '0', label: p__('[Email Builder] [Default] Padding size select option', 'None') },
  { value: '8px', label: p__('[Email Builder] [Default] Padding size select option', 'Small') },
  { value: '16px', label: p__('[Email Builder] [Default] Padding size select option', 'Medium') },
  { value: '24px', label: p__('[Email Builder] [Default] Padding size select option', 'Large') },
];

/**
 * The block has no such field. toFormValues derives it from the block's sizes, and toBlockChanges
 * replaces it with all sizes of the chosen preset. The option values must therefore equal the keys
 * of the preset tables, or a choice would change nothing. Sizes that fit no preset, such as a deal
 * with 48px, 20px, 18px and 16px, give an empty string, which customOption shows as "Custom".
 */
const presetSize = (): FormItem => ({
  type: ITEM.SELECT,
  name: 'metaFontSize',
  label: __('Font size'),
  options: [
    { value: 'small', label: p__('[Email Builder] Font size select option', 'Small') },
    { value: 'medium', label: p__('[Email Builder] Font size select option', 'Medium') },
    { value: 'large', label: p__('[Email Builder] Font size select option', 'Large') },
  ],
  customOption: { value: '', label: p__('[Email Builder] Font size select option', 'Custom') },
});

const paddings = (): FormItem[] => [
  { type: ITEM.PADDING, name: 'paddingTop', label: __('Top padding') },
  { type: ITEM.PADDING, name: 'paddingBottom', label: __('Bottom padding') },
];
const font = (): FormItem => ({ type: ITEM.FONT_FAMILY, name: 'fontFamily', label: __('Font') });
const fontStyle = (): FormItem => ({ type: ITEM.FONT_STYLE, name: 'fontStyle', label: __('Font style') });
/**
 * Justified text is offered only on request: textForm asks for it, while buttons and social links
 * do without.
 */
const align = (withJustify = false): FormItem => ({
  type: ITEM.ALIGN,
  name: 'align',
  label: __('Alignment'),
  withJustify,
});
/** Only on touch screens: elsewhere people write in the email itself. */
const touchText = (name: string, label: string, type: FormItemType = ITEM.TEXTAREA): FormItem => ({
  type,
  name,
  label,
  when: isTouchDevice,
});

/**
 * Whether the block is plain text decides two things. Plain text is edited in a text area and has
 * a font style for the whole block; other text gets the rich text control and no such setting.
 * Titles and paragraphs differ only in the sizes they can choose from.
 */
function textForm(block: TitleBlock | ParagraphBlock): BlockFormGroup[] {
  const isPlain = isPlainText(block);
  return [
    {
      name: 'style',
      items: [
        { ...touchText('content', __('Text'), isPlain ? ITEM.TEXTAREA : ITEM.RICH_TEXT), rows: 4 },
        font(),
        {
          type: ITEM.FONT_SIZE,
          name: 'fontSize',
          label: __('Font size'),
          options: block.type === 'title' ? TITLE_SIZES : TEXT_SIZES,
        },
        ...(isPlain ? [fontStyle()] : []),
        align(true),
      ],
    },
    {
      name: 'misc',
      items: [
        { type: ITEM.COLOR, name: 'color', label: __('Font color'), themeColor: 'contentTextColor' },
        ...paddings(),
      ],
    },
  ];
}

/**
 * The texts that deals and referrals have in common. As touch texts they are left out on devices
 * without a touch screen.
 */
const offerTexts = () => [
  touchText('titleText', __('Title')),
  touchText('bodyText', __('Text')),
  touchText('buttonText', __('Button'), ITEM.TEXT),
];

/**
 * Typed over all kinds but the two text ones, so a new kind of block doesn't compile until it has
 * a form here.
 */
const FORMS: Record<Exclude<KnownBlock['type'], 'title' | 'paragraph'>, () => BlockFormGroup[]> = {
  button: () => [
    {
      name: 'content',
      title: __('Content'),
      items: [
        { type: ITEM.LINK, name: 'link', label: __('Link'), withOffer: true },
        touchText('content', __('Text'), ITEM.TEXT),
      ],
    },
    {
      name: 'style',
      title: __('Design'),
      items: [
        {
          type: ITEM.COLOR,
          name: 'backgroundColor',
          label: __('Button color'),
          themeColor: 'buttonBackgroundColor',
        },
        { type: ITEM.COLOR, name: 'color', label: __('Font color'), themeColor: 'buttonTextColor' },
        { type: ITEM.COLOR, name: 'borderColor', label: __('Border color'), themeColor: 'buttonBorderColor' },
        { type: ITEM.BORDER_RADIUS, name: 'borderRadius', label: __('Corner shape') },
        font(),
        { type: ITEM.FONT_SIZE, name: 'fontSize', label: __('Font size'), options: TEXT_SIZES },
        fontStyle(),
        { type: ITEM.BUTTON_WIDTH, name: 'width', label: __('Button width') },
        align(),
        ...paddings(),
      ],
    },
  ],
  // The slice keeps the entries at positions 1 to 3, which are 2px, 4px and 6px. "None" and "Extra
  // Large" are not offered for a line.
  divider: () => [
    {
      name: 'style',
      items: [
        { type: ITEM.BORDER_STYLE, name: 'borderStyle', label: __('Line') },
        { type: ITEM.COLOR, name: 'borderColor', label: __('Line color'), themeColor: 'dividerColor' },
        {
          type: ITEM.BORDER_WIDTH,
          name: 'borderWidth',
          label: __('Line width'),
          options: borderWidthOptions().slice(1, 4),
        },
        ...paddings(),
      ],
    },
  ],
  // The image item is named after src, but its choice also changes iconId, imageId, width and
  // height. ImageFormItem takes no props and writes them all through the live form.
  image: () => [
    {
      name: 'content',
      title: __('Content'),
      items: [
        { type: ITEM.IMAGE, name: 'src', label: __('Image') },
        {
          type: ITEM.TEXT,
          name: 'alt',
          label: __('Description'),
          helperText: __('For clients who can’t see the image.'),
        },
        { type: ITEM.SWITCH, name: 'enableLink', label: __('Add a link') },
        {
          type: ITEM.LINK,
          name: 'link',
          label: __('Link'),
          withOffer: true,
          // A switch that was never set is undefined and hides the link just as false does.
          when: ({ enableLink }) => enableLink === true,
        },
      ],
    },
    {
      name: 'style',
      title: __('Design'),
      items: [{ type: ITEM.BORDER_RADIUS, name: 'borderRadius', label: __('Corner shape') }, ...paddings()],
    },
  ],
  // Gives one link item for each entry of SOCIAL_FIELDS, in that order. They leave out withOffer,
  // because they take an address and not a part of the business's offer.
  social: () => {
    const names = socialNames();
    return [
      {
        name: 'content',
        title: __('Content'),
        items: SOCIAL_FIELDS.map((name) => ({
          type: ITEM.LINK,
          name,
          label: names[name],
          placeholder: 'https://',
        })),
      },
      {
        name: 'style',
        title: __('Design'),
        items: [
          {
            type: ITEM.COLOR,
            name: 'backgroundColor',
            label: __('Background color'),
            themeColor: 'socialBackgroundColor',
          },
          { type: ITEM.COLOR, name: 'color', label: __('Font color'), themeColor: 'socialIconsColor' },
          align(),
          ...paddings(),
        ],
      },
    ];
  },
  // The deal has a footer, which the referral lacks. Its presets accordingly set four sizes, and
  // those of the referral three.
  deal: () => [
    {
      name: 'content',
      title: __('Content'),
      items: [
        { type: ITEM.DEAL, name: 'dealId', label: __('Deal') },
        ...offerTexts(),
        touchText('footerText', __('Footer')),
      ],
    },
    { name: 'style', title: __('Design'), items: [presetSize(), font()] },
  ],
  // The reward notice comes first and has an empty label. The rest matches the deal's form without
  // the choice of a deal and the footer.
  referral: () => [
    {
      name: 'content',
      title: __('Content'),
      items: [{ type: ITEM.REWARD_NOTICE, name: 'reward', label: '' }, ...offerTexts()],
    },
    { name: 'style', title: __('Design'), items: [presetSize(), font()] },
  ],
};

/** The settings of a block, by its kind and the version under which it was made. */
export const getForm = (block: KnownBlock): BlockFormGroup[] =>
  isTextBlock(block) ? textForm(block) : FORMS[block.type]();
