import { createPublicKey, generateKeyPairSync, type KeyObject } from 'node:crypto';

const written = (key: KeyObject) => key.export({ type: 'spki', format: 'pem' }).toString();

/** The public key of a PEM text, or of the private key in it. Nothing if it contains neither. */
export function publicKeyIn(text: unknown): string | undefined {
  if (typeof text !== 'string') return undefined;
  try {
    return written(createPublicKey(text));
  } catch {
    return undefined;
  }
}

export function makeKeyPair() {
  const { publicKey, privateKey } = generateKeyPairSync('ed25519');
  return {
    publicKey: written(publicKey),
    privateKey: privateKey.export({ type: 'pkcs8', format: 'pem' }).toString(),
  };
}
