/*
 * Turns a string into text and links: splitAtLinks cuts it into pieces, and each becomes an anchor
 * or a span. Null or missing content gives an empty element. Labelled links are clickable in every
 * variant, and renderWords is applied only to pieces without an address.
 */
import type { ReactNode } from 'react';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { splitAtLinks } from './splitAtLinks.ts';

/**
 * Keeps the line breaks and spaces of the content, and lets a long address wrap instead of
 * overflowing.
 */
const box = css({ whiteSpace: 'pre-wrap', overflowWrap: 'anywhere' });
const link = css({ color: 'foreground.accent', textDecorationLine: 'underline' });

interface TextWithLinksProps {
  content?: string | null;
  /** In any variant other than "default", bare addresses only look like links. */
  variant?: string;
  /** Renders the text between the links, for example to highlight names. */
  renderWords?: (words: string) => ReactNode;
  className?: string;
  qaType?: string;
}

export const TextWithLinks = ({
  content,
  variant = 'default',
  renderWords,
  className,
  qaType,
}: TextWithLinksProps) => (
  <div dir="auto" className={cx(box, className)} {...getQaProps(qaType)}>
    {splitAtLinks(content ?? '').map(({ text, address, isLabelled }, index) =>
      address && (isLabelled || variant === 'default') ? (
        <a key={index} className={link} href={address} target="_blank" rel="noopener noreferrer">
          {text}
        </a>
      ) : (
        <span key={index} className={address && link}>
          {address ? text : (renderWords?.(text) ?? text)}
        </span>
      ),
    )}
  </div>
);
