/** Whether a tool gets in with a connection's details. */
export const DATA_CONNECTION_STATUS = { ENABLED: 'ENABLED', DISABLED: 'DISABLED' } as const;
export type DataConnectionStatus = keyof typeof DATA_CONNECTION_STATUS;

/** Stands for the id of a tool that the business has named itself. */
export const CUSTOM_TOOL = 'CUSTOM';

const PEM_BEGIN = /-----BEGIN [\w ]+-----/;
const PEM_END = /-----END [\w ]+-----/;
const PRIVATE_KEY = /-----BEGIN [\w ]*PRIVATE KEY[\w ]*-----/;

/** Text around the key is allowed. */
export const isPemBlock = (text: string) => PEM_BEGIN.test(text) && PEM_END.test(text);

export const isPrivateKey = (text: string) => PRIVATE_KEY.test(text);

const DER_BLOCK = /-----BEGIN (?:\w+ )?(?:PUBLIC|PRIVATE) KEY-----([\s\w+/=]+)-----END/;

/** Whether something is missing between the two lines: a key begins with its own length. */
export function isDamagedKey(text: string): boolean {
  const [, content] = DER_BLOCK.exec(text) ?? [];
  // Those of OpenSSH and those behind a password are written in other ways.
  if (!content || text.includes('OPENSSH')) return false;
  try {
    const bytes = Uint8Array.from(atob(content), (letter) => letter.charCodeAt(0));
    const first = bytes[1] ?? 0;
    const lengthBytes = first < 128 ? [] : [...bytes.subarray(2, 2 + first - 128)];
    const length = lengthBytes.length ? lengthBytes.reduce((sum, byte) => sum * 256 + byte, 0) : first;
    return bytes[0] !== 0x30 || bytes.length !== 2 + lengthBytes.length + length;
  } catch {
    return true;
  }
}
