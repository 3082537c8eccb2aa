const LANGUAGES = ['en', 'de', 'cs', 'ar'];

const NAMES = `
  Hair salon | Friseursalon | Kadeřnictví | صالون شعر
  Barbershop | Barbershop | Holičství | صالون حلاقة
  Nail salon | Nagelstudio | Nehtové studio | صالون أظافر
  Beauty salon | Kosmetikstudio | Kosmetický salon | صالون تجميل
  Brows and lashes | Brauen und Wimpern | Obočí a řasy | الحواجب والرموش
  Massage | Massage | Masáže | مساج
  Spa | Spa | Lázně a wellness | سبا
  Tattoo and piercing | Tattoo und Piercing | Tetování a piercing | الوشم والثقب
  Other | Sonstiges | Jiné | أخرى`
  .trim()
  .split('\n')
  .map((line) => line.split('|').map((name) => name.trim()));

export function businessTypes(locale = 'en') {
  const column = Math.max(0, LANGUAGES.indexOf(locale.slice(0, 2)));
  return NAMES.map((names, index) => ({ id: String(index + 1), name: names[column]! }));
}
