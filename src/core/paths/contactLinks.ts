interface Mail {
  to: string;
  subject?: string;
  cc?: string;
  bcc?: string;
  body?: string;
}

/** A mailto address with the given parts. */
export function buildMailtoLink({ to, subject, cc, bcc, body }: Mail) {
  const query = Object.entries({ subject, cc, bcc, body })
    .flatMap(([name, text]) => (text ? `${name}=${encodeURIComponent(text)}` : []))
    .join('&');
  return `mailto:${encodeURIComponent(to).replace('%40', '@')}${query && `?${query}`}`;
}

/** A tel address for a number in any notation. */
export const buildPhoneLink = (number: string) => `tel:${number.replaceAll(/[^\d+]/g, '')}`;
