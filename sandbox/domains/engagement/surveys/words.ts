// English, German, Czech, Arabic.
export default `
  How are payments working for you? | Wie läuft es mit den Zahlungen? | Jak vám fungují platby? | كيف تسير المدفوعات؟
  Five short questions. Your answers help us decide what to improve next. | Fünf kurze Fragen. Ihre Antworten helfen uns zu entscheiden, was wir als Nächstes verbessern. | Pět krátkých otázek. Vaše odpovědi nám pomohou rozhodnout, co zlepšit příště. | خمسة أسئلة قصيرة. تساعدنا إجاباتك على تحديد ما سنحسّنه لاحقًا.
  How do most of your clients pay? | Wie zahlen die meisten Ihrer Kunden? | Jak platí většina vašich klientů? | كيف يدفع معظم عملائك؟
  By card | Mit Karte | Kartou | بالبطاقة
  In cash | Bar | Hotově | نقدًا
  With a payment link | Über einen Zahlungslink | Přes platební odkaz | عبر رابط دفع
  What would save you time at checkout? | Was würde Ihnen an der Kasse Zeit sparen? | Co by vám ušetřilo čas u pokladny? | ما الذي يوفر وقتك عند الدفع؟
  Choose all that apply. | Wählen Sie alles Zutreffende aus. | Vyberte vše, co platí. | اختر كل ما ينطبق.
  Fewer steps | Weniger Schritte | Méně kroků | خطوات أقل
  Tips on the terminal | Trinkgeld am Terminal | Spropitné na terminálu | الإكرامية على الجهاز
  Receipts by text message | Belege per SMS | Účtenky v SMS | الإيصالات برسالة نصية
  How happy are you with these? | Wie zufrieden sind Sie damit? | Jak jste s tím spokojeni? | ما مدى رضاك عن هذه الأمور؟
  Not at all | Gar nicht | Vůbec ne | غير راضٍ إطلاقًا
  Not very | Wenig | Spíše ne | غير راضٍ كثيرًا
  Fairly | Ziemlich | Spíše ano | راضٍ إلى حد ما
  Very | Sehr | Velmi | راضٍ جدًا
  Speed of payouts | Schnelligkeit der Auszahlungen | Rychlost výplat | سرعة الصرف
  Fees | Gebühren | Poplatky | الرسوم
  Help when something goes wrong | Hilfe, wenn etwas nicht klappt | Pomoc, když něco selže | المساعدة عند حدوث خلل
  Would you recommend our card payments? | Würden Sie unsere Kartenzahlungen weiterempfehlen? | Doporučili byste naše platby kartou? | هل توصي الآخرين بخدمة الدفع بالبطاقة لدينا؟
  Yes | Ja | Ano | نعم
  Maybe | Vielleicht | Možná | ربما
  No | Nein | Ne | لا
  Is there anything else we should know? | Sollten wir noch etwas wissen? | Měli bychom vědět ještě něco? | هل هناك أمر آخر ينبغي أن نعرفه؟`;
