import { rowOf } from '../catalogue/words.ts';
import { photoAddress } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { findVoucher, type Voucher } from '../vouchers.ts';

const ROWS = {
  headline:
    'Your next idea for less|Je volgende idee voor minder|Votre prochaine idée à prix réduit|Ihre nächste Idee zum kleineren Preis|Tu próxima idea te costará menos|La tua prossima idea costa meno|A sua próxima ideia custa menos|Din næste idé til lavere pris|Din nästa idé till lägre pris|Din neste idé til lavere pris|Twój następny pomysł taniej|Váš další nápad za méně',
  offer:
    'Take {discount}% off your next order with <b>{code}</b>.|Krijg {discount}% korting op je volgende bestelling met <b>{code}</b>.|Profitez de {discount} % de remise sur votre prochaine commande avec <b>{code}</b>.|Mit <b>{code}</b> sparen Sie {discount} % bei Ihrer nächsten Bestellung.|Llévate un {discount}% de descuento en tu próximo pedido con <b>{code}</b>.|Con <b>{code}</b> risparmi il {discount}% sul prossimo ordine.|Poupe {discount}% na próxima encomenda com <b>{code}</b>.|Få {discount} % rabat på din næste ordre med <b>{code}</b>.|Få {discount} % rabatt på nästa beställning med <b>{code}</b>.|Få {discount} % rabatt på neste bestilling med <b>{code}</b>.|Z kodem <b>{code}</b> następne zamówienie kosztuje {discount}% mniej.|S kódem <b>{code}</b> ušetříte {discount} % na příští objednávce.',
  button:
    'See ideas|Bekijk ideeën|Voir les idées|Ideen ansehen|Ver ideas|Guarda le idee|Ver ideias|Se idéer|Se idéer|Se ideer|Zobacz pomysły|Prohlédnout nápady',
};

/** The campaign of the page that thanks for an order. */
export function thankYou({ origin, locale }: ShopRequest) {
  const { code, discount } = findVoucher('HELLO15') as Voucher;
  return {
    bannerImageUrl: photoAddress(origin, 'lake', 800),
    h1Text: rowOf(ROWS.headline, locale),
    h2Text: rowOf(ROWS.offer, locale)
      .replace('{discount}', String(discount))
      .replace('{code}', code),
    buttonText: rowOf(ROWS.button, locale),
    referenceUrl: `${origin}/`,
    customerSegmentName: 'after-order',
    customerSegmentId: 1,
    campaignBannerTemplate: 'voucher',
    campaignVersion: 1,
  };
}
