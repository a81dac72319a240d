import { describeSize, findProduct, type Product, priceRows } from '../catalogue/products.ts';
import { summarizeDesign } from '../catalogue/summarizeDesign.ts';
import { wordOf } from '../catalogue/words.ts';
import type { DesignRow } from '../designs/designs.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import type { Voucher } from '../vouchers.ts';

interface ItemRow {
  orderItemId: number;
  /** The item that this one was bought for: a poster's frame. */
  parentItemId: number | null;
  customerDesignId: number | null;
  encPublicDesignId: string | null;
  productId: number;
  categoryId: number;
  quantity: number;
}

const LAYFLAT_BOOK = 106;
/** Front, back and their inner sides are pages of a bound book too, and cost nothing. */
const COVER_PAGES = 4;

type NewItem = Omit<ItemRow, 'orderItemId' | 'customerDesignId' | 'parentItemId'> & {
  customerDesignId?: number;
  parentItemId?: number;
};

function addItem({ db }: Pick<ShopRequest, 'db'>, customerId: number, item: NewItem): number {
  const { lastInsertRowid } = db
    .prepare(
      `INSERT INTO cartItems (customerId, parentItemId, customerDesignId, encPublicDesignId,
         productId, categoryId, quantity) VALUES (?, ?, ?, ?, ?, ?, ?)`,
    )
    .run(
      customerId,
      item.parentItemId ?? null,
      item.customerDesignId ?? null,
      item.encPublicDesignId,
      item.productId,
      item.categoryId,
      item.quantity,
    );
  return Number(lastInsertRowid);
}

export function addDesignItem(
  request: Pick<ShopRequest, 'db' | 'locale' | 'origin'>,
  customerId: number,
  item: Pick<NewItem, 'customerDesignId' | 'encPublicDesignId' | 'quantity'>,
): number {
  const summary = summarizeDesign(item.encPublicDesignId ?? '', request);
  if (!summary) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
  const { productId, categoryId } = summary;
  return addItem(request, customerId, { ...item, productId, categoryId });
}

/** A frame or a hanger; with an owner it hangs below that item and goes with it. */
export function addProductItem(
  request: ShopRequest,
  customerId: number,
  item: { productId: number; quantity: number; ownerId?: number },
): number {
  const { productId, quantity, ownerId } = item;
  const product = findProduct(productId);
  if (!product) throw new ShopError('PRODUCT_NOT_FOUND', `The shop has no product ${productId}`);
  const owner = request.db
    .prepare('SELECT 1 FROM cartItems WHERE orderItemId = ? AND customerId = ?')
    .get(ownerId ?? null, customerId);
  if (ownerId && !owner) throw new ShopError('ITEM_NOT_FOUND', 'This item is not in the basket');
  return addItem(request, customerId, {
    parentItemId: ownerId,
    encPublicDesignId: null,
    productId,
    categoryId: product.categoryId,
    quantity,
  });
}

function pagesOf(design: DesignRow | undefined): number {
  if (!design) return 0;
  const structure = JSON.parse(design.structure);
  return structure.page_count ?? Object.keys(structure).length;
}

const cents = (amount: number) => Math.round(amount * 100) / 100;

function priceOf(
  product: Product,
  { country, quantity, pages }: { country: string; quantity: number; pages: number },
  vouchers: Voucher[],
) {
  const row = priceRows(product, country, vouchers).findLast(({ q }) => q <= quantity);
  if (!row) throw new Error(`Product ${product.productId} has no price`);
  const covers = product.productTypeId === LAYFLAT_BOOK ? 0 : COVER_PAGES;
  const extraSheets = Math.max(0, (pages - covers - (product.minPages ?? pages)) / 2);
  const price = cents((row.ip + extraSheets * (row.app ?? 0)) * quantity);
  const priceInitial = cents((row.ipi + extraSheets * (row.appi ?? 0)) * quantity);
  return { price, priceInitial, discount: cents(priceInitial - price) };
}

/** What lies in the customer's basket, as it is called and costs today. */
export function listItems(request: ShopRequest, vouchers: Voucher[]) {
  const { db, customer, country, locale } = request;
  const rows = db
    .prepare('SELECT * FROM cartItems WHERE customerId = ? ORDER BY orderItemId')
    .all((customer as Customer).customerId) as unknown as ItemRow[];
  const findSaved = db.prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?');

  const describe = (row: ItemRow) => {
    const { orderItemId, customerDesignId, encPublicDesignId, productId, quantity } = row;
    const product = findProduct(productId);
    const summary = encPublicDesignId ? summarizeDesign(encPublicDesignId, request) : undefined;
    // The catalogue may have dropped it since.
    if (!product || (encPublicDesignId && !summary)) return [];
    const design = findSaved.get(customerDesignId) as DesignRow | undefined;
    const pages = pagesOf(design);
    const { productUid, productTypeId, categoryId } = product;
    return {
      productUid,
      productTypeId,
      name: wordOf('frames', locale),
      description: describeSize(product, locale),
      ...summary,
      orderItemId,
      customerDesignId,
      encPublicDesignId,
      productId,
      categoryId: row.categoryId ?? categoryId,
      quantity,
      designTotalpages: pages,
      designUpdatedAt: design?.updatedAt,
      price: priceOf(product, { country, quantity, pages }, vouchers),
      inStock: true,
    };
  };

  return rows
    .filter(({ parentItemId }) => parentItemId === null)
    .flatMap((row) =>
      [describe(row)].flat().map((item) => ({
        ...item,
        childItems: rows
          .filter(({ parentItemId }) => parentItemId === item.orderItemId)
          .flatMap(describe),
      })),
    );
}

export type CartItem = ReturnType<typeof listItems>[number];
