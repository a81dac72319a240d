/** What the shop itself says to customers, by key and by the language of their locale. */
const TEXTS: Record<string, Record<string, string>> = {
  covid_arrive_message: {
    cs: 'Objednávky doručujeme za 3 až 5 pracovních dnů.',
    de: 'Wir liefern Bestellungen in 3 bis 5 Werktagen.',
    dk: 'Vi leverer ordrer på 3 til 5 hverdage.',
    en: 'We deliver orders in 3 to 5 working days.',
    es: 'Entregamos los pedidos en 3 a 5 días laborables.',
    fr: 'Nous livrons les commandes en 3 à 5 jours ouvrables.',
    it: 'Consegniamo gli ordini in 3-5 giorni lavorativi.',
    nl: 'We bezorgen bestellingen binnen 3 tot 5 werkdagen.',
    no: 'Vi leverer bestillinger på 3 til 5 virkedager.',
    pl: 'Zamówienia dostarczamy w ciągu 3 do 5 dni roboczych.',
    pt: 'Entregamos as encomendas em 3 a 5 dias úteis.',
    sv: 'Vi levererar beställningar på 3 till 5 arbetsdagar.',
  },
  code_not_valid: {
    cs: 'Tento kód neplatí.',
    de: 'Dieser Code ist nicht gültig.',
    dk: 'Denne kode er ikke gyldig.',
    en: 'This code is not valid.',
    es: 'Este código no es válido.',
    fr: 'Ce code n’est pas valable.',
    it: 'Questo codice non è valido.',
    nl: 'Deze code is niet geldig.',
    no: 'Denne koden er ikke gyldig.',
    pl: 'Ten kod jest nieważny.',
    pt: 'Este código não é válido.',
    sv: 'Den här koden är inte giltig.',
  },
};

/** English where a language has no text of its own; nothing for a key that the shop doesn't know. */
export function textOf(key: string, locale: string): string | undefined {
  const texts = Object.hasOwn(TEXTS, key) ? TEXTS[key] : undefined;
  return texts?.[locale.slice(0, 2)] ?? texts?.en;
}
