// English, German, Czech, Arabic.
export default `
  Give the channel a name. | Geben Sie dem Kanal einen Namen. | Pojmenujte kanál. | أدخل اسمًا للقناة.
  This name is too long. | Dieser Name ist zu lang. | Tento název je příliš dlouhý. | هذا الاسم طويل جدًا.
  A channel with this name already exists. | Es gibt schon einen Kanal mit diesem Namen. | Kanál s tímto názvem už existuje. | توجد قناة بهذا الاسم بالفعل.`;
