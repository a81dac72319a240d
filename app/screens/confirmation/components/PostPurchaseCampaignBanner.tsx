/*
 * Draws the campaign that comes with the confirmed cart: picture, headline, HTML text and button,
 * each only if the campaign has it. Picture and button each report an event of their own with the
 * same campaign details, then hand the same address to onOpen. Nothing is drawn without a
 * campaign, or when it has none of these parts.
 */
import { Image, Pressable, StyleSheet, type TextStyle, View } from 'react-native';
import { forFingers } from '../../../common/forFingers';
import { HtmlText } from '../../../common/html/HtmlText';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { useSelector } from '../../../state/hooks';

/** The shop chooses how heavy its words are. The typeface has a file for each weight. */
function postPurchaseTextStyle(fontWeight?: string) {
  // Gives a font family and a colour but no fontWeight, since the boldness lies in the font file
  // chosen.
  const of = (usual: string, color: string): TextStyle => {
    // An empty weight counts as none and gives way to the usual one.
    const weight = fontWeight || usual;
    // The weight may be a word or a number in text: '700' gives bold and '500' regular, while
    // 'normal' turns into NaN, which fails the comparison and so gives regular.
    const isBold = weight === 'bold' || Number(weight) >= 600;
    return { fontFamily: isBold ? 'VeltraSans-Bold' : 'VeltraSans-Regular', color };
  };
  return {
    headline: of('bold', colors.fontPrimaryLight1),
    text: of('normal', colors.fontPrimaryLight2),
  };
}

export function PostPurchaseCampaignBanner({ onOpen }: { onOpen: (address?: string) => void }) {
  const campaign = useSelector(({ cartConfirm }) => cartConfirm.postPurchase);
  if (!campaign) return null;
  const { bannerImageUrl, h1Text, h2Text, buttonText, referenceUrl } = campaign;
  // A button needs both a label and an address. Without a button the picture takes the role of the
  // link, named after the headline or, failing that, the button's label.
  const hasButton = Boolean(buttonText && referenceUrl);
  if (!bannerImageUrl && !h1Text && !h2Text && !hasButton) return null;

  // Makes the press handler for one event, so that picture and button differ only in the event's
  // name. The list at the end names Firebase as the provider to use.
  const open = (event: string) => () => {
    trackAnalyticsEvent(
      event,
      {
        'customer-segment-name': campaign.customerSegmentName,
        'customer-segment-id': campaign.customerSegmentId,
        'campaign-banner-template': campaign.campaignBannerTemplate,
        'campaign-version': campaign.campaignVersion,
      },
      [AnalyticsProvider.FIREBASE],
    );
    onOpen(referenceUrl);
  };

  return (
    <View style={styles.block}>
      {bannerImageUrl ? (
        <Pressable
          {...(hasButton ? forFingers : { role: 'link', 'aria-label': h1Text || buttonText })}
          onPress={open(AnalyticsEvent.POST_PURCHASE_CAMPAIGN_BANNER)}
          testID="confirmation.campaign.banner"
        >
          <Image source={{ uri: bannerImageUrl }} resizeMode="cover" style={styles.banner} />
        </Pressable>
      ) : null}
      {h1Text ? (
        <ThemeText
          h5
          center
          role="heading"
          style={[styles.text, postPurchaseTextStyle(campaign.h1FontWeight).headline]}
        >
          {h1Text}
        </ThemeText>
      ) : null}
      {h2Text ? (
        <HtmlText
          base
          center
          html={h2Text}
          style={[styles.text, postPurchaseTextStyle(campaign.h2FontWeight).text]}
        />
      ) : null}
      {hasButton ? (
        <ThemeButton
          shrink
          title={buttonText}
          onPress={open(AnalyticsEvent.POST_PURCHASE_CAMPAIGN_BUTTON)}
          buttonStyle={styles.button}
          testID="confirmation.campaign.button"
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12, marginTop: 12, marginBottom: 20 },
  banner: { width: '100%', height: 200 },
  text: { marginHorizontal: 20 },
  button: { alignSelf: 'center', minHeight: 44 },
});
