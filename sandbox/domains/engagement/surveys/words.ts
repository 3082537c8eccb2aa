// English, German, Czech, Arabic.
export default `
  How are payments going? | Wie läuft es mit den Zahlungen? | Jak vám fungují platby? | كيف تسير المدفوعات؟
  Five short questions. Your answers decide what we improve next. | Fünf kurze Fragen. Ihre Antworten entscheiden, was wir als Nächstes verbessern. | Pět krátkých otázek. Vaše odpovědi rozhodnou, co zlepšíme příště. | خمسة أسئلة قصيرة. إجاباتك تحدد ما سنحسّنه لاحقًا.
  How do most of your clients pay? | Wie zahlen die meisten Ihrer Kunden? | Jak platí většina vašich klientů? | كيف يدفع معظم عملائك؟
  By card | Mit Karte | Kartou | بالبطاقة
  In cash | Bar | Hotově | نقدًا
  With a link | Über einen Link | Přes odkaz | عبر رابط
  What would save you time at checkout? | Was würde Ihnen an der Kasse Zeit sparen? | Co by vám ušetřilo čas u pokladny? | ما الذي يوفر وقتك عند الدفع؟
  Choose all that apply. | Wählen Sie alles, was zutrifft. | Vyberte vše, co platí. | اختر كل ما ينطبق.
  Fewer steps | Weniger Schritte | Méně kroků | خطوات أقل
  Tips on the terminal | Trinkgeld am Terminal | Spropitné na terminálu | الإكرامية على الجهاز
  Receipts by text message | Belege per SMS | Účtenky v SMS | الإيصالات برسالة نصية
  How happy are you with these? | Wie zufrieden sind Sie damit? | Jak jste s tím spokojeni? | ما مدى رضاك عن هذه الأمور؟
  Not at all | Gar nicht | Vůbec ne | غير راضٍ
  A little | Ein wenig | Trochu | قليلًا
  Mostly | Meistens | Většinou | غالبًا
  Very | Sehr | Velmi | جدًا
  Speed of payouts | Tempo der Auszahlungen | Rychlost výplat | سرعة التحويلات
  Fees | Gebühren | Poplatky | الرسوم
  Help when something goes wrong | Hilfe, wenn etwas nicht klappt | Pomoc, když něco selže | المساعدة عند حدوث خلل
  Would you recommend card payments with us? | Würden Sie Kartenzahlungen bei uns empfehlen? | Doporučili byste platby kartou u nás? | هل توصي بالدفع بالبطاقة معنا؟
  Yes | Ja | Ano | نعم
  Perhaps | Vielleicht | Možná | ربما
  No | Nein | Ne | لا
  Is there anything else we should know? | Sollten wir noch etwas wissen? | Měli bychom vědět ještě něco? | هل هناك أمر آخر ينبغي أن نعرفه؟`;
