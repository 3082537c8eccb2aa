/**
 * Holds the states of four countries as text, "code name" pairs joined by commas, and answers
 * which codes a country has and which code a typed state means. Both answers go through statesOf,
 * which parses the text again on each call. For a country without an entry, both are undefined.
 */
const STATES: Partial<Record<string, string>> = {
  AU: 'ACT Australian Capital Territory, NSW New South Wales, NT Northern Territory, QLD Queensland, SA South Australia, TAS Tasmania, VIC Victoria, WA Western Australia',
  BR: 'AC Acre, AL Alagoas, AP Amapá, AM Amazonas, BA Bahia, CE Ceará, DF Distrito Federal, ES Espírito Santo, GO Goiás, MA Maranhão, MT Mato Grosso, MS Mato Grosso do Sul, MG Minas Gerais, PA Pará, PB Paraíba, PR Paraná, PE Pernambuco, PI Piauí, RJ Rio de Janeiro, RN Rio Grande do Norte, RS Rio Grande do Sul, RO Rondônia, RR Roraima, SC Santa Catarina, SP São Paulo, SE Sergipe, TO Tocantins',
  CA: 'AB Alberta, BC British Columbia, MB Manitoba, NB New Brunswick, NL Newfoundland and Labrador, NS Nova Scotia, NT Northwest Territories, NU Nunavut, ON Ontario, PE Prince Edward Island, QC Québec, SK Saskatchewan, YT Yukon',
  US: 'AL Alabama, AK Alaska, AZ Arizona, AR Arkansas, CA California, CO Colorado, CT Connecticut, DE Delaware, FL Florida, GA Georgia, HI Hawaii, ID Idaho, IL Illinois, IN Indiana, IA Iowa, KS Kansas, KY Kentucky, LA Louisiana, ME Maine, MD Maryland, MA Massachusetts, MI Michigan, MN Minnesota, MS Mississippi, MO Missouri, MT Montana, NE Nebraska, NV Nevada, NH New Hampshire, NJ New Jersey, NM New Mexico, NY New York, NC North Carolina, ND North Dakota, OH Ohio, OK Oklahoma, OR Oregon, PA Pennsylvania, RI Rhode Island, SC South Carolina, SD South Dakota, TN Tennessee, TX Texas, UT Utah, VT Vermont, VA Virginia, WA Washington, WV West Virginia, WI Wisconsin, WY Wyoming, DC District of Columbia',
};

/**
 * Splitting at ", " works only while no state's name contains a comma.
 */
const statesOf = (countryCode: string) =>
  STATES[countryCode]?.split(', ').map((state) => {
    // Only the first space separates code and name: "NSW New South Wales" gives "NSW", and the
    // slice from 4 keeps "New South Wales" whole.
    const [code = ''] = state.split(' ');
    return { code, name: state.slice(code.length + 1) };
  });

/** The codes of a country's states, where addresses need one. */
export const stateCodesOf = (countryCode: string) => statesOf(countryCode)?.map(({ code }) => code);

/**
 * NFD splits "ã" into "a" and a combining mark, which is then removed: " são paulo " becomes "SAO
 * PAULO". Names are compared in this form, but codes as they are stored, so those have to be
 * capitals without accents.
 */
const plain = (text: string) => text.trim().normalize('NFD').replaceAll(/\p{M}/gu, '').toUpperCase();

/** People write "TX" or "Texas". Undefined for anything else. */
export const findStateCode = (countryCode: string, text: string) =>
  statesOf(countryCode)?.find(({ code, name }) => [code, plain(name)].includes(plain(text)))?.code;
