import { useEffect, useReducer, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { buildBackendTextElement } from '../../design/formats/shortKey/buildBackendTextElement';
import type { Size, TextFrameSettings } from '../../design/structure/record/DesignStructure';
import { mm2px } from '../../design/structure/record/mm2px';
import { SECOND } from '../../helpers/timeUnits';
import { useLatest } from '../../helpers/useLatest';
import { pictures } from '../../platform/pictures';
import {
  buildTextOrder,
  fetchTextRenderUrl,
  TEXT_ELEMENT_PADDING_COEFFICIENT,
  TEXT_ELEMENT_SCALE_RESERVE,
} from '../../services/render/fetchTextRenderUrl';
import type { SpotFinishId } from '../../services/render/SpotFinish';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';
import type { TextFrameInputs } from './TextFrameInputs';

export interface ServerTextFrameProps extends TextFrameInputs {
  /** Millimetres in which a text without a width of its own is laid out. */
  containerWidth: number;
  containerHeight?: number;
  spotFinishId?: SpotFinishId;
  hidden?: boolean;
  /** The picture of the text as it is now is there. */
  onLoad?: () => void;
  /** It could not be had, or takes long. */
  onMissing?: () => void;
}

interface TextPicture {
  url: string;
  /** Of the text that it shows. */
  order: string;
  failures: number;
  /** As shown; known once the picture has loaded. */
  size?: Size;
}

const MOST_FAILURES = 4;
/** In a tunnel a request may hang for a minute before it fails. */
const LONG = 2 * SECOND;
const SIZE_WITH_PADDING = 1 + 2 * TEXT_ELEMENT_PADDING_COEFFICIENT;

const describeText = ({
  frameData,
  frameContentData,
  scale,
  containerWidth,
  spotFinishId,
}: ServerTextFrameProps) =>
  [
    // The pin after a location is printed, but is no part of what is typed.
    buildBackendTextElement(frameData, { ...frameContentData, hasLocationMark: false }),
    scale,
    containerWidth,
    spotFinishId,
    frameContentData?.locked,
  ] as const;

/** Texts with the same order have the same picture, wherever they lie. */
export const getTextOrder = (props: ServerTextFrameProps) => buildTextOrder(...describeText(props));

/** The picture has a margin on every side; the text in it lies at the frame's own edge. */
export function placeTextPicture(
  { width, height }: Size,
  frame: Size,
  { horizontalAlignment, verticalAlignment }: TextFrameSettings,
) {
  const place = (own: number, room: number, isAtStart: boolean, isAtEnd: boolean) => {
    const text = own / SIZE_WITH_PADDING;
    const margin = (own - text) / 2;
    if (isAtStart) return Math.floor(-margin);
    return Math.floor(isAtEnd ? room - text - margin : (room - own) / 2);
  };
  const is = (alignment: string) =>
    horizontalAlignment === alignment || verticalAlignment === alignment;
  return {
    left: place(width || 1, frame.width, is('left'), is('right')),
    top: place(height || 1, frame.height, is('top'), is('bottom')),
    width: Math.ceil(width || 1),
    height: Math.ceil(height || 1),
  };
}

/** A text as it will be printed: a picture that the shop's renderer draws. */
export function ServerTextFrame(props: ServerTextFrameProps) {
  const { frameIndex, frameData, frameContentData, scale, hidden = false } = props;
  const { backgroundColor = 'transparent', onLayout, onLoad, onMissing } = props;
  const isOnline = useSelector(onlineStateSelector);
  /** The one that is shown, then the one that loads behind it and will take its place. */
  const [textPictures, setTextPictures] = useState<TextPicture[]>([]);
  const order = getTextOrder(props);
  const isThere = textPictures.some((picture) => picture.size && picture.order === order);
  const latest = useLatest({ textPictures, order, isThere, onLoad, onMissing });
  const givenUp = useRef<string>(undefined);
  const [round, startRound] = useReducer((count: number) => count + 1, 0);

  useEffect(() => {
    if (isOnline && givenUp.current === latest.current.order) startRound();
  }, [isOnline]);

  /** Until the connection returns, or the text changes. */
  const giveUp = () => {
    givenUp.current = order;
    setTextPictures([]);
    latest.current.onMissing?.();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the order holds all that the text needs
  useEffect(() => {
    let isLatest = true;
    givenUp.current = undefined;
    const timer = setTimeout(() => !latest.current.isThere && latest.current.onMissing?.(), LONG);
    fetchTextRenderUrl(...describeText(props)).then((url) => {
      if (!isLatest) return;
      const shown = latest.current.textPictures.filter(({ size }) => size);
      const isShown = shown.some((picture) => picture.url === url);
      if (!url) giveUp();
      else setTextPictures(isShown ? shown : [...shown, { url, order, failures: 0 }]);
      if (isShown) latest.current.onLoad?.();
    });
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [order, round]);

  const finish = (picture: TextPicture, natural: Size) => {
    const width = natural.width / TEXT_ELEMENT_SCALE_RESERVE;
    const height = natural.height / TEXT_ELEMENT_SCALE_RESERVE;
    const size = { width: Math.round(width), height: Math.round(height) };
    setTextPictures([{ ...picture, size }]);
    const text = { width: width / SIZE_WITH_PADDING, height: height / SIZE_WITH_PADDING };
    onLayout?.(frameIndex, text, scale);
    onLoad?.();
  };

  const retry = (picture: TextPicture) => {
    onMissing?.();
    const failures = picture.failures + 1;
    if (failures === MOST_FAILURES) return giveUp();
    setTimeout(
      () => setTextPictures((all) => replaceItem(all, picture, { ...picture, failures })),
      failures * SECOND,
    );
  };

  const frame = { width: mm2px(frameData.width, scale), height: mm2px(frameData.height, scale) };
  return (
    <View style={[styles.box, frame, { opacity: hidden ? 0 : 1 }]}>
      {textPictures
        .filter((picture) => picture.size || picture.order === order)
        .map((picture) => (
          <pictures.CachedImage
            key={`${picture.url} ${picture.failures}`}
            source={{ uri: picture.url }}
            resizeMode="contain"
            {...KEEP_SIZE}
            onLoad={({ nativeEvent }) => !picture.size && finish(picture, nativeEvent.source)}
            onError={() => retry(picture)}
            style={
              picture.size
                ? [
                    styles.picture,
                    { backgroundColor },
                    placeTextPicture(picture.size, frame, frameContentData ?? {}),
                  ]
                : [styles.loading, frame]
            }
          />
        ))}
    </View>
  );
}

const replaceItem = <T,>(list: T[], old: T, item: T) =>
  list.map((other) => (other === old ? item : other));

/** Phones would shrink a large picture while they load it, and report the smaller size. */
const KEEP_SIZE = { allowDownscaling: false };

const styles = StyleSheet.create({
  box: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
  picture: { position: 'absolute' },
  loading: { position: 'absolute', left: 0, top: 0, opacity: 0 },
});
