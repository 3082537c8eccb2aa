// English, German, Czech, Arabic.
export default `
  Nothing in this sale qualifies for this reward. | Diese Prämie gilt für nichts in diesem Verkauf. | Tuto odměnu nelze uplatnit na nic v tomto prodeji. | لا تنطبق هذه المكافأة على أي عنصر في عملية البيع هذه.
  Requires a purchase of $1 or more. | Gilt ab einem Einkauf von $1. | Platí při nákupu od $1. | تتطلب شراءً بقيمة $1 أو أكثر.
  The items this reward applies to are already free. | Die Artikel, für die diese Prämie gilt, sind bereits kostenlos. | Položky, na které se odměna vztahuje, už jsou zdarma. | العناصر التي تنطبق عليها هذه المكافأة مجانية بالفعل.
  Can’t be combined with other rewards. | Nicht mit anderen Prämien kombinierbar. | Nelze kombinovat s jinými odměnami. | لا يمكن الجمع بينها وبين مكافآت أخرى.
  Can’t be combined with another discount. | Nicht mit einem anderen Rabatt kombinierbar. | Nelze kombinovat s jinou slevou. | لا يمكن الجمع بينه وبين خصم آخر.
  No sessions left. | Keine Sitzungen mehr übrig. | Nezbývají žádné návštěvy. | لم تتبقَّ أي جلسات.
  Kept for the visit on $1. | Für den Besuch am $1 reserviert. | Vyhrazeno pro návštěvu $1. | محجوز لزيارة يوم $1.
  Already used on another item. | Bereits für einen anderen Artikel verwendet. | Už je použito u jiné položky. | مستخدم بالفعل لعنصر آخر.
  This item is already free. | Dieser Artikel ist bereits kostenlos. | Tato položka už je zdarma. | هذا العنصر مجاني بالفعل.
  The client has already used this deal. | Der Kunde hat dieses Angebot bereits genutzt. | Klient už tuto nabídku využil. | سبق أن استخدم العميل هذا العرض.`;
