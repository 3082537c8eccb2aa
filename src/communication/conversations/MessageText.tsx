import { __ } from '#src/communication/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';

const WEB_ADDRESS = /((?:https?:\/\/|www\.)[^\s<>"]*[^\s<>"'.,;:!?)\]])/i;

const text = css({ whiteSpace: 'pre-wrap', overflowWrap: 'anywhere' });
const hidden = css({ fontStyle: 'italic', color: 'foreground.neutralFaded' });

/** A message's text. Its links can be followed, or are hidden while they may do harm. */
export const MessageText = ({ children, hidesLinks }: { children: string; hidesLinks: boolean }) => (
  <p dir="auto" className={text}>
    {children.split(WEB_ADDRESS).map((part, index) => {
      // `split` puts the addresses at the odd indexes.
      if (index % 2 === 0) return part;
      if (hidesLinks)
        return (
          <span key={index} className={hidden}>
            {__('[hidden link]')}
          </span>
        );
      const address = /^www\./i.test(part) ? `https://${part}` : part;
      return <Link key={index} isExternal linkTo={address} text={part} variant="quiet" />;
    })}
  </p>
);
