/*
 * Supplies the rows, collapsible sections and panel from which the team chat's navigation is put
 * together. Callers pass in names, counts and links, and the sole state kept here is whether a
 * section is open. Channels and direct messages share the same wording and unread badge and differ
 * in what stands in front. Parts that adapt their size read it from the context of
 * `ConnectNavigation`, so they have to be rendered inside it.
 */
import { Children, type ReactNode, useId, useState } from 'react';
import { ConnectNavigation } from '#src/communication/connect/ConnectNavigation.tsx';
import type { TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __, n__ } from '#src/communication/texts.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { MoonIcon } from '#src/design-icons/MoonIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { getChannelIcon } from './channelIcons.ts';
import { TeamAvatar } from './TeamAvatar.tsx';

/**
 * The badge is hidden from screen readers, which get a full sentence instead. For 120 messages the
 * badge is capped at 99, while the sentence says 120.
 */
function UnreadCount({ count, isMuted }: { count: number; isMuted: boolean }) {
  const { size } = ConnectNavigation.useContext();
  return (
    <>
      <Badge
        aria-hidden
        color={isMuted ? 'neutral' : 'accent'}
        border="none"
        value={count}
        maxCount={99}
        size={size === 's' ? 'medium' : 'large'}
      />
      <VisuallyHidden>{n__('%{count} unread message', '%{count} unread messages', count)}</VisuallyHidden>
    </>
  );
}

interface RowProps {
  linkTo: string;
  isSelected: boolean;
  /**
   * In a direct message this is also the name given to the avatar.
   */
  label: string;
  unreadCount: number;
  isMuted: boolean;
  /**
   * Runs in addition to the link, which each row has in any case.
   */
  onAction?: () => void;
}

/**
 * Muting outweighs unread messages. A muted row with 3 of them keeps the medium weight and gets a
 * neutral badge, while an unmuted one turns semibold with an accent badge. A count of 0 draws no
 * badge.
 */
function RowWords({ label, unreadCount, isMuted, isSelected }: Omit<RowProps, 'linkTo' | 'onAction'>) {
  // A selected row keeps the normal colour even when muted, so that it stays readable as the
  // current one.
  const color = isMuted && !isSelected ? 'neutralFaded' : undefined;
  return (
    <>
      <Text
        as="span"
        font={unreadCount && !isMuted ? 'body-s-semibold' : 'body-s-medium'}
        color={color}
        overflow="ellipsis"
        css={{ flex: '1 1 0' }}
      >
        {label}
      </Text>
      {isMuted && (
        <>
          <MoonIcon size="s" color={color} />
          <VisuallyHidden>{__('Muted')}</VisuallyHidden>
        </>
      )}
      {unreadCount > 0 && <UnreadCount count={unreadCount} isMuted={isMuted} />}
    </>
  );
}

interface ChannelRowProps extends RowProps {
  type: string;
  /**
   * Changes nothing but the icon, to which it is passed as `frozen`.
   */
  isArchived?: boolean;
}

/**
 * `words` collects the props that are left, here the label, the count and the muted state.
 * `isSelected` is taken out for the item and so has to be handed to `RowWords` again.
 */
const Channel = ({ type, isArchived, linkTo, isSelected, onAction, ...words }: ChannelRowProps) => (
  <ConnectNavigation.Item
    linkTo={linkTo}
    isSelected={isSelected}
    onAction={onAction}
    icon={getChannelIcon(type, { frozen: isArchived, unread: words.unreadCount > 0 })}
  >
    <RowWords {...words} isSelected={isSelected} />
  </ConnectNavigation.Item>
);

interface DirectMessageRowProps extends RowProps {
  /**
   * May be undefined, but the key has to be passed, so a caller can't forget it unnoticed.
   */
  userId: string | undefined;
  image: TeamChatUser['image'];
  isOnline: boolean;
}

const DirectMessage = ({
  userId,
  image,
  isOnline,
  linkTo,
  isSelected,
  onAction,
  ...words
}: DirectMessageRowProps) => (
  <ConnectNavigation.Item linkTo={linkTo} isSelected={isSelected} onAction={onAction}>
    <TeamAvatar size="xs" hasPresence user={{ id: userId, name: words.label, image, online: isOnline }} />
    <RowWords {...words} isSelected={isSelected} />
  </ConnectNavigation.Item>
);

const waiting = css({ display: 'grid', gap: '50', paddingInline: '100' });

/**
 * The placeholders carry no text, so the label and `aria-busy` tell screen readers what is going
 * on.
 */
const LoadingState = () => (
  <div className={waiting} aria-busy aria-label={__('Loading')}>
    {Array.from({ length: 6 }, (_, index) => (
      <Skeleton key={index} height={40} />
    ))}
  </div>
);

/**
 * The selector matches each child that follows another one, so lines appear between sections and
 * not above the first.
 */
const sections = css({
  display: 'grid',
  '& > * + *': {
    marginBlockStart: '150',
    paddingBlockStart: '150',
    borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  },
});

/**
 * `Children.toArray` drops null, undefined and booleans. A section left out by a condition
 * therefore gets no wrapper, which would otherwise leave a stray line and gap. A fragment counts
 * as one child, so sections inside it would share a wrapper.
 */
const MainNavigationLayout = ({ children }: { children: ReactNode }) => (
  <div className={sections}>
    {Children.toArray(children).map((section, index) => (
      <div key={index}>{section}</div>
    ))}
  </div>
);

/**
 * The zero minimum height lets the panel shrink below its content within a flex column. Without it
 * the panel would grow with its rows instead of scrolling.
 */
const panel = css({
  flexGrow: 1,
  minHeight: '0',
  overflowY: 'auto',
  padding: '[12px 8px]',
  background: 'background.page',
  color: 'foreground.neutral',
});

/**
 * The dark theme is fixed here and doesn't follow the theme that the person chose.
 */
const Panel = ({ children }: { children: ReactNode }) => (
  <div data-theme="dark" data-scroller className={panel}>
    {children}
  </div>
);

const heading = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '500',
  marginBlockEnd: '100',
  paddingInlineStart: '150',
});

/**
 * Leaving out `onAdd` removes the button, for people who have nothing to add.
 */
const PanelLayout = ({ onAdd, children }: { onAdd?: () => void; children: ReactNode }) => (
  <>
    <div className={heading}>
      <Text as="h1" font="header-xs-semibold" css={{ flexGrow: 1 }}>
        {__('Team Connect')}
      </Text>
      {onAdd && (
        <Button variant="tertiary" icon={PlusIcon} isLabelHidden onAction={onAdd}>
          {__('Add')}
        </Button>
      )}
    </div>
    {children}
  </>
);

const head = css({ display: 'flex', alignItems: 'center', gap: '50', marginBlockEnd: '50' });
const toggle = css({
  flexGrow: 1,
  display: 'flex',
  alignItems: 'center',
  gap: '75',
  minHeight: '400',
  paddingInline: '150',
  borderRadius: 'm',
  textAlign: 'start',
  _hover: { background: 'background.transparentHover' },
});

interface SectionProps {
  /** At the end of the header. */
  suffix?: ReactNode;
  children: ReactNode;
}

function Section({ title, suffix, children }: SectionProps & { title: string }) {
  const { size } = ConnectNavigation.useContext();
  // Kept in the component alone, so a section is open again after it has been unmounted.
  const [isExpanded, setExpanded] = useState(true);
  // Ties the toggle to its list through `aria-controls`, and stays unique with several sections on
  // the page. A collapsed list is hidden and not removed, so the id keeps pointing at an element
  // and the rows keep their state.
  const listId = useId();
  const Chevron = isExpanded ? ChevronDownIcon : ChevronRightIcon;
  return (
    <section aria-label={title}>
      <div className={head}>
        <ButtonBehaviour
          className={toggle}
          aria-expanded={isExpanded}
          aria-controls={listId}
          onAction={() => setExpanded(!isExpanded)}
        >
          <Text as="span" font={size === 's' ? 'body-s-semibold' : 'header-xs-semibold'}>
            {title}
          </Text>
          <Chevron size={size} />
        </ButtonBehaviour>
        {suffix}
      </div>
      <div id={listId} hidden={!isExpanded}>
        {children}
      </div>
    </section>
  );
}

/**
 * `SectionProps` has no title, which is why the spread after it can't replace the translated one
 * in typed code.
 */
const Channels = (props: SectionProps) => <Section title={__('Channels')} {...props} />;
const DirectMessages = (props: SectionProps) => <Section title={__('Messages')} {...props} />;

/** The building blocks of the team chat's navigation. The `ConnectNavigation` around them decides their size. */
export const TeamNavigation = {
  List: ConnectNavigation.List,
  ListItems: { Channel, DirectMessage },
  LoadingState,
  MainNavigationLayout,
  Panel,
  PanelLayout,
  Sections: { Channels, DirectMessages },
};
