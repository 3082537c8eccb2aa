/**
 * Laws that don't hold yet, each with what breaks it. They are shown, but fail no run. Whoever mends the fault takes the
 * law off the list.
 */
export const BROKEN: Record<string, string> = {
  'an invoice is paid as chosen, or by what else can pay':
    'Cards pay although they have expired or the bank declines them, and credits never do.',
  'a visit that is moved costs no more than the menu says for its new hour':
    'It keeps the surcharge of its old hour.',
};
