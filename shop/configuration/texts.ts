/** Texts that the shop can change without a new app, by key and language. */
export const TEXTS: Record<string, Record<string, string>> = {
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
};
