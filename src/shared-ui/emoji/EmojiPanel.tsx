/*
 * Builds an emoji picker on frimousse: a search field, a row of category buttons, the scrolling
 * list, and a footer with the active emoji and the skin tone. The library holds the list, the
 * active emoji and the tone, while this component keeps the search text and any loading failure. A
 * failure is stored and then thrown while rendering, which hands it to the error boundary around
 * the panel. A chosen emoji goes straight to `onSelect`.
 */
import {
  type Emoji,
  type EmojiDataResolver,
  EmojiPicker,
  type EmojiPickerListComponents,
  type SkinTone,
  useActiveEmoji,
  useSkinTone,
} from 'frimousse';
import { useRef, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { BARE_CONTROL, BOX_CONTENT, boxLook } from '#src/design-system/fields/inputLook.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { emojiCategories, loadEmojiData, skinToneNames } from './emojiData.ts';

const panel = css({ display: 'grid', gap: '100', gridTemplateColumns: 'minmax(0, 1fr)' });
const search = css(BARE_CONTROL, BOX_CONTENT, { width: 'fullWidth' });
const line = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between' });
/**
 * The list scrolls within this height. The spinner and the "not found" message fill it, so the
 * panel doesn't jump when one replaces the other.
 */
const viewport = css({ height: '[300px]' });
const waiting = css({ display: 'grid', placeItems: 'center', height: 'fullHeight' });
/**
 * The headers stick to the top while their category scrolls, and the background covers the emojis
 * that pass beneath.
 */
const heading = css({
  paddingBlock: '100',
  textStyle: 'body.xs.semibold',
  background: 'background.elevated',
});
/**
 * 12.5% is one eighth of the row, to match `columns={8}` on the picker's root. Change both
 * together, or rows will wrap or leave a gap. The library sets `data-active` on the emoji reached
 * by keyboard or pointer.
 */
const cell = css({
  flex: '0 0 12.5%',
  height: '500',
  borderRadius: 'm',
  fontSize: '[24px]',
  textAlign: 'center',
  _hover: { background: 'background.shade-200' },
  '&[data-active]': { background: 'background.shade-200' },
});

/**
 * Defined once, outside the component. If these were created during rendering, React would see new
 * component types each time and remount the whole list.
 */
const PARTS: Partial<EmojiPickerListComponents> = {
  CategoryHeader: ({ category, ...rest }) => (
    <div {...rest} className={heading}>
      {category.label}
    </div>
  ),
  // `rest` carries the library's handlers and attributes, so it must reach the button. The class
  // comes after it and therefore wins.
  Emoji: ({ emoji, ...rest }) => (
    <button type="button" {...rest} className={cell}>
      {emoji.emoji}
    </button>
  ),
};

/**
 * A component of its own because both frimousse hooks read the picker's context, which exists only
 * below `EmojiPicker.Root`. `EmojiPanel` renders that root and so can't call them itself.
 */
function Footer() {
  const active = useActiveEmoji();
  const [tone, setTone, tones] = useSkinTone();
  const names = skinToneNames();
  return (
    <div className={line}>
      <Text font="body-s-regular" color="neutralFaded" overflow="ellipsis">
        {active ? `${active.emoji} ${active.label}` : __('Pick an emoji…')}
      </Text>
      <Select
        size="small"
        label={__('Choose default skin tone')}
        isLabelHidden
        value={tone}
        onChange={({ target }) => setTone(target.value as SkinTone)}
        css={{ flex: 'none' }}
      >
        {tones.map(({ skinTone, emoji }) => (
          <Select.Option key={skinTone} value={skinTone}>{`${emoji} ${names[skinTone]}`}</Select.Option>
        ))}
      </Select>
    </div>
  );
}

export default function EmojiPanel({ onSelect }: { onSelect: (emoji: Emoji) => void }) {
  const list = useRef<HTMLDivElement>(null);
  // Kept here as well as in the picker, because a search also disables the category buttons and
  // changes the list's label. Filtered results may lack categories, so a button's index would no
  // longer point to the right one.
  const [text, setText] = useState('');
  // The error is wrapped in an object, so that even a falsy thrown value counts as a failure.
  const [failure, setFailure] = useState<{ error: unknown }>();
  const load: EmojiDataResolver = useStableCallback(async (locale, options) => {
    try {
      return await loadEmojiData(locale, options);
    } catch (error) {
      // An aborted load is no failure, for instance when the picker closes before the data has
      // arrived. The error is thrown again in either case, so that the picker doesn't take the
      // missing data for a result.
      if (!options.signal?.aborted) setFailure({ error });
      throw error;
    }
  });
  // Without this error, the picker would show its loader for ever.
  if (failure) throw failure.error;

  function showCategory(index: number) {
    // Finds a category by position: index 2 is the third one in the list. The order of
    // `emojiCategories()` must therefore match the order in which the picker renders them. The
    // selector relies on frimousse's own attributes, which the compiler doesn't check, so test the
    // buttons after updating the library.
    const category = list.current?.querySelectorAll<HTMLElement>(
      '[frimousse-list-sizer] > [frimousse-category]',
    )[index];
    // Without a matching category, `top` is undefined and the list stays where it is.
    list.current?.scrollTo({ top: category?.offsetTop });
  }

  // The locale is cut to its first two letters, so "en-GB" becomes "en".
  return (
    <EmojiPicker.Root
      className={panel}
      columns={8}
      locale={getCurrentLanguage().slice(0, 2)}
      resolveEmojiData={load}
      onEmojiSelect={onSelect}
    >
      <div className={boxLook({ size: 'small' })}>
        <EmojiPicker.Search
          className={search}
          aria-label={__('Search')}
          placeholder={__('Search')}
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
      </div>
      <div className={line}>
        {emojiCategories().map(({ label, sign }, index) => (
          <Button
            key={sign}
            variant="tertiary"
            isLabelHidden
            isDisabled={text !== ''}
            customIcon={<span aria-hidden>{sign}</span>}
            onAction={() => showCategory(index)}
            css={{ fontSize: '[24px]' }}
          >
            {label}
          </Button>
        ))}
      </div>
      <EmojiPicker.Viewport ref={list} className={viewport} tabIndex={0}>
        <EmojiPicker.Loading className={waiting}>
          <Spinner />
        </EmojiPicker.Loading>
        <EmojiPicker.Empty className={waiting}>
          <EmptyState
            about="notFound"
            isWhole
            header={__('Oh no!')}
            description={__('That emoji couldn’t be found')}
          />
        </EmojiPicker.Empty>
        <EmojiPicker.List components={PARTS} aria-label={text ? __('Search Results') : __('Choose emoji')} />
      </EmojiPicker.Viewport>
      <Footer />
    </EmojiPicker.Root>
  );
}
