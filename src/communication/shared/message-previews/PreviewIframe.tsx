import { useEffect, useRef, useState } from 'react';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';

const frame = css({
  display: 'block',
  width: 'fullWidth',
  border: 'none',
  // The preview is only for looking: its links do nothing, and the mouse wheel scrolls the page around it.
  pointerEvents: 'none',
});

interface PreviewIframeProps {
  html: string;
  title: string;
  qaType?: string;
}

/** Grows with the document's parts. A part that asks for the whole height would make it grow forever. */
function watchHeight({ body, documentElement }: Document, onChange: (height: number) => void) {
  const parts = body.children.length ? ([...body.children] as HTMLElement[]) : [body];
  for (const { style } of parts) if (style?.height === '100%') style.height = 'auto';
  const observer = new ResizeObserver(() => {
    // The document's height includes its margins, but a part may extend beyond it.
    const ends = [documentElement, ...parts].map((part) => part.getBoundingClientRect().bottom);
    onChange(Math.ceil(Math.max(...ends)));
  });
  for (const part of parts) observer.observe(part);
  return () => observer.disconnect();
}

/** A mail's HTML as it is, at its full height. Nothing in it runs: the frame may be measured, but has no scripts. */
export function PreviewIframe({ html, title, qaType }: PreviewIframeProps) {
  const ref = useRef<HTMLIFrameElement>(null);
  const [isReady, setIsReady] = useState(false);
  const [height, setHeight] = useState(0);

  useEffect(() => {
    const frameElement = ref.current;
    const page = frameElement?.contentDocument;
    if (!isReady || !page) return undefined;
    page.documentElement.innerHTML = html;
    // The sandbox opens no windows, so that the keyboard can't leave the mail by a link either.
    for (const link of page.links) link.target = '_blank';
    // If there is nothing to press in the frame, Tab leads back into it.
    frameElement.tabIndex = page.links.length ? 0 : -1;
    return watchHeight(page, setHeight);
  }, [isReady, html]);

  return (
    <iframe
      ref={ref}
      title={title}
      sandbox="allow-same-origin"
      srcDoc="<!doctype html>"
      className={frame}
      style={{ height }}
      onLoad={() => setIsReady(true)}
      {...getQaProps(qaType)}
    />
  );
}
PreviewIframe.displayName = 'Quorvel.PreviewIframe';
