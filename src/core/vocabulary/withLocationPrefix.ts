/** "Soho: Closed on Monday", for a business with several locations. */
export const withLocationPrefix = (text: string, location?: { name: string } | null): string =>
  location ? `${location.name}: ${text}` : text;
