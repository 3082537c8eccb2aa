/** The cookie's value, or nothing. */
export function getCookie(name: string): string | undefined {
  // With the "=" included, asking for "url" doesn't find "url_old=1".
  const start = `${name}=`;
  const value = document.cookie
    .split('; ')
    .find((cookie) => cookie.startsWith(start))
    ?.slice(start.length);
  // Malformed escapes such as a lone "%" make the decoding throw; the raw value is returned then.
  try {
    return value && decodeURIComponent(value);
  } catch {
    return value;
  }
}
