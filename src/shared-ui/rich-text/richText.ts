/** The formats of letters, each with its tag. */
export const TEXT_FORMATS = { bold: 'strong', italic: 'em', underline: 'u', strikethrough: 's' } as const;

/** What a rich text can hold beside letters. "variables" are chips that each reader reads in their own way. */
export type RichTextExtension = keyof typeof TEXT_FORMATS | 'bulletList' | 'orderedList' | 'variables';

export interface RichTextVariable {
  name: string;
  label: string;
  isAvailable: boolean;
}

/** Whether there is nothing to read in an HTML text. */
export const isBlankHtml = (html: string | null | undefined) =>
  !html?.trim() || !new DOMParser().parseFromString(html, 'text/html').body.textContent.trim();
