/*
 * Turns the name of a stock image into the words by which it can be found, in English and the
 * customer's language. topicsOf hands the name to isShownBy of each topic, keeps the topics that
 * match and joins what their wordsIn returns. Both functions close over one row of TOPICS,
 * unpacked once when the module loads. The texts between the bars keep the order of the
 * catalogue's languages, so equal words such as 'strand hav' are repeated rather than left out.
 */
import { rowOf } from '../catalogue/words.ts';

/** A topic's words, by which stock images are looked for, and the photos and drawings that belong to it. */
const TOPICS: [words: string, images: string][] = [
  [
    'beach sea|strand zee|plage mer|Strand Meer|playa mar|spiaggia mare|praia mar|strand hav|strand hav|strand hav|plaża morze|pláž moře',
    'beach coast friends kite sailing harbour cat waves sea',
  ],
  [
    'mountains|bergen|montagne|Berge Gebirge|montañas|montagna|montanhas|bjerge|berg|fjell|góry|hory',
    'snow-peaks above-clouds lake lake-evening pier cabin fjord sundown ridges ridge peak',
  ],
  [
    'snow winter|sneeuw winter|neige hiver|Schnee Winter|nieve invierno|neve inverno|neve inverno|sne vinter|snö vinter|snø vinter|śnieg zima|sníh zima',
    'snow-peaks cabin aurora fjord snow',
  ],
  [
    'forest trees|bos bomen|forêt arbres|Wald Bäume|bosque árboles|bosco alberi|floresta árvores|skov træer|skog träd|skog trær|las drzewa|les stromy',
    'forest pines autumn tent cabin leaves grove',
  ],
  [
    'lake water|meer water|lac eau|See Wasser|lago agua|lago acqua|lago água|sø vand|sjö vatten|innsjø vann|jezioro woda|jezero voda',
    'lake lake-evening pier sailing harbour fjord waves',
  ],
  [
    'flowers plants|bloemen planten|fleurs plantes|Blumen Pflanzen|flores plantas|fiori piante|flores plantas|blomster planter|blommor växter|blomster planter|kwiaty rośliny|květiny rostliny',
    'lavender blossom daisies lemons leaves sprigs sprig wreath garden',
  ],
  [
    'city travel|stad reizen|ville voyage|Stadt Reise|ciudad viaje|città viaggio|cidade viagem|by rejse|stad resa|by reise|miasto podróż|město cestování',
    'skyline fireworks harbour market balloons dunes coast',
  ],
  [
    'sky sunset|lucht zonsondergang|ciel coucher|Himmel Sonnenuntergang|cielo atardecer|cielo tramonto|céu pôr|himmel solnedgang|himmel solnedgång|himmel solnedgang|niebo zachód|obloha západ',
    'above-clouds aurora balloons lake-evening tent lavender beach hills skyline sundown dusk',
  ],
  [
    'food kitchen|eten keuken|cuisine repas|Essen Küche|comida cocina|cibo cucina|comida cozinha|mad køkken|mat kök|mat kjøkken|jedzenie kuchnia|jídlo kuchyně',
    'lemons coffee cake market',
  ],
  [
    'people family|mensen familie|famille gens|Menschen Familie|personas familia|persone famiglia|pessoas família|mennesker familie|människor familj|mennesker familie|ludzie rodzina|lidé rodina',
    'beach friends kite cake',
  ],
  [
    'nature landscape|natuur landschap|nature paysage|Natur Landschaft|naturaleza paisaje|natura paesaggio|natureza paisagem|natur landskab|natur landskap|natur landskap|natura krajobraz|příroda krajina',
    'snow-peaks aurora forest pines balloons lavender above-clouds coast dunes lake lake-evening tent pier hills autumn blossom daisies fjord sundown leaves',
  ],
  [
    'animals cat|dieren kat|animaux chat|Tiere Katze|animales gato|animali gatto|animais gato|dyr kat|djur katt|dyr katt|zwierzęta kot|zvířata kočka',
    'cat',
  ],
  [
    'boat ship sailing|boot schip zeilen|bateau voile|Boot Schiff Segeln|barco velero|barca nave vela|barco vela|båd skib sejle|båt skepp segling|båt skip seiling|łódź statek żagle|loď plachetnice',
    'sailing harbour',
  ],
  [
    'balloon|ballon luchtballon|ballon montgolfière|Ballon Heißluftballon|globo|palloncino mongolfiera|balão|ballon|ballong|ballong|balon|balón',
    'balloons balloon',
  ],
  [
    'heart love|hart liefde|cœur amour|Herz Liebe|corazón amor|cuore amore|coração amor|hjerte kærlighed|hjärta kärlek|hjerte kjærlighet|serce miłość|srdce láska',
    'heart',
  ],
  [
    'abstract pattern|abstract patroon|abstrait motif|abstrakt Muster|abstracto patrón|astratto motivo|abstrato padrão|abstrakt mønster|abstrakt mönster|abstrakt mønster|abstrakcja wzór|abstraktní vzor',
    'cuttings cuttings-blue shapes terrazzo terrazzo-sea sundown fjord dusk ridges waves sprigs',
  ],
];

/**
 * The two halves of a row have separators of their own: bars between languages in the words,
 * single spaces between names in the images. An image name can therefore hold hyphens but no
 * space. One name may stand under several topics, as 'cat' does under beach and under animals.
 */
export const topics = TOPICS.map(([words, images]) => {
  // The hyphens at both ends make a name match whole parts only. 'snow' becomes '-snow-', which is
  // found in '-snow-peaks-' but not in '-snowman-'; likewise 'balloon' does not match 'balloons',
  // so the balloon topic lists both. A name of two parts, such as 'lake-evening', needs them side
  // by side and in that order.
  const names = images.split(' ').map((image) => `-${image}-`);
  return {
    /** A design of the shop is called after what it shows. */
    isShownBy: (image: string) => names.some((name) => `-${image}-`.includes(name)),
    /** In English and the customer's language. */
    wordsIn: (locale: string) => `${rowOf(words, 'en')} ${rowOf(words, locale)}`,
  };
});

/**
 * The words of several topics follow one another in the order of TOPICS: 'cat' gives those of
 * beach, then those of animals. Nothing removes repeats, so with the locale 'en' the English words
 * of a topic stand there twice. An image that belongs to no topic gives an empty string.
 */
export const topicsOf = (image: string, locale: string): string =>
  topics
    .filter(({ isShownBy }) => isShownBy(image))
    .map(({ wordsIn }) => wordsIn(locale))
    .join(' ');
