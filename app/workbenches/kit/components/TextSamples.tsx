/*
 * Sets out the text components and their styles for comparison, in two groups: the design-system
 * text and the older look. Font styles and text styles are read from their own maps, so new
 * entries show up by themselves, whereas weights, decorations and ThemeText variants are written
 * out by hand. The last samples feed in strings with markup or placeholders, which the components
 * themselves have to interpret.
 */
import { Text } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { FontStyle, typeScale } from '../../../common/designSystem/FontStyle';
import { HtmlText } from '../../../common/html/HtmlText';
import { PlaceholderLinkText } from '../../../common/theme/PlaceholderLinkText';
import { ThemeText } from '../../../common/theme/ThemeText';
import { textStyles } from '../../../common/theme/textStyles';
import { Sample, Section } from './Section';

/**
 * Each FontStyle value is looked up in typeScale, so a style without an entry there would throw on
 * reading its fontSize, and the assertion only quiets the type check. The '&amp;' in the weights
 * sample sits in a template string, where JSX does not decode it, so BMText receives the entity as
 * written. Likewise the braces in the terms sentence belong to a quoted attribute and reach
 * PlaceholderLinkText as text, with two tagged links and two handlers.
 */
export const TextSamples = () => (
  <>
    <Section title="Design-system text">
      <Sample name="FontStyle">
        {Object.values(FontStyle).map((style) => (
          <BMText
            key={style}
            fontStyle={style}
            fontWeight="regular"
            fontSize={typeScale[style].fontSize!}
            numberOfLines={1}
          >
            {style}
          </BMText>
        ))}
      </Sample>
      <Sample name="Weights, decorations, tags">
        {(['light', 'regular', 'medium', 'bold'] as const).map((weight) => (
          <BMText key={weight} fontStyle="bodyLarge" fontWeight={weight} fontSize={16}>
            {`Photo books, calendars &amp; cards (${weight})`}
          </BMText>
        ))}
        <BMText fontStyle="bodyLarge" fontWeight="regular" fontSize={16} underline color="#1373C9">
          Underlined
        </BMText>
        <BMText fontStyle="bodyLarge" fontWeight="regular" fontSize={16} crossed italic>
          Crossed and italic
        </BMText>
        <BMText
          fontStyle="bodyLarge"
          fontWeight="regular"
          fontSize={16}
          checkForBold
          highlightColor={colors.bmPlus70}
        >
          {
            'Add Plus to get <bold>FREE delivery</bold> and <bold>5% credit back</bold> on all orders.'
          }
        </BMText>
      </Sample>
    </Section>
    <Section title="Text of the older look">
      <Sample name="textStyles">
        {Object.entries(textStyles).map(([name, style]) => (
          <Text key={name} style={style}>
            {name}
          </Text>
        ))}
      </Sample>
      <Sample name="ThemeText">
        <ThemeText h5>h5</ThemeText>
        <ThemeText h6 bold>
          h6 bold
        </ThemeText>
        <ThemeText base>base</ThemeText>
        <ThemeText small danger>
          small danger
        </ThemeText>
        <ThemeText small success>
          small success
        </ThemeText>
        <ThemeText tiny disabled>
          tiny disabled
        </ThemeText>
        <ThemeText small underline color={colors.primary90}>
          small underline
        </ThemeText>
      </Sample>
      <Sample name="HtmlText">
        <HtmlText
          small
          html={
            '<p>Printed on <b>matte paper</b> of 200&nbsp;g:</p><ul><li>free of reflections</li>' +
            '<li>made to last</li></ul><a href="https://example.com">More about paper</a>'
          }
        />
      </Sample>
      <Sample name="PlaceholderLinkText">
        <PlaceholderLinkText
          text="By ordering you accept our {link}terms{end_link} and {link}privacy policy{end_link}."
          placeholderStartTag="link"
          placeholderEndTag="end_link"
          onPress={() => {}}
          onPress2={() => {}}
          textStyle={{ fontFamily: 'VeltraSans-Regular' }}
          placeholderTextStyle={{ color: colors.primary90, textDecorationLine: 'underline' }}
        />
      </Sample>
    </Section>
  </>
);
