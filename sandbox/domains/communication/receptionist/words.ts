// How the voices sound: English, German, Czech, Arabic.
export default `
  Warm and lively | Warm und lebhaft | Vřelý a živý | دافئ وحيوي
  Calm and clear | Ruhig und klar | Klidný a zřetelný | هادئ وواضح
  Bright and quick | Hell und flott | Jasný a svižný | مشرق وسريع
  Soft and low | Sanft und tief | Jemný a hlubší | ناعم ومنخفض
  Friendly and relaxed | Freundlich und entspannt | Přátelský a uvolněný | ودود ومسترخٍ
  Deep and quiet | Tief und leise | Hluboký a tichý | عميق وخافت
  Crisp and polite | Deutlich und höflich | Jasný a zdvořilý | واضح ومهذب
  Cheerful | Fröhlich | Veselý | مرح`;
