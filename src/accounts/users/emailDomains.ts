/**
 * Gives the five email domains to suggest for a country, with a general list for a country that
 * has none of its own.
 */
const UNKNOWN = ['gmail.com', 'outlook.com', 'icloud.com', 'hotmail.com', 'yahoo.com'];

const EMAIL_DOMAINS: Record<string, string[]> = {
  AU: ['gmail.com', 'outlook.com', 'bigpond.com', 'icloud.com', 'yahoo.com.au'],
  BR: ['gmail.com', 'hotmail.com', 'outlook.com', 'yahoo.com.br', 'uol.com.br'],
  CA: ['gmail.com', 'outlook.com', 'icloud.com', 'hotmail.com', 'yahoo.ca'],
  CZ: ['seznam.cz', 'gmail.com', 'email.cz', 'centrum.cz', 'icloud.com'],
  DE: ['gmail.com', 'gmx.de', 'web.de', 't-online.de', 'icloud.com'],
  ES: ['gmail.com', 'hotmail.com', 'outlook.es', 'yahoo.es', 'icloud.com'],
  FR: ['gmail.com', 'orange.fr', 'hotmail.fr', 'outlook.fr', 'free.fr'],
  GB: ['gmail.com', 'hotmail.co.uk', 'outlook.com', 'icloud.com', 'yahoo.co.uk'],
  IT: ['gmail.com', 'libero.it', 'hotmail.it', 'virgilio.it', 'icloud.com'],
  NL: ['gmail.com', 'hotmail.com', 'outlook.com', 'live.nl', 'ziggo.nl'],
  PL: ['gmail.com', 'wp.pl', 'onet.pl', 'o2.pl', 'interia.pl'],
  US: ['gmail.com', 'yahoo.com', 'icloud.com', 'outlook.com', 'aol.com'],
  UNKNOWN,
};

/**
 * "CZ" gives the list that starts with seznam.cz, while a missing code or "SE" has no entry and
 * gets `UNKNOWN`. The keys are in upper case, so "cz" gets the general list too.
 */
export const commonEmailDomains = (countryCode = '') => EMAIL_DOMAINS[countryCode] ?? UNKNOWN;
