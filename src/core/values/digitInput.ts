type Typed = string | null | undefined;

// What a field keeps of the text that is typed or pasted into it.
const keepDigits = (limit?: number) => (text: Typed) => (text ?? '').replace(/\D/g, '').slice(0, limit);

export const formatDigits = keepDigits();
export const formatDigits11 = keepDigits(11);
export const formatDigits15 = keepDigits(15);

/** "123456789" gives "12345-6789". */
export function formatZipCode(text: Typed): string {
  const digits = formatDigits(text);
  return digits.length > 5 ? `${digits.slice(0, 5)}-${digits.slice(5, 9)}` : digits;
}

export const stripToUrlSafeChars = (text: string) => text.replace(/[^A-Za-z0-9\-_.!~*'()]/g, '');
