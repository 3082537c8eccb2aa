/**
 * Holds the gettext plural rules, each once with the languages that share it, and turns them round
 * into a lookup by language. A rule gives the index of the form for a count n. In Polish, 22 ends
 * in 2 and gives 1, but 12 is excepted by n%100 and gives 2.
 */
const RULES = {
  'nplurals=2; plural=(n != 1);':
    'bg_BG da_DK de_DE el_GR en_GB en_US es_ES es_MX fi_FI hu_HU it_IT nb_NO nl_NL pt_BR pt_PT sq_AL sv_SE tr_TR',
  'nplurals=1; plural=0;': 'id_ID ja_JP ko_KR ms_MY th_TH vi_VN zh_CN zh_HK',
  'nplurals=2; plural=(n > 1);': 'fr_CA fr_FR ach_UG',
  'nplurals=3; plural=(n%10==1 && n%100!=11 ? 0 : n%10>=2 && n%10<=4 && (n%100<10 || n%100>=20) ? 1 : 2);':
    'hr_HR sr_Latn',
  'nplurals=4; plural=((n%10==1 && n%100!=11) ? 0 : ((n%10 >= 2 && n%10 <=4 && (n%100 < 12 || n%100 > 14)) ? 1 : ((n%10 == 0 || (n%10 >= 5 && n%10 <=9)) || (n%100 >= 11 && n%100 <= 14)) ? 2 : 3));':
    'ru_RU uk_UA',
  'nplurals=6; plural=(n==0 ? 0 : n==1 ? 1 : n==2 ? 2 : n%100>=3 && n%100<=10 ? 3 : n%100>=11 && n%100<=99 ? 4 : 5);':
    'ar_SA',
  'nplurals=4; plural=(n%10==1 && (n%100>19 || n%100<11) ? 0 : (n%10>=2 && n%10<=9) && (n%100>19 || n%100<11) ? 1 : n%1!=0 ? 2: 3);':
    'lt_LT',
  'nplurals=4; plural=n%100==1 ? 0 : n%100==2 ? 1 : n%100==3 || n%100==4 ? 2 : 3;': 'sl_SI',
  'nplurals=4; plural=(n==1 ? 0 : (n%10>=2 && n%10<=4) && (n%100<12 || n%100>14) ? 1 : n!=1 && (n%10>=0 && n%10<=1) || (n%10>=5 && n%10<=9) || (n%100>=12 && n%100<=14) ? 2 : 3);':
    'pl_PL',
  'nplurals=3; plural=(n==1 ? 0 : (n==0 || (n%100>0 && n%100<20)) ? 1 : 2);': 'ro_RO',
  'nplurals=4; plural=(n==1) ? 0 : (n>=2 && n<=4) ? 1 : 3;': 'cs_CZ',
};

/** Language to its plural rule, as each of its catalogs carries it. */
export const PLURAL_FORMS: Record<string, string> = Object.fromEntries(
  Object.entries(RULES).flatMap(([rule, languages]) => languages.split(' ').map((lang) => [lang, rule])),
);

/**
 * Reads the declared number, not what the rule can choose: cs_CZ gives 4, though its rule picks
 * only 0, 1 or 3. A language that isn't in the table makes this throw.
 */
export const countForms = (lang: string) => Number(/nplurals=(\d+)/.exec(PLURAL_FORMS[lang]!)![1]);
