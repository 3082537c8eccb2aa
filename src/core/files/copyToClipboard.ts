/** Fails when the browser doesn't allow it. */
export const copyToClipboard = (text: string): Promise<void> => navigator.clipboard.writeText(text);
