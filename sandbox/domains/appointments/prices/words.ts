// English, German, Czech, Arabic.
export default `
  “$1” is paused and doesn’t pay for this visit. | „$1“ ist pausiert und gilt nicht für diesen Besuch. | „$1“ je pozastaveno a na tuto návštěvu neplatí. | تم إيقاف «$1» مؤقتًا ولا يغطي هذه الزيارة.
  “$1” ends before this visit. | „$1“ endet vor diesem Besuch. | „$1“ končí před touto návštěvou. | ينتهي «$1» قبل هذه الزيارة.
  “$1” has been used up or is no longer valid. | „$1“ ist aufgebraucht oder nicht mehr gültig. | „$1“ je vyčerpáno nebo už neplatí. | تم استخدام «$1» بالكامل أو لم يعد صالحًا.
  From $1, visits in this series cost $2. | Ab dem $1 kosten die Besuche dieser Serie $2. | Od $1 stojí návštěvy v této sérii $2. | اعتبارًا من $1، تكلفة زيارات هذه السلسلة $2.`;
