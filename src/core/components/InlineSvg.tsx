import { type AllHTMLAttributes, type ElementType, useMemo } from 'react';

/** The first element of an SVG source text, not yet attached to the page. */
export function parseSvgElement(source: string): Element {
  const block = document.createElement('div');
  block.innerHTML = source;
  const element = block.firstElementChild;
  if (!element) throw new Error('No SVG found in the given source.');
  element.remove();
  return element;
}

function propNameOf(attribute: string) {
  if (attribute === 'class') return 'className';
  if (/^(aria|data)-/.test(attribute)) return attribute;
  return attribute.replace(/[-:]([a-z])/g, (_, letter: string) => letter.toUpperCase());
}

/** "stroke-width" becomes `strokeWidth`. */
export function svgAttributesToProps(source: string): Record<string, string> | null {
  const attributes = [...parseSvgElement(source).attributes];
  return attributes.length
    ? Object.fromEntries(attributes.map(({ name, value }) => [propNameOf(name), value]))
    : null;
}

function unwrap(source: string) {
  try {
    return { attributes: svgAttributesToProps(source), markup: parseSvgElement(source).innerHTML || source };
  } catch (error) {
    console.error('Error parsing SVG source:', error);
    return undefined;
  }
}

interface InlineSvgProps extends AllHTMLAttributes<HTMLElement> {
  /** Inserted as markup without any check: only for the application's own files. */
  src: string;
  element?: ElementType;
  /** The drawing's own element, with nothing around it. */
  raw?: boolean;
}

/** A drawing inside the page, where the theme's colours reach it. */
export function InlineSvg({ src, element = 'i', raw = false, ...rest }: InlineSvgProps) {
  const drawing = useMemo(() => (raw ? unwrap(src) : { attributes: null, markup: src }), [raw, src]);
  const Element: ElementType = raw ? 'svg' : element;
  return (
    drawing && (
      <Element {...drawing.attributes} {...rest} dangerouslySetInnerHTML={{ __html: drawing.markup }} />
    )
  );
}
