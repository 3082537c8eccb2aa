/** The text formats, each with its tag. */
export const TEXT_FORMATS = { bold: 'strong', italic: 'em', underline: 'u', strikethrough: 's' } as const;

/** What a rich text can contain besides letters. "variables" are chips that are replaced for each reader. */
export type RichTextExtension = keyof typeof TEXT_FORMATS | 'bulletList' | 'orderedList' | 'variables';

export interface RichTextVariable {
  name: string;
  label: string;
  isAvailable: boolean;
}

/** Whether an HTML text contains no visible text. */
export const isBlankHtml = (html: string | null | undefined) =>
  !html?.trim() || !new DOMParser().parseFromString(html, 'text/html').body.textContent.trim();
