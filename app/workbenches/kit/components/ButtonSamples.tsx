/*
 * Lays out the app's buttons in their variants, for comparing them side by side. The design-system
 * half is generated by crossing the lists of types, sizes and states, so a new entry in a list
 * shows up in each row built from it. The older half is written out by hand, because its variants
 * are separate flags and not values of one property. Apart from one switch that can be flipped,
 * the samples hold no state, and most buttons have no handler.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button, type ButtonProps } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { IconButton } from '../../../common/designSystem/IconButton';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { ToggleSwitch } from '../../../common/inputs/ToggleSwitch';
import { BottomButtonBar } from '../../../common/theme/BottomButtonBar';
import { CloseButton } from '../../../common/theme/CloseButton';
import { ScaleOnPress } from '../../../common/theme/ScaleOnPress';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { HeaderIcon } from '../../../components/HeaderIcon';
import { Sample, Section } from './Section';

/**
 * The literal types kept by "as const" let these values be passed as the type property. The icon
 * buttons are built from the same list, so a new entry must be valid for both Button and
 * IconButton.
 */
const types = ['primary', 'secondary', 'text'] as const;
/**
 * Crossed with the types above. The size is also written into the title, as in "Order large", so a
 * button can be told apart by its text.
 */
const sizes = ['large', 'medium', 'small'] as const;
/**
 * Stops a button from taking up the spare room of its row, so that the sizes can be compared at
 * their natural width. The long-text sample leaves it out.
 */
const still = { flexGrow: 0 };

/**
 * Pairs of a title and the properties that make up the state. The properties are spread last, so
 * they win over the type, size and style set before them. The title is also the React key and has
 * to be unique. For the type 'text', the entry 'Left' becomes a medium text button with an arrow
 * on its left.
 */
const states: [string, Partial<ButtonProps>][] = [
  ['Disabled', { disabled: true }],
  ['Loading', { isLoading: true }],
  ['Left', { leftIcon: 'arrow-left', leftIconSize: 20 }],
  ['Right', { rightIcon: 'arrow-right', rightIconSize: 20 }],
];

/**
 * The primary row has 3 sizes and 4 states, 7 buttons in all. The secondary and text rows have 8,
 * because the tinted sample is left out for primary.
 */
export function ButtonSamples() {
  // Backs the "Reminders" switch, which starts on and can be flipped. The other two switches get
  // no handler and are there for their looks.
  const [isOn, setIsOn] = useState(true);
  return (
    <>
      <Section title="Design-system buttons">
        {types.map((type) => (
          <Sample key={type} name={`Button, ${type}`} row>
            {sizes.map((size) => (
              <Button key={size} type={type} size={size} title={`Order ${size}`} style={still} />
            ))}
            {states.map(([title, state]) => (
              <Button
                key={title}
                type={type}
                size="medium"
                title={title}
                style={still}
                {...state}
              />
            ))}
            {type !== 'primary' && (
              <Button
                type={type}
                size="medium"
                title="Tinted"
                tintColor={colors.success70}
                pressedTextColor={colors.success90}
                style={still}
              />
            )}
          </Sample>
        ))}
        <Sample name="Button, long text">
          <Button
            type="primary"
            size="large"
            title="Fotobuch in den Warenkorb legen und weiter einkaufen"
          />
        </Sample>
        <Sample name="IconButton" row>
          {types.map((type) => (
            <IconButton
              key={type}
              type={type}
              size={24}
              iconName="heart-outline"
              accessibilityLabel={`Favourite, ${type}`}
              style={[still, { paddingVertical: 8 }]}
            />
          ))}
          <IconButton
            type="primary"
            size={24}
            iconName="heart-outline"
            disabled
            accessibilityLabel="Favourite, disabled"
            style={[still, { paddingVertical: 8 }]}
          />
        </Sample>
      </Section>

      <Section title="Buttons of the older look">
        <Sample name="ThemeButton" row>
          <ThemeButton shrink title="Primary" />
          <ThemeButton shrink secondary title="Secondary" />
          <ThemeButton shrink ternary title="Ternary" />
          <ThemeButton shrink light title="Light" />
          <ThemeButton shrink transparent secondary title="Transparent" />
          <ThemeButton shrink disabled title="Disabled" />
          <ThemeButton shrink isLoading title="Loading" />
          <ThemeButton shrink secondary isLoading title="Loading" />
          <ThemeButton shrink theme="smallCentered" title="Small" />
          <ThemeButton shrink secondary theme="bottomBack" title="Back" />
          <ThemeButton rounded title="+" />
          <ThemeButton rounded={64} secondary title="64" />
        </Sample>
        <Sample name="BottomButtonBar">
          <BottomButtonBar title="Done" onPress={() => {}} />
        </Sample>
        <Sample name="CloseButton, HeaderIcon, NavBarButton" row>
          <CloseButton />
          <HeaderIcon shouldIgnoreProductCreateMode />
          <HeaderIcon shouldIgnoreProductCreateMode isCloseButton />
          <HeaderIcon shouldIgnoreProductCreateMode disabled />
          <NavBarButton title="Done" />
          <NavBarButton title="Done" disabled />
        </Sample>
        <Sample name="ToggleSwitch" row>
          <ToggleSwitch value={isOn} onValueChange={setIsOn} accessibilityLabel="Reminders" />
          <ToggleSwitch accessibilityLabel="Off" />
          <ToggleSwitch value disabled accessibilityLabel="Disabled" />
        </Sample>
        <Sample name="ScaleOnPress" row>
          <ScaleOnPress>
            <View style={{ padding: 20, borderRadius: 12, backgroundColor: colors.primary10 }}>
              <ThemeText base>Press me</ThemeText>
            </View>
          </ScaleOnPress>
        </Sample>
      </Section>
    </>
  );
}
