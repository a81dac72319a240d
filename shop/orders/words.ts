/*
 * Keeps the wording about orders in twelve languages: reasons to cancel, refusals to change an
 * address, the lines of the receipt and the parcel notice. Each row is a single string whose parts
 * are separated by "|", and the position of a part decides its language. A row therefore needs all
 * twelve parts in the same order, even where two languages share a word, as "Total" does in
 * English and French. sayOfOrder takes a row by its key, has rowOf pick the part for the locale
 * and then fills in the values.
 */
import { rowOf } from '../catalogue/words.ts';

/** English, then the other languages in the catalogue's order. */
const ROWS = {
  changedMind:
    'I changed my mind|Ik heb me bedacht|J’ai changé d’avis|Ich habe es mir anders überlegt|He cambiado de idea|Ho cambiato idea|Mudei de ideias|Jeg har ombestemt mig|Jag har ångrat mig|Jeg har ombestemt meg|Rezygnuję z zakupu|Změna rozhodnutí',
  mistake:
    'There is a mistake in my design|Er staat een fout in mijn ontwerp|Il y a une erreur dans ma création|In meinem Design ist ein Fehler|Hay un error en mi diseño|C’è un errore nel mio design|Há um erro no meu design|Der er en fejl i mit design|Det finns ett fel i min design|Det er en feil i designet mitt|W moim projekcie jest błąd|V mém návrhu je chyba',
  wrongAddress:
    'The address is wrong|Het adres klopt niet|L’adresse est fausse|Die Adresse stimmt nicht|La dirección no es correcta|L’indirizzo è sbagliato|A morada está errada|Adressen er forkert|Adressen är fel|Adressen er feil|Adres jest błędny|Adresa je špatně',
  orderedTwice:
    'I ordered it twice|Ik heb het dubbel besteld|Je l’ai commandé deux fois|Ich habe es doppelt bestellt|Lo he pedido dos veces|L’ho ordinato due volte|Encomendei duas vezes|Jeg har bestilt det to gange|Jag har beställt det två gånger|Jeg har bestilt det to ganger|Zamówiono to dwa razy|Objednáno dvakrát',
  tooLate:
    'It will arrive too late|Het komt te laat aan|Elle arrivera trop tard|Es kommt zu spät an|Llegará demasiado tarde|Arriverà troppo tardi|Vai chegar tarde demais|Det kommer for sent frem|Det kommer fram för sent|Det kommer for sent frem|Dotrze za późno|Dorazí příliš pozdě',
  otherReason:
    'Another reason|Een andere reden|Une autre raison|Ein anderer Grund|Otro motivo|Un altro motivo|Outro motivo|En anden grund|Ett annat skäl|En annen grunn|Inny powód|Jiný důvod',

  addressIsFixed:
    'This order is printed already. Its address can’t be changed any more.|Deze bestelling is al gedrukt. Het adres kan niet meer worden gewijzigd.|Cette commande est déjà imprimée. Son adresse ne peut plus être modifiée.|Diese Bestellung ist schon gedruckt. Ihre Adresse lässt sich nicht mehr ändern.|Este pedido ya está impreso. Su dirección ya no se puede cambiar.|Questo ordine è già stampato. L’indirizzo non si può più cambiare.|Esta encomenda já está impressa. A morada já não pode ser alterada.|Ordren er allerede trykt. Adressen kan ikke længere ændres.|Beställningen är redan tryckt. Adressen kan inte längre ändras.|Bestillingen er allerede trykt. Adressen kan ikke lenger endres.|To zamówienie jest już wydrukowane. Adresu nie można już zmienić.|Objednávka je už vytištěná. Adresu už nelze změnit.',
  countryIsFixed:
    'An order can’t go to another country than the one it was placed for.|Een bestelling kan niet naar een ander land dan waarvoor ze is geplaatst.|Une commande ne peut pas partir vers un autre pays que celui prévu.|Eine Bestellung kann nicht in ein anderes Land gehen als vorgesehen.|Un pedido no puede ir a un país distinto del previsto.|Un ordine non può andare in un paese diverso da quello previsto.|Uma encomenda não pode ir para outro país que não o previsto.|En ordre kan ikke sendes til et andet land end det oprindelige.|En beställning kan inte skickas till ett annat land än det ursprungliga.|En bestilling kan ikke sendes til et annet land enn det opprinnelige.|Zamówienia nie można wysłać do innego kraju niż wybrany.|Objednávka nemůže jít do jiné země, než pro kterou byla zadána.',

  receipt:
    'Receipt|Kassabon|Reçu|Beleg|Recibo|Ricevuta|Recibo|Kvittering|Kvitto|Kvittering|Paragon|Účtenka',
  order:
    'Order|Bestelling|Commande|Bestellung|Pedido|Ordine|Encomenda|Ordre|Beställning|Bestilling|Zamówienie|Objednávka',
  products:
    'Products|Producten|Produits|Produkte|Productos|Prodotti|Produtos|Produkter|Produkter|Produkter|Produkty|Produkty',
  delivery:
    'Delivery|Bezorging|Livraison|Lieferung|Entrega|Consegna|Entrega|Levering|Leverans|Levering|Dostawa|Doručení',
  discount:
    'Discount|Korting|Remise|Rabatt|Descuento|Sconto|Desconto|Rabat|Rabatt|Rabatt|Rabat|Sleva',
  total: 'Total|Totaal|Total|Gesamt|Total|Totale|Total|I alt|Totalt|Totalt|Razem|Celkem',
  vatIncluded:
    'Includes {vat}% VAT|Inclusief {vat}% btw|Dont TVA {vat} %|Enthaltene MwSt. ({vat} %)|IVA del {vat}% incluido|IVA {vat}% inclusa|IVA de {vat}% incluído|Heraf moms ({vat} %)|Varav moms ({vat} %)|Herav mva. ({vat} %)|W tym VAT {vat}%|Včetně DPH {vat} %',
  paidBy:
    'Paid with {method}|Betaald met {method}|Payé par {method}|Bezahlt mit {method}|Pagado con {method}|Pagato con {method}|Pago com {method}|Betalt med {method}|Betalat med {method}|Betalt med {method}|Zapłacono: {method}|Zaplaceno: {method}',
  logIn:
    'This receipt is for the customer only. Open your order in the app, and press “Download receipt” at its end.|Deze kassabon is alleen voor de klant. Open je bestelling in de app en druk onderaan op de knop voor de kassabon.|Ce reçu est réservé au client. Ouvrez votre commande dans l’application, puis appuyez sur le bouton du reçu tout en bas.|Dieser Beleg ist nur für den Kunden. Öffnen Sie Ihre Bestellung in der App und tippen Sie ganz unten auf den Beleg.|Este recibo es solo para el cliente. Abre tu pedido en la aplicación y pulsa el botón del recibo al final.|Questa ricevuta è solo per il cliente. Apri l’ordine nell’app e premi il pulsante della ricevuta in fondo.|Este recibo é só para o cliente. Abra a encomenda na aplicação e prima o botão do recibo no final.|Kvitteringen er kun for kunden. Åbn din ordre i appen, og tryk på kvitteringen nederst.|Kvittot är bara för kunden. Öppna din beställning i appen och tryck på kvittot längst ned.|Kvitteringen er bare for kunden. Åpne bestillingen i appen, og trykk på kvitteringen nederst.|Ten paragon jest tylko dla klienta. Otwórz zamówienie w aplikacji i naciśnij przycisk paragonu na dole.|Tato účtenka je jen pro zákazníka. Otevřete objednávku v aplikaci a dole stiskněte tlačítko účtenky.',

  parcel: 'Parcel|Pakket|Colis|Paket|Paquete|Pacco|Pacote|Pakke|Paket|Pakke|Paczka|Zásilka',
  onItsWay:
    'Your parcel is on its way.|Je pakket is onderweg.|Votre colis est en route.|Ihr Paket ist unterwegs.|Tu paquete está en camino.|Il tuo pacco è in viaggio.|A sua encomenda está a caminho.|Din pakke er på vej.|Ditt paket är på väg.|Pakken din er på vei.|Twoja paczka jest w drodze.|Vaše zásilka je na cestě.',
} as const;

/**
 * Derived from the rows, so a new row can be used at once and a misspelt or removed key fails type
 * checking where it is written out. The type is gone at run time: a string from a request has to
 * be checked before it is treated as one of these. The keys of the cancel reasons also leave the
 * shop, because listReasons sends them beside their texts, so renaming one changes what the app
 * receives.
 */
export type OrderWord = keyof typeof ROWS;

/**
 * Starts with the text for the locale and replaces one placeholder for each entry in values. With
 * { vat: 21 }, the English "Includes {vat}% VAT" becomes "Includes 21% VAT". Without values the
 * text comes back as it is, and a placeholder whose value isn't passed stays visible, so callers
 * must know what a row asks for. Only the first occurrence of a name is filled, which suffices
 * while a translation uses each name once. Values are not escaped here: for a page, the caller
 * does that first, as showReceipt does with the payment method.
 */
export const sayOfOrder = (
  word: OrderWord,
  locale: string,
  values: Record<string, string | number> = {},
): string =>
  Object.entries(values).reduce<string>(
    (text, [name, value]) => text.replace(`{${name}}`, String(value)),
    rowOf(ROWS[word], locale),
  );
