const SAFE_PROTOCOLS = ['http:', 'https:', 'mailto:', 'tel:'];

/** Whether a link target from data may be opened: the web, mail, telephone and own paths, but no script. */
export function isSafeLink(target: string): boolean {
  try {
    // The parser drops the blanks and control characters behind which "java\nscript:" would hide.
    return SAFE_PROTOCOLS.includes(new URL(target, 'https://own.path').protocol);
  } catch {
    return false;
  }
}
