/*
 * Splits a message's text at web and mail addresses and draws each as a link or, when links are to
 * be hidden, as a placeholder.
 */
import { __ } from '#src/communication/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { splitAtLinks } from '#src/shared-ui/texts/splitAtLinks.ts';

/**
 * Keeps the line breaks of the writer and breaks long unspaced words that would overflow the
 * bubble.
 */
const text = css({ whiteSpace: 'pre-wrap', overflowWrap: 'anywhere' });
const hidden = css({ fontStyle: 'italic', color: 'foreground.neutralFaded' });

/** A message's text. Its links can be followed, or are hidden while they may do harm. */
export const MessageText = ({ children, hidesLinks }: { children: string; hidesLinks: boolean }) => (
  <p dir="auto" className={text}>
    {splitAtLinks(children, { isMail: true }).map(({ text: part, address }, index) => {
      if (!address) return part;
      // The placeholder replaces the written address as well, so it can't be copied from the
      // message.
      if (hidesLinks)
        return (
          <span key={index} className={hidden}>
            {__('[hidden link]')}
          </span>
        );
      return <Link key={index} isExternal linkTo={address} text={part} variant="quiet" />;
    })}
  </p>
);
