/** Countries and territories whose bank accounts have an IBAN. */
const WITH_IBANS = new Set(
  (
    'AD AE AL AT AX AZ BA BE BG BH BI BL BR BY CH CR CY CZ DE DJ DK DO EE EG ES FI FK FO FR GB GE GF GG GI GL GP GR ' +
    'GT HN HR HU IE IL IM IQ IS IT JE JO KW KZ LB LC LI LT LU LV LY MC MD ME MF MK MN MQ MR MT MU NC NI NL NO OM PF ' +
    'PK PL PM PS PT QA RE RO RS RU SA SC SD SE SI SK SM SO ST SV TF TL TN TR UA VA VG WF XK YE YT'
  ).split(' '),
);
/**
 * Compares the code exactly as it is given: 'DE' is found, but 'de' isn't, since the set holds
 * only upper-case codes.
 */
export const hasIbans = (countryCode: string) => WITH_IBANS.has(countryCode);
