/**
 * Makes the lists of business types from two text tables, in which a row is a type and a column is
 * a language, in the order of `LANGUAGES`. Ids and sorting come from a row's position, so a row
 * put in the middle would give all later types another id, while accounts and businesses store
 * these ids.
 */
const LANGUAGES = ['en', 'de', 'cs', 'ar'];

/**
 * Without the first trim, the line break after the opening backtick would become a row with an
 * empty name.
 */
const readNames = (text: string) =>
  text
    .trim()
    .split('\n')
    .map((line) => line.split('|').map((name) => name.trim()));

const NAMES = readNames(`
  Hair salon | Friseursalon | Kadeřnictví | صالون شعر
  Barbershop | Barbershop | Holičství | صالون حلاقة
  Nail salon | Nagelstudio | Nehtové studio | صالون أظافر
  Beauty salon | Kosmetikstudio | Kosmetický salon | صالون تجميل
  Brows and lashes | Augenbrauen und Wimpern | Obočí a řasy | الحواجب والرموش
  Massage | Massage | Masáže | مساج
  Spa | Spa | Lázně a wellness | سبا
  Tattoo and piercing | Tattoo und Piercing | Tetování a piercing | الوشم والثقب
  Other | Sonstiges | Jiné | أخرى`);

/** What somebody may mean by "Other". */
const OTHERS = readNames(`
  Fitness and recovery | Fitness und Erholung | Fitness a regenerace | اللياقة والتعافي
  Medical spa | Medical Spa | Estetická klinika | سبا طبي
  Pet grooming | Haustiersalon | Péče o domácí mazlíčky | العناية بالحيوانات الأليفة
  Physiotherapy | Physiotherapie | Fyzioterapie | العلاج الطبيعي
  Tanning studio | Sonnenstudio | Solárium | استوديو تسمير`);

const inLanguage = (rows: string[][], firstId: number, locale: string) => {
  // "de-AT" is cut to "de" and gives column 1. "fr-FR" isn't found, and -1 is raised to 0, which
  // is English.
  const column = Math.max(0, LANGUAGES.indexOf(locale.slice(0, 2)));
  return rows.map((names, index) => ({
    id: String(firstId + index),
    name: names[column]!,
    sortingId: index + 1,
  }));
};

/** In the order of their names. */
const ICONS = ['hair', 'barber', 'nails', 'beauty', 'brows', 'massage', 'spa', 'tattoo', 'other'];

/**
 * Icons are matched by position, so `ICONS` needs one entry for every row of `NAMES`.
 */
export const businessTypes = (locale = 'en') =>
  inLanguage(NAMES, 1, locale).map((type, index) => ({ ...type, iconName: ICONS[index]! }));
/**
 * These ids run from 101 to 105 and so stay clear of the main list's 1 to 9.
 */
export const otherBusinessTypes = (locale = 'en') => inLanguage(OTHERS, 101, locale);
