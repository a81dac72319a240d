/*
 * Leads a link with a product type to the choice of that type's categories. It waits for the
 * tiles, settles on the name of a landing, finds the tile that has it and puts that landing into
 * the state before the screen opens. Calendars need no landing and go straight to the design
 * families.
 */
import { NavigationService } from '../../navigation/NavigationService';
import {
  PRODUCT_TYPE_APPAREL,
  PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
} from '../../products/contentProductNames';
import { dispatch } from '../../runtime';
import { setAppLanding } from '../catalogue/appLanding';
import { itemWithLanding, whenTilesAreKnown } from './createTabItems';
import type { DeepLink } from './DeepLink';
import { text } from './linkValues';
import { show, showOnTop } from './openRoute';

const WALL_CALENDARS_CATEGORY = 312;

/** The names by which links and the content service speak of the same landing. */
const landingOfType: Record<string, string> = {
  clothing: PRODUCT_TYPE_APPAREL,
  'accessories/tote-bags': PRODUCT_TYPE_APPAREL,
  appareldesigns: PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
};

/** What a landing of the Create tab sells, by its name. */
export async function openCategory({ params }: DeepLink, landing?: string) {
  await whenTilesAreKnown();
  const given = text(params.productType) ?? '';
  if (given.toLowerCase() === 'calendars') {
    const categoryId = WALL_CALENDARS_CATEGORY;
    return show('SelectDesignFamily', { categoryId, designs: [], isSelectMyPhotos: false });
  }
  // A landing from the caller wins over the link's own type. A type that the table doesn't hold
  // stays as written: "Clothing" becomes PRODUCT_TYPE_APPAREL, but "Posters" stays "Posters".
  const productType = landing ?? landingOfType[given.toLowerCase()] ?? given;
  if (!productType) return;

  const item = itemWithLanding(productType);
  if (!item?.referenceAppLanding) return NavigationService.navigate('HomeTab');
  dispatch(setAppLanding(item.referenceAppLanding));
  showOnTop('SelectCategory', {
    productColor: item.badgeColor,
    productType,
    isSelectMyPhotos: false,
    voucher: item.voucher,
  });
}
