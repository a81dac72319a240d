import { findDesign } from '../catalogue/designs/designs.ts';
import { priceRows } from '../catalogue/products.ts';
import { summarizeDesign } from '../catalogue/summarizeDesign.ts';
import type { DesignRow } from '../designs/designs.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import type { Voucher } from '../vouchers.ts';

interface ItemRow {
  orderItemId: number;
  customerDesignId: number | null;
  encPublicDesignId: string;
  quantity: number;
}

const LAYFLAT_BOOK = 106;
/** Front, back and their inner sides are pages of a bound book too, and cost nothing. */
const COVER_PAGES = 4;

export interface NewItem {
  customerDesignId?: number;
  encPublicDesignId: string | null;
  quantity: number;
}

export function addItem(
  request: Pick<ShopRequest, 'db' | 'locale' | 'origin'>,
  customerId: number,
  item: NewItem,
): number {
  const summary = summarizeDesign(item.encPublicDesignId ?? '', request);
  if (!summary) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
  const { lastInsertRowid } = request.db
    .prepare(
      `INSERT INTO cartItems
         (customerId, customerDesignId, encPublicDesignId, productId, categoryId, quantity)
       VALUES (?, ?, ?, ?, ?, ?)`,
    )
    .run(
      customerId,
      item.customerDesignId ?? null,
      summary.encPublicDesignId,
      summary.productId,
      summary.categoryId,
      item.quantity,
    );
  return Number(lastInsertRowid);
}

function pagesOf(design: DesignRow | undefined): number {
  if (!design) return 0;
  const structure = JSON.parse(design.structure);
  return structure.page_count ?? Object.keys(structure).length;
}

const cents = (amount: number) => Math.round(amount * 100) / 100;

function priceOf(
  encPublicDesignId: string,
  { country, quantity, pages }: { country: string; quantity: number; pages: number },
  vouchers: Voucher[],
) {
  const product = findDesign(encPublicDesignId)?.product;
  const rows = product ? priceRows(product, country, vouchers) : [];
  const row = rows.findLast(({ q }) => q <= quantity);
  if (!product || !row) throw new Error(`${encPublicDesignId} has no price`);
  const covers = product.productTypeId === LAYFLAT_BOOK ? 0 : COVER_PAGES;
  const extraSheets = Math.max(0, (pages - covers - (product.minPages ?? pages)) / 2);
  const price = cents((row.ip + extraSheets * (row.app ?? 0)) * quantity);
  const priceInitial = cents((row.ipi + extraSheets * (row.appi ?? 0)) * quantity);
  return { price, priceInitial, discount: cents(priceInitial - price) };
}

/** What lies in the customer's basket, as it is called and costs today. */
export function listItems(request: ShopRequest, vouchers: Voucher[]) {
  const { db, customer, country } = request;
  const rows = db
    .prepare(
      `SELECT orderItemId, customerDesignId, encPublicDesignId, quantity
       FROM cartItems WHERE customerId = ? ORDER BY orderItemId`,
    )
    .all((customer as Customer).customerId) as unknown as ItemRow[];
  const findSaved = db.prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?');
  return rows.flatMap((row) => {
    const summary = summarizeDesign(row.encPublicDesignId, request);
    // The catalogue may have dropped the design since.
    if (!summary) return [];
    const design = findSaved.get(row.customerDesignId) as DesignRow | undefined;
    const pages = pagesOf(design);
    const { quantity } = row;
    return {
      ...summary,
      ...row,
      designTotalpages: pages,
      designUpdatedAt: design?.updatedAt,
      price: priceOf(row.encPublicDesignId, { country, quantity, pages }, vouchers),
      childItems: [],
      inStock: true,
    };
  });
}
