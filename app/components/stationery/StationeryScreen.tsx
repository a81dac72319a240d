/*
 * Lets the customer choose a paper or an envelope, shows the choice large with its price, and
 * writes it to the basket line before moving on. The options come from the upsell fetch, and
 * useChosenOption joins them with the basket's line and the customer's tap. Next and the selector
 * wait for that line, which may appear while the screen is open. From here the way leads back to
 * the basket, on from paper to envelope, or into the purchase flow; a line that gets lost sends
 * the customer back to a preview.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { useIsLate } from '../../common/useIsLate';
import { toAbsoluteUrl } from '../../helpers/toAbsoluteUrl';
import { tr } from '../../localisation/tr';
import { backAction } from '../../navigation/actions';
import type { RouteName, RouteParams } from '../../navigation/RouteParams';
import { resetAndGoToPurchaseFlow } from '../../navigation/resets';
import { isMotionReduced } from '../../platform/isMotionReduced';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { cartGet } from '../../services/cart/cartGet';
import { type StationeryType, updateStationery } from '../../services/cart/updateStationery';
import { actionUpsellFetch } from '../../services/upsell/actionUpsellFetch';
import { countryIdSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { EmptyListView } from '../catalogue/EmptyListView';
import { DeliveryInfoLink } from '../DeliveryInfoLink';
import { OfflineBannerContainer } from '../OfflineBannerContainer';
import { useScreenFrame } from '../useScreenFrame';
import { CircleSelector } from './CircleSelector';
import { OptionDescription } from './OptionDescription';
import { useChosenOption } from './useChosenOption';

/**
 * title and unit are text keys, while next is no text: it begins the button's test id.
 */
const TEXTS = {
  substrate: { title: 'choose_paper_type.title', unit: 'price.card', next: 'choose_paper.next' },
  envelopes: {
    title: 'choose_envelope.title',
    unit: 'price.envelope',
    next: 'choose_envelope.next',
  },
} as const;

const PREVIEWS: RouteName[] = ['CardPreview', 'CalendarPreview', 'MugPreview'];

interface StationeryScreenProps {
  type: StationeryType;
  params: RouteParams['ChoosePaperType'];
}

/**
 * The paper or the envelope of a card or calendar: on the way to the basket, while the design may
 * still be on its way there, and from the basket, to change it.
 */
export function StationeryScreen({ type, params }: StationeryScreenProps) {
  const { shouldBeginCheckout, fromBasket } = params ?? {};
  const navigation = useNavigation();
  const texts = TEXTS[type];
  const dispatch = useDispatch();
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useInsets();
  const isGerman = useSelector((state) => countryIdSelector(state) === 'DE');
  const choice = useChosenOption(type, params);
  const { encPublicDesignId, entry, options, selected, item } = choice;
  const [isProcessing, setIsProcessing] = useState(false);
  // The state comes too late for a second tap within one drawing.
  const isBusy = useRef(false);
  const scroll = useRef<ScrollViewInstance>(null);
  // Stays 0 until the first layout, which therefore doesn't scroll; later changes of height do.
  const contentHeight = useRef(0);
  // Without a line there is no order item to write to, so the selector and Next are both held
  // back.
  const canProceed = !isProcessing && !!item;

  useScreenFrame({ title: tr(texts.title), tabBar: 'hidden' });

  // Serves the first fetch as well as both ways to retry, the button and the return of the
  // connection. A new design id gives a new function and so a new fetch.
  const load = useCallback(() => {
    if (encPublicDesignId) dispatch(actionUpsellFetch({ encPublicDesignId }));
  }, [dispatch, encPublicDesignId]);
  useEffect(load, [load]);

  // A line counts as lost when nothing is being added and the basket is up to date; otherwise it
  // may still turn up.
  const isMissing = useSelector(({ cart }) => !cart.adding && !cart.isOutdated) && !item;
  // It may lie in a basket that the shop could not show.
  const isUnknown =
    useSelector(({ cart }) => !cart.adding && cart.isOutdated && !cart.isFetching) && !item;
  // Begins with the state at opening, so a screen that opens without a line stays put. Leading
  // back takes a change from false to true, such as when adding ends and no line came of it.
  const wasMissing = useRef(isMissing);
  useEffect(() => {
    // The customer was told why it did not get into the basket, and can try again there.
    if (isMissing && !wasMissing.current && navigation.isFocused()) {
      navigation.dispatch(backAction(PREVIEWS)!);
    }
    // Noted out of focus too, so a loss that happened behind another screen doesn't lead back
    // later.
    wasMissing.current = isMissing;
  }, [isMissing, navigation]);

  async function proceed() {
    if (isBusy.current || !item || !selected) return;
    isBusy.current = true;
    setIsProcessing(true);
    try {
      // undefined stands for no new choice. When not opened from the basket, the initial value is
      // undefined, so isChanged holds and even an untouched first option is written.
      const value = choice.isChanged ? selected.optionValue : undefined;
      // A refused change is told of but doesn't stop the way on.
      alertFailedChange(await dispatch(updateStationery(type, item, value)));
      // The customer may have left during the write; moving on would then pull them away from
      // where they went.
      if (!navigation.isFocused()) return;
      if (fromBasket) {
        const back = backAction('Basket');
        if (back) navigation.dispatch(back);
      } else if (type === 'substrate' && entry?.envelopes?.length) {
        navigation.navigate('ChooseEnvelope', { shouldBeginCheckout });
      } else {
        await dispatch(resetAndGoToPurchaseFlow(navigation, shouldBeginCheckout));
      }
    } finally {
      isBusy.current = false;
      setIsProcessing(false);
    }
  }

  // No entry yet counts as waiting; an entry that has settled without options goes straight to the
  // retry view.
  const isWaiting = !selected && (!entry || entry.isFetching);
  const isLate = useIsLate(isWaiting ? type : null);
  if (!selected) {
    if (isWaiting && !isLate) return <LoadingScreen />;
    return (
      <OfflineBannerContainer isBelowHeader onConnect={load}>
        <EmptyListView
          infoText={tr('crosssell.error_alert.description')}
          buttonText={tr('common.try_again')}
          onButtonPress={load}
        />
      </OfflineBannerContainer>
    );
  }

  // On small phones the price below it is still in view.
  const room = Math.max(SMALLEST_PICTURE, height - top - bottom - BESIDE_PICTURE);
  // A window of 390 by 844 with insets of 47 and 34 has room for 413, so the width decides: 350.
  // One of 320 by 568 without insets has room for 218, less than the 280 across.
  const side = Math.min(width - 40, room, LARGEST_PICTURE);
  return (
    <OfflineBannerContainer isBelowHeader>
      <ScrollView
        ref={scroll}
        contentContainerStyle={styles.content}
        onContentSizeChange={(_, height) => {
          // An unfolded description comes into view.
          if (contentHeight.current) scroll.current?.scrollToEnd({ animated: !isMotionReduced() });
          contentHeight.current = height;
        }}
      >
        <View {...namesOf('paperType.image')}>
          <PreloadableImage
            source={{ uri: toAbsoluteUrl(selected.imageUrl) }}
            resizeMode="cover"
            style={[styles.picture, { width: side, height: side }]}
          />
        </View>
        <OptionDescription
          option={selected}
          unit={tr(texts.unit)}
          isExtra={type === 'substrate'}
          showStar={isGerman}
        />
      </ScrollView>
      <CircleSelector
        type={type}
        accessibilityLabel={tr(texts.title)}
        options={options.map(({ optionValue, name, thumbnailUrl }) => ({
          value: optionValue,
          name,
          thumbnailUrl,
        }))}
        selectedValue={selected.optionValue}
        onSelect={choice.select}
        disabled={!canProceed}
        style={styles.options}
      />
      <View style={[styles.bar, { paddingBottom: Math.max(10, bottom) }]}>
        {isGerman ? (
          <View {...namesOf('common.delivery_and_price')}>
            <DeliveryInfoLink navigation={navigation} style={styles.delivery} />
          </View>
        ) : null}
        {isUnknown ? (
          <ThemeButton title={tr('common.try_again')} onPress={() => dispatch(cartGet())} />
        ) : (
          <ThemeButton
            title={tr(canProceed ? 'common.next' : 'basket.adding_item_to_basket')}
            disabled={!canProceed}
            onPress={proceed}
            testID={`${texts.next}_${canProceed ? 'enabled' : 'disabled'}`}
          />
        )}
      </View>
    </OfflineBannerContainer>
  );
}

/**
 * A floor under the room: a window 480 high without insets leaves 130, and the picture is still
 * 160 if the width allows it.
 */
const SMALLEST_PICTURE = 160;
/** The height of all else. */
const BESIDE_PICTURE = 350;
/** In a wide window. */
const LARGEST_PICTURE = 480;

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingTop: 10 },
  picture: { alignSelf: 'center', borderRadius: 4, backgroundColor: colors.grayf0 },
  options: { paddingVertical: 10 },
  bar: { paddingHorizontal: 20, paddingTop: 10 },
  delivery: { justifyContent: 'center', marginTop: 0, marginBottom: 10 },
});
