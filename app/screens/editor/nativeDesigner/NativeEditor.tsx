/*
 * Hosts the native designer view and carries its requests to the app's callbacks. The designer
 * asks by events; a handler runs the matching callback, and the answer returns as a changed prop
 * of the view. `answers` holds the newest props and `shown` is the copy that React renders, both
 * fed by `update`. As the view notices changes alone, repeated answers raise a counter and error
 * messages are cleared again after a moment.
 */
import { useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { delay } from '../../../helpers/delay';
import { useLatest } from '../../../helpers/useLatest';
import { tr } from '../../../localisation/tr';
import { onShellEvent } from '../../../platform/shellModule';
import { shellView } from '../../../platform/shellView';
import { useSelector } from '../../../state/hooks';
import { designerAccounts } from './designerAccounts';
import type { DesignerUploadedPhoto } from './payloads';

const MODULE = 'RNNativeEditorModule';
/**
 * Android's view has a name of its own, and its events are subscribed to under that name as well;
 * elsewhere the module's name serves.
 */
const VIEW = Platform.OS === 'android' ? 'RNNativeEditorModuleView' : MODULE;

/** What the designer asks of the app. Documents and answers are JSON. */
export interface DesignerCallbacks {
  fetchDesignStructure(): Promise<string>;
  fetchInitialLayoutSchemes(document: string): string;
  fetchPreviewData(document: string): Promise<string>;
  fetchPhotoGalleryList(): Promise<string>;
  importPhotosToGallery(photos: DesignerUploadedPhoto[] | string): Promise<string>;
  onFormatChanged(callBackData: string, document: string): Promise<string>;
  save(document: string): Promise<unknown>;
  saveAndExit(document: string): Promise<unknown>;
  addToBasket(document: string): Promise<boolean>;
  fetchLayouts(): Promise<string>;
  fetchFormats(): Promise<string>;
  fetchAddons(): Promise<string>;
  fetchAddonsForCategoryId(categoryId: number | string): Promise<string>;
  fetchAddonsQuery(query: string): Promise<string>;
  fetchDesignGroundImages(productUid: string): Promise<string>;
  /** Nothing for a product without a price; an empty text changes nothing. */
  fetchPriceReport(document: string, uuid: string): Promise<string | undefined>;
  onHostActionTriggered(actionId: string): unknown;
}

interface NativeEditorProps extends DesignerCallbacks {
  mainTools: string;
  productType: string;
  colorLight: string;
  colorDark: string;
}

/** Where the designer finds its answers. One that equals the last is told by its counter. */
const START = {
  designStructure: '',
  initialLayoutSchemes: '',
  previewData: '',
  reloadPreviewData: 1,
  previewDataError: '',
  photoGalleryList: '',
  reloadPhotoGalleryList: 1,
  importedPhotos: '',
  closeEditor: 0,
  addToBasketError: '',
  layouts: '',
  reloadLayouts: 1,
  formats: '',
  reloadFormats: 1,
  formatChangedData: '',
  reloadFormatChangedData: 1,
  addonData: '',
  reloadAddonData: 1,
  designGroundImages: '',
  reloadDesignGroundImages: 1,
  priceReport: '' as string | undefined,
  reloadPriceReport: 1,
};
type Answers = typeof START;

/**
 * Pairs each answer that may come twice alike with the counter that then makes it noticeable.
 * `answer` accepts just the properties listed here.
 */
const COUNTERS = {
  previewData: 'reloadPreviewData',
  photoGalleryList: 'reloadPhotoGalleryList',
  layouts: 'reloadLayouts',
  formats: 'reloadFormats',
  formatChangedData: 'reloadFormatChangedData',
  addonData: 'reloadAddonData',
  designGroundImages: 'reloadDesignGroundImages',
  priceReport: 'reloadPriceReport',
} as const;

/** A phone may put changes of one moment together, and the designer would see none of them. */
const PULSE = 100;

/** Takes the designer's requests, by the names of its events, and puts the answers into place. */
function createRequestHandlers(
  callbacks: { readonly current: DesignerCallbacks },
  answers: { current: Answers },
  show: (answers: Answers) => void,
) {
  // Merges into the ref first, not into rendered state, so that two answers arriving before the
  // next render don't overwrite each other.
  function update(changed: Partial<Answers>) {
    answers.current = { ...answers.current, ...changed };
    show(answers.current);
  }

  // Compares the text with the one held when the request began. With 'A' held at count 1, a second
  // 'A' sets the counter to 2, while 'B' leaves it at 1 because the text itself changes. Two
  // overlapping requests that both bring 'A' raise it once, to 2, as `Math.max` keeps the counter
  // from falling or being raised again. If the work fails, nothing is updated and the error goes
  // to the caller.
  async function answer(property: keyof typeof COUNTERS, work: Promise<string | undefined>) {
    const counter = COUNTERS[property];
    const held = answers.current;
    const text = await work;
    const isRepeated = text === held[property];
    const count = isRepeated ? held[counter] + 1 : 0;
    update({ [property]: text, [counter]: Math.max(answers.current[counter], count) });
  }

  let pulses = Promise.resolve();
  /** The message comes and goes, so that the next one, too, is a change. */
  function tell(property: 'previewDataError' | 'addToBasketError', message: string) {
    // Chained, so messages take turns: each is shown for 100 ms and followed by 100 ms of empty
    // text. Of two told at once, the second appears after about 200 ms; without the chain the
    // first would blank it out early.
    pulses = pulses.then(async () => {
      update({ [property]: message });
      await delay(PULSE);
      update({ [property]: '' });
      await delay(PULSE);
    });
  }

  // A number that grows, not a flag, so that a later request to close is again a change.
  const close = () => update({ closeEditor: answers.current.closeEditor + 1 });

  async function open() {
    // The schemes are worked out from the document, then both are handed over in one update, so
    // the designer doesn't get a document without its schemes.
    const designStructure = await callbacks.current.fetchDesignStructure();
    const initialLayoutSchemes = callbacks.current.fetchInitialLayoutSchemes(designStructure);
    update({ initialLayoutSchemes, designStructure });
  }

  const requests = {
    onFetchPreviewData: ({ designStructure }: { designStructure: string }) =>
      answer('previewData', callbacks.current.fetchPreviewData(designStructure)).catch(() =>
        tell('previewDataError', tr('editor.error.preview_data')),
      ),
    onFetchPhotoGalleryList: () =>
      answer('photoGalleryList', callbacks.current.fetchPhotoGalleryList()),
    async onImportPhotosToGallery({ photos }: { photos: DesignerUploadedPhoto[] | string }) {
      update({ importedPhotos: await callbacks.current.importPhotosToGallery(photos) });
    },
    onOnFormatChanged: ({ callBackData, design }: { callBackData: string; design: string }) =>
      answer('formatChangedData', callbacks.current.onFormatChanged(callBackData, design)),
    onSave: ({ design }: { design: string }) => callbacks.current.save(design),
    // Closing waits for the save. If that fails, the counter stays and the designer remains open.
    onSaveAndExit: ({ design }: { design: string }) =>
      callbacks.current.saveAndExit(design).then(close),
    async onAddToBasket({ design }: { design: string }) {
      if (await callbacks.current.addToBasket(design)) close();
      else tell('addToBasketError', tr('editor.error.add_to_basket'));
    },
    onFetchLayouts: () => answer('layouts', callbacks.current.fetchLayouts()),
    onFetchFormats: () => answer('formats', callbacks.current.fetchFormats()),
    // The three addon requests share one property, so the answer that finishes last is the one
    // that stays.
    onFetchAddons: () => answer('addonData', callbacks.current.fetchAddons()),
    onFetchAddonsForCategoryId: ({ catId }: { catId: number | string }) =>
      answer('addonData', callbacks.current.fetchAddonsForCategoryId(catId)),
    onFetchAddonsQuery: ({ query }: { query: string }) =>
      answer('addonData', callbacks.current.fetchAddonsQuery(query)),
    onFetchDesignGroundImages: ({ productUID }: { productUID: string }) =>
      answer('designGroundImages', callbacks.current.fetchDesignGroundImages(productUID)),
    async onFetchPriceReport({ design, uuid }: { design: string; uuid: string }) {
      const report = callbacks.current.fetchPriceReport(design, uuid);
      // An empty text marks a failed report and leaves the last price standing. `undefined` does
      // pass, and clears the price shown before.
      if ((await report) !== '') await answer('priceReport', report);
    },
    onOnHostActionTriggered: ({ actionID }: { actionID: string }) =>
      callbacks.current.onHostActionTriggered(actionID),
  };

  type Payload = Record<string, unknown>;
  // The keys of `requests` serve both as props of the view and as event names, so renaming one
  // breaks the link to the native side.
  const handlers = Object.fromEntries(
    Object.entries(requests).map(([name, handle]) => [
      name,
      // A phone's view wraps what it tells. A request that fails gets no answer, and may come again.
      async (event: Payload) => {
        try {
          await handle((event?.nativeEvent ?? event) as never);
        } catch {}
      },
    ]),
  ) as Record<keyof typeof requests, (event: Payload) => Promise<void>>;

  return { open, handlers };
}

type DesignerViewProps = Answers &
  typeof designerAccounts &
  Omit<NativeEditorProps, keyof DesignerCallbacks> &
  Pick<ViewProps, 'style'> &
  ReturnType<typeof createRequestHandlers>['handlers'] & { language: string };

const DesignerView = shellView<DesignerViewProps>(VIEW, () => null);

/** One event of Android's is called otherwise than the view's property. */
const eventOf = (handler: string) =>
  handler === 'onFetchPhotoGalleryList' ? 'onFetchPhotoGalleryListCall' : handler;

/** The product designer of the phone's shell, and the protocol between it and the app. */
export function NativeEditor({
  mainTools,
  productType,
  colorLight,
  colorDark,
  ...callbacks
}: NativeEditorProps) {
  const language = useSelector(({ global }) => global.language);
  const latest = useLatest<DesignerCallbacks>(callbacks);
  const [shown, show] = useState(START);
  // Holds the answers between renders; `shown` may lag behind it until React has rendered.
  const answers = useRef(START);
  // Created once per mount, which keeps the handlers' identity and the queue of messages. The
  // callbacks are new objects on each render, so they are reached through the `latest` ref.
  const [{ open, handlers }] = useState(() => createRequestHandlers(latest, answers, show));

  useEffect(() => {
    // `open` keeps its identity, so the document is fetched on mount and not on later renders. A
    // failure leaves the document empty.
    open().catch(() => {});
  }, [open]);
  useEffect(() => {
    // On Android the handlers are also subscribed to as shell events, and unsubscribed on unmount;
    // elsewhere they work as props of the view alone.
    if (Platform.OS !== 'android') return;
    const stops = Object.entries(handlers).map(([name, handle]) =>
      onShellEvent(VIEW, eventOf(name), handle),
    );
    return () => {
      for (const stop of stops) stop();
    };
  }, [handlers]);

  return (
    <View style={styles.container}>
      <DesignerView
        style={styles.view}
        {...designerAccounts}
        mainTools={mainTools}
        productType={productType}
        language={language}
        colorLight={colorLight}
        colorDark={colorDark}
        {...shown}
        {...handlers}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  view: { width: '100%', height: '100%' },
});
