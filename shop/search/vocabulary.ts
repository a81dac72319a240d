/**
 * What people call things, in the languages of the catalogue and in its order. Endings of one or
 * two letters, single typing errors and words written together are understood without an entry.
 * Things behind a ">" are meant, too, but come after the others.
 */
type Row = [things: string, words: string];

/** Things to buy: whoever names one gets it, even when nothing fits the other words. */
export const PRODUCTS: Row[] = [
  [
    'photobooks',
    'photo book, album, photo album, book, scrapbook, yearbook, guest book, memory book|fotoboek, boek, album, fotoalbum, plakboek, gastenboek|album photo, album, livre photo, livre, livre d’or|Fotobuch, Fotobücher, Buch, Bücher, Album, Fotoalbum, Gästebuch|libro, fotolibro, álbum, álbum de fotos|fotolibro, libro, libri, album|álbum, álbuns, livro, fotolivro|fotobog, fotobøger, bog, bøger, album, gæstebog|fotobok, fotoböcker, bok, böcker, album, fotoalbum, gästbok|fotobok, fotobøker, bok, bøker, album, gjestebok|fotoksiążka, książka, album, fotoalbum, księga gości|fotokniha, kniha, album, fotoalbum',
  ],
  [
    'cards',
    'card, greeting card, postcard, announcement, announcements, greetings, stationery|kaart, kaartje, wenskaart, ansichtkaart, groeten, wensen|carte, faire-part, carte postale, annonce, papeterie|Karte, Kärtchen, Grußkarte, Postkarte, Anzeige, Grüße, Gruß, Glückwunsch, Papeterie|tarjeta, postal, anuncio, felicitación, participación, recordatorio, saludos, papelería|biglietto, biglietti, annuncio, annunci, partecipazione, partecipazioni, cartolina, auguri, cartoleria|cartão, cartões, anúncio, postal, participação, papelaria|kort, hilsen|kort, hälsning, hälsningar|kort, hilsen|kartka, kartki, kartek, karta, zawiadomienie, życzenia, życzeniami, papeteria|přání, přáníčko, oznámení, pohlednice, karta, kartička, blahopřání',
  ],
  [
    'birthday wedding kids christening graduation > birth',
    'invitation, invite|uitnodiging|invitation|Einladung|invitación, invitaciones|invito, inviti|convite|invitation, indbydelse|inbjudan, inbjudning, inbjudningar|invitasjon, innbydelse|zaproszenie, zaproszeń|pozvánka',
  ],
  [
    'thanks',
    'thanks, thank, thank you|bedankt, bedankje, bedank, dank|merci, remerciement|Danke, Dankes, Dankeschön, Danksagung|gracias, agradecimiento|grazie, ringraziamento, ringraziamenti|obrigado, obrigada, agradecimento|tak, takke|tack, tacka|takk, takke|podziękowanie, podziękowań, dziękuję|poděkování, děkuji, děkovné',
  ],
  [
    'calendars',
    'calendar, wall calendar, agenda|kalender, agenda|calendrier, agenda|Kalender|calendario, almanaque|calendario|calendário, agenda|kalender|kalender, kalendrar, almanacka|kalender|kalendarz|kalendář',
  ],
  [
    'planners',
    'planner, family planner, family calendar, organiser|planner, familieplanner, familiekalender, gezinskalender|planificateur, planning, calendrier familial|Planer, Familienplaner, Familienkalender|planificador, calendario familiar|planner, calendario familiare, calendario di famiglia|planeador, planejador, calendário familiar|familiekalender, planlægger|familjekalender, planerare, familjealmanacka|familiekalender, planlegger|planer, planer rodzinny, kalendarz rodzinny|plánovač, rodinný kalendář',
  ],
  [
    'posters > birthPosters',
    'poster|poster, affiche|affiche, poster|Poster, Plakat, Posterdruck|póster, cartel, lámina, afiche|poster, locandina|póster, cartaz|plakat, poster|affisch, poster, plansch, plakat|plakat, poster|plakat, poster|plakát, poster',
  ],
  [
    'posters',
    'frame, framed|lijst, fotolijst, ingelijst|cadre, encadré|Rahmen, gerahmt|marco, enmarcado|cornice, incorniciato|moldura|ramme|ram, inramad|ramme|ramka, rama, ramie, ramce|rám, rámeček, rámečku',
  ],
  [
    'birthPosters',
    'birth poster, baby poster|geboorteposter|affiche de naissance, tableau de naissance|Geburtsposter, Geburtsbild, Geburtstafel|póster de nacimiento, lámina de nacimiento, cuadro de nacimiento|poster nascita, quadro nascita|póster de nascimento, quadro de nascimento|fødselsplakat, fødselstavle|födelseaffisch, födelsetavla, födelseposter, doptavla|fødselsplakat, fødselstavle|metryczka, metryka|plakát k narození, porodní plakát',
  ],
  [
    'canvas',
    'canvas|canvas, canvasdoek|toile, canvas|Leinwand, Leinwände, Leinwanddruck, Canvas|lienzo, canvas, tela|tela, tele, canvas|tela, canvas|lærred, canvas|canvas, canvastavla, duk|lerret, canvas|płótno, płótnie, canvas, fotoobraz|plátno, plátně, canvas, fotoobraz',
  ],
  [
    'wallpaper',
    'wallpaper, mural|behang|papier peint, tapisserie|Tapete|papel pintado, papel mural, papel tapiz, fotomural, mural|carta da parati, parati, fotomurale|papel de parede, mural|tapet|tapet|tapet|tapeta, fototapeta|tapeta, fototapeta',
  ],
  [
    'acrylic',
    'acrylic, acrylic glass, plexiglass, perspex|acryl, acrylglas, plexiglas|acrylique, plexiglas, plexi|Acryl, Acrylglas, Plexiglas|acrílico, metacrilato, plexiglás|acrilico, plexiglass|acrílico, plexiglas|akryl, plexiglas|akryl, plexiglas|akryl, pleksiglass|akryl, pleksi, plexi|akryl, akrylát, plexisklo',
  ],
  [
    'metallic',
    'metal, metallic, aluminium, aluminum, alu, dibond|aluminium, alu, dibond, metaal|aluminium, alu, dibond, métal|Aluminium, Alu, Dibond, Metall|aluminio, dibond, metal|alluminio, dibond, metallo|alumínio, dibond, metal|aluminium, alu, dibond, metal|aluminium, alu, dibond, metall, plåt|aluminium, alu, dibond, metall|aluminium, dibond, metal, metalu, blacha, blasze|hliník, alu, dibond, kov, kovu, plech',
  ],
  [
    'foam',
    'foam, foam board, forex|forex, schuim, foam|mousse, forex, carton plume|Hartschaum, Schaumplatte, Forex|foam, forex, cartón pluma|forex, schiuma|foam, forex, espuma|skum, skumplade, forex|skum, skumplatta, kapa, forex|skum, skumplate, kapa, forex|pianka, piance, pianki, forex|pěna, pěně, pěnová deska, pěnové desce, forex',
  ],
  [
    'wood',
    'wood, wooden|hout|bois|Holz|madera|legno|madeira|træ|trä|tre, treplate|drewno, drewnie, drewna, drewniane|dřevo, dřevě, dřeva, dřevěný',
  ],
  [
    'mugs',
    'mug, mugs, cup, cups|mok, mokken, theemok, koffiemok, beker, kop, kopje, tas, mug|tasse, mug, mugs|Tasse, Becher, Mug|taza, tasa, tazón, mug|tazza, tazze, tazzina, mug|caneca, chávena, xícara|krus, kop, kopper|mugg, kopp|kopp, krus|kubek, kubki, kubka, kubków, filiżanka|hrnek, hrnky, hrníček, hrneček, šálek',
  ],
  [
    'notebooks',
    'notebook, journal, diary, notepad, sketchbook|notitieboek, notitieboekje, schrift, dagboek|carnet, cahier, carnet de notes, bloc-notes, journal|Notizbuch, Notizbücher, Notizheft, Notizblock, Tagebuch, Heft|cuaderno, libreta, diario|quaderno, quaderni, taccuino, diario|caderno, bloco de notas, diário|notesbog, notesbøger, notes, dagbog|anteckningsbok, anteckningsböcker, skrivbok, dagbok|notatbok, notatbøker, dagbok, skrivebok|notes, notatnik, zeszyt, pamiętnik, dziennik|zápisník, sešit, notes, deník',
  ],
  [
    'books',
    'colouring book, coloring book, colouring, coloring|kleurboek, kleurplaat, kleurplaten|coloriage, colorier, livre de coloriage, album à colorier|Malbuch, Malbücher, Ausmalbuch, Ausmalbilder|colorear, libro para colorear|colorare, libro da colorare|colorir, livro para colorir|malebog, malebøger, farvelægning|målarbok, målarböcker|malebok, malebøker, fargelegging|kolorowanka, malowanka|omalovánka, omalovánky',
  ],
  [
    'phoneCases',
    'phone case, phone cover, case, cases, cover|hoesje, hoes, telefoonhoesje|coque, étui, housse|Hülle, Handyhülle, Schutzhülle, Handycover, Case|funda, carcasa|cover, custodia, custodie|capa, capas, capinha|cover, covers, mobilcover, etui|skal, mobilskal, fodral, mobilfodral|deksel, deksler, mobildeksel, etui|etui, obudowa, pokrowiec, case|obal, kryt, pouzdro',
  ],
  [
    'apparel',
    't-shirt, shirt, tee, jumper, hoodie, clothes, clothing|t-shirt, shirt, trui, hoodie, kleding|t-shirt, tee-shirt, maillot, sweat, vêtement|T-Shirt, Shirt, Hemd, Pullover, Hoodie, Kleidung|camiseta, playera, polera, remera, sudadera, ropa|maglietta, magliette, maglia, felpa, t-shirt|t-shirt, camiseta, camisola|t-shirt, trøje, hættetrøje, tøj|t-shirt, tröja, huvtröja, kläder|t-skjorte, skjorte, trøye, genser, klær|koszulka, t-shirt, podkoszulek, bluza, ubrania|tričko, triko, mikina, oblečení',
  ],
  [
    'photoPrints',
    'photo print, photo printing|fotoafdruk, foto afdrukken, fotoprint|tirage, tirage photo, développement photo, développer|Fotoabzug, Fotoabzüge, Abzug, Abzüge, entwickeln, ausdrucken|revelado, revelar fotos, copias de fotos|stampa foto, stampe foto, sviluppo foto|impressão de fotos, revelação|fotoprint, papirbillede, fremkald|papperskopia, framkalla, framkallning|papirbilde, fremkalle, fremkalling|odbitka, odbitki, wywołanie zdjęć|tisk fotek, tisk fotografií, vyvolání fotek',
  ],
  [
    'labels',
    'label, address label, sticker|etiket, sticker, adresetiket, adressticker|étiquette, autocollant, sticker|Aufkleber, Etikett, Adressetikett, Sticker|etiqueta, pegatina|etichetta, etichette, adesivo, adesivi|etiqueta, autocolante, adesivo|etiket, etiketter, klistermærke, label|etikett, klistermärke, dekal|etikett, klistremerke, adresselapp|naklejka, etykieta, naklejki|štítek, samolepka, nálepka',
  ],
  [
    'canvas posters acrylic metallic wood foam',
    'wall art, art, wall decor, wall decoration|wanddecoratie, muurdecoratie, schilderij, kunst|décoration murale, déco murale, tableau, tableaux, art|Wandbild, Wanddeko, Wanddekoration, Gemälde, Kunst|cuadro, decoración de pared, arte|quadro, quadri, quadretto, arte|quadro, decoração de parede, arte|vægkunst, vægbillede, maleri, kunst|tavla, tavlor, väggkonst, konst|veggkunst, veggbilde, maleri, kunst|obraz, obrazek, dekoracja ścienna, sztuka|obraz, obrázek, dekorace na zeď, umění',
  ],
  [
    'mugs photobooks calendars canvas notebooks phoneCases apparel',
    'gift, present, stocking filler|cadeau, cadeautje, cadeauidee, kado, geschenk|cadeau, cadeaux|Geschenk, Geschenkidee, schenken, Mitbringsel|regalo, regalar, detalle|regalo, regali, regalare, pensierino|presente, prenda, lembrança|gave, gaver, gaveidé|present, presenter, presenttips, presentidé, gåva, gåvor, klapp, klappar|gave, gaver, presang|prezent, upominek, podarunek|dárek, dárky, dárku, dar',
  ],
  [
    'photoPrints > own',
    'photo, foto, prints, personalised, custom|foto, gepersonaliseerd, persoonlijk|photo, personnalisé|Foto, personalisiert, persönlich|foto, personalizado, personalizada|foto, personalizzato, personalizzata|foto, fotografia, personalizado, personalizada|foto, personlig|foto, personlig|foto, personlig|zdjęcie, zdjęć, foto, personalizowane|foto, fotka, fotky, fotkou, osobní',
  ],
];

/** What a thing is for: whoever names an occasion gets it, whatever the other words are. */
export const OCCASIONS: Row[] = [
  [
    'wedding',
    'wedding, marriage, engagement, anniversary, bride, just married, married, hen party, hen do, stag do, bridal, bachelorette, civil partnership, vow renewal, elopement|bruiloft, huwelijk, trouw, trouwen, trouwerij, verloving, getrouwd, trouwdag, jubileum, vrijgezellenfeest|mariage, mariés, noces, fiançailles, pacs, anniversaire de mariage, EVJF, EVG|Hochzeit, Trauung, Verlobung, heiraten, Braut, Brautpaar, Jubiläum, JGA, Hochzeitstag, Polterabend, Junggesellinnenabschied, Junggesellenabschied|boda, matrimonio, casamiento, aniversario, aniversario de boda, compromiso, pedida de mano, despedida de soltera, despedida de soltero|matrimonio, nozze, sposi, anniversario, fidanzamento, addio al nubilato, addio al celibato|casamento, boda, noivado, aniversário de casamento, noivos, despedida de solteira|bryllup, vielse, forlovelse, bryllupsdag, polterabend|bröllop, vigsel, förlovning, bröllopsdag, möhippa|bryllup, vielse, forlovelse, bryllupsdag, utdrikningslag|ślub, ślubne, wesele, weselne, rocznica, rocznica ślubu, zaręczyny, wieczór panieński|svatba, svatby, svatební, výročí, zásnuby, rozlučka se svobodou',
  ],
  [
    'birth > birthPosters',
    'birth, newborn, pregnancy, new baby, new arrival, baby shower|geboorte, babyshower, babyborrel, kraamfeest|naissance, nouveau-né|Geburt, Neugeborenes, Babyparty|nacimiento, recién nacido|nascita, neonato|nascimento|fødsel, barsel|födelse, nyfödd|fødsel, nyfødt|narodziny, narodzin, noworodek, niemowlę|narození',
  ],
  [
    'birthday > kids',
    'birthday, bday, sweet sixteen|verjaardag, jarig|anniversaire, anniv|Geburtstag|cumpleaños, cumple, quince años, quinceañera|compleanno|aniversário|fødselsdag|födelsedag|bursdag, fødselsdag|urodziny, urodzin, urodzinowe|narozeniny, narozenin, narozeninové',
  ],
  [
    'christmas',
    'christmas, xmas, x-mas, new year, holiday, season’s greetings, new year’s eve|kerst, kerstmis, nieuwjaar, kerstdagen, feestdagen, oud en nieuw|noël, vœux, nouvel an, bonne année, fêtes, réveillon|Weihnachten, Weihnachts, Neujahr, neues Jahr, Silvester, Advent|navidad, crismas, navideño, navideña, año nuevo, nochebuena, nochevieja, felices fiestas|natale, natalizio, natalizi, capodanno, buone feste, anno nuovo|natal, natalício, ano novo, boas festas|jul, jule, nytår, nytårs|jul, nyår, nyårs|jul, jule, nyttår, nyttårs|święta, świąteczne, świąteczna, boże narodzenie, bożonarodzeniowe, nowy rok, sylwester|vánoce, vánoční, novoročenka, novoroční, pf, nový rok, silvestr',
  ],
  [
    'christening',
    'christening, baptism, communion, naming, naming day, naming ceremony, confirmation, bar mitzvah, bat mitzvah|doop, doopsel, communie, vormsel, lentefeest|baptême, communion, confirmation, profession de foi|Taufe, Tauf, Kommunion, Konfirmation, Firmung, Jugendweihe|bautizo, bautismo, comunión, confirmación|battesimo, comunione, cresima|batizado, batismo, comunhão, crisma|dåb, dåbs, barnedåb, konfirmation|dop, konfirmation|dåp, dåps, konfirmasjon|chrzest, chrzciny, chrztu, chrzcin, komunia, komunii, komunijne, bierzmowanie|křtiny, křest, křtu, přijímání, biřmování',
  ],
  [
    'cards',
    'moving, moving house, new home, housewarming, retirement, farewell|verhuizing, verhuizen, verhuis, nieuwe woning, pensioen, afscheid|déménagement, crémaillère, retraite, pot de départ|Umzug, Einzug, Einweihung, Ruhestand, Abschied|mudanza, nueva casa, jubilación, despedida|trasloco, nuova casa, pensione, addio|mudança, casa nova, reforma, despedida|flytning, housewarming, pension, afsked|flytt, inflyttning, pension, avtackning|flytting, innflytting, pensjonist, avskjed|przeprowadzka, parapetówka, emerytura, pożegnanie|stěhování, kolaudace, důchod, rozloučení',
  ],
  [
    'graduation',
    'graduation, graduate, exam, diploma, class of|afstuderen, geslaagd, diploma|diplôme, bac, remise de diplôme, fin d’études|Schulabschluss, Abschluss, Abitur, Abi, Diplom|graduación, diploma, fin de curso|laurea, diploma, maturità|formatura, fim de curso, licenciatura, diploma|student, studenter, eksamen|student, examen|eksamen, student, russ|dyplom, matura, ukończenie szkoły, absolwent|promoce, maturita, diplom',
  ],
  [
    'saveTheDate',
    'save the date|save the date|save the date, réservez la date|Save the Date|save the date, reserva la fecha|save the date|save the date, guarde a data|save the date|save the date, spara datumet|save the date, hold av datoen|save the date, zapisz datę|save the date, zapište si datum',
  ],
  [
    'mugs photobooks calendars canvas notebooks phoneCases apparel',
    'mother’s day, father’s day, valentine, valentine’s day|moederdag, vaderdag, valentijn, valentijnsdag|fête des mères, fête des pères, saint-valentin|Muttertag, Vatertag, Valentinstag|día de la madre, día del padre, san valentín|festa della mamma, festa del papà, san valentino|dia da mãe, dia das mães, dia do pai, dia dos pais, dia dos namorados|mors dag, fars dag, valentinsdag|mors dag, fars dag, alla hjärtans dag|morsdag, farsdag, valentinsdag|dzień matki, dzień ojca, dzień babci, dzień dziadka, walentynki|den matek, den otců, valentýn',
  ],
];

/** Words for parties, and for whom they are. Any other occasion in a search outweighs them. */
export const PARTIES: Row[] = [
  [
    'birthday kids graduation christening',
    'party, parties, celebration|feest, feestje|fête|Party, Feier|fiesta|festa|festa|fest|fest, kalas|fest, selskap|impreza, przyjęcie|oslava, oslavu, večírek',
  ],
  [
    'kids',
    'kids, kid, child, children, kids party|kinder, kinderen, kind, kinderfeest, kinderfeestje|enfant|Kinder, Kind, Kindergeburtstag, Einschulung, Schulanfang|niño, niña, niños, niñas, infantil|bambino, bambina, bambini, bimbi|criança, infantil|børn, barn, børnefødselsdag, børnefest|barn, barnkalas|barn, barnebursdag|dzieci, dziecko, dziecka, dziecięce|děti, dítě, dětí, dětské',
  ],
  [
    'birth > birthPosters',
    'baby, babies|baby|bébé|Baby|bebé|bebè, bimbo|bebé, bebê|baby|bebis, baby|baby|bobas|miminko',
  ],
];

/** What a thing is like, or shows. */
export const TOPICS: Row[] = [
  [
    'phoneCases',
    'phone, mobile, smartphone, iphone, samsung, galaxy, pixel, huawei, xiaomi, redmi, oneplus|telefoon, mobiel, mobieltje|téléphone, portable|Handy, Telefon|móvil, teléfono, celular|telefono, cellulare|telemóvel, telefone, celular|mobil, telefon|mobil, telefon|mobil, telefon|telefon, komórka|telefon, mobil',
  ],
  ['calendars', 'year, month|maand|mois|Monat|mes|mese|mês|måned|månad|måned|miesiąc|měsíc'],
  [
    'calendars posters canvas acrylic metallic wood foam wallpaper',
    'wall|muur, wand|mur, mural|Wand|pared|parete|parede|væg|vägg|vegg|ściana, ścianę, ścienny|stěna, zeď, nástěnný',
  ],
  [
    'canvas posters acrylic metallic wood foam wallpaper',
    'living room, bedroom, sofa, hang, decor, decoration|woonkamer, slaapkamer, bank, decoratie|salon, chambre, déco, décoration|Wohnzimmer, Schlafzimmer, Sofa, aufhängen, Deko, Dekoration|salón, dormitorio, colgar, decoración|salotto, soggiorno, camera da letto, appendere, decorazione|sala, quarto, pendurar, decoração|stue, soveværelse, dekoration|vardagsrum, sovrum, dekoration, inredning|stue, soverom, dekorasjon, interiør|salon, salonu, sypialnia, sypialni, dekoracja|obývák, obýváku, ložnice, dekorace',
  ],
  [
    'canvas',
    'stretched|doek|châssis|Keilrahmen|bastidor|telaio|chassi|blindramme|kilram|blindramme|blejtram|blind rám',
  ],
  [
    'collage',
    'collage|collage|collage, pêle-mêle|Collage|collage|collage|colagem|collage|collage|collage|kolaż|koláž',
  ],
  ['acrylic', 'glass|glas|verre|Glas|cristal|vetro|vidro|glas|glas|glass|szkło, szkle|sklo, skle'],
  [
    'twins',
    'twins|tweeling|jumeaux|Zwillinge|gemelos, mellizos|gemelli|gémeos|tvillinger|tvillingar|tvillinger|bliźnięta, bliźniaki|dvojčata',
  ],
  [
    'triplets',
    'triplets|drieling|triplés|Drillinge|trillizos|trigemini|trigémeos|trillinger|trillingar|trillinger|trojaczki|trojčata',
  ],
  [
    'colourful',
    'colourful, colorful|kleurrijk|coloré|bunt|colorido|colorato|colorido|farverig|färgstark, färgglad|fargerik|kolorowe|barevné',
  ],
  ['studio', 'studio|studio|studio|Studio|studio|studio|studio|studio|studio|studio|studio|studio'],
  ['navy', 'navy, blue|blauw|bleu|blau|azul|blu|azul|blå|blå|blå|niebieska|modrá'],
  [
    'own posters canvas acrylic metallic wood foam',
    'picture, image|afbeelding, plaatje|image|Bild, Bilder|imagen|immagine|imagem|billede|bild|bilde|obrazek|obrázek',
  ],
  [
    'mugs photobooks calendars canvas notebooks phoneCases apparel',
    'mum, mom, mummy, mother, dad, daddy, father, grandma, granny, gran, nan, nana, grandpa, grandad, grandmother, grandfather, grandparents, parents, husband, wife, boyfriend, girlfriend, friend, sister, brother, aunt, uncle, teacher, colleague, godmother, godfather, him, her|mama, moeder, papa, vader, oma, opa, grootouders, ouders, man, vrouw, vriend, vriendin, zus, broer, tante, juf, meester|maman, mère, papa, père, mamie, mamy, papi, papy, mémé, grand-mère, grand-père, grands-parents, parents, mari, femme, copain, copine, ami, amie, sœur, frère, tante, parrain, marraine, maîtresse|Mama, Mutter, Mutti, Papa, Vater, Vati, Oma, Opa, Großeltern, Großmutter, Großvater, Eltern, Mann, Frau, Freund, Freundin, Schwester, Bruder, Tante, Onkel, Patentante, Lehrer, Lehrerin, Erzieherin|mamá, madre, papá, padre, padres, abuela, abuelo, abuelos, abuelita, marido, esposa, esposo, mujer, novio, novia, pareja, amigo, amiga, hermana, hermano, tía, profesor, profesora, profe, maestra|mamma, madre, papà, padre, nonna, nonno, nonni, genitori, marito, moglie, fidanzato, fidanzata, amico, amica, sorella, fratello, zia, maestra|mãe, pai, pais, avó, avô, avós, marido, esposa, mulher, namorado, namorada, amigo, amiga, irmã, irmão, professora|mor, far, mormor, farmor, morfar, farfar, bedstemor, bedstefar, bedsteforældre, forældre, mand, kone, kæreste, ven, veninde, søster, bror, lærer|mamma, pappa, mor, far, mormor, farmor, morfar, farfar, föräldrar, man, fru, vän, syster, bror, moster, faster, lärare, fröken|mamma, pappa, mor, far, mormor, farmor, morfar, farfar, bestemor, bestefar, besteforeldre, foreldre, mann, kone, kjæreste, venn, venninne, søster, bror, tante, lærer|mama, mamy, mamie, tata, taty, babcia, babci, dziadek, dziadka, dziadkowie, dziadków, rodzice, rodziców, mąż, męża, żona, żony, chłopak, dziewczyna, dziewczyny, przyjaciółka, przyjaciółki, siostra, siostry, brat, brata, ciocia, cioci, nauczyciel, nauczycielka, nauczycielki|máma, mámu, maminka, maminku, táta, tátu, tatínek, tatínka, babička, babičku, děda, dědu, dědeček, dědečka, rodiče, manžel, manžela, manželka, manželku, přítel, přítele, přítelkyně, kamarádka, kamarádku, sestra, sestru, bratr, bratra, učitelka, učitelku',
  ],
];

/** Says nothing about what is meant. */
export const FILLERS =
  'a an the something for with of to on in above and from by my your our me i s buy order make create own best nice cheap online idea ideas design designs template set name names text size cm inch pro max plus mini ultra large big small print printed printing happy merry|de het een voor met van op en in aan om te mijn je eigen naam tekst maken bestellen kopen goedkoop groot grote klein kleine afdruk printen bedrukt bedrukken gefeliciteerd vrolijk|de des du d la le les l un une pour avec et en sur a au aux mon ma mes notre prenom texte idee idees creer pas cher grand grande petit petite impression imprime imprimer joyeux joyeuses|fur mit von auf aus in im und zu zum zur der die das den dem ein eine einen einem mein meine eigen eigene eigenes eigenem eigenen an am name namen text selbst gestalten machen bestellen kaufen gunstig ideen gross grosse grosses klein kleine kleines druck drucken bedruckt bedrucken frohe frohliche alles gute|de del la el los las un una para con y en a al por mi mis nombre texto ideas hacer crear comprar barato grande pequeno pequena impresion imprimir feliz|di da dal del dell della dei delle il la lo le i gli l un una per con e su a al alla in mio mia nome testo idea idee creare grande piccolo piccola stampa stampe stampare stampato buon|de do da dos das o a os as um uma para com e em no na meu minha nome texto ideias criar comprar grande pequeno pequena impressao imprimir feliz|til med og af pa en et i min mit mine den det fra om navn tekst eget egne egen kob lav ide ideer tryk glaedelig tillykke|till med och av pa en ett i min mitt mina for fran den det om namn text eget egna egen kop kopa gora billig tips tryck trycka god grattis|til med og av pa en et i min mitt mine for fra den det om navn tekst eget egne egen kjop lag lage tips trykk god gratulerer|dla z ze na do i w we od o pod moj moja moje wlasny wlasne wlasnym imie imieniem tekst pomysl pomysly tanie nadruk nadrukiem wesolych wszystkiego najlepszego|pro s se na do k ke ku a i v ve od z muj moje vlastni jmeno jmenem text tip tipy napad levne potisk potiskem vesele vsechno nejlepsi';
