/** The catalogue's own words, one row a text: English first, then the other languages in order. */
const LANGUAGES = ['en', 'nl', 'fr', 'de', 'es', 'it', 'pt', 'dk', 'sv', 'no', 'pl', 'cs'];

/**
 * Each row holds twelve texts split by a bar, in the order of LANGUAGES, and position alone says
 * which language a text is in. A forgotten or extra bar shifts all later languages by one without
 * any error, so count them after a change, and never use a bar within a text. Names in braces,
 * such as {count}, {price} or {highlight}, are left in place by the functions below; whoever asks
 * for the word fills them in, so they have to be spelled alike in all twelve texts.
 */
const ROWS = {
  standardDelivery:
    'Standard|Standaard|Standard|Standard|Estándar|Standard|Normal|Standard|Standard|Standard|Standardowa|Standardní',
  expressDelivery:
    'Express|Express|Express|Express|Exprés|Express|Expressa|Ekspres|Express|Ekspress|Ekspresowa|Expresní',

  // One thing with the customer's own photos
  ownBook:
    'Photo book|Fotoboek|Album photo|Fotobuch|Libro de fotos|Fotolibro|Álbum de fotos|Fotobog|Fotobok|Fotobok|Fotoksiążka|Fotokniha',
  ownMug:
    'Photo mug|Fotomok|Mug photo|Fototasse|Taza con foto|Tazza con foto|Caneca com foto|Fotokrus|Fotomugg|Fotokopp|Kubek ze zdjęciem|Fotohrnek',
  ownCanvas:
    'Canvas print|Foto op canvas|Toile photo|Fotoleinwand|Lienzo con foto|Foto su tela|Tela com foto|Foto på lærred|Canvastavla|Lerretsbilde|Zdjęcie na płótnie|Foto na plátně',
  ownPoster:
    'Photo poster|Fotoposter|Affiche photo|Fotoposter|Póster con foto|Poster con foto|Póster com foto|Fotoplakat|Fotoaffisch|Fotoplakat|Plakat ze zdjęciem|Fotoplakát',
  ownAcrylic:
    'Acrylic print|Foto op plexiglas|Photo sur verre acrylique|Foto auf Acrylglas|Foto en metacrilato|Foto su plexiglass|Foto em acrílico|Akrylprint|Akryltavla|Akrylbilde|Zdjęcie na akrylu|Foto na akrylu',
  ownMetallic:
    'Aluminium print|Foto op aluminium|Photo sur aluminium|Foto auf Aluminium|Foto en aluminio|Foto su alluminio|Foto em alumínio|Aluminiumsprint|Aluminiumtavla|Aluminiumsbilde|Zdjęcie na aluminium|Foto na hliníku',
  ownWood:
    'Wood print|Foto op hout|Photo sur bois|Foto auf Holz|Foto en madera|Foto su legno|Foto em madeira|Træprint|Trätavla|Trebilde|Zdjęcie na drewnie|Foto na dřevě',
  ownFoam:
    'Foam print|Foto op forex|Photo sur mousse|Foto auf Hartschaum|Foto en foam|Foto su forex|Foto em PVC|Skumprint|Skumtavla|Skumbilde|Zdjęcie na piance|Foto na pěnové desce',
  ownCase:
    'Phone case|Telefoonhoesje|Coque de téléphone|Handyhülle|Funda de móvil|Cover per telefono|Capa de telemóvel|Mobilcover|Mobilskal|Mobildeksel|Etui na telefon|Obal na telefon',
  ownShirt:
    'T-shirt|T-shirt|T-shirt|T-Shirt|Camiseta|Maglietta|T-shirt|T-shirt|T-shirt|T-skjorte|Koszulka|Tričko',

  // What cards are printed on and sent in
  envelope:
    'Envelope|Envelop|Enveloppe|Umschlag|Sobre|Busta|Envelope|Kuvert|Kuvert|Konvolutt|Koperta|Obálka',
  noEnvelope:
    'No envelope|Geen envelop|Sans enveloppe|Ohne Umschlag|Sin sobre|Senza busta|Sem envelope|Uden kuvert|Utan kuvert|Uten konvolutt|Bez koperty|Bez obálky',
  whiteEnvelope:
    'White envelope|Witte envelop|Enveloppe blanche|Weißer Umschlag|Sobre blanco|Busta bianca|Envelope branco|Hvid kuvert|Vitt kuvert|Hvit konvolutt|Biała koperta|Bílá obálka',
  linedEnvelope:
    'Lined envelope|Gevoerde envelop|Enveloppe doublée|Gefütterter Umschlag|Sobre forrado|Busta foderata|Envelope forrado|Foret kuvert|Fodrat kuvert|Fôret konvolutt|Koperta z podszewką|Podšitá obálka',
  whiteEnvelopeSay:
    'Sturdy white paper, 120 g, with a gummed flap.|Stevig wit papier, 120 g, met gegomde klep.|Papier blanc résistant, 120 g, à rabat gommé.|Festes weißes Papier, 120 g, mit gummierter Klappe.|Papel blanco resistente de 120 g con solapa engomada.|Carta bianca robusta da 120 g, con lembo gommato.|Papel branco resistente de 120 g, com aba gomada.|Kraftigt hvidt papir, 120 g, med gummieret flap.|Kraftigt vitt papper, 120 g, med gummerad flik.|Kraftig hvitt papir, 120 g, med gummiert klaff.|Mocny biały papier 120 g z gumowaną klapką.|Pevný bílý papír 120 g s lepicí klopou.',
  linedEnvelopeSay:
    'Heavy ivory paper with a sage lining that shows when it is opened.|Zwaar ivoorkleurig papier met een saliegroene voering die je ziet bij het openen.|Papier ivoire épais, doublé de vert sauge que l’on découvre en l’ouvrant.|Schweres Papier in Elfenbein mit salbeigrünem Futter, das man beim Öffnen sieht.|Papel marfil grueso con forro verde salvia que aparece al abrirlo.|Carta avorio spessa con fodera verde salvia che appare all’apertura.|Papel marfim grosso com forro verde-salva que se vê ao abrir.|Kraftigt elfenbensfarvet papir med salviegrønt for, der ses, når den åbnes.|Tjockt elfenbensvitt papper med salviagrönt foder som syns när det öppnas.|Tykt elfenbenshvitt papir med salviegrønt fôr som vises når den åpnes.|Gruby papier w kolorze kości słoniowej z szałwiową podszewką widoczną po otwarciu.|Silný slonovinový papír se šalvějovou podšívkou, která se ukáže při otevření.',
  mattPaper:
    'Matt paper|Mat papier|Papier mat|Mattes Papier|Papel mate|Carta opaca|Papel mate|Mat papir|Matt papper|Matt papir|Papier matowy|Matný papír',
  cottonPaper:
    'Cotton paper|Katoenpapier|Papier coton|Baumwollpapier|Papel de algodón|Carta di cotone|Papel de algodão|Bomuldspapir|Bomullspapper|Bomullspapir|Papier bawełniany|Bavlněný papír',
  glossyPaper:
    'Glossy paper|Glanzend papier|Papier brillant|Glänzendes Papier|Papel brillante|Carta lucida|Papel brilhante|Blankt papir|Glansigt papper|Blankt papir|Papier błyszczący|Lesklý papír',
  mattPaperSay:
    'Smooth and heavy, 300 g. Easy to write on.|Glad en stevig, 300 g. Schrijft prettig.|Lisse et épais, 300 g. Facile à écrire.|Glatt und schwer, 300 g. Lässt sich gut beschreiben.|Liso y grueso, 300 g. Se escribe bien sobre él.|Liscia e spessa, 300 g. Facile da scrivere.|Liso e grosso, 300 g. Fácil de escrever.|Glat og kraftigt, 300 g. Let at skrive på.|Slätt och tjockt, 300 g. Lätt att skriva på.|Glatt og tykt, 300 g. Lett å skrive på.|Gładki i gruby, 300 g. Łatwo się na nim pisze.|Hladký a silný, 300 g. Dobře se na něj píše.',
  cottonPaperSay:
    'Soft, with a fine grain that one feels, 350 g.|Zacht, met een fijne structuur die je voelt, 350 g.|Doux, au grain fin que l’on sent, 350 g.|Weich, mit feiner, fühlbarer Struktur, 350 g.|Suave, con un grano fino que se nota, 350 g.|Morbida, con una grana fine che si sente, 350 g.|Macio, com um grão fino que se sente, 350 g.|Blødt, med en fin struktur, man kan mærke, 350 g.|Mjukt, med fin struktur som känns, 350 g.|Mykt, med fin struktur som kjennes, 350 g.|Miękki, o delikatnej, wyczuwalnej fakturze, 350 g.|Měkký, s jemnou znatelnou strukturou, 350 g.',
  glossyPaperSay:
    'Bright colours under a clear coat, 300 g.|Heldere kleuren onder een glanslaag, 300 g.|Couleurs éclatantes sous un vernis, 300 g.|Leuchtende Farben unter klarem Lack, 300 g.|Colores vivos bajo una capa brillante, 300 g.|Colori vivaci sotto uno strato lucido, 300 g.|Cores vivas sob uma camada brilhante, 300 g.|Klare farver under en blank lak, 300 g.|Klara färger under en blank yta, 300 g.|Klare farger under et blankt lag, 300 g.|Żywe kolory pod błyszczącą powłoką, 300 g.|Zářivé barvy pod lesklou vrstvou, 300 g.',

  // Said of a code in the basket
  noExtraDiscount:
    'No extra discount on this basket|Geen extra korting op deze winkelwagen|Pas de réduction en plus sur ce panier|Kein weiterer Rabatt auf diesen Warenkorb|Sin descuento adicional en este carrito|Nessuno sconto in più su questo carrello|Sem desconto adicional neste carrinho|Ingen ekstra rabat på denne kurv|Ingen extra rabatt på den här varukorgen|Ingen ekstra rabatt på denne handlekurven|Bez dodatkowego rabatu na ten koszyk|Bez další slevy na tento košík',

  // Products
  photobooks:
    'Photo books|Fotoboeken|Albums photo|Fotobücher|Libros de fotos|Fotolibri|Álbuns de fotos|Fotobøger|Fotoböcker|Fotobøker|Fotoksiążki|Fotoknihy',
  cards: 'Cards|Kaarten|Cartes|Karten|Tarjetas|Biglietti|Cartões|Kort|Kort|Kort|Kartki|Přání',
  calendars:
    'Calendars|Kalenders|Calendriers|Kalender|Calendarios|Calendari|Calendários|Kalendere|Kalendrar|Kalendere|Kalendarze|Kalendáře',
  posters:
    'Posters|Posters|Affiches|Poster|Pósteres|Poster|Pósteres|Plakater|Affischer|Plakater|Plakaty|Plakáty',
  canvas:
    'Canvas prints|Foto op canvas|Toiles photo|Leinwände|Lienzos|Tele|Telas|Lærredsprint|Canvastavlor|Lerretsbilder|Obrazy na płótnie|Obrazy na plátně',
  mugs: 'Mugs|Mokken|Tasses|Tassen|Tazas|Tazze|Canecas|Krus|Muggar|Kopper|Kubki|Hrnky',
  acrylic:
    'Acrylic prints|Foto op plexiglas|Photos sur verre acrylique|Fotos auf Acrylglas|Fotos en metacrilato|Stampe su plexiglass|Fotos em acrílico|Akrylprint|Akryltavlor|Akrylbilder|Zdjęcia na akrylu|Fotky na akrylu',
  metallic:
    'Aluminium prints|Foto op aluminium|Photos sur aluminium|Fotos auf Aluminium|Fotos en aluminio|Stampe su alluminio|Fotos em alumínio|Aluminiumsprint|Aluminiumtavlor|Aluminiumsbilder|Zdjęcia na aluminium|Fotky na hliníku',
  wood: 'Wood prints|Foto op hout|Photos sur bois|Fotos auf Holz|Fotos en madera|Stampe su legno|Fotos em madeira|Træprint|Trätavlor|Trebilder|Zdjęcia na drewnie|Fotky na dřevě',
  foam: 'Foam prints|Foto op forex|Photos sur mousse|Fotos auf Hartschaum|Fotos en foam|Stampe su forex|Fotos em PVC|Skumprint|Skumtavlor|Skumbilder|Zdjęcia na piance|Fotky na pěnové desce',
  birthPosters:
    'Birth posters|Geboorteposters|Affiches de naissance|Geburtsposter|Pósteres de nacimiento|Poster nascita|Pósteres de nascimento|Fødselsplakater|Födelseaffischer|Fødselsplakater|Metryczki|Plakáty k narození',
  notebooks:
    'Notebooks|Notitieboeken|Carnets|Notizbücher|Cuadernos|Quaderni|Cadernos|Notesbøger|Anteckningsböcker|Notatbøker|Notesy|Zápisníky',
  books:
    'Colouring books|Kleurboeken|Livres de coloriage|Malbücher|Libros para colorear|Libri da colorare|Livros para colorir|Malebøger|Målarböcker|Malebøker|Kolorowanki|Omalovánky',
  phoneCases:
    'Phone cases|Telefoonhoesjes|Coques de téléphone|Handyhüllen|Fundas de móvil|Cover per telefono|Capas de telemóvel|Mobilcovers|Mobilskal|Mobildeksler|Etui na telefon|Obaly na telefon',
  wallpaper:
    'Wallpaper|Fotobehang|Papier peint|Fototapeten|Papel pintado|Carta da parati|Papel de parede|Fototapet|Fototapeter|Fototapet|Fototapety|Fototapety',
  apparel:
    'T-shirts|T-shirts|T-shirts|T-Shirts|Camisetas|Magliette|T-shirts|T-shirts|T-shirts|T-skjorter|Koszulki|Trička',
  photoPrints:
    'Photo prints|Fotoafdrukken|Tirages photo|Fotoabzüge|Fotos impresas|Stampe fotografiche|Fotos impressas|Fotoprint|Papperskopior|Papirbilder|Odbitki|Tištěné fotky',
  labels:
    'Address labels|Adresstickers|Étiquettes d’adresse|Adressaufkleber|Etiquetas de dirección|Etichette per indirizzi|Etiquetas de morada|Adresseetiketter|Adressetiketter|Adresseetiketter|Naklejki adresowe|Adresní štítky',
  product:
    'Product|Product|Produit|Produkt|Producto|Prodotto|Produto|Produkt|Produkt|Produkt|Produkt|Produkt',
  bestsellers:
    'Best sellers|Bestsellers|Meilleures ventes|Bestseller|Más vendidos|I più venduti|Mais vendidos|Bestsellere|Bästsäljare|Bestselgere|Bestsellery|Nejprodávanější',
  printedShirts:
    'Printed T-shirts|Bedrukte T-shirts|T-shirts imprimés|Bedruckte T-Shirts|Camisetas estampadas|Magliette stampate|T-shirts estampadas|T-shirts med tryk|T-shirts med tryck|T-skjorter med trykk|Koszulki z nadrukiem|Trička s potiskem',
  printedCases:
    'Phone cases with a design|Telefoonhoesjes met dessin|Coques à motif|Handyhüllen mit Motiv|Fundas con diseño|Cover con motivo|Capas com desenho|Mobilcovers med motiv|Mobilskal med motiv|Mobildeksler med motiv|Etui z motywem|Obaly s motivem',
  artPrints:
    'Art on canvas, acrylic and aluminium|Kunst op canvas, plexiglas en aluminium|Art sur toile, verre acrylique et aluminium|Kunst auf Leinwand, Acrylglas und Aluminium|Arte en lienzo, metacrilato y aluminio|Arte su tela, plexiglass e alluminio|Arte em tela, acrílico e alumínio|Kunst på lærred, akryl og aluminium|Konst på canvas, akrylglas och aluminium|Kunst på lerret, akryl og aluminium|Sztuka na płótnie, akrylu i aluminium|Umění na plátně, akrylu a hliníku',
  studio:
    'Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection|Studio Selection',
  frames: 'Frames|Lijsten|Cadres|Rahmen|Marcos|Cornici|Molduras|Rammer|Ramar|Rammer|Ramki|Rámečky',
  frame: 'Frame|Lijst|Cadre|Rahmen|Marco|Cornice|Moldura|Ramme|Ram|Ramme|Ramka|Rámeček',
  frameSay:
    'Solid wood and clear acrylic glass. Your poster comes framed, ready to hang.|Massief hout en helder acrylglas. Je poster komt ingelijst, klaar om op te hangen.|Bois massif et verre acrylique transparent. Votre affiche arrive encadrée, prête à accrocher.|Massivholz und klares Acrylglas. Ihr Poster kommt gerahmt und kann gleich aufgehängt werden.|Madera maciza y vidrio acrílico transparente. Tu póster llega enmarcado, listo para colgar.|Legno massello e vetro acrilico trasparente. Il tuo poster arriva incorniciato, pronto da appendere.|Madeira maciça e vidro acrílico transparente. O seu póster chega emoldurado, pronto a pendurar.|Massivt træ og klart akrylglas. Din plakat kommer indrammet og klar til at hænge op.|Massivt trä och klart akrylglas. Din affisch kommer inramad, klar att hänga upp.|Heltre og klart akrylglass. Plakaten kommer innrammet og klar til å henge opp.|Lite drewno i przezroczyste szkło akrylowe. Plakat przyjdzie oprawiony i gotowy do powieszenia.|Masivní dřevo a čiré akrylátové sklo. Plakát přijde zarámovaný, připravený k zavěšení.',
  hangerSay:
    'Two wooden rails with magnets hold your poster, above and below.|Twee houten latten met magneten houden je poster vast, boven en onder.|Deux baguettes de bois aimantées tiennent votre affiche, en haut et en bas.|Zwei Holzleisten mit Magneten halten Ihr Poster oben und unten.|Dos listones de madera con imanes sujetan tu póster, arriba y abajo.|Due listelli di legno con magneti reggono il tuo poster, sopra e sotto.|Duas réguas de madeira com ímanes seguram o seu póster, em cima e em baixo.|To trælister med magneter holder din plakat foroven og forneden.|Två trälister med magneter håller din affisch upptill och nedtill.|To trelister med magneter holder plakaten oppe og nede.|Dwie drewniane listwy z magnesami trzymają plakat u góry i u dołu.|Dvě dřevěné lišty s magnety drží plakát nahoře i dole.',
  hanger:
    'Hanger|Posterhanger|Porte-affiche|Posterleiste|Colgador|Listello|Suporte|Plakatliste|Affischlist|Plakatlist|Listwa|Lišta',
  noFrame:
    'No frame|Geen lijst|Sans cadre|Ohne Rahmen|Sin marco|Senza cornice|Sem moldura|Uden ramme|Utan ram|Uten ramme|Bez ramki|Bez rámečku',
  favourites:
    'Favourites|Favorieten|Favoris|Favoriten|Favoritos|Preferiti|Favoritos|Favoritter|Favoriter|Favoritter|Ulubione|Oblíbené',

  // Occasions and kinds
  wedding:
    'Wedding|Huwelijk|Mariage|Hochzeit|Boda|Matrimonio|Casamento|Bryllup|Bröllop|Bryllup|Ślub|Svatba',
  birth:
    'Birth & baby|Geboorte & baby|Naissance|Geburt & Baby|Nacimiento|Nascita|Nascimento|Fødsel & baby|Födelse & baby|Fødsel & baby|Narodziny|Narození',
  birthday:
    'Birthday invitations|Verjaardagsuitnodigingen|Invitations d’anniversaire|Geburtstagseinladungen|Invitaciones de cumpleaños|Inviti di compleanno|Convites de aniversário|Fødselsdagsinvitationer|Födelsedagsinbjudningar|Bursdagsinvitasjoner|Zaproszenia na urodziny|Pozvánky k narozeninám',
  kids: 'Kids party invitations|Kinderfeestjes|Fêtes d’enfants|Kindergeburtstag|Fiestas infantiles|Feste per bambini|Festas de crianças|Børnefødselsdag|Barnkalas|Barnebursdag|Przyjęcia dla dzieci|Dětské oslavy',
  thanks:
    'Thank you cards|Bedankkaarten|Cartes de remerciement|Dankeskarten|Tarjetas de agradecimiento|Biglietti di ringraziamento|Cartões de agradecimento|Takkekort|Tackkort|Takkekort|Podziękowania|Děkovná přání',
  christmas:
    'Christmas cards|Kerstkaarten|Cartes de Noël|Weihnachtskarten|Tarjetas de Navidad|Biglietti di Natale|Cartões de Natal|Julekort|Julkort|Julekort|Kartki świąteczne|Vánoční přání',
  christening:
    'Christening|Doop|Baptême|Taufe|Bautizo|Battesimo|Batizado|Dåb|Dop|Dåp|Chrzest|Křtiny',
  graduation:
    'Graduation|Afstuderen|Remise de diplôme|Schulabschluss|Graduación|Laurea|Fim de curso|Studentereksamen|Student|Eksamen|Ukończenie szkoły|Promoce',
  wallCalendars:
    'Wall calendars|Wandkalenders|Calendriers muraux|Wandkalender|Calendarios de pared|Calendari da parete|Calendários de parede|Vægkalendere|Väggkalendrar|Veggkalendere|Kalendarze ścienne|Nástěnné kalendáře',
  planners:
    'Family planners|Familieplanners|Calendriers familiaux|Familienplaner|Planificadores familiares|Planner di famiglia|Planeadores familiares|Familiekalendere|Familjekalendrar|Familiekalendere|Planery rodzinne|Rodinné plánovače',
  classic:
    'Classic|Klassiek|Classique|Klassisch|Clásico|Classico|Clássico|Klassisk|Klassisk|Klassisk|Klasyczne|Klasické',
  colourful:
    'Colourful|Kleurrijk|Coloré|Bunt|Colorido|Colorato|Colorido|Farverig|Färgstark|Fargerik|Kolorowe|Barevné',
  nature: 'Nature|Natuur|Nature|Natur|Naturaleza|Natura|Natureza|Natur|Natur|Natur|Natura|Příroda',
  modern:
    'Modern|Modern|Moderne|Modern|Moderno|Moderno|Moderno|Moderne|Modern|Moderne|Nowoczesne|Moderní',
  personalPosters:
    'Personalised posters|Gepersonaliseerde posters|Affiches personnalisées|Persönliche Poster|Pósteres personalizados|Poster personalizzati|Pósteres personalizados|Personlige plakater|Personliga affischer|Personlige plakater|Plakaty personalizowane|Osobní plakáty',
  collage:
    'Collage posters|Collageposters|Affiches pêle-mêle|Collagen|Pósteres collage|Poster collage|Pósteres de colagem|Collageplakater|Collageaffischer|Collageplakater|Kolaże|Koláže',
  single:
    'Single baby|Eén baby|Un bébé|Ein Baby|Un bebé|Un bebè|Um bebé|Ét barn|Ett barn|Ett barn|Jedno dziecko|Jedno miminko',
  twins:
    'Twins|Tweeling|Jumeaux|Zwillinge|Gemelos|Gemelli|Gémeos|Tvillinger|Tvillingar|Tvillinger|Bliźnięta|Dvojčata',
  triplets:
    'Triplets|Drieling|Triplés|Drillinge|Trillizos|Trigemini|Trigémeos|Trillinger|Trillingar|Trillinger|Trojaczki|Trojčata',
  landscapes:
    'Landscapes|Landschappen|Paysages|Landschaften|Paisajes|Paesaggi|Paisagens|Landskaber|Landskap|Landskap|Krajobrazy|Krajiny',
  graphic:
    'Graphic art|Grafisch|Art graphique|Grafik|Arte gráfico|Arte grafica|Arte gráfica|Grafik|Grafik|Grafikk|Grafika|Grafika',
  saveTheDate:
    'Save the date|Save the date|Réservez la date|Save the Date|Reserva la fecha|Save the date|Guarde a data|Save the date|Spara datumet|Hold av datoen|Zapisz datę|Zapište si datum',
  invitations:
    'Invitations|Uitnodigingen|Invitations|Einladungen|Invitaciones|Inviti|Convites|Invitationer|Inbjudningar|Invitasjoner|Zaproszenia|Pozvánky',
  withPhotos:
    'With photos|Met foto’s|Avec photos|Mit Fotos|Con fotos|Con foto|Com fotos|Med billeder|Med bilder|Med bilder|Ze zdjęciami|S fotkami',
  all: 'All designs|Alle ontwerpen|Tous les designs|Alle Designs|Todos los diseños|Tutti i design|Todos os designs|Alle designs|Alla designer|Alle design|Wszystkie wzory|Všechny motivy',

  // Formats and options
  square:
    'Square|Vierkant|Carré|Quadratisch|Cuadrado|Quadrato|Quadrado|Kvadratisk|Kvadratisk|Kvadratisk|Kwadrat|Čtverec',
  portrait:
    'Portrait|Staand|Portrait|Hochformat|Vertical|Verticale|Vertical|Højformat|Stående|Stående|Pionowo|Na výšku',
  landscape:
    'Landscape|Liggend|Paysage|Querformat|Horizontal|Orizzontale|Horizontal|Tværformat|Liggande|Liggende|Poziomo|Na šířku',
  small: 'Small|Klein|Petit|Klein|Pequeño|Piccolo|Pequeno|Lille|Liten|Liten|Mały|Malý',
  medium: 'Medium|Middel|Moyen|Mittel|Mediano|Medio|Médio|Mellem|Mellan|Medium|Średni|Střední',
  large: 'Large|Groot|Grand|Groß|Grande|Grande|Grande|Stor|Stor|Stor|Duży|Velký',
  softcover:
    'Softcover|Zachte kaft|Couverture souple|Softcover|Tapa blanda|Copertina morbida|Capa mole|Softcover|Mjukt omslag|Mykt omslag|Miękka oprawa|Měkká vazba',
  spiral:
    'spiral-bound|spiraalgebonden|reliure à spirale|Spiralbindung|con espiral|con spirale|com espiral|spiralryg|spiralbunden|spiralinnbundet|oprawa spiralna|kroužková vazba',
  hardcover:
    'Hardcover|Harde kaft|Couverture rigide|Hardcover|Tapa dura|Copertina rigida|Capa dura|Hardcover|Hårt omslag|Hardt omslag|Twarda oprawa|Pevná vazba',
  layflat:
    'Layflat|Layflat|Layflat|Layflat|Layflat|Layflat|Layflat|Layflat|Layflat|Layflat|Layflat|Layflat',
  setOf:
    'set of {count}|set van {count}|lot de {count}|{count}er-Set|juego de {count}|set da {count}|conjunto de {count}|sæt med {count}|set om {count}|sett med {count}|zestaw {count} szt.|sada {count} ks',
  pages:
    '{count} pages|{count} pagina’s|{count} pages|{count} Seiten|{count} páginas|{count} pagine|{count} páginas|{count} sider|{count} sidor|{count} sider|{count} stron|{count} stran',
  lined:
    'Lined|Gelinieerd|Ligné|Liniert|Rayado|A righe|Pautado|Linjeret|Linjerat|Linjert|W linie|Linkovaný',
  dotted:
    'Dotted|Gestippeld|À points|Gepunktet|Punteado|Puntinato|Pontilhado|Prikket|Prickat|Prikket|W kropki|Tečkovaný',
  plain: 'Plain|Blanco|Uni|Blanko|Liso|Bianco|Liso|Blank|Olinjerat|Blank|Gładki|Čistý',
  poster: 'Poster|Poster|Affiche|Poster|Póster|Poster|Póster|Plakat|Affisch|Plakat|Plakat|Plakát',
  canvasCloth: 'Canvas|Canvas|Toile|Leinwand|Lienzo|Tela|Tela|Lærred|Canvas|Lerret|Płótno|Plátno',
  acrylicGlass:
    'Acrylic glass|Plexiglas|Verre acrylique|Acrylglas|Metacrilato|Plexiglass|Acrílico|Akrylglas|Akrylglas|Akrylglass|Szkło akrylowe|Akrylové sklo',
  aluminium:
    'Aluminium|Aluminium|Aluminium|Aluminium|Aluminio|Alluminio|Alumínio|Aluminium|Aluminium|Aluminium|Aluminium|Hliník',
  wrapAround:
    'Mug with a picture all around|Mok met foto rondom|Tasse photo panoramique|Tasse mit Rundumdruck|Taza con foto envolvente|Tazza con foto panoramica|Caneca com foto a toda a volta|Krus med billede hele vejen rundt|Mugg med bild runt om|Kopp med bilde rundt|Kubek ze zdjęciem dookoła|Hrnek s fotkou dokola',
  canvasInVariants:
    'Canvas in every size|Canvas in elk formaat|Toile dans tous les formats|Leinwand in jeder Größe|Lienzo en todos los tamaños|Tela in ogni formato|Tela em todos os tamanhos|Lærred i alle størrelser|Canvas i alla storlekar|Lerret i alle størrelser|Płótno w każdym rozmiarze|Plátno ve všech velikostech',
  acrylicInVariants:
    'Acrylic in every size|Acrylglas in elk formaat|Acrylique dans tous les formats|Acrylglas in jeder Größe|Acrílico en todos los tamaños|Acrilico in ogni formato|Acrílico em todos os tamanhos|Akryl i alle størrelser|Akryl i alla storlekar|Akryl i alle størrelser|Akryl w każdym rozmiarze|Akrylát ve všech velikostech',
  metallicInVariants:
    'Aluminium in every size|Aluminium in elk formaat|Aluminium dans tous les formats|Aluminium in jeder Größe|Aluminio en todos los tamaños|Alluminio in ogni formato|Alumínio em todos os tamanhos|Aluminium i alle størrelser|Aluminium i alla storlekar|Aluminium i alle størrelser|Aluminium w każdym rozmiarze|Hliník ve všech velikostech',
  mugInVariants:
    'Mug with photos and drawings|Mok met foto’s en tekeningen|Tasse avec photos et dessins|Tasse mit Fotos und Zeichnungen|Taza con fotos y dibujos|Tazza con foto e disegni|Caneca com fotos e desenhos|Krus med billeder og tegninger|Mugg med bilder och teckningar|Kopp med bilder og tegninger|Kubek ze zdjęciami i rysunkami|Hrnek s fotkami a kresbami',
  postersInVariants:
    'Posters in every size|Posters in elk formaat|Affiches dans tous les formats|Poster in jeder Größe|Pósteres en todos los tamaños|Poster in ogni formato|Pósteres em todos os tamanhos|Plakater i alle størrelser|Affischer i alla storlekar|Plakater i alle størrelser|Plakaty we wszystkich rozmiarach|Plakáty ve všech velikostech',
  mug: 'Photo mug|Fotomok|Tasse photo|Fototasse|Taza con foto|Tazza con foto|Caneca com foto|Fotokrus|Fotomugg|Fotokopp|Kubek ze zdjęciem|Hrnek s fotkou',
  styles: 'Styles|Stijlen|Styles|Stile|Estilos|Stili|Estilos|Stil|Stil|Stil|Style|Styly',
  orientation:
    'Orientation|Oriëntatie|Orientation|Ausrichtung|Orientación|Orientamento|Orientação|Retning|Riktning|Retning|Orientacja|Orientace',
  size: 'Size|Formaat|Taille|Größe|Tamaño|Formato|Tamanho|Størrelse|Storlek|Størrelse|Rozmiar|Velikost',
  'simple-photo':
    'Right side|Rechterkant|Côté droit|Rechte Seite|Lado derecho|Lato destro|Lado direito|Højre side|Höger sida|Høyre side|Prawa strona|Pravá strana',
  'simple-photo-left':
    'Left side|Linkerkant|Côté gauche|Linke Seite|Lado izquierdo|Lato sinistro|Lado esquerdo|Venstre side|Vänster sida|Venstre side|Lewa strona|Levá strana',
  'wrap-around':
    'All around|Rondom|Tout autour|Rundherum|Alrededor|Tutto intorno|A toda a volta|Hele vejen rundt|Runt om|Hele veien rundt|Dookoła|Kolem dokola',
  mug11:
    '11 oz (325 ml)|325 ml|325 ml|325 ml|325 ml|325 ml|325 ml|325 ml|325 ml|325 ml|325 ml|325 ml',
  mug15:
    '15 oz (443 ml)|443 ml|443 ml|443 ml|443 ml|443 ml|443 ml|443 ml|443 ml|443 ml|443 ml|443 ml',
  phone:
    'Phone|Telefoon|Téléphone|Telefon|Teléfono|Telefono|Telemóvel|Telefon|Telefon|Telefon|Telefon|Telefon',
  compact:
    'Up to 6.1 inch|Tot 6,1 inch|Jusqu’à 6,1 pouces|Bis 6,1 Zoll|Hasta 6,1 pulgadas|Fino a 6,1 pollici|Até 6,1 polegadas|Op til 6,1 tommer|Upp till 6,1 tum|Opptil 6,1 tommer|Do 6,1 cala|Do 6,1 palce',
  plus: 'Up to 6.7 inch|Tot 6,7 inch|Jusqu’à 6,7 pouces|Bis 6,7 Zoll|Hasta 6,7 pulgadas|Fino a 6,7 pollici|Até 6,7 polegadas|Op til 6,7 tommer|Upp till 6,7 tum|Opptil 6,7 tommer|Do 6,7 cala|Do 6,7 palce',
  shell: 'Case|Hoesje|Coque|Hülle|Funda|Cover|Capa|Cover|Skal|Deksel|Etui|Kryt',
  slim: 'Slim|Slank|Fine|Schlank|Fina|Sottile|Fina|Tynd|Tunt|Tynt|Cienkie|Tenký',
  tough:
    'Extra strong|Extra stevig|Renforcée|Extra robust|Extra resistente|Extra resistente|Extra resistente|Ekstra stærkt|Extra tåligt|Ekstra solid|Wzmocnione|Extra odolný',
  toughSay:
    'Two layers that take a fall.|Twee lagen die tegen een stootje kunnen.|Deux couches qui encaissent les chutes.|Zwei Schichten, die einen Sturz aushalten.|Dos capas que aguantan las caídas.|Due strati che resistono alle cadute.|Duas camadas que aguentam quedas.|To lag, der tåler et fald.|Två lager som tål ett fall.|To lag som tåler et fall.|Dwie warstwy, które wytrzymają upadek.|Dvě vrstvy, které vydrží pád.',
  smoothPaper: 'Smooth|Glad|Lisse|Glatt|Liso|Liscia|Liso|Glat|Slät|Glatt|Gładka|Hladká',
  linenPaper:
    'Linen structure|Linnenstructuur|Structure lin|Leinenstruktur|Textura de lino|Effetto lino|Textura de linho|Hørstruktur|Linnestruktur|Linstruktur|Struktura lnu|Struktura lnu',
  stickyPaper:
    'Self-adhesive|Zelfklevend|Autocollant|Selbstklebend|Autoadhesivo|Autoadesiva|Autocolante|Selvklæbende|Självhäftande|Selvklebende|Samoprzylepna|Samolepicí',
  wallSize:
    'Wall size|Maat van je muur|Taille du mur|Wandgröße|Tamaño de la pared|Misura della parete|Tamanho da parede|Vægstørrelse|Väggens mått|Veggens mål|Rozmiar ściany|Rozměr stěny',
  wallSizeSay:
    'Measure your wall and add 5 cm on each side.|Meet je muur op en tel er aan elke kant 5 cm bij op.|Mesurez votre mur et ajoutez 5 cm de chaque côté.|Messen Sie Ihre Wand und geben Sie auf jeder Seite 5 cm dazu.|Mide tu pared y añade 5 cm por cada lado.|Misura la parete e aggiungi 5 cm per lato.|Meça a parede e acrescente 5 cm de cada lado.|Mål din væg, og læg 5 cm til på hver side.|Mät väggen och lägg till 5 cm på varje sida.|Mål veggen og legg til 5 cm på hver side.|Zmierz ścianę i dodaj po 5 cm z każdej strony.|Změřte stěnu a přidejte 5 cm na každé straně.',
  howToMeasure:
    'How to measure|Zo meet je|Comment mesurer|So messen Sie|Cómo medir|Come misurare|Como medir|Sådan måler du|Så mäter du|Slik måler du|Jak zmierzyć|Jak měřit',
  colour: 'Colour|Kleur|Couleur|Farbe|Color|Colore|Cor|Farve|Färg|Farge|Kolor|Barva',
  material:
    'Material|Materiaal|Matière|Material|Material|Materiale|Material|Materiale|Material|Materiale|Materiał|Materiál',
  thickness:
    'Thickness|Dikte|Épaisseur|Stärke|Grosor|Spessore|Espessura|Tykkelse|Tjocklek|Tykkelse|Grubość|Tloušťka',
  printArea:
    'Printed on|Bedrukking|Impression|Bedruckt|Impresión|Stampa|Impressão|Tryk|Tryck|Trykk|Nadruk|Potisk',
  front: 'Front|Voorkant|Devant|Vorne|Delante|Davanti|Frente|Forside|Framsida|Forside|Przód|Vpředu',
  back: 'Back|Achterkant|Dos|Hinten|Detrás|Dietro|Costas|Bagside|Baksida|Bakside|Tył|Vzadu',
  bothSides:
    'Front and back|Voor- en achterkant|Devant et dos|Vorne und hinten|Delante y detrás|Davanti e dietro|Frente e costas|For- og bagside|Fram- och baksida|For- og bakside|Przód i tył|Vpředu i vzadu',
  natural:
    'Natural|Naturel|Naturel|Natur|Natural|Naturale|Natural|Natur|Natur|Natur|Naturalny|Přírodní',
  white: 'White|Wit|Blanc|Weiß|Blanco|Bianco|Branco|Hvid|Vit|Hvit|Biały|Bílá',
  black: 'Black|Zwart|Noir|Schwarz|Negro|Nero|Preto|Sort|Svart|Svart|Czarny|Černá',
  navy: 'Navy blue|Marineblauw|Bleu marine|Marineblau|Azul marino|Blu navy|Azul-marinho|Marineblå|Marinblå|Marineblå|Granatowy|Námořnická modř',
  grey: 'Grey|Grijs|Gris|Grau|Gris|Grigio|Cinzento|Grå|Grå|Grå|Szary|Šedá',
  green: 'Green|Groen|Vert|Grün|Verde|Verde|Verde|Grøn|Grön|Grønn|Zielony|Zelená',
  pink: 'Pink|Roze|Rose|Rosa|Rosa|Rosa|Rosa|Lyserød|Rosa|Rosa|Różowy|Růžová',
  yellow: 'Yellow|Geel|Jaune|Gelb|Amarillo|Giallo|Amarelo|Gul|Gul|Gul|Żółty|Žlutá',
  red: 'Red|Rood|Rouge|Rot|Rojo|Rosso|Vermelho|Rød|Röd|Rød|Czerwony|Červená',
  blue: 'Blue|Blauw|Bleu|Blau|Azul|Blu|Azul|Blå|Blå|Blå|Niebieski|Modrá',
  noFoil:
    'No foil|Geen folie|Sans feuille métallique|Ohne Folie|Sin metalizado|Senza lamina|Sem metalizado|Uden folie|Utan folie|Uten folie|Bez folii|Bez fólie',
  gold: 'Gold|Goud|Or|Gold|Oro|Oro|Dourado|Guld|Guld|Gull|Złoty|Zlatá',
  silver: 'Silver|Zilver|Argent|Silber|Plata|Argento|Prateado|Sølv|Silver|Sølv|Srebrny|Stříbrná',
  copper: 'Copper|Koper|Cuivre|Kupfer|Cobre|Rame|Cobre|Kobber|Koppar|Kobber|Miedziany|Měděná',
  straight:
    'Straight corners|Rechte hoeken|Coins droits|Gerade Ecken|Esquinas rectas|Angoli retti|Cantos retos|Lige hjørner|Raka hörn|Rette hjørner|Proste rogi|Rovné rohy',
  rounded:
    'Rounded corners|Afgeronde hoeken|Coins arrondis|Abgerundete Ecken|Esquinas redondeadas|Angoli arrotondati|Cantos arredondados|Runde hjørner|Rundade hörn|Runde hjørner|Zaokrąglone rogi|Zaoblené rohy',
  folded:
    'Folded|Gevouwen|Pliée|Gefaltet|Plegada|Piegato|Dobrado|Foldet|Vikt|Brettet|Składana|Skládané',
  flat: 'Flat|Enkel|Simple|Flach|Plana|Semplice|Simples|Enkelt|Enkelt|Enkelt|Płaska|Jednoduché',
  onePhoto:
    'One photo|Eén foto|Une photo|Ein Foto|Una foto|Una foto|Uma foto|Ét billede|En bild|Ett bilde|Jedno zdjęcie|Jedna fotka',
  morePhotos:
    'Several photos|Meerdere foto’s|Plusieurs photos|Mehrere Fotos|Varias fotos|Più foto|Várias fotos|Flere billeder|Flera bilder|Flere bilder|Kilka zdjęć|Více fotek',
  noPhoto:
    'No photo|Geen foto|Sans photo|Ohne Foto|Sin foto|Senza foto|Sem foto|Uden billede|Utan bild|Uten bilde|Bez zdjęcia|Bez fotky',
  botanical:
    'Botanical|Botanisch|Végétal|Botanisch|Botánico|Botanico|Botânico|Botanisk|Botanisk|Botanisk|Roślinne|Botanické',
  minimal:
    'Minimal|Minimalistisch|Minimaliste|Minimalistisch|Minimalista|Minimalista|Minimalista|Minimalistisk|Minimalistisk|Minimalistisk|Minimalistyczne|Minimalistické',
  playful:
    'Playful|Speels|Ludique|Verspielt|Divertido|Giocoso|Divertido|Legende|Lekfull|Leken|Wesołe|Hravé',

  // What is said about them
  photobooksSay:
    'Your best days, bound in a book that you keep taking from the shelf.|Je mooiste dagen, gebonden in een boek dat je steeds weer uit de kast haalt.|Vos plus beaux jours, reliés dans un livre que l’on ressort sans cesse.|Ihre schönsten Tage, gebunden in einem Buch, das man immer wieder zur Hand nimmt.|Tus mejores días, en un libro que volverás a abrir una y otra vez.|I tuoi giorni più belli, in un libro da riprendere ancora e ancora.|Os seus melhores dias, num livro que se volta sempre a abrir.|Dine bedste dage, samlet i en bog du bliver ved med at tage frem.|Dina bästa dagar, i en bok som du tar fram om och om igen.|Dine beste dager, samlet i en bok du stadig tar frem.|Twoje najpiękniejsze dni w książce, do której chce się wracać.|Vaše nejhezčí dny v knize, ke které se budete vracet.',
  cardsSay:
    'Printed on heavy paper, with an envelope for every card.|Gedrukt op zwaar papier, met een envelop bij elke kaart.|Imprimées sur papier épais, avec une enveloppe pour chaque carte.|Auf schwerem Papier gedruckt, mit einem Umschlag für jede Karte.|Impresas en papel grueso, con un sobre para cada tarjeta.|Stampati su carta pesante, con una busta per ogni biglietto.|Impressos em papel grosso, com um envelope para cada cartão.|Trykt på kraftigt papir, med kuvert til hvert kort.|Tryckta på tjockt papper, med kuvert till varje kort.|Trykt på tykt papir, med konvolutt til hvert kort.|Drukowane na grubym papierze, z kopertą do każdej kartki.|Tištěná na silném papíře, s obálkou ke každému přání.',
  calendarsSay:
    'Twelve of your photos, and room for every birthday.|Twaalf van je foto’s, en plaats voor elke verjaardag.|Douze de vos photos, et de la place pour chaque anniversaire.|Zwölf Ihrer Fotos und Platz für jeden Geburtstag.|Doce de tus fotos y sitio para cada cumpleaños.|Dodici delle tue foto e spazio per ogni compleanno.|Doze das suas fotos e espaço para cada aniversário.|Tolv af dine billeder og plads til hver fødselsdag.|Tolv av dina bilder och plats för varje födelsedag.|Tolv av bildene dine og plass til hver bursdag.|Dwanaście twoich zdjęć i miejsce na każde urodziny.|Dvanáct vašich fotek a místo pro každé narozeniny.',
  posterSay:
    'Matt, heavy paper with deep colours. Hang it with or without a frame.|Mat, stevig papier met diepe kleuren. Hang hem op met of zonder lijst.|Papier mat épais aux couleurs profondes, à accrocher avec ou sans cadre.|Mattes, schweres Papier mit satten Farben. Hängt mit oder ohne Rahmen.|Papel mate y grueso con colores intensos, con marco o sin él.|Carta opaca e spessa dai colori profondi, con o senza cornice.|Papel mate e espesso com cores profundas, com ou sem moldura.|Mat, kraftigt papir med dybe farver. Hænger med eller uden ramme.|Matt, kraftigt papper med djupa färger. Hänger med eller utan ram.|Matt, kraftig papir med dype farger. Henger med eller uten ramme.|Matowy, gruby papier o głębokich kolorach. Z ramą lub bez.|Matný silný papír se sytými barvami. S rámem i bez něj.',
  canvasSay:
    'Printed on woven cotton and stretched by hand over a wooden frame, ready to hang.|Gedrukt op geweven katoen en met de hand op een houten raam gespannen, klaar om op te hangen.|Imprimé sur coton tissé et tendu à la main sur un châssis en bois, prêt à accrocher.|Auf gewebte Baumwolle gedruckt und von Hand auf einen Holzrahmen gespannt, fertig zum Aufhängen.|Impreso en algodón tejido y tensado a mano sobre un bastidor de madera, listo para colgar.|Stampata su cotone tessuto e tesa a mano su un telaio di legno, pronta da appendere.|Impressa em algodão tecido e esticada à mão numa grade de madeira, pronta a pendurar.|Trykt på vævet bomuld og spændt op i hånden på en træramme, klar til at hænge op.|Tryckt på vävd bomull och uppspänd för hand på en träram, klar att hänga upp.|Trykt på vevd bomull og spent opp for hånd på en treramme, klar til å henges opp.|Druk na tkanej bawełnie, ręcznie naciągnięty na drewnianą ramę, gotowy do zawieszenia.|Tisk na tkané bavlně, ručně napnutý na dřevěný rám a připravený k zavěšení.',
  wallpaperSay:
    'A whole wall, made to your measurements. Comes in strips that stick with ordinary paste.|Een hele muur, op jouw maat gemaakt. Komt in banen die je met gewone lijm plakt.|Un mur entier, à vos mesures. Livré en lés qui se posent avec une colle ordinaire.|Eine ganze Wand nach Ihren Maßen. Kommt in Bahnen, die mit gewöhnlichem Kleister halten.|Una pared entera, a tu medida. Llega en tiras que se pegan con cola corriente.|Una parete intera, su misura. Arriva in strisce che si incollano con colla comune.|Uma parede inteira, à sua medida. Vem em tiras que se colam com cola comum.|En hel væg efter dine mål. Kommer i baner, der sættes op med almindeligt klister.|En hel vägg efter dina mått. Kommer i våder som sätts upp med vanligt klister.|En hel vegg etter dine mål. Kommer i baner som settes opp med vanlig lim.|Cała ściana na twój wymiar. W pasach, które kleją się zwykłym klejem.|Celá stěna na míru. V pásech, které drží obyčejným lepidlem.',
  foamSay:
    'Your photo on a light foam board, matt and easy to hang.|Je foto op een lichte foamplaat, mat en zo opgehangen.|Votre photo sur un panneau de mousse léger, mat et facile à accrocher.|Ihr Foto auf einer leichten Hartschaumplatte, matt und schnell aufgehängt.|Tu foto sobre un panel de espuma ligero, mate y fácil de colgar.|La tua foto su un pannello di schiuma leggero, opaco e facile da appendere.|A sua foto num painel de espuma leve, mate e fácil de pendurar.|Dit billede på en let skumplade, mat og nem at hænge op.|Din bild på en lätt skumskiva, matt och enkel att hänga upp.|Bildet ditt på en lett skumplate, matt og enkel å henge opp.|Twoje zdjęcie na lekkiej płycie piankowej, matowe i łatwe do powieszenia.|Vaše fotka na lehké pěnové desce, matná a snadno se pověsí.',
  metallicSay:
    'On a thin sheet of aluminium, with a soft shine.|Op een dunne plaat aluminium, met een zachte glans.|Sur une fine plaque d’aluminium, au doux éclat.|Auf einer dünnen Aluminiumplatte, mit sanftem Glanz.|Sobre una fina lámina de aluminio, con un brillo suave.|Su una sottile lastra di alluminio, dalla lucentezza morbida.|Numa folha fina de alumínio, com um brilho suave.|På en tynd aluminiumsplade med en blød glans.|På en tunn aluminiumskiva med mjuk lyster.|På en tynn aluminiumsplate med en myk glans.|Na cienkiej płycie aluminiowej, z delikatnym połyskiem.|Na tenké hliníkové desce, s jemným leskem.',
  acrylicSay:
    'Behind clear acrylic glass, with bright colours and depth.|Achter helder acrylglas, met heldere kleuren en diepte.|Sous un verre acrylique transparent, aux couleurs vives et profondes.|Hinter klarem Acrylglas, mit leuchtenden Farben und Tiefe.|Tras un cristal acrílico transparente, con colores vivos y profundidad.|Dietro un vetro acrilico trasparente, con colori vivi e profondità.|Atrás de vidro acrílico transparente, com cores vivas e profundidade.|Bag klart akrylglas med lysende farver og dybde.|Bakom klart akrylglas, med lysande färger och djup.|Bak klart akrylglass, med klare farger og dybde.|Za przejrzystym szkłem akrylowym, z żywymi kolorami i głębią.|Za čirým akrylovým sklem, se zářivými barvami a hloubkou.',
  woodSay:
    'Your photo printed on real wood: the grain shows through, and no two are alike.|Je foto gedrukt op echt hout: de nerf schijnt erdoor, en geen twee zijn gelijk.|Votre photo imprimée sur du vrai bois : le veinage transparaît, et chaque pièce est unique.|Ihr Foto auf echtem Holz: Die Maserung scheint durch, und jedes Stück ist anders.|Tu foto impresa en madera auténtica: se ve la veta, y no hay dos iguales.|La tua foto stampata su vero legno: si vedono le venature, e ogni pezzo è unico.|A sua foto impressa em madeira verdadeira: vê-se o veio, e não há duas iguais.|Dit billede trykt på ægte træ: årerne skinner igennem, og ikke to er ens.|Din bild tryckt på äkta trä: ådringen lyser igenom, och ingen är den andra lik.|Bildet ditt trykt på ekte tre: årene skinner gjennom, og ingen er like.|Twoje zdjęcie wydrukowane na prawdziwym drewnie: widać słoje i każde jest inne.|Vaše fotka na pravém dřevě: prosvítá kresba dřeva a každý kus je jiný.',
  wallSay:
    'Your photo, large, on a material that lasts for years.|Je foto, groot, op materiaal dat jaren meegaat.|Votre photo en grand, sur un support qui dure des années.|Ihr Foto, ganz groß, auf einem Material, das Jahre hält.|Tu foto en grande, sobre un material que dura años.|La tua foto in grande, su un materiale che dura anni.|A sua foto em grande, num material que dura anos.|Dit billede i stort format, på et materiale der holder i årevis.|Din bild i stort format, på ett material som håller i åratal.|Bildet ditt i stort format, på et materiale som varer i årevis.|Twoje zdjęcie w dużym formacie, na materiale na lata.|Vaše fotka ve velkém, na materiálu, který vydrží roky.',
  giftSay:
    'A small thing for every day, with a picture that matters.|Iets kleins voor elke dag, met een foto die telt.|Un petit objet de tous les jours, avec une image qui compte.|Etwas Kleines für jeden Tag, mit einem Bild, das zählt.|Un detalle para cada día, con una imagen que importa.|Un piccolo oggetto di ogni giorno, con un’immagine che conta.|Um pequeno objeto de todos os dias, com uma imagem que importa.|En lille ting til hverdagen, med et billede der betyder noget.|En liten sak för varje dag, med en bild som betyder något.|En liten ting til hverdagen, med et bilde som betyr noe.|Drobiazg na co dzień ze zdjęciem, które ma znaczenie.|Drobnost na každý den s fotkou, na které záleží.',
  start:
    'Start designing|Begin met ontwerpen|Commencer|Jetzt gestalten|Empezar a diseñar|Inizia a creare|Começar a criar|Kom i gang|Börja skapa|Begynn å lage|Zacznij projektować|Začít tvořit',
  ships:
    'Made to order and sent within 3 to 5 working days|Op bestelling gemaakt, verzonden binnen 3 tot 5 werkdagen|Fabriqué à la commande, expédié sous 3 à 5 jours ouvrables|Auf Bestellung gefertigt, Versand in 3 bis 5 Werktagen|Hecho por encargo, enviado en 3 a 5 días laborables|Fatto su ordinazione, spedito in 3-5 giorni lavorativi|Feito por encomenda, enviado em 3 a 5 dias úteis|Laves på bestilling og sendes inden for 3 til 5 hverdage|Görs på beställning och skickas inom 3 till 5 arbetsdagar|Lages på bestilling og sendes innen 3 til 5 virkedager|Robione na zamówienie, wysyłka w ciągu 3 do 5 dni roboczych|Vyrobíme na objednávku a pošleme do 3 až 5 pracovních dnů',
  morePages:
    'Two more pages: {price_per_additional_page}|Twee extra pagina’s: {price_per_additional_page}|Deux pages de plus : {price_per_additional_page}|Zwei weitere Seiten: {price_per_additional_page}|Dos páginas más: {price_per_additional_page}|Due pagine in più: {price_per_additional_page}|Mais duas páginas: {price_per_additional_page}|To ekstra sider: {price_per_additional_page}|Två sidor till: {price_per_additional_page}|To sider til: {price_per_additional_page}|Dwie dodatkowe strony: {price_per_additional_page}|Dvě stránky navíc: {price_per_additional_page}',

  // What is offered before somebody designs a product
  offer:
    'Something even nicer?|Nog iets mooiers?|Encore plus beau ?|Noch etwas schöner?|¿Algo aún más bonito?|Qualcosa di ancora più bello?|Algo ainda mais bonito?|Noget endnu pænere?|Något ännu finare?|Noe enda finere?|Coś jeszcze ładniejszego?|Něco ještě hezčího?',
  offerSay:
    'Many of our customers choose this instead.|Veel van onze klanten kiezen dit.|Beaucoup de nos clients préfèrent ceci.|Viele unserer Kunden nehmen lieber das.|Muchos de nuestros clientes eligen esto.|Molti dei nostri clienti scelgono questo.|Muitos dos nossos clientes escolhem isto.|Mange af vores kunder vælger det her.|Många av våra kunder väljer det här.|Mange av kundene våre velger dette.|Wielu naszych klientów wybiera właśnie to.|Mnoho našich zákazníků volí raději tohle.',
  offerPrice:
    'For only {price} more|Voor maar {price} meer|Pour {price} de plus seulement|Für nur {price} mehr|Por solo {price} más|Per soli {price} in più|Por apenas mais {price}|For kun {price} mere|För bara {price} till|For bare {price} mer|Za jedyne {price} więcej|Jen za {price} navíc',
  offerYes:
    'Yes, please|Ja, graag|Oui, avec plaisir|Ja, gern|Sí, por favor|Sì, grazie|Sim, por favor|Ja tak|Ja tack|Ja takk|Tak, poproszę|Ano, prosím',
  offerNo:
    'Keep my choice|Mijn keuze houden|Garder mon choix|Bei meiner Wahl bleiben|Mantener mi elección|Tengo la mia scelta|Manter a minha escolha|Behold mit valg|Behåll mitt val|Behold mitt valg|Zostaję przy swoim|Nechat si svůj výběr',
  organicShirt:
    'T-shirt in organic cotton|T-shirt van biokatoen|T-shirt en coton bio|T-Shirt aus Biobaumwolle|Camiseta de algodón orgánico|Maglietta in cotone biologico|T-shirt de algodão biológico|T-shirt i økologisk bomuld|T-shirt i ekologisk bomull|T-skjorte i økologisk bomull|Koszulka z bawełny organicznej|Tričko z biobavlny',
  studioSay:
    'Pictures chosen by our own studio, ready for your wall.|Beelden gekozen door onze eigen studio, klaar voor je muur.|Des images choisies par notre studio, prêtes pour votre mur.|Bilder, von unserem Studio ausgewählt, bereit für Ihre Wand.|Imágenes elegidas por nuestro estudio, listas para tu pared.|Immagini scelte dal nostro studio, pronte per la tua parete.|Imagens escolhidas pelo nosso estúdio, prontas para a sua parede.|Billeder udvalgt af vores eget studie, klar til din væg.|Bilder valda av vår egen studio, redo för din vägg.|Bilder valgt av vårt eget studio, klare for veggen din.|Obrazy wybrane przez nasze studio, gotowe na twoją ścianę.|Obrazy vybrané naším studiem, připravené na vaši zeď.',
  viewAll:
    'View all|Alles bekijken|Tout voir|Alle ansehen|Ver todo|Vedi tutto|Ver tudo|Se alle|Visa alla|Se alle|Zobacz wszystko|Zobrazit vše',
  madeForYou:
    'Made for you|Voor jou|Pour vous|Für Sie|Para ti|Per te|Para si|Til dig|För dig|For deg|Dla ciebie|Pro vás',
  wallArt:
    'Wall art|Wanddecoratie|Décoration murale|Wandbilder|Decoración de pared|Quadri|Decoração de parede|Vægkunst|Väggkonst|Veggkunst|Obrazy|Obrazy na stěnu',

  // Banners
  booksBanner:
    '{highlight}40% off{highlight_end} photo books|{highlight}40% korting{highlight_end} op fotoboeken|{highlight}-40\u00a0%{highlight_end} sur les albums photo|{highlight}40\u00a0% Rabatt{highlight_end} auf Fotobücher|{highlight}40% menos{highlight_end} en libros de fotos|{highlight}-40%{highlight_end} sui fotolibri|{highlight}40% de desconto{highlight_end} em álbuns de fotos|{highlight}40\u00a0% rabat{highlight_end} på fotobøger|{highlight}40\u00a0% rabatt{highlight_end} på fotoböcker|{highlight}40\u00a0% rabatt{highlight_end} på fotobøker|{highlight}40% taniej{highlight_end}: fotoksiążki|{highlight}Sleva 40\u00a0%{highlight_end} na fotoknihy',
  wallsBanner:
    '{highlight}30% off{highlight_end} everything for your walls|{highlight}30% korting{highlight_end} op alles voor je muur|{highlight}-30\u00a0%{highlight_end} sur tout pour vos murs|{highlight}30\u00a0% Rabatt{highlight_end} auf alles für Ihre Wände|{highlight}30% menos{highlight_end} en todo para tu pared|{highlight}-30%{highlight_end} su tutto per le pareti|{highlight}30% de desconto{highlight_end} em tudo para as paredes|{highlight}30\u00a0% rabat{highlight_end} på alt til væggen|{highlight}30\u00a0% rabatt{highlight_end} på allt för väggen|{highlight}30\u00a0% rabatt{highlight_end} på alt til veggen|{highlight}30% taniej{highlight_end}: wszystko na ścianę|{highlight}Sleva 30\u00a0%{highlight_end} na vše na stěnu',
  cardsBanner:
    'Say thank you: {highlight}25% off{highlight_end} cards|Bedankt zeggen: {highlight}25% korting{highlight_end} op kaarten|Dites merci : {highlight}-25\u00a0%{highlight_end} sur les cartes|Danke sagen: {highlight}25\u00a0% Rabatt{highlight_end} auf Karten|Da las gracias: {highlight}25% menos{highlight_end} en tarjetas|Di’ grazie: {highlight}-25%{highlight_end} sui biglietti|Diga obrigado: {highlight}25% de desconto{highlight_end} em cartões|Sig tak: {highlight}25\u00a0% rabat{highlight_end} på kort|Säg tack: {highlight}25\u00a0% rabatt{highlight_end} på kort|Si takk: {highlight}25\u00a0% rabatt{highlight_end} på kort|Podziękuj: {highlight}25% taniej{highlight_end}|Poděkujte: {highlight}sleva 25\u00a0%{highlight_end} na přání',
} as const;

/**
 * The keys of ROWS as a type, so a misspelt word fails when types are checked instead of showing
 * up as a blank text. A new row is usable at once, and removing or renaming one points to the
 * places that still use it, such as the names of stationery choices, the studio's lists and the
 * general names in summarizeDesign.
 */
export type Word = keyof typeof ROWS;

/** What is called otherwise in a country that shares its language. */
const REGIONAL: Record<string, [usual: RegExp, there: string][] | undefined> = {
  'pt-BR': [
    [/Capa(s?) de telemóvel/g, 'Capinha$1 de celular'],
    [/Telemóvel/g, 'Celular'],
    [/óster/g, 'ôster'],
    [/A morada está errada/, 'O endereço está errado'],
    [/A morada já não pode ser alterada/, 'O endereço não pode mais ser alterado'],
    [/a sua morada/, 'o seu endereço'],
    [/à morada/, 'ao endereço'],
    [/morada/g, 'endereço'],
    [/código postal/, 'CEP'],
    [/as suas encomendas/, 'os seus pedidos'],
    [/Feito por encomenda/, 'Feito sob medida'],
    [/Esta encomenda já está impressa/, 'Este pedido já está impresso'],
    [/Encomendei/, 'Fiz o pedido'],
    [/Não encomendo vezes suficientes/, 'Não faço pedidos com frequência'],
    [/todas as encomendas/, 'todos os pedidos'],
    [/Uma encomenda/, 'Um pedido'],
    [/A minha encomenda/, 'O meu pedido'],
    [/A sua encomenda/, 'O seu pedido'],
    [/esta encomenda/, 'este pedido'],
    [/a encomenda na aplicação/, 'o pedido no aplicativo'],
    [/encomenda/g, 'pedido'],
    [/Encomenda/g, 'Pedido'],
    [/Planeador/, 'Planejador'],
    [/Autocolante/, 'Adesivo'],
    [/Poupança/, 'Economia'],
    [/Poupe/, 'Economize'],
    [/IVA de/, 'Impostos de'],
  ],
  'en-US': [
    [/(ol|av|ab)our/g, '$1or'],
    [/luminium/g, 'luminum'],
    [/Grey/g, 'Gray'],
    [/ersonalis/g, 'ersonaliz'],
    [/METRES/, 'METERS'],
    [/5 cm/, '2 inches'],
  ],
  'es-CL': [
    [/móvil/g, 'celular'],
    [/Papel pintado/g, 'Papel mural'],
  ],
};

/** A row's text in the language of a locale; English where the language isn't there. */
export function rowOf(row: string, locale: string): string {
  // Works on any row written like those in ROWS, also one that is kept elsewhere, so such texts
  // get the same choice of language and the same regional changes.
  const texts = row.split('|');
  // Only the first two letters of the locale count here: fr-BE gives fr, which is at place 2, the
  // third text. They must be spelled as in LANGUAGES, where Danish is dk. An unknown language
  // gives -1, and there is no text at that place, so English steps in; the same happens when a row
  // is too short. A text that is there but empty stays empty, since ?? replaces only what is
  // missing.
  const text = texts[LANGUAGES.indexOf(locale.slice(0, 2))] ?? (texts[0] as string);
  // The whole locale counts here, so pt-BR is changed and pt-PT isn't. The changes run in the
  // order listed, each on the result of the one before, so whole phrases must stand ahead of
  // single words: Feito por encomenda becomes Feito sob medida, but if the rule for encomenda ran
  // first, it would become Feito por pedido and the phrase would no longer match. Rules without
  // the g flag change only the first place they match. Names in braces pass through as well, so a
  // pattern must not match inside one.
  return (REGIONAL[locale] ?? []).reduce((said, change) => said.replace(...change), text);
}

/**
 * The usual way to get a text of the catalogue. Since word is a key of ROWS, there is a row for
 * it, and only the locale can lead to a fallback: colour gives Colour for en-GB, Color for en-US,
 * Farbe for de-DE, and Colour again for a language that has no column.
 */
export const wordOf = (word: Word, locale: string): string => rowOf(ROWS[word], locale);
