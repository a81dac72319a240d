/*
 * Draws a warning strip while the store gives the renewal as 'incident', and opens a modal about
 * it on a press. The store decides whether the strip exists, local state whether the modal is
 * open.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { BMPlusIncidentModal } from '../../../components/membership/BMPlusIncidentModal';
import { tr } from '../../../localisation/tr';
import { renewalSelector } from '../../../state/bmPlusSelectors';
import { useSelector } from '../../../state/hooks';

/** Says that the renewal could not be charged, once no gift comes with making up for it. */
export function MembershipPaymentIncidentBanner() {
  // Comparing inside the selector yields a plain yes or no, so other changes of the renewal state
  // do not render the banner again. With 'gift' the strip stays away.
  const isShown = useSelector((state) => renewalSelector(state) === 'incident');
  const [isOpen, setIsOpen] = useState(false);
  // Must come after both hooks, since React needs the same hooks in each render. Strip and modal
  // disappear together.
  if (!isShown) return null;
  return (
    <>
      <Pressable role="button" onPress={() => setIsOpen(true)} style={styles.strip}>
        <MaterialCommunityIcon name="information" size={24} color={colors.warning90} />
        <BMText
          fontStyle="bodyMedium"
          fontWeight="bold"
          color={colors.warning90}
          style={styles.text}
        >
          {tr('bm_plus_incident_title')}
        </BMText>
        <MaterialCommunityIcon name="chevron-right" size={24} color={colors.warning90} />
      </Pressable>
      <BMPlusIncidentModal isVisible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 20,
    backgroundColor: colors.warning10,
  },
  text: { flex: 1 },
});
