/*
 * Lays out an entry of a feed as a card: a header row with an optional dropdown, then whatever
 * content the caller nests. The ready-made headers, note, file list and loading state hang on
 * `FeedItem` as properties, so callers compose an entry from a single import. The entry and its
 * skeleton take their usual padding from the same hook, which depends on the viewport.
 */
import type { ReactNode } from 'react';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { Card, type LegacyCardProps } from '#src/shared-ui/legacy-card/Card.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ExpandedFileList } from './ExpandedFileList.tsx';

/**
 * Calls a hook, so it must run on every render of the component using it, never behind a
 * condition.
 */
const useEntryPadding = () => (useIsMobile() ? '16-se-32-se' : '16-24-16-24');

/**
 * The props that go to the `Card` untouched, both for a real entry and for its skeleton.
 */
type CardLook = Pick<
  LegacyCardProps,
  'className' | 'qaType' | 'background' | 'border' | 'roundedCorners' | 'shadow'
>;
type Marks = Pick<CommonProps, 'className' | 'qaType'>;

interface FeedItemProps extends CardLook {
  header?: ReactNode;
  dropdown?: ReactNode;
  /**
   * Replaces the viewport's usual padding. Only null or undefined falls back to it, so an empty
   * string counts as a choice.
   */
  padding?: string;
  children?: ReactNode;
}

/** One entry of a feed. */
export function FeedItem({ header, dropdown, padding, children, ...card }: FeedItemProps) {
  // Called before the fallback is decided: written inside `padding ?? …`, the hook would be
  // skipped whenever a padding is given, which React forbids.
  const usualPadding = useEntryPadding();
  return (
    <Card {...card}>
      <Card.Section padding={padding ?? usualPadding}>
        <Item.Content space="16">
          <Item.ContentRow justifyContent="space-between">
            {header}
            {dropdown && <Item.Suffix alignSelf="stretch">{dropdown}</Item.Suffix>}
          </Item.ContentRow>
          {children}
        </Item.Content>
      </Card.Section>
    </Card>
  );
}

/**
 * Without an avatar its column disappears and the texts move to the start. The title and
 * description elements are rendered even when they have no content.
 */
export const FeedHeader = ({
  avatar,
  title,
  description,
}: Partial<Record<'avatar' | 'title' | 'description', ReactNode>>) => (
  <Item.ContentRow grow>
    {avatar && <Item.Prefix justifyContent="center">{avatar}</Item.Prefix>}
    <Item.Content justifyContent="center">
      <Text font="header-xs-semibold" overflow="break" qaType="feed-item-title">
        {title}
      </Text>
      <Text font="body-s-regular" color="neutralFaded" qaType="feed-item-description">
        {description}
      </Text>
    </Item.Content>
  </Item.ContentRow>
);

const important = cx(groundClassNames.yellow, classOf({ borderRadius: 'm' }));
/**
 * Draws the ring around the "i". The doubled `&&` raises the specificity, so this line height wins
 * over the one that comes with the text type and the letter stays centred.
 */
const marker = classOf({
  display: 'grid',
  placeItems: 'center',
  width: '250',
  height: '250',
  border: '1.5px solid',
  borderRadius: 'rounded',
  '&&': { lineHeight: 1 },
});

/**
 * The "i" is hidden from screen readers, which get just the title. The caller's `className` is
 * added to the yellow ground and doesn't replace it.
 */
const ImportantNote = ({ title, className, qaType }: Marks & { title: ReactNode }) => (
  <Core flex="row" padding="8-16-8-16" qaType={qaType} className={cx(important, className)}>
    <Item.Prefix justifyContent="center" padding="0-12-0-0">
      <LegacyText type="typeface-title-13" aria-hidden className={marker}>
        i
      </LegacyText>
    </Item.Prefix>
    <LegacyText type="typeface-title-17" withWordBreak qaType="important-note-title">
      {title}
    </LegacyText>
  </Core>
);

/**
 * `dir="auto"` takes the direction from the text itself, so a right-to-left note reads correctly
 * in a left-to-right interface. The props come last, which lets `clamp` and the marks through to
 * the text.
 */
const Note = (props: Marks & { clamp?: number; children?: ReactNode }) => (
  <LegacyText type="typeface-paragraph-15" dir="auto" withBreakLines withWordBreak {...props} />
);

/**
 * Mirrors the structure of a real entry, with a 40-pixel circle for the avatar, two header lines
 * and one line of text, so that little moves when the content arrives.
 */
function FeedItemSkeleton(card: CardLook) {
  return (
    <Card {...card}>
      <Card.Section padding={useEntryPadding()}>
        <Item.Content space="16">
          <Item.ContentRow alignItems="center">
            <Item.Prefix>
              <Skeleton shape="rounded" width={40} height={40} />
            </Item.Prefix>
            <Item.Content space="4">
              <Skeleton height={24} width="20%" />
              <Skeleton height={21} width="50%" />
            </Item.Content>
          </Item.ContentRow>
          <Skeleton height={21} width="80%" />
        </Item.Content>
      </Card.Section>
    </Card>
  );
}

// These assignments run when the module loads, so the parts are available wherever `FeedItem` is
// imported.
FeedItem.Header = FeedHeader;
FeedItem.InfoHeader = ImportantNote;
FeedItem.Note = Note;
FeedItem.ExpandedFileList = ExpandedFileList;
FeedItem.Skeleton = FeedItemSkeleton;
