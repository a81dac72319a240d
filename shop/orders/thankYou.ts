/*
 * Puts together the voucher offer that a customer sees after ordering. The texts are kept here in
 * twelve languages, while the code and the percentage come from the voucher itself, so the offer
 * follows the voucher when that changes. The handler in routes.ts calls this once it has found the
 * order.
 */
import { rowOf } from '../catalogue/words.ts';
import { photoAddress } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { findVoucher, type Voucher } from '../vouchers.ts';

/**
 * The parts between "|" are found by position, so a translation may not contain that sign, and a
 * new language needs a part at the same place in each row.
 */
const ROWS = {
  headline:
    'Your next idea for less|Je volgende idee voor minder|Votre prochaine idée à prix réduit|Ihre nächste Idee zum kleineren Preis|Tu próxima idea te costará menos|La tua prossima idea costa meno|A sua próxima ideia custa menos|Din næste idé til lavere pris|Din nästa idé till lägre pris|Din neste idé til lavere pris|Twój następny pomysł taniej|Váš další nápad za méně',
  offer:
    'Take {discount}% off everything that isn’t reduced yet with <b>{code}</b>.|Krijg {discount}% korting op alles wat nog niet is afgeprijsd met <b>{code}</b>.|Profitez de {discount} % de remise sur tout ce qui n’est pas encore en promotion avec <b>{code}</b>.|Mit <b>{code}</b> sparen Sie {discount} % auf alles, was noch nicht reduziert ist.|Llévate un {discount}% de descuento en todo lo que aún no está rebajado con <b>{code}</b>.|Con <b>{code}</b> risparmi il {discount}% su tutto ciò che non è già scontato.|Poupe {discount}% em tudo o que ainda não está em promoção com <b>{code}</b>.|Få {discount} % rabat på alt, der ikke allerede er nedsat, med <b>{code}</b>.|Få {discount} % rabatt på allt som inte redan är nedsatt med <b>{code}</b>.|Få {discount} % rabatt på alt som ikke allerede er nedsatt, med <b>{code}</b>.|Z kodem <b>{code}</b> wszystko, co nie jest jeszcze przecenione, kosztuje {discount}% mniej.|S kódem <b>{code}</b> ušetříte {discount} % na všem, co ještě není zlevněné.',
  button:
    'See ideas|Bekijk ideeën|Voir les idées|Ideen ansehen|Ver ideas|Guarda le idee|Ver ideias|Se idéer|Se idéer|Se ideer|Zobacz pomysły|Prohlédnout nápady',
};

/** The campaign of the page that thanks for an order. */
export function thankYou({ origin, locale }: ShopRequest) {
  // The cast skips the check for a missing voucher, so HELLO15 has to stay among the vouchers.
  const { code, discount } = findVoucher('HELLO15') as Voucher;
  // Each replace fills one placeholder, the first it meets, so a translation should hold
  // {discount} and {code} once each. With a discount of 20, the English text begins "Take 20% off
  // everything".
  return {
    bannerImageUrl: photoAddress(origin, 'lake', 800),
    h1Text: rowOf(ROWS.headline, locale),
    h2Text: rowOf(ROWS.offer, locale)
      .replace('{discount}', String(discount))
      .replace('{code}', code),
    buttonText: rowOf(ROWS.button, locale),
    // Most other products are reduced already.
    referenceUrl: 'brightmoor://select-apparel',
    customerSegmentName: 'after-order',
    customerSegmentId: 1,
    campaignBannerTemplate: 'voucher',
    campaignVersion: 1,
  };
}
