import type { UnknownAction } from '@reduxjs/toolkit';
import { act, waitFor } from '@testing-library/react';
import { Platform } from 'react-native';
import { NavigationService } from '../../../navigation/NavigationService';
import { setAbstractProduct } from '../../../services/catalogue/appLanding';
import { cartGet } from '../../../services/cart/cartGet';
import * as liveSwitches from '../../../services/configuration/isCountryEnabledInRealtimeConfig';
import * as switches from '../../../services/configuration/remoteConfig';
import { openEditorFromDesign } from '../../../services/design/opening/openEditorFromDesign';
import { abstractProductGet } from '../../../services/products/abstractProductGet';
import { fetchProductTypes } from '../../../services/products/fetchProductTypes';
import { openFakeShop } from '../../../services/testing/openFakeShop';
import { openLocalShop, type ShopAnswers } from '../../../start/testing/openLocalShop';
import { renderScreen } from '../../../start/testing/renderScreen';
import * as appLanding from '../../../state/appLanding';
import * as designStructure from '../../../state/designStructure';
import type { DesignerDesignDocument, FormatSelector, PriceReport } from './payloads';

type View = Record<string, unknown>;
type Request = (event: object) => Promise<void>;

/** The designer of a phone's shell: what it was last told, and whatever it was told before. */
const mockDesigner = { told: [] as View[], events: new Map<string, Request>() };

jest.mock('../../../platform/shellView', () => ({
  shellView: () => (props: View) => {
    mockDesigner.told.push(props);
    return null;
  },
}));
jest.mock('../../../platform/shellModule', () => ({
  shellModule: (name: string) =>
    name === 'RNNativeEditorModule' ? { getVersion: () => '4.2' } : null,
  onShellEvent: (module: string, event: string, callback: Request) => {
    if (mockDesigner.events.has(event)) throw new Error(`${event} has two listeners`);
    mockDesigner.events.set(event, callback);
    return () => mockDesigner.events.delete(event);
  },
}));
// The tests run as the browser does, which has no designer.
jest.mock('../loading/NativeDesigner', () => jest.requireActual('../loading/NativeDesigner.tsx'));

const view = () => mockDesigner.told.at(-1)!;
const read = <T,>(property: string) => JSON.parse(view()[property] as string) as T;

/** Asks as the phone's view does, and waits for the end of the work. */
async function ask(request: string, payload: object = {}) {
  const handler =
    Platform.OS === 'android'
      ? mockDesigner.events.get(
          request === 'onFetchPhotoGalleryList' ? 'onFetchPhotoGalleryListCall' : request,
        )!
      : (view()[request] as Request);
  await act(() => handler(Platform.OS === 'android' ? payload : { nativeEvent: payload }));
}

/** A design of the product as its page begins it, opened in the designer. */
async function open(
  os: 'ios' | 'android',
  productId: number,
  { params = {}, answers = {} }: { params?: object; answers?: ShopAnswers } = {},
) {
  mockDesigner.told = [];
  const shop = openLocalShop();
  const page = openFakeShop(({ url, method, body }) => shop.answer(method, url, body));
  page.login({ customerId: 1, roleId: 1 });
  const leave = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  await page.store.dispatch(fetchProductTypes());
  const { abstractProduct } = await abstractProductGet(productId);
  const { internalUid } = abstractProduct.products.find((each) => each.productId === productId)!;
  await page.store.dispatch(openEditorFromDesign({ internalUid, productId, abstractProduct }));
  leave.mockRestore();

  jest.replaceProperty(Platform, 'OS', os);
  jest.spyOn(switches, 'isRemoteConfigEnabled').mockReturnValue(true);
  jest.spyOn(liveSwitches, 'isCountryEnabledInRealtimeConfig').mockResolvedValue(true);
  const app = await renderScreen('Editor', {
    params,
    answers: {
      ...shop.answers,
      bmPlusPersonalizedGet: () => ({ displayUpsellPopup: false }),
      ...answers,
    },
    actions: [
      setAbstractProduct(abstractProduct) as unknown as UnknownAction,
      appLanding.setProductUid(internalUid),
      designStructure.setData(page.store.getState().designStructure),
      cartGet() as unknown as UnknownAction,
    ],
  });
  await waitFor(() => expect(view()?.designStructure).toBeTruthy());
  return { ...app, local: shop };
}

afterEach(() => jest.restoreAllMocks());

test.each([
  ['ios', 2511, 'phoneCase', 'image,text,sticker,layout,format'],
  ['android', 2521, 'apparel', 'image,text,sticker,format'],
  ['ios', 2201, 'canvas', 'layout,format'],
] as const)('%s: %i opens as %s', async (os, productId, productType, mainTools) => {
  await open(os, productId);
  expect(view()).toMatchObject({ productType, mainTools, awsSecret: '' });
  const { spreads, plugins } = read<DesignerDesignDocument>('designStructure');
  expect([spreads.length > 0, plugins]).toEqual([true, []]);
  await ask('onFetchFormats');
  console.log(JSON.stringify(read<FormatSelector[]>('formats'), null, 1).slice(0, 1500));
});
