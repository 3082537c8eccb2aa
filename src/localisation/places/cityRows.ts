// Written by scripts/countries.ts.

/** The cities of time zones, where they differ from the name of the zone: de|cs|ar|fr|es|it|pt. */
export const CITY_ROWS = `
Africa/Ceuta|||سيتا||||
Africa/Kinshasa|||كينشاسا||||
Africa/Lubumbashi|||لومبباشا||||
America/Adak|||أداك||||
America/Anchorage|||أنشوراج||||
America/Araguaina|Araguaína|Araguaína|أروجوانيا|Araguaína|Araguaína|Araguaína|Araguaína
America/Argentina/Buenos_Aires|||بوينوس أيرس||||
America/Argentina/Catamarca|||كاتاماركا||||
America/Argentina/Cordoba|Córdoba|Córdoba|كوردوبا|Córdoba|Córdoba|Córdoba|Córdoba
America/Argentina/Jujuy|||جوجو||||
America/Argentina/La_Rioja|||لا ريوجا||||
America/Argentina/Mendoza|||ميندوزا||||
America/Argentina/Rio_Gallegos|Río Gallegos|Río Gallegos|ريو جالييوس|Río Gallegos|Río Gallegos|Río Gallegos|Río Gallegos
America/Argentina/Salta|||سالطا||||
America/Argentina/San_Juan|||سان خوان||||
America/Argentina/San_Luis|||سان لويس||||
America/Argentina/Tucuman|Tucumán|Tucumán|تاكمان|Tucumán|Tucumán|Tucumán|Tucumã
America/Argentina/Ushuaia|||أشوا|Ushuaïa|||
America/Atikokan|||كورال هاربر||||
America/Bahia||Bahía|باهيا||Bahía||
America/Bahia_Banderas|||باهيا بانديراس|Bahia de Banderas|Bahía de Banderas|Bahía de Banderas|Bahia de Banderas
America/Belem|Belém|Belém|بلم|Belém|Belén|Belém|Belém
America/Blanc-Sablon|||بلانك-سابلون||||
America/Boa_Vista|||باو فيستا||||
America/Boise|||بويس||||
America/Cambridge_Bay|||كامبرديج باي||||
America/Campo_Grande|||كومبو جراند||||
America/Cancun|Cancún|Cancún|كانكون|Cancún|Cancún|Cancún|Cancún
America/Chicago|||شيكاغو||||
America/Chihuahua|||تشيواوا||||
America/Ciudad_Juarez|Ciudad Juárez|Ciudad Juárez|سيوداد خواريز|Ciudad Juárez|Ciudad Juárez|Ciudad Juárez|Ciudad Juárez
America/Coyhaique|||كويهايكيو||||Coihaique
America/Creston|||كريستون||||
America/Cuiaba|Cuiabá|Cuiabá|كيابا|Cuiabá|Cuiabá|Cuiabá|Cuiabá
America/Danmarkshavn|||دانمرك شافن||||
America/Dawson|||داوسان||||
America/Dawson_Creek|||داوسن كريك||||
America/Denver|||دنفر||||
America/Detroit|||ديترويت|Détroit|||
America/Edmonton|||ايدمونتون||||
America/Eirunepe|Eirunepé|Eirunepé|ايرونبي|Eirunepé|Eirunepé|Eirunepé|Eirunepé
America/Fort_Nelson|||فورت نيلسون||||
America/Fortaleza|||فورتاليزا||||
America/Glace_Bay|||جلاس باي||||
America/Goose_Bay|||جوس باي||||
America/Halifax|||هاليفاكس||||
America/Hermosillo|||هيرموسيلو||||
America/Indiana/Indianapolis|||إنديانابوليس||Indianápolis||Indianápolis
America/Indiana/Knox|Knox, Indiana|Knox, Indiana|كونكس|Knox [Indiana]|Knox, Indiana|Knox, Indiana|Knox, Indiana
America/Indiana/Marengo|Marengo, Indiana|Marengo, Indiana|مارنجو|Marengo [Indiana]|Marengo, Indiana|Marengo, Indiana|Marengo, Indiana
America/Indiana/Petersburg|Petersburg, Indiana|Petersburg, Indiana|بيترسبرغ|Petersburg [Indiana]|Petersburg, Indiana|Petersburg, Indiana|Petersburg, Indiana
America/Indiana/Tell_City|Tell City, Indiana|Tell City, Indiana|مدينة تل، إنديانا|Tell City [Indiana]|Tell City, Indiana|Tell City, Indiana|Tell City, Indiana
America/Indiana/Vevay|Vevay, Indiana|Vevay, Indiana|فيفاي|Vevay [Indiana]|Vevay, Indiana|Vevay, Indiana|Vevay, Indiana
America/Indiana/Vincennes|Vincennes, Indiana|Vincennes, Indiana|فينسينس|Vincennes [Indiana]|Vincennes, Indiana|Vincennes, Indiana|Vincennes, Indiana
America/Indiana/Winamac|Winamac, Indiana|Winamac, Indiana|ويناماك|Winamac [Indiana]|Winamac, Indiana|Winamac, Indiana|Winamac, Indiana
America/Inuvik|||اينوفيك||||
America/Iqaluit|||اكويلت||||
America/Juneau|||جوني||||
America/Kentucky/Louisville|||لويس فيل||||
America/Kentucky/Monticello|Monticello, Kentucky|Monticello, Kentucky|مونتيسيلو|Monticello [Kentucky]|Monticello, Kentucky|Monticello, Kentucky|Monticello, Kentucky
America/Los_Angeles|||لوس انجلوس||Los Ángeles||
America/Maceio|Maceió|Maceió|ماشيو|Maceió|Maceió|Maceió|Maceió
America/Manaus|||ماناوس|Manaos|Manaos||
America/Matamoros|||ماتاموروس||||
America/Mazatlan|Mazatlán|Mazatlán|مازاتلان|Mazatlán|Mazatlán|Mazatlán|Mazatlán
America/Menominee|||مينوميني||||
America/Merida|||ميريدا|Mérida|Mérida|Mérida|Mérida
America/Metlakatla|||ميتلاكاتلا||||
America/Mexico_City|Mexiko-Stadt|Ciudad de México|مكسيكو سيتي|Mexico|Ciudad de México|Città del Messico|Cidade do México
America/Moncton|||وينكتون||||
America/Monterrey|||مونتيري||||
America/New_York|||نيويورك||Nueva York||Nova York
America/Nome|||نوم||||
America/Noronha|Fernando de Noronha|Fernando de Noronha|نوروناه|Fernando de Noronha|Fernando de Noronha|Fernando de Noronha|Fernando de Noronha
America/North_Dakota/Beulah|Beulah, North Dakota|Beulah, Severní Dakota|بيولا، داكوتا الشمالية|Beulah (Dakota du Nord)|Beulah, Dakota del Norte|Beulah, Dakota del nord|Beulah, Dakota do Norte
America/North_Dakota/Center|Center, North Dakota|Center, Severní Dakota|سنتر|Center (Dakota du Nord)|Center, Dakota del Norte|Center, Dakota del nord|Center, Dakota do Norte
America/North_Dakota/New_Salem|New Salem, North Dakota|New Salem, Severní Dakota|نيو ساليم|New Salem (Dakota du Nord)|New Salem, Dakota del Norte|New Salem, Dakota del nord|New Salen, Dakota do Norte
America/Nuuk|||غودثاب||||
America/Ojinaga|||أوجيناجا||||
America/Phoenix|||فينكس||||
America/Porto_Velho|||بورتو فيلو||||
America/Punta_Arenas|||بونتا أريناز||||
America/Rankin_Inlet|||رانكن انلت||||
America/Recife|||ريسيف||||
America/Regina|||ريجينا||||
America/Resolute|||ريزولوت||||
America/Rio_Branco|||ريوبرانكو||Río Branco||
America/Santarem|Santarém|Santarém|سانتاريم|Santarém|Santarém|Santarém|Santarém
America/Sao_Paulo|São Paulo|São Paulo|ساو باولو|São Paulo|São Paulo|San Paolo|São Paulo
America/Scoresbysund|Ittoqqortoormiit|Ittoqqortoormiit|سكورسبيسند|Ittoqqortoormiit|Ittoqqortoormiit|Ittoqqortoormiit|Ittoqqortoormiit
America/Sitka|||سيتكا||||
America/St_Johns|St. John’s|St. John’s|سانت جونس|Saint-Jean de Terre-Neuve|San Juan de Terranova|St. John’s|Saint John’s
America/Swift_Current|||سوفت كارنت||||
America/Thule|||ثيل|Thulé|||
America/Tijuana|||تيخوانا||||
America/Toronto|||تورونتو||||
America/Vancouver|||فانكوفر||||
America/Whitehorse|||وايت هورس||||
America/Winnipeg|||وينيبيج||||
America/Yakutat|||ياكوتات||||
Antarctica/Casey|||كاساي||||
Antarctica/Davis|||دافيز||||
Antarctica/DumontDUrville|Dumont-d’Urville|Dumont-d’Urville|دي مونت دو روفيل|Dumont-d’Urville|Dumont-d’Urville|Dumont-d’Urville|Dumont-d’Urville
Antarctica/Macquarie|||ماكواري||||
Antarctica/Mawson|||ماوسون||||
Antarctica/McMurdo|||ماك موردو||||
Antarctica/Palmer|||بالمير||||
Antarctica/Rothera|||روثيرا||||
Antarctica/Syowa|Showa|Showa|سايووا|Showa|Showa|Showa|Showa
Antarctica/Troll|||ترول||||
Antarctica/Vostok|Wostok||فوستوك||||
Asia/Almaty|||ألماتي|Alma Ata|||
Asia/Anadyr|||أندير||Anádyr|Anadyr’|
Asia/Aqtau||Aktau|أكتاو|Aktaou|Aktau||Aktau
Asia/Aqtobe|Aktobe|Aktobe|أكتوب|Aktioubinsk|Aktobe|Aqtöbe|Aktobe
Asia/Atyrau|||أتيراو|Atyraou|||
Asia/Barnaul|||بارناول||Barnaúl||
Asia/Chita|Tschita|Čita|تشيتا|Tchita|Chitá|Čita|
Asia/Famagusta|||فاماغوستا|Famagouste||Famagosta|
Asia/Gaza|||غزة||||
Asia/Hebron|||هيبرون (مدينة الخليل)|Hébron|Hebrón||
Asia/Hovd|Chowd|Khovd|هوفد|Khovd|Khovd|Khovd|Khovd
Asia/Irkutsk|||ايركيتسك|Irkoutsk|||
Asia/Jakarta|||جاكرتا||Yakarta|Giacarta|Jacarta
Asia/Jayapura|||جايابيورا||||
Asia/Kamchatka|Kamtschatka|Kamčatka|كامتشاتكا|Kamtchatka|||
Asia/Khandyga|Chandyga|Chandyga|خانديجا||Khandiga|Chandyga|
Asia/Krasnoyarsk|Krasnojarsk|Krasnojarsk|كراسنويارسك|Krasnoïarsk||Krasnojarsk|
Asia/Kuching||Kučing|كيشينج||||
Asia/Magadan|||مجادن||Magadán||
Asia/Makassar|||ماكسار|Macassar|Makasar||
Asia/Nicosia|Nikosia|Nikósie|نيقوسيا|Nicosie|||Nicósia
Asia/Novokuznetsk|Nowokuznetsk|Novokuzněck|نوفوكوزنتسك|||Novokuzneck|
Asia/Novosibirsk|Nowosibirsk||نوفوسبيرسك|Novossibirsk|||
Asia/Omsk|||أومسك||||
Asia/Oral||Uralsk|أورال|Ouralsk|||
Asia/Pontianak|||بونتيانك||||
Asia/Qostanay|Qostanai|Kostanaj|قوستاناي|Kostanaï|Kostanái||
Asia/Qyzylorda|Qysylorda|Kyzylorda|كيزيلوردا|Kzyl Orda|Kyzylorda||
Asia/Sakhalin|Sachalin|Sachalin|سكالين|Sakhaline|Sajalín|Sachalin|Sacalina
Asia/Samarkand|||سمرقند|Samarcande|Samarcanda|Samarcanda|Samarcanda
Asia/Srednekolymsk||Sredněkolymsk|سريدنكوليمسك||Srednekolimsk||
Asia/Tomsk|||تومسك||||
Asia/Ulaanbaatar||Ulánbátar|آلانباتار|Oulan-Bator|Ulán Bator|Ulan Bator|Ulan Bator
Asia/Urumqi|Ürümqi|Urumči|أرومكي|Ürümqi|Ürümqi|Ürümqi|Ürümqi
Asia/Ust-Nera|||أوست نيرا|||Ust’-Nera|
Asia/Vladivostok|Wladiwostok||فلاديفوستك||||
Asia/Yakutsk|Jakutsk|Jakutsk|ياكتسك|Iakoutsk||Jakutsk|
Asia/Yekaterinburg|Jekaterinburg|Jekatěrinburg|يكاترنبيرج|Ekaterinbourg|Ekaterimburgo|Ekaterinburg|Ecaterimburgo
Atlantic/Azores|Azoren|Azorské ostrovy|أزورس|Açores||Azzorre|Açores
Atlantic/Canary|Kanaren|Kanárské ostrovy|كناري|Îles Canaries|Canarias|Canarie|Canárias
Atlantic/Madeira|||ماديرا|Madère|||
Australia/Adelaide|||أديليد|Adélaïde|Adelaida||
Australia/Brisbane|||برسيبان||||
Australia/Broken_Hill|||بروكن هيل||||
Australia/Darwin|||دارون||||
Australia/Eucla|||أوكلا||||
Australia/Hobart|||هوبارت||||
Australia/Lindeman|||ليندمان||||
Australia/Lord_Howe|||لورد هاو||||
Australia/Melbourne|||ميلبورن||||
Australia/Perth|||برثا||||
Australia/Sydney|||سيدني||Sídney||
Europe/Astrakhan|Astrachan|Astrachaň|أستراخان||Astracán||Astracã
Europe/Busingen|Büsingen|Büsingen|بوسنغن|Büsingen|Büsingen|Büsingen|Büsingen
Europe/Kaliningrad|||كالينجراد||Kaliningrado||Kaliningrado
Europe/Kirov|Kirow||كيروف||Kírov||
Europe/Moscow|Moskau|Moskva|موسكو|Moscou|Moscú|Mosca|Moscou
Europe/Samara|||سمراء||||
Europe/Saratov|Saratow||ساراتوف||Sarátov||
Europe/Simferopol|||سيمفروبول||Simferópol|Sinferopoli|
Europe/Ulyanovsk|Uljanowsk|Uljanovsk|أوليانوفسك|Oulianovsk|Uliánovsk||Ulianovsk
Europe/Volgograd|Wolgograd||فولوجراد||Volgogrado||Volgogrado
Pacific/Bougainville|||بوغانفيل||||
Pacific/Chatham||Chathamské ostrovy|تشاثام||||Chatnam
Pacific/Chuuk||Chuukské ostrovy|ترك||||
Pacific/Easter|Osterinsel|Velikonoční ostrov|استر|Île de Pâques|Isla de Pascua|Pasqua|Ilha de Páscoa
Pacific/Galapagos|Galápagos|Galapágy|جلاباجوس|Galápagos|Galápagos|Galápagos|Galápagos
Pacific/Gambier||Gambierovy ostrovy|جامبير||||
Pacific/Honolulu|||هونولولو||Honolulú||
Pacific/Kanton|Canton|Kanton (ostrov)|كانتون|Canton|Isla Kanton|Canton|Ilha de Canton
Pacific/Kiritimati|||كيريتي ماتي||||
Pacific/Kosrae|||كوسرا||||
Pacific/Kwajalein|||كواجالين||||
Pacific/Marquesas||Markézy|ماركيساس|Marquises||Marchesi|
Pacific/Midway|||ميدواي||||
Pacific/Pohnpei|||باناب||||
Pacific/Port_Moresby|||بور مورسبي||||
Pacific/Tahiti|||تاهيتي||Tahití||Taiti
Pacific/Tarawa|||تاراوا||||Taraua
Pacific/Wake|||واك||||
`;
