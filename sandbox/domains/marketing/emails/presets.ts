// What a new mail can begin with: real mails, drawn on their covers and taken over as they are.
import { pictureIn } from '#sandbox/engines/messages/mailPictures.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import { LINK_GENERATOR_TYPES as LINK, type LinkGeneratorType } from '#src/catalog/paths.ts';
import {
  BLOCK_DEFAULTS,
  BLOCK_VERSIONS,
  type BlockOfType,
  type EmailBlock,
  type EmailDocument,
  type EmailTheme,
  type KnownBlockType,
  latestVersion,
  THEME_DEFAULTS,
  type ThemePreset,
  withFooterColor,
} from '#src/marketing/email-builder/emailDocument.ts';
import {
  CAMPAIGN_TEMPLATE_ID as ID,
  type CampaignTemplateId,
  type EmailTemplateParams,
} from '#src/marketing/wire.ts';
import { escapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';

/**
 * Spreads five values over the whole theme, starting from the defaults, so what isn't named here
 * keeps its default. `press` becomes the button's fill and border, the dividers and the ground of
 * the social icons, and `pressInk` is what lies on top of it, so the two have to stay readable
 * together. `withFooterColor` comes last because it is given the finished colors.
 */
const themeOf = (ground: string, ink: string, press: string, pressInk: string, font: string): EmailTheme =>
  withFooterColor({
    ...THEME_DEFAULTS,
    templateBackgroundColor: ground,
    bodyBorderWidth: '0px',
    bodyBorderRadius: '8px',
    contentTextColor: ink,
    fontFamily: font,
    buttonBackgroundColor: press,
    buttonBorderColor: press,
    buttonTextColor: pressInk,
    dividerColor: press,
    socialBackgroundColor: press,
    socialIconsColor: pressInk,
  });

/**
 * The keys are the ids that the editor gets and that presets refer to. `satisfies` checks the
 * values but keeps the six keys as literal types; with a plain `Record<string, …>` annotation,
 * `keyof typeof THEMES` would be any string, and a misspelled theme in a preset would compile.
 */
const THEMES = {
  classic: { name: 'Classic', theme: THEME_DEFAULTS },
  linen: { name: 'Linen', theme: themeOf('#EFE9DF', '#2B2620', '#2B2620', '#FFFFFF', 'Georgia') },
  blush: { name: 'Blush', theme: themeOf('#F7E4E4', '#3D1F2B', '#A23B5E', '#FFFFFF', 'Helvetica') },
  sage: { name: 'Sage', theme: themeOf('#E1EADF', '#1E3328', '#2F5D46', '#FFFFFF', 'Trebuchet MS') },
  sky: { name: 'Sky', theme: themeOf('#DDEAF6', '#12304D', '#1F5E96', '#FFFFFF', 'Verdana') },
  night: { name: 'Night', theme: themeOf('#17181C', '#17181C', '#D6A84B', '#17181C', 'Georgia') },
} satisfies Record<string, { name: string; theme: EmailTheme }>;

/**
 * The themes come in the order in which they are written above. Their names are translated for
 * each request, while the ids stay the same in all languages.
 */
export const themePresets = (words: Words): ThemePreset[] =>
  Object.entries(THEMES).map(([id, { name, theme }]) => ({ id, name: words.say(name), theme }));

/**
 * Names and texts are kept in English and translated when a mail or a list is made, so one table
 * serves all languages.
 */
interface Preset {
  name: string;
  /**
   * The key of a theme, which `documentOf` looks up when it builds the mail.
   */
  theme: keyof typeof THEMES;
  /**
   * Without an icon, the mail begins without a picture.
   */
  icon?: string;
  /**
   * Serves twice: as the heading in the mail and, in `beginMail`, as the suggested subject. An
   * empty one adds no heading.
   */
  title: string;
  text: string;
  /**
   * Missing in presets with a deal, as the deal's block brings a button text of its own.
   */
  button?: string;
  /** It contains a deal that still has to be chosen. */
  hasDeal?: boolean;
  /** What its button is about, if not a booking. */
  target?: LinkGeneratorType | 'store';
  /** Only offered when starting from the link, deal or voucher that it is made for. */
  isHidden?: boolean;
}

/**
 * The order of the arguments is fixed, so a preset without a button still has to pass `undefined`
 * before it can add `more`. The type of `more` admits just the three optional settings, so the
 * spread at the end can't replace a text.
 */
const preset = (
  name: string,
  theme: Preset['theme'],
  icon: string | undefined,
  title: string,
  text: string,
  button?: string,
  more: Pick<Preset, 'hasDeal' | 'isHidden' | 'target'> = {},
): Preset => ({ name, theme, icon, title, text, button, ...more });

/**
 * Takes a preset out of the list that is offered, and nothing else: `isPresetId` doesn't look at
 * it, so a hidden preset can still be read by its id and a mail can begin with it.
 */
const HIDDEN = { isHidden: true };
/**
 * Makes `documentOf` add a block for a deal, whether or not one has been chosen yet.
 */
const WITH_DEAL = { hasDeal: true };

/** `$1` is what the link, the deal or the voucher is called. */
export const PRESETS: Record<CampaignTemplateId, Preset> = {
  [ID.BLANK]: preset('Blank', 'classic', undefined, '', ''),
  [ID.SEND_UPDATE]: preset(
    'News from the salon',
    'linen',
    'bell',
    'A quick hello from us',
    'It’s always a pleasure to see you, and we look forward to your next visit.',
    'Book your next visit',
  ),
  [ID.DEAL_PROMOTION]: preset(
    'Promote a deal',
    'blush',
    'deal',
    'Something nice for you',
    'We’ve put together a little something to thank you for coming back.',
    undefined,
    WITH_DEAL,
  ),
  [ID.SEND_LIMITED_TIME_OFFER]: preset(
    'Limited-time offer',
    'night',
    'clock',
    'For a few days only',
    'This offer won’t last long. Book before it’s gone.',
    undefined,
    WITH_DEAL,
  ),
  [ID.ANNOUNCE_NEW_TREATMENTS]: preset(
    'New treatments',
    'sage',
    'lotus',
    'New on our menu',
    'We’ve learned something new, and we can’t wait to show you.',
    'See what’s new',
  ),
  [ID.INTRODUCE_NEW_TEAM_MEMBERS]: preset(
    'A new face',
    'sky',
    'star',
    'Say hello to our newest team member',
    'Our team has grown.',
    'Book your first visit',
  ),
  [ID.UPDATE_YOUR_OPENING_HOURS]: preset(
    'New opening hours',
    'sky',
    'clock',
    'We have new opening hours',
    'Our opening hours are changing next week.',
    'Find a time',
  ),
  [ID.SHARE_HELPFUL_TIPS]: preset(
    'Tips to try at home',
    'sage',
    'dryer',
    'How to keep your look fresh until your next visit',
    'A few small things at home make a big difference. Ask us at your next visit, and we’ll show you how.',
    'Book your next visit',
  ),
  [ID.ANNOUNCE_ONLINE_BOOKINGS]: preset(
    'Online booking',
    'linen',
    'calendar',
    'Book whenever it suits you',
    'You can now book online, day or night, without calling.',
    'Book online',
  ),
  [ID.PROMOTE_YOUR_ONLINE_STORE]: preset(
    'Online store',
    'blush',
    'gift',
    'Our favorites to use at home',
    'The products we use in the salon are now just a few clicks away.',
    'Visit the store',
    { target: 'store' },
  ),
  [ID.RUN_PROMOTION]: preset(
    'Run a promotion',
    'night',
    'deal',
    'Treat yourself',
    'Now’s a good time to book that visit you’ve been putting off.',
    undefined,
    WITH_DEAL,
  ),
  [ID.BOOST_COUPLE_BOOKINGS]: preset(
    'Bring someone along',
    'blush',
    'heart',
    'Better together',
    'Bring someone special and enjoy your time together.',
    'Book for two',
  ),
  [ID.PROMOTE_VALENTINES_VOUCHERS]: preset(
    'Valentine’s gifts',
    'blush',
    'heart',
    'A gift that always fits',
    'Treat someone you love to a visit with us.',
    'Choose a gift',
    { target: LINK.GIFT_CARDS },
  ),
  [ID.INCREASE_MEMBERSHIP_REVENUE]: preset(
    'Memberships',
    'linen',
    'star',
    'For our regulars',
    'With a membership, you pay less for every visit.',
    'See our memberships',
    { target: LINK.PAIDPLANS },
  ),
  [ID.FLASH_SALE_DEAL]: preset(
    'Flash sale',
    'night',
    'sparkle',
    '$1',
    'Today and tomorrow only.',
    undefined,
    {
      ...WITH_DEAL,
      ...HIDDEN,
    },
  ),
  [ID.LAST_MINUTE_DEAL]: preset(
    'Last minute',
    'sky',
    'clock',
    '$1',
    'We still have a few appointments available.',
    undefined,
    {
      ...WITH_DEAL,
      ...HIDDEN,
    },
  ),
  [ID.OFFPEAK_DEAL]: preset(
    'Quiet hours',
    'sage',
    'sun',
    '$1',
    'Come when it’s quiet and pay less.',
    undefined,
    {
      ...WITH_DEAL,
      ...HIDDEN,
    },
  ),
  [ID.LINK_BUILDER_ENTIRE_MENU]: preset(
    'Link to your menu',
    'linen',
    'calendar',
    'What can we do for you?',
    'See everything we offer and book online.',
    'See our menu',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_PUBLISHED_PROFILE]: preset(
    'Link to your profile',
    'linen',
    'star',
    'Take a look around',
    'Pictures, reviews and available times, all in one place.',
    'Visit our profile',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_BOOKING_LINK]: preset(
    'Link to services',
    'sage',
    'calendar',
    '$1',
    'Book online in just a minute.',
    'Book now',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_SPECIFIC_VOUCHER]: preset(
    'Link to a voucher',
    'blush',
    'gift',
    '$1',
    'For someone special, or for yourself.',
    'Buy the voucher',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_ALL_VOUCHERS]: preset(
    'Link to vouchers',
    'blush',
    'gift',
    'A gift that always fits',
    'For someone special, or for yourself.',
    'Choose a voucher',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_MEMBERSHIPS]: preset(
    'Link to memberships',
    'linen',
    'star',
    'For our regulars',
    'With a membership, you pay less for every visit.',
    'See our memberships',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_SINGLE_MEMBERSHIP]: preset(
    'Link to a membership',
    'linen',
    'star',
    '$1',
    'With a membership, you pay less for every visit.',
    'See what’s included',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_PACKAGES]: preset(
    'Link to packages',
    'sage',
    'gift',
    'More visits for less',
    'Buy several visits at once and pay less for each one.',
    'See our packages',
    HIDDEN,
  ),
  [ID.LINK_BUILDER_SINGLE_PACKAGE]: preset(
    'Link to a package',
    'sage',
    'gift',
    '$1',
    'Buy several visits at once and pay less for each one.',
    'See what’s included',
    HIDDEN,
  ),
};

/**
 * The id can come from an address or a request's body, so it may be anything. `Object.hasOwn`
 * refuses inherited names such as `toString`, which `in` would accept, and the check for a string
 * keeps out an array with one id in it, which would be turned into the same key.
 */
export const isPresetId = (id: unknown): id is CampaignTemplateId =>
  typeof id === 'string' && Object.hasOwn(PRESETS, id);

/**
 * Used for width and height alike, so the icon's picture is square.
 */
const ICON_SIZE = '96px';

/** The mail itself. Its pictures are below the sandbox's own address. */
export function documentOf(
  id: CampaignTemplateId,
  { say }: Pick<Words, 'say'>,
  { link = '', name = '', dealId = '', dealTexts }: EmailTemplateParams = {},
): EmailDocument {
  // An id that isn't in `PRESETS` would fail here, so callers check it with `isPresetId` first.
  const { theme, icon, title, text, button, hasDeal } = PRESETS[id];
  // Blocks appear in the mail in the order in which they are added below: picture, heading, text,
  // deal, button.
  const blocks: EmailBlock[] = [];
  // The type of `values` depends on the block's type, so a field that the block doesn't have is
  // noticed where `add` is called.
  function add<Type extends KnownBlockType>(type: Type, values: Partial<BlockOfType<Type>>) {
    // New blocks are written in the newest version of their type. Stored ones keep the version
    // they were made with.
    const version = latestVersion(BLOCK_VERSIONS[type]);
    // The number in the id is the block's place among all blocks, not among those of its type:
    // after a picture, a heading and a text, the deal is `deal-4`. That makes ids unique within a
    // mail, which the promises need, as they are stored by block id. Two mails can well have the
    // same ids. `values` come after the defaults and win over them.
    const block = { id: `${type}-${blocks.length + 1}`, version, type, ...BLOCK_DEFAULTS[type], ...values };
    // The compiler can't match a block of a generic type with the union of all blocks, hence the
    // detour over `unknown`. The fields are checked in the parameters of `add` instead.
    blocks.push(block as unknown as EmailBlock);
  }
  // Contents of blocks are HTML, but names and translations are plain text. Escaping comes after
  // the name has been filled in, so “Cut & Color” becomes `<p>Cut &amp; Color</p>`.
  const paragraph = (words: string) => `<p>${escapeHtml(words)}</p>`;

  // The picture's address is stored without the sandbox's origin, which `withAddresses` adds when
  // the mail is shown or sent.
  if (icon) {
    const { path: src } = pictureIn({ iconId: icon, imageId: null });
    add('image', { iconId: icon, src, width: ICON_SIZE, height: ICON_SIZE });
  }
  // A name takes the place of `$1`. If it is missing or empty, a general phrase stands in, so that
  // the heading isn't blank.
  if (title)
    add('title', {
      content: paragraph(say(title, name || say('Something nice for you'))),
      fontSize: '36px',
      align: 'center',
      lineHeight: 1.2,
    });
  if (text) add('paragraph', { content: paragraph(say(text)), align: 'center' });
  // These texts fill the block until a deal is chosen. `dealTexts` come last, so each text that
  // arrives with the request replaces its counterpart here and the others stay.
  if (hasDeal)
    add('deal', {
      dealId,
      titleText: name || say('Your deal'),
      bodyText: say('Choose a deal to show its discount here.'),
      buttonText: say('Book now'),
      footerText: say('Terms and conditions apply.'),
      ...dealTexts,
    });
  // The link is used here alone. A deal's button gets its address when the mail is rendered, from
  // the deal's code.
  if (button) add('button', { content: say(button), link, borderRadius: '8px' });
  // The theme is the very object in `THEMES`, not a copy. Changing it in place would change the
  // look of later mails too, so a different theme has to be a new object.
  return { theme: THEMES[theme].theme, blocks };
}
