import { LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID as productTypeId } from '../../products/productTypeIds';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { selectPaperFormat, setPaperFormats } from '../../state/paperFormats';

test('whoever comes from home begins a new book, and the picker is told so', async () => {
  const format = { productTypeId, paperFormatId: 1 };
  const app = await renderScreen('SelectPhotoAlbum', {
    params: { shouldBeginCheckout: true },
    actions: [setPaperFormats({ 1: format } as never), selectPaperFormat(format)],
  });
  await press('LocalPhotosScreen');
  expect(app.shown()).toEqual({
    name: 'SelectPhotos',
    params: { shouldBeginCheckout: true, isCreateNewPb: true, isSpread: true },
  });
});

test('the way back leads home', async () => {
  const app = await renderScreen('SelectPhotoAlbum');
  await press('Back');
  expect(app.shown()?.name).toBe('Home');
});
