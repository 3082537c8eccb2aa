// English, German, Czech, Arabic.
export default `
  Hair salon | Friseursalon | Kadeřnictví | صالون شعر
  Barbershop | Barbershop | Holičství | صالون حلاقة
  Nail salon | Nagelstudio | Nehtové studio | صالون أظافر
  Beauty salon | Kosmetikstudio | Kosmetický salon | صالون تجميل
  Brows and lashes | Augenbrauen und Wimpern | Obočí a řasy | الحواجب والرموش
  Massage | Massage | Masáže | مساج
  Spa | Spa | Lázně a wellness | سبا
  Tattoo and piercing | Tattoo und Piercing | Tetování a piercing | الوشم والثقب
  Other | Sonstiges | Jiné | أخرى
  Fitness and recovery | Fitness und Erholung | Fitness a regenerace | اللياقة والتعافي
  Medical spa | Medical Spa | Estetická klinika | سبا طبي
  Pet grooming | Haustiersalon | Péče o domácí mazlíčky | العناية بالحيوانات الأليفة
  Physiotherapy | Physiotherapie | Fyzioterapie | العلاج الطبيعي
  Tanning studio | Sonnenstudio | Solárium | استوديو تسمير`;
