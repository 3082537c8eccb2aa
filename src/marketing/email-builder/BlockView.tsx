/*
 * Draws one block in the builder and lets its words be changed in place. BlockView first sorts out
 * what can't be drawn, then the text blocks, and then chooses a view by type; the styles come from
 * the functions in blockLooks, mostly from the block and the theme. The views hold no state: a new
 * text goes out through edit with just the field that changed, and comes back as a new block in
 * the props.
 */
import { type Ref, useEffect } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import type { RichTextWriter } from '#src/shared-ui/rich-text/InlineRichText.tsx';
import {
  buttonLook,
  dividerLook,
  imageLook,
  offerLook,
  pixelsOf,
  SOCIAL_FIELDS,
  socialLook,
  textLook,
} from './blockLooks.ts';
import { blockName } from './blockTiles.ts';
import type { BlockChanges } from './builderStore.ts';
import {
  type ButtonBlock,
  type DealBlock,
  type DividerBlock,
  type EmailBlock,
  type EmailTheme,
  type ImageBlock,
  isDrawable,
  isKnownBlock,
  isPlainText,
  isTextBlock,
  type ReferralBlock,
  type SocialBlock,
} from './emailDocument.ts';
import { IMAGE_PLACEHOLDER_URL } from './imagePlaceholder.ts';
import { InlineText } from './InlineText.tsx';
import { RichTextBlock } from './RichTextBlock.tsx';
import { socialNames } from './socialNames.ts';

/**
 * What each view gets, for its own type of block. The changes given to edit name only the fields
 * that are new.
 */
interface ViewOf<Block> {
  block: Block;
  theme: EmailTheme;
  edit: (changes: BlockChanges) => void;
  /** Its text is being written automatically. */
  isReadOnly?: boolean;
}

/**
 * Drawn as text in a box and not as a link, so a press on it can serve to edit the words.
 */
const ButtonView = ({ block, theme, edit }: ViewOf<ButtonBlock>) => {
  const look = buttonLook(block, theme);
  return (
    <div style={look.box}>
      <InlineText
        label={__('Button')}
        value={block.content}
        onChange={(content) => edit({ content })}
        style={look.button}
      />
    </div>
  );
};

/**
 * The outer element has the space around the line, the inner one is the line itself.
 */
const DividerView = ({ block, theme }: ViewOf<DividerBlock>) => {
  const look = dividerLook(block, theme);
  return (
    <div style={look.box} {...getQaProps('divider-block')}>
      <div style={look.line} {...getQaProps('divider-line')} />
    </div>
  );
};

/**
 * An empty source shows the placeholder, just like a missing one, which is why this uses || and
 * not ??. The browser's own dragging of images is turned off.
 */
const ImageView = ({ block }: ViewOf<ImageBlock>) => {
  const look = imageLook(block);
  return (
    <div style={look.box}>
      <img
        src={block.src || IMAGE_PLACEHOLDER_URL}
        alt={block.alt}
        height={pixelsOf(block.height)}
        width={pixelsOf(block.width)}
        style={look.image}
        draggable={false}
      />
    </div>
  );
};

const faded = css({ opacity: 'disabled' });

const SocialView = ({ block, theme }: ViewOf<SocialBlock>) => {
  const look = socialLook(block, theme);
  // Filtering keeps the order of SOCIAL_FIELDS, whatever order the links were filled in. One
  // filled link shows one name at full strength; none shows all the names, faded.
  const linked = SOCIAL_FIELDS.filter((field) => block[field]);
  const names = socialNames();
  return (
    // Without any links the email shows nothing, so this shows which ones are possible.
    <div style={look.box} className={linked.length ? undefined : faded}>
      {(linked.length ? linked : SOCIAL_FIELDS).map((field) => (
        <span key={field} style={look.link}>
          {names[field]}
        </span>
      ))}
    </div>
  );
};

/**
 * Serves both deals and referrals, which share the title, text and button. Only a deal has a
 * footer, and the check of the type is also what lets TypeScript read footerText.
 */
const OfferView = ({ block, theme, edit, isReadOnly }: ViewOf<DealBlock | ReferralBlock>) => {
  const look = offerLook(block, theme);
  return (
    <div style={look.box}>
      <InlineText
        isReadOnly={isReadOnly}
        label={__('Title')}
        value={block.titleText}
        onChange={(titleText) => edit({ titleText })}
        style={look.title}
      />
      <InlineText
        isReadOnly={isReadOnly}
        label={__('Text')}
        value={block.bodyText}
        onChange={(bodyText) => edit({ bodyText })}
        style={look.body}
      />
      <div style={look.press}>
        <InlineText
          isReadOnly={isReadOnly}
          label={__('Button')}
          value={block.buttonText}
          onChange={(buttonText) => edit({ buttonText })}
          style={look.button}
        />
      </div>
      {block.type === 'deal' && (
        <InlineText
          isReadOnly={isReadOnly}
          label={__('Footer')}
          value={block.footerText}
          onChange={(footerText) => edit({ footerText })}
          style={look.footer}
        />
      )}
    </div>
  );
};

const unknown = css({
  padding: '200',
  margin: '100',
  borderRadius: 'm',
  border: '[1px dashed {colors.border.neutral}]',
  textAlign: 'center',
});

/** A block that we can't draw stays in the email as it is stored. */
function UnknownView({ block }: { block: EmailBlock }) {
  // Set only for a known type in a version that can't be drawn. A block of an unknown type gives
  // false here, so it shows the same notice without being reported.
  const version = isKnownBlock(block) && block.version;
  const name = blockName(block);
  // An effect with these two dependencies reports the problem when the block appears or changes
  // its version or name, and not at every render.
  useEffect(() => {
    if (version)
      reportError(new Error(`Version ${version} of \`${name}\` is not supported by \`EmailBuilder\``));
  }, [version, name]);
  return (
    <div className={unknown}>
      <Text font="body-s-regular">
        {__('This block can’t be shown here. It stays in your email as it is.')}
      </Text>
    </div>
  );
}

/**
 * Apart from isReadOnly, the props that BlockView collects as "editing" matter only to rich text:
 * where it was pressed, what to do on a mention, and the ref through which the toolbar can insert
 * something.
 */
interface BlockViewProps extends ViewOf<EmailBlock> {
  isSelected: boolean;
  pressedAt?: { x: number; y: number };
  onMention: () => void;
  writer: Ref<RichTextWriter>;
}

/** A block as its reader will see it, with its words to be written in place. */
export function BlockView({ block, theme, edit, isSelected, ...editing }: BlockViewProps) {
  // This has to come first: everything below relies on the fields of a block that can be drawn.
  if (!isDrawable(block)) return <UnknownView block={block} />;
  if (isTextBlock(block)) {
    const change = (content: string) => edit({ content });
    // Only RichTextBlock gets the writer, so for plain text nothing here fills that ref. It also
    // has to know whether the block is selected, which the plain field is not told.
    if (!isPlainText(block))
      return (
        <RichTextBlock {...editing} block={block} theme={theme} isActive={isSelected} onChange={change} />
      );
    return (
      <InlineText
        label={blockName(block)}
        value={block.content}
        onChange={change}
        style={textLook(block, theme)}
      />
    );
  }
  // The text blocks are gone by now, and the default takes what is left, deals and referrals. A
  // new type that can be drawn needs its own case, or its block won't fit the props of OfferView.
  switch (block.type) {
    case 'button':
      return <ButtonView block={block} theme={theme} edit={edit} />;
    case 'divider':
      return <DividerView block={block} theme={theme} edit={edit} />;
    case 'image':
      return <ImageView block={block} theme={theme} edit={edit} />;
    case 'social':
      return <SocialView block={block} theme={theme} edit={edit} />;
    default:
      return <OfferView block={block} theme={theme} edit={edit} isReadOnly={editing.isReadOnly} />;
  }
}
