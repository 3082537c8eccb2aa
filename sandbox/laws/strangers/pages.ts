// What somebody can press on a page.
const readable = (text: string) =>
  text.replaceAll('&lt;', '<').replaceAll('&quot;', '"').replaceAll('&amp;', '&');

/** The attributes of a tag. Those without a value are there, and empty. */
const attributesOf = (tag: string) =>
  new Map(
    [...tag.matchAll(/\s([\w-]+)(?:="([^"]*)")?/g)].map(([, name, value = '']) => [name!, readable(value)]),
  );

/**
 * What a form sends for one control, before anybody fills it in.
 */
export interface Field {
  name: string;
  /**
   * For an input its own type, or text if it names none; otherwise the name of the tag, such as
   * select.
   */
  type: string;
  value: string;
  /** Of a select. */
  options: string[];
}
export interface Form {
  /**
   * The address of the page itself if the form names none, as in a browser.
   */
  action: string;
  fields: Field[];
  /** With the name and the value that each one sends. */
  buttons: [string, string][];
}

/**
 * Looks twice: in the href attributes, then for addresses written out in the text once the tags
 * are gone, so it also works for plain mails. An href with a # is skipped, and a link found both
 * ways is listed twice.
 */
export const linksIn = (text: string): string[] => [
  ...[...text.matchAll(/href="([^"#]+)"/g)].map(([, link]) => readable(link!)),
  ...[...text.replaceAll(/<[^>]*>/g, ' ').matchAll(/https?:\/\/[^\s<>")]+/g)].map(([link]) => readable(link)),
];

/**
 * For example, a select named day with an option of value 1 gives the type select and the options
 * ["1"].
 */
function fieldOf(tag: string, kind: string, content: string): Field {
  const own = attributesOf(tag);
  return {
    name: own.get('name') ?? '',
    type: kind === 'input' ? (own.get('type') ?? 'text') : kind,
    value: own.get('value') ?? '',
    options: [...content.matchAll(/<option value="([^"]*)"/g)].map(([, value]) => readable(value!)),
  };
}

export const formsIn = ({ address, text }: { address: string; text: string }): Form[] =>
  [...text.matchAll(/<form([^>]*)>([\s\S]*?)<\/form>/g)].map(([, head = '', content = '']) => ({
    action: attributesOf(head).get('action') || address,
    fields: [
      ...content.matchAll(/<(input|textarea|select)([^>]*)>([\s\S]*?)(?=<\/select>|<(?!option|\/option)|$)/g),
    ]
      .map(([, kind = '', tag = '', options = '']) => fieldOf(tag, kind, kind === 'select' ? options : ''))
      .filter(({ name }) => name),
    buttons: [...content.matchAll(/<button([^>]*)>/g)].map(([, tag = '']) => {
      // A button without a name gives two empty strings and stays in the list, as it can still be
      // pressed.
      const own = attributesOf(tag);
      return [own.get('name') ?? '', own.get('value') ?? ''];
    }),
  }));
