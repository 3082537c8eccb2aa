const SAFE_PROTOCOLS = ['http:', 'https:', 'mailto:', 'tel:'];

/** Whether a link target from data may be opened: web, mail, telephone and our own paths, but no scripts. */
export function isSafeLink(target: string): boolean {
  try {
    // The parser removes spaces and control characters, which could hide a script as in "java\nscript:".
    return SAFE_PROTOCOLS.includes(new URL(target, 'https://own.path').protocol);
  } catch {
    return false;
  }
}
