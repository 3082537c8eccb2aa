interface Mail {
  to: string;
  subject?: string;
  cc?: string;
  bcc?: string;
  body?: string;
}

/** An address that opens a mail, with those of its parts that are given. */
export function buildMailtoLink({ to, subject, cc, bcc, body }: Mail) {
  const query = Object.entries({ subject, cc, bcc, body })
    .flatMap(([name, text]) => (text ? `${name}=${encodeURIComponent(text)}` : []))
    .join('&');
  return `mailto:${encodeURIComponent(to).replace('%40', '@')}${query && `?${query}`}`;
}

/** An address that calls a number, however it is written. */
export const buildPhoneLink = (number: string) => `tel:${number.replaceAll(/[^\d+]/g, '')}`;
