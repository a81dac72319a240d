/*
 * Renders a gallery of notices, lists and loading views, each fed with fixed data so that their
 * variants can be compared on one screen. Nothing here holds state or reaches a store: module
 * constants supply the data, and callbacks that a component needs are given a function that does
 * nothing. The toasts are the one computed group, since their position in the list decides which
 * options they get.
 */
import { StyleSheet, View } from 'react-native';
import { MessageBanner } from '../../../common/banners/MessageBanner';
import { OfflineBanner } from '../../../common/banners/OfflineBanner';
import { Tooltip } from '../../../common/banners/Tooltip';
import { colors } from '../../../common/designSystem/colors';
import { Accordion } from '../../../common/lists/Accordion';
import { HorizontalItemList } from '../../../common/lists/HorizontalItemList';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { Toast } from '../../../common/overlays/Toast';
import { ThemeText } from '../../../common/theme/ThemeText';
import { Sample, Section } from './Section';

/**
 * Order matters, because the index picks the options as well as the key. Odd positions get the
 * Plus text, every third from 'warning' gets an action, and every third from 'error' cannot be
 * dismissed. So 'warning' (1) has the Plus text and Undo, 'error' (2) is not dismissable, and
 * 'success' (3) has the Plus text without an action.
 */
const toasts = ['info', 'warning', 'error', 'success', 'discount', 'plus-added', 'other'];
const noop = () => {};

/**
 * Handed to Accordion as a component, not as an element. Keeping it at module level gives it one
 * identity across renders, so React does not remount the header.
 */
const PaperHeader = () => <ThemeText base>Matte paper, 200 g</ThemeText>;

/**
 * Names count from 1 while the selection tests the index from 0, so the selected item is the one
 * that reads 9.
 */
const layouts = Array.from({ length: 12 }, (_, index) => ({
  name: index + 1,
  selected: index === 8,
}));

export const NoticeSamples = () => (
  <Section title="Notices, lists and loading">
    <Sample name="Toast" style={styles.list}>
      {toasts.map((type, index) => (
        <Toast
          key={type}
          onHide={noop}
          params={{
            type,
            text:
              index % 2
                ? 'Plus added to your cart'
                : 'The product was removed from your favourites',
            dismissable: index % 3 !== 2,
            ...(index % 3 === 1 && { actionText: 'Undo', onPress: noop }),
          }}
        />
      ))}
    </Sample>
    <Sample name="MessageBanner" style={styles.list}>
      <MessageBanner error="Your card was refused. Please try another one." />
      <MessageBanner success="Your address was saved" />
      <MessageBanner info="Choose up to 24 photos" />
    </Sample>
    <Sample name="OfflineBanner" style={styles.list}>
      <OfflineBanner title="No Internet Connection" icon="sync" onPress={noop} />
      <OfflineBanner title="Trying to connect ..." />
      <OfflineBanner status="success" title="Successfully connected" />
    </Sample>
    <Sample name="Tooltip" row>
      <Tooltip text="Tap to edit" />
      <Tooltip text="This photo may look blurred in print" arrowDirection="down" />
      <Tooltip text="Tap me away" hideOnTap />
    </Sample>
    <Sample name="Accordion" style={styles.list}>
      <Accordion AccordionHeader={PaperHeader}>
        <ThemeText small>Smooth and free of reflections, for portraits and soft colours.</ThemeText>
      </Accordion>
      <Accordion AccordionHeader={PaperHeader} isCollapsed>
        <ThemeText small>Smooth and free of reflections, for portraits and soft colours.</ThemeText>
      </Accordion>
    </Sample>
    <Sample name="HorizontalItemList">
      <HorizontalItemList
        items={layouts}
        itemWidth={84}
        renderItem={({ item }) => (
          <View style={[styles.item, item.selected && styles.selected]}>
            <ThemeText base>{item.name}</ThemeText>
          </View>
        )}
      />
    </Sample>
    <Sample name="LoadingScreen" style={styles.loading}>
      <LoadingScreen />
    </Sample>
  </Section>
);

/**
 * An item takes 72 plus a margin of 6 on both sides, which is the 84 passed as itemWidth. Change
 * the two together, or the list will reckon with a width that its items do not have.
 */
const styles = StyleSheet.create({
  list: { gap: 8 },
  loading: { height: 120 },
  item: {
    width: 72,
    height: 80,
    margin: 6,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.neutral10,
  },
  selected: { borderWidth: 2, borderColor: colors.primary90 },
});
