// Written by scripts/countries.ts.

/** The cities of time zones in German, Czech and Arabic, where they differ from the name of the zone. */
export const CITY_ROWS = `
Africa/Ceuta|||سيتا
Africa/Kinshasa|||كينشاسا
Africa/Lubumbashi|||لومبباشا
America/Adak|||أداك
America/Anchorage|||أنشوراج
America/Araguaina|Araguaína|Araguaína|أروجوانيا
America/Argentina/Buenos_Aires|||بوينوس أيرس
America/Argentina/Catamarca|||كاتاماركا
America/Argentina/Cordoba|Córdoba|Córdoba|كوردوبا
America/Argentina/Jujuy|||جوجو
America/Argentina/La_Rioja|||لا ريوجا
America/Argentina/Mendoza|||ميندوزا
America/Argentina/Rio_Gallegos|Río Gallegos|Río Gallegos|ريو جالييوس
America/Argentina/Salta|||سالطا
America/Argentina/San_Juan|||سان خوان
America/Argentina/San_Luis|||سان لويس
America/Argentina/Tucuman|Tucumán|Tucumán|تاكمان
America/Argentina/Ushuaia|||أشوا
America/Atikokan|||كورال هاربر
America/Bahia||Bahía|باهيا
America/Bahia_Banderas|||باهيا بانديراس
America/Belem|Belém|Belém|بلم
America/Blanc-Sablon|||بلانك-سابلون
America/Boa_Vista|||باو فيستا
America/Boise|||بويس
America/Cambridge_Bay|||كامبرديج باي
America/Campo_Grande|||كومبو جراند
America/Cancun|Cancún|Cancún|كانكون
America/Chicago|||شيكاغو
America/Chihuahua|||تشيواوا
America/Ciudad_Juarez|Ciudad Juárez|Ciudad Juárez|سيوداد خواريز
America/Coyhaique|||كويهايكيو
America/Creston|||كريستون
America/Cuiaba|Cuiabá|Cuiabá|كيابا
America/Danmarkshavn|||دانمرك شافن
America/Dawson|||داوسان
America/Dawson_Creek|||داوسن كريك
America/Denver|||دنفر
America/Detroit|||ديترويت
America/Edmonton|||ايدمونتون
America/Eirunepe|Eirunepé|Eirunepé|ايرونبي
America/Fort_Nelson|||فورت نيلسون
America/Fortaleza|||فورتاليزا
America/Glace_Bay|||جلاس باي
America/Goose_Bay|||جوس باي
America/Halifax|||هاليفاكس
America/Hermosillo|||هيرموسيلو
America/Indiana/Indianapolis|||إنديانابوليس
America/Indiana/Knox|Knox, Indiana|Knox, Indiana|كونكس
America/Indiana/Marengo|Marengo, Indiana|Marengo, Indiana|مارنجو
America/Indiana/Petersburg|Petersburg, Indiana|Petersburg, Indiana|بيترسبرغ
America/Indiana/Tell_City|Tell City, Indiana|Tell City, Indiana|مدينة تل، إنديانا
America/Indiana/Vevay|Vevay, Indiana|Vevay, Indiana|فيفاي
America/Indiana/Vincennes|Vincennes, Indiana|Vincennes, Indiana|فينسينس
America/Indiana/Winamac|Winamac, Indiana|Winamac, Indiana|ويناماك
America/Inuvik|||اينوفيك
America/Iqaluit|||اكويلت
America/Juneau|||جوني
America/Kentucky/Louisville|||لويس فيل
America/Kentucky/Monticello|Monticello, Kentucky|Monticello, Kentucky|مونتيسيلو
America/Los_Angeles|||لوس انجلوس
America/Maceio|Maceió|Maceió|ماشيو
America/Manaus|||ماناوس
America/Matamoros|||ماتاموروس
America/Mazatlan|Mazatlán|Mazatlán|مازاتلان
America/Menominee|||مينوميني
America/Merida|||ميريدا
America/Metlakatla|||ميتلاكاتلا
America/Mexico_City|Mexiko-Stadt|Ciudad de México|مكسيكو سيتي
America/Moncton|||وينكتون
America/Monterrey|||مونتيري
America/New_York|||نيويورك
America/Nome|||نوم
America/Noronha|Fernando de Noronha|Fernando de Noronha|نوروناه
America/North_Dakota/Beulah|Beulah, North Dakota|Beulah, Severní Dakota|بيولا، داكوتا الشمالية
America/North_Dakota/Center|Center, North Dakota|Center, Severní Dakota|سنتر
America/North_Dakota/New_Salem|New Salem, North Dakota|New Salem, Severní Dakota|نيو ساليم
America/Nuuk|||غودثاب
America/Ojinaga|||أوجيناجا
America/Phoenix|||فينكس
America/Porto_Velho|||بورتو فيلو
America/Punta_Arenas|||بونتا أريناز
America/Rankin_Inlet|||رانكن انلت
America/Recife|||ريسيف
America/Regina|||ريجينا
America/Resolute|||ريزولوت
America/Rio_Branco|||ريوبرانكو
America/Santarem|Santarém|Santarém|سانتاريم
America/Sao_Paulo|São Paulo|São Paulo|ساو باولو
America/Scoresbysund|Ittoqqortoormiit|Ittoqqortoormiit|سكورسبيسند
America/Sitka|||سيتكا
America/St_Johns|St. John’s|St. John’s|سانت جونس
America/Swift_Current|||سوفت كارنت
America/Thule|||ثيل
America/Tijuana|||تيخوانا
America/Toronto|||تورونتو
America/Vancouver|||فانكوفر
America/Whitehorse|||وايت هورس
America/Winnipeg|||وينيبيج
America/Yakutat|||ياكوتات
Antarctica/Casey|||كاساي
Antarctica/Davis|||دافيز
Antarctica/DumontDUrville|Dumont-d’Urville|Dumont-d’Urville|دي مونت دو روفيل
Antarctica/Macquarie|||ماكواري
Antarctica/Mawson|||ماوسون
Antarctica/McMurdo|||ماك موردو
Antarctica/Palmer|||بالمير
Antarctica/Rothera|||روثيرا
Antarctica/Syowa|Showa|Showa|سايووا
Antarctica/Troll|||ترول
Antarctica/Vostok|Wostok||فوستوك
Asia/Almaty|||ألماتي
Asia/Anadyr|||أندير
Asia/Aqtau||Aktau|أكتاو
Asia/Aqtobe|Aktobe|Aktobe|أكتوب
Asia/Atyrau|||أتيراو
Asia/Barnaul|||بارناول
Asia/Chita|Tschita|Čita|تشيتا
Asia/Famagusta|||فاماغوستا
Asia/Gaza|||غزة
Asia/Hebron|||هيبرون (مدينة الخليل)
Asia/Hovd|Chowd|Khovd|هوفد
Asia/Irkutsk|||ايركيتسك
Asia/Jakarta|||جاكرتا
Asia/Jayapura|||جايابيورا
Asia/Kamchatka|Kamtschatka|Kamčatka|كامتشاتكا
Asia/Khandyga|Chandyga|Chandyga|خانديجا
Asia/Krasnoyarsk|Krasnojarsk|Krasnojarsk|كراسنويارسك
Asia/Kuching||Kučing|كيشينج
Asia/Magadan|||مجادن
Asia/Makassar|||ماكسار
Asia/Nicosia|Nikosia|Nikósie|نيقوسيا
Asia/Novokuznetsk|Nowokuznetsk|Novokuzněck|نوفوكوزنتسك
Asia/Novosibirsk|Nowosibirsk||نوفوسبيرسك
Asia/Omsk|||أومسك
Asia/Oral||Uralsk|أورال
Asia/Pontianak|||بونتيانك
Asia/Qostanay|Qostanai|Kostanaj|قوستاناي
Asia/Qyzylorda|Qysylorda|Kyzylorda|كيزيلوردا
Asia/Sakhalin|Sachalin|Sachalin|سكالين
Asia/Samarkand|||سمرقند
Asia/Srednekolymsk||Sredněkolymsk|سريدنكوليمسك
Asia/Tomsk|||تومسك
Asia/Ulaanbaatar||Ulánbátar|آلانباتار
Asia/Urumqi|Ürümqi|Urumči|أرومكي
Asia/Ust-Nera|||أوست نيرا
Asia/Vladivostok|Wladiwostok||فلاديفوستك
Asia/Yakutsk|Jakutsk|Jakutsk|ياكتسك
Asia/Yekaterinburg|Jekaterinburg|Jekatěrinburg|يكاترنبيرج
Atlantic/Azores|Azoren|Azorské ostrovy|أزورس
Atlantic/Canary|Kanaren|Kanárské ostrovy|كناري
Atlantic/Madeira|||ماديرا
Australia/Adelaide|||أديليد
Australia/Brisbane|||برسيبان
Australia/Broken_Hill|||بروكن هيل
Australia/Darwin|||دارون
Australia/Eucla|||أوكلا
Australia/Hobart|||هوبارت
Australia/Lindeman|||ليندمان
Australia/Lord_Howe|||لورد هاو
Australia/Melbourne|||ميلبورن
Australia/Perth|||برثا
Australia/Sydney|||سيدني
Europe/Astrakhan|Astrachan|Astrachaň|أستراخان
Europe/Busingen|Büsingen|Büsingen|بوسنغن
Europe/Kaliningrad|||كالينجراد
Europe/Kirov|Kirow||كيروف
Europe/Moscow|Moskau|Moskva|موسكو
Europe/Samara|||سمراء
Europe/Saratov|Saratow||ساراتوف
Europe/Simferopol|||سيمفروبول
Europe/Ulyanovsk|Uljanowsk|Uljanovsk|أوليانوفسك
Europe/Volgograd|Wolgograd||فولوجراد
Pacific/Bougainville|||بوغانفيل
Pacific/Chatham||Chathamské ostrovy|تشاثام
Pacific/Chuuk||Chuukské ostrovy|ترك
Pacific/Easter|Osterinsel|Velikonoční ostrov|استر
Pacific/Galapagos|Galápagos|Galapágy|جلاباجوس
Pacific/Gambier||Gambierovy ostrovy|جامبير
Pacific/Honolulu|||هونولولو
Pacific/Kanton|Canton|Kanton (ostrov)|كانتون
Pacific/Kiritimati|||كيريتي ماتي
Pacific/Kosrae|||كوسرا
Pacific/Kwajalein|||كواجالين
Pacific/Marquesas||Markézy|ماركيساس
Pacific/Midway|||ميدواي
Pacific/Pohnpei|||باناب
Pacific/Port_Moresby|||بور مورسبي
Pacific/Tahiti|||تاهيتي
Pacific/Tarawa|||تاراوا
Pacific/Wake|||واك
`;
