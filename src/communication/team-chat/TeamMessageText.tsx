/*
 * Renders a message's text in one of two ways: enlarged when it is made of emoji alone, otherwise
 * with links and mentions marked. Links are split off first by `TextWithLinks`, and the words that
 * remain are searched for mentions.
 */
import type { TeamMessage } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { TextWithLinks } from '#src/shared-ui/texts/TextWithLinks.tsx';
import { isEmojiOnlyMessage } from './isEmojiOnlyMessage.ts';
import { parseMentions } from './parseMentions.ts';

const mention = recipe({
  base: { paddingInline: '25', borderRadius: 's', fontWeight: 500 },
  variants: {
    isSelf: {
      true: { background: 'background.warningFaded', color: 'foreground.warning' },
      false: { background: 'background.accentFaded', color: 'foreground.accent' },
    },
  },
});
const emojiOnly = css({ textStyle: 'header.l.semibold' });

/** A message's text, with links to follow and the people that it mentions. */
export function TeamMessageText({ text, mentioned_users }: Pick<TeamMessage, 'text' | 'mentioned_users'>) {
  // Compared with the id of each mention, so that a mention of the reader gets the warning colours
  // and a mention of anybody else the accent ones.
  const { userId: ownId } = useTeamChatSession();
  // Returns before links and mentions are looked for, so this text is printed exactly as it is.
  if (isEmojiOnlyMessage(text)) return <p className={emojiOnly}>{text}</p>;
  return (
    <TextWithLinks
      content={text}
      renderWords={(words) =>
        parseMentions(words, mentioned_users).map(({ text: part, isMention, userId }, index) =>
          isMention ? (
            <span key={index} className={mention({ isSelf: userId === ownId })} data-user-id={userId}>
              {part}
            </span>
          ) : (
            part
          ),
        )
      }
    />
  );
}
